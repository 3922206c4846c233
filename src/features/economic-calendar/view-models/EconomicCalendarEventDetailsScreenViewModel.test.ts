import { autorun } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { RankedEvent } from '#/network/bff/bffReplies';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { EconomicCalendarEventDetailsScreenViewModel } from './EconomicCalendarEventDetailsScreenViewModel';

const LISTED = ['EURUSD', 'GBPUSD', 'UK100'];

const createModel = (event: Partial<RankedEvent>) =>
  new EconomicCalendarEventDetailsScreenViewModel(
    {
      localeStore: new LocaleStore(),
      networkInfoStore: { isNetworkReachable: undefined },
      symbolListStore: { get: (name) => (LISTED.includes(name) ? ({ name } as ProtoOrvoSymbol) : undefined) },
    },
    { initialEvent: { date_utc: '2026-03-11T13:30:00Z', country_code: 'UK', ...event } as RankedEvent },
  );

beforeEach(() => {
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
  expect(symbols).toEqual(['GBPUSD', 'UK100', 'EURUSD']);
});

it('shows an event of which little is known', () => {
  const model = createModel({ actual: null, description: null });
  expect(model.eventCardData).toMatchObject({ countryCode: 'GB', actualValue: '-', forecastValue: '-' });
  expect([model.eventDescription, model.symbols, model.hasOfflineError]).toEqual(['', [], false]);
});

it('follows the clock and the time zone', () => {
  const model = createModel({});
  const seen: string[] = [];
  const dispose = autorun(() => seen.push(`${model.eventDateTitle}, ${model.eventCardState}`));
  vi.advanceTimersByTime(60_000);
  vi.stubEnv('TZ', 'Pacific/Auckland');
  vi.advanceTimersByTime(1000);
  vi.setSystemTime(new Date('2026-03-12T13:00:00Z'));
  vi.advanceTimersByTime(1000);
  dispose();
  expect(seen).toEqual(['Today, default', 'Today, expired', 'Thursday 12 Mar, expired']);
  expect(model.eventCardData.dateKey).toBe('2026-03-12');
});
