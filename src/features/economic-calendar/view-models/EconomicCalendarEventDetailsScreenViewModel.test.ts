/*
 * Checks the details model with a fake clock, a mocked back end and a list of instruments that can
 * be exchanged during a test. The first three tests read its values from the initial event alone,
 * since no request goes out before `initializer.start`. The last one starts it, then moves the
 * clock and the list to bring on further requests.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { RankedEvent, RankedEventsResponse } from '#/network/bff/bffReplies';
import type { RankedEventsQuery } from '#/network/bff/bffRequests';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { EconomicCalendarEventDetailsScreenViewModel } from './EconomicCalendarEventDetailsScreenViewModel';

const LISTED = ['EURUSD', 'GBPUSD', 'UK100'];
const EVENT = { event_date_id: 'e1', date_utc: '2026-03-11T13:30:00Z', country_code: 'UK' } as RankedEvent;

const account = observable({ symbolsNames: LISTED }, {}, { deep: false });
const getRankedEvents = vi.fn(
  async (_?: RankedEventsQuery): Promise<RankedEventsResponse> => ({
    recommended_events: [],
  }),
);

const createModel = (event: Partial<RankedEvent>) =>
  new EconomicCalendarEventDetailsScreenViewModel(
    {
      localeStore: new LocaleStore(),
      networkInfoStore: { isNetworkReachable: undefined },
      networkStore: { bffHttpClient: { getRankedEvents } },
      numericFormatterStore: { formatNumber: numericalFormatter },
      symbolListStore: {
        // A getter, so that the model reads the observable at the time of use and its reaction
        // notices new names.
        get symbolsNames() {
          return account.symbolsNames;
        },
        get: (name) => (account.symbolsNames.includes(name) ? ({ name } as ProtoOrvoSymbol) : undefined),
      },
    },
    { initialEvent: { ...EVENT, ...event } },
  );

beforeEach(() => {
  // Thirty seconds before the event, which is at 13:30 UTC.
  vi.useFakeTimers({ now: new Date('2026-03-11T13:29:30Z') });
  vi.stubEnv('TZ', 'Europe/London');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it('lists each instrument once, and only those that the account has', () => {
  const { symbols } = createModel({
    symbol_score: [
      { taker_symbols: ['GBPUSD', 'UK100', 'UK100_SB'] },
      { taker_symbols: ['EURUSD', 'GBPUSD'] },
    ],
  });
  // `UK100_SB` is not in the account's list, and the second `GBPUSD` adds nothing to the first.
  expect(symbols).toEqual(['GBPUSD', 'UK100', 'EURUSD']);
});

it('shows an event of which little is known', () => {
  const model = createModel({ actual: undefined, description: undefined });
  expect(model.eventCardData).toMatchObject({ countryCode: 'GB', actualValue: '-', forecastValue: '-' });
  expect([model.eventDescription, model.symbols, model.hasOfflineError]).toEqual(['', [], false]);
  // The flag of a country that is no text would take the whole calendar down.
  expect(createModel({ country_code: undefined }).eventCardData.countryCode).toBe('');
});

it('follows the clock and the time zone', () => {
  const model = createModel({});
  const seen: string[] = [];
  const dispose = autorun(() => seen.push(`${model.eventDateTitle}, ${model.eventCardState}`));
  vi.advanceTimersByTime(60_000);
  // 13:30 UTC on 11 March is already 12 March in Auckland, and so is the present, so the title
  // stays "Today" and nothing new is seen. A day later the clock there shows 13 March, and the
  // event gets its date.
  vi.stubEnv('TZ', 'Pacific/Auckland');
  vi.advanceTimersByTime(1000);
  vi.setSystemTime(new Date('2026-03-12T13:00:00Z'));
  vi.advanceTimersByTime(1000);
  dispose();
  expect(seen).toEqual(['Today, default', 'Today, expired', 'Thursday 12 Mar, expired']);
  expect(model.eventCardData.dateKey).toBe('2026-03-12');
});

it('reads the event again once its figures are out, and for instruments of other names', async () => {
  getRankedEvents.mockImplementation(async ({ symbolNames = [] } = {}) => {
    // A request at exactly 13:31:00 fails, so figures first asked for then can arrive only through
    // a further attempt.
    if (Date.now() === Date.parse('2026-03-11T13:31:00Z')) throw new Error('down');
    const actual = Date.now() < Date.parse(EVENT.date_utc) ? undefined : 8.1;
    // Comes first in the reply, so taking the first event instead of matching the id would show 5.
    const others = { ...EVENT, event_date_id: 'e0', actual: 5 };
    return {
      recommended_events: [others, { ...EVENT, actual, symbol_score: [{ taker_symbols: symbolNames }] }],
    };
  });
  const model = createModel({ actual: undefined });
  const read = () => [model.eventCardData.actualValue, ...model.symbols];
  void model.initializer.start();
  await vi.advanceTimersByTimeAsync(89_000);
  // It is 13:30:59 here: the event's time has passed, but its figures do not yet count as out.
  expect([read(), getRankedEvents.mock.calls.length]).toEqual([['-', ...LISTED], 1]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(read()).toEqual(['8.1', ...LISTED]);
  // The mock returns the names it was sent as symbols, so `EURUSD_SB` can turn up only after a new
  // request.
  runInAction(() => Object.assign(account, { symbolsNames: ['EURUSD_SB'] }));
  await vi.advanceTimersByTimeAsync(0);
  expect(read()).toEqual(['8.1', 'EURUSD_SB']);
  model.initializer.clear();
});
