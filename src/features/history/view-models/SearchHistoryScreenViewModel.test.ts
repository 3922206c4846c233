/*
 * Tests the history search from the filter sheet down to the requests for pages. A real model and
 * a real history store run over a fake connector, which answers from an array of records by time
 * range and page. Helpers drive the sheet as a user would, and the ids of the records found, in
 * order, serve as the result. Most cases wait for loading or searching to end before they read,
 * because answers come asynchronously. Some swap a record or the connector's answer midway to play
 * out events, failures and late replies.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoOrderStatus as Status, ProtoOrvoOrderType as Type } from '#/protocol/generated/enums';
import {
  ProtoOrvoHistoryOrder,
  ProtoOrvoHistoryPosition,
  type ProtoOrvoOrderHistoryReq,
  ProtoOrvoOrderHistoryRes,
} from '#/protocol/generated/history';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { TEST_TIME_ZONE } from '../../../../test/testClock';
import { getModifyTime, getRecordId, type HistoryRecord } from '../logic/HistoryRecord';
import { TradeHistoryStore } from '../stores/TradeHistoryStore';
import type { SearchHistoryFilters } from './SearchHistoryFilterViewModel';
import { SearchHistoryScreenViewModel } from './SearchHistoryScreenViewModel';

/**
 * Times are in seconds, as in the records, so milliseconds from Date have to be divided by 1000.
 */
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * A closing time of 0 makes the position an open one. Left out, it equals the time of the last
 * change.
 */
const position = (positionId: string, symbol: string, modifyTime: number, closeTime = modifyTime) =>
  ProtoOrvoHistoryPosition.fromPartial({ positionId, symbol, modifyTime, closeTime });

/**
 * An order without a type is found under "Market", as the expected "123 47" below shows.
 */
const order = (orderId: number, symbol: string, modifyTime: number, status: Status, type?: Type) =>
  ProtoOrvoHistoryOrder.fromPartial({ orderId, symbol, modifyTime, status, type });

const models: SearchHistoryScreenViewModel[] = [];
afterEach(() => {
  // Taking the models out with splice empties the list, so the next test does not clear them
  // again.
  for (const model of models.splice(0)) model.initializer.clear();
  // Some cases set another time zone or replace Date.now, and both would leak into the tests that
  // follow.
  process.env.TZ = TEST_TIME_ZONE;
  vi.restoreAllMocks();
});

/** The search over a connector that knows these records. */
const setUp = async (records: readonly HistoryRecord[]) => {
  // Both ends of the range are inclusive, and pages count from 0: with a size of 20, page 1 holds
  // the entries 20 to 39, newest first. Positions and orders are paged apart, so one answer may
  // hold a full page of each.
  const getOrderHistory = vi.fn(async ({ from, to, page, pageSize }: ProtoOrvoOrderHistoryReq) => {
    const select = <Entry extends HistoryRecord>(entries: Entry[]) =>
      entries
        .filter((entry) => getModifyTime(entry) >= from && getModifyTime(entry) <= to)
        .sort((a, b) => getModifyTime(b) - getModifyTime(a))
        .slice(page * pageSize, (page + 1) * pageSize);
    return ProtoOrvoOrderHistoryRes.fromPartial({
      positions: select(records.filter((record) => 'positionId' in record)),
      orders: select(records.filter((record) => 'orderId' in record)),
    });
  });
  // Order events and connects share this list, so pushOrderEvent sets off the listeners of both.
  const listeners: (() => void)[] = [];
  const follow = (listener: () => void) => {
    listeners.push(listener);
    return () => {};
  };
  const stores = {
    activeTradingAccountStore: {
      requestAccountId: 'default:5001',
      activeAccount: undefined,
      isSpreadBetAccount: false,
    },
    localeStore: new LocaleStore(),
    networkStore: {
      connectorHttpClient: { getOrderHistory },
      connectorWebSocketClient: { onOrderEvent: follow, onConnect: follow },
    } as never,
    toastStore: { show: () => {} },
  };
  const model = new SearchHistoryScreenViewModel({
    ...stores,
    tradeHistoryStore: new TradeHistoryStore(stores),
    tradingAccountsStore: { hasTradingAccounts: true },
    numericFormatterStore: {} as never,
    symbolListStore: {} as never,
    appNavigationStore: {} as never,
  });
  // Registered before it starts, so that it is cleared even if the start fails.
  models.push(model);
  await model.initializer.start();
  // The first load is over when a test goes on. Answers mocked after setUp therefore meet later
  // requests only.
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  // Opening first takes the applied filters as the draft, so successive calls build on each other.
  const apply = (changes: Partial<SearchHistoryFilters>) => {
    model.filter.onOpen();
    model.filter.onDraftChange(changes);
    model.filter.onConfirm();
  };
  const applyDays = (start: Date, end: Date) => {
    model.filter.onOpen();
    // The period must come before the days, because changing it sets the wheels back to the start.
    model.filter.onDraftChange({ timePeriod: 'Custom' });
    model.filter.onPickerDateChange(start);
    model.filter.onDateFieldPress('end');
    model.filter.onPickerDateChange(end);
    model.filter.onConfirm();
  };
  const readIds = () => model.records.map(getRecordId).join(' ');
  const pushOrderEvent = () => {
    for (const listener of listeners) listener();
  };
  return { model, getOrderHistory, apply, applyDays, readIds, pushOrderEvent };
};

// The expected ids run from the newest change to the oldest. The query ignores case and outer
// spaces and matches symbols as well as parts of ids: "23" finds both 230 and 123. A blank query
// narrows nothing.
it.each<[string, Partial<SearchHistoryFilters>, string]>([
  ['', {}, '230 123 45 11 46 47'],
  [' eur ', {}, '230 123 47'],
  ['23', {}, '230 123'],
  ['  ', { type: 'Positions' }, '230 11'],
  ['', { type: 'Positions', positionStatus: 'Open' }, '11'],
  ['xau', { type: 'Positions', positionStatus: 'Closed' }, ''],
  ['', { type: 'Orders', orderStatus: 'Pending' }, '45 46'],
  ['', { type: 'Orders', orderStatus: 'Pending', orderType: 'Stop' }, '46'],
  ['', { type: 'Orders', orderType: 'Market' }, '123 47'],
  ['', { type: 'Orders', orderType: 'Limit' }, '45'],
  ['', { timePeriod: '1d' }, '230 123'],
  ['USD', { timePeriod: '1w' }, '230 45 11'],
  ['', { timePeriod: '1m', type: 'Orders' }, '123 45 46'],
])('finds for "%s" with %j: %s', async (query, filters, expected) => {
  const now = Math.floor(Date.now() / 1000);
  const { model, apply, readIds } = await setUp([
    // The broker's clock may be ahead of the device's.
    position('230', 'EURUSD', now + MINUTE),
    position('11', 'XAUUSD', now - 3 * DAY, 0),
    order(123, 'EURGBP', now - 2 * HOUR, Status.ORDER_STATUS_COMPLETED),
    order(45, 'GBPUSD', now - 2 * DAY, Status.ORDER_STATUS_WORKING, Type.ORDER_TYPE_LIMIT),
    order(46, 'XAUUSD', now - 10 * DAY, Status.ORDER_STATUS_ACCEPTED, Type.ORDER_TYPE_STOP),
    order(47, 'EURUSD', now - 40 * DAY, Status.ORDER_STATUS_REJECTED, Type.ORDER_TYPE_MARKET),
  ]);
  apply(filters);
  model.onQueryChange(query);
  expect(readIds()).toBe(expected);
  // A day or group whose records are all filtered out must not remain as an empty section.
  expect(model.sections.every(({ data }) => data.length > 0)).toBe(true);
  // A query alone does not count as a filter.
  expect(model.filterEnabled).toBe(Object.keys(filters).length > 0);
});

/**
 * Months count from 0, as in Date, so [2026, 2, 5] is the 5th of March.
 */
type Day = [year: number, month: number, day: number];

it.each<[string, Day, Day, string, string]>([
  ['Pacific/Auckland', [2026, 2, 5], [2026, 2, 5], '2026-03-04T11:00:00Z', '2026-03-05T10:59:59Z'],
  ['America/Los_Angeles', [2026, 1, 2], [2026, 1, 3], '2026-02-02T08:00:00Z', '2026-02-04T07:59:59Z'],
  // Days of 23 and of 25 hours.
  ['Europe/Berlin', [2026, 2, 29], [2026, 2, 29], '2026-03-28T23:00:00Z', '2026-03-29T21:59:59Z'],
  ['America/New_York', [2025, 10, 2], [2025, 10, 2], '2025-11-02T04:00:00Z', '2025-11-03T04:59:59Z'],
])('in %s the days from %j to %j count whole', async (zone, start, end, from, to) => {
  // The zone has to be set before any local date is made. The expected bounds are in UTC and do
  // not depend on it.
  process.env.TZ = zone;
  const [first, last] = [Date.parse(from) / 1000, Date.parse(to) / 1000];
  // The outer two lie one second beyond the bounds and the inner two exactly on them, so a shift
  // of a single second would show.
  const { model, applyDays, readIds } = await setUp([
    position('1', 'EURUSD', first - 1),
    position('2', 'EURUSD', first),
    position('3', 'EURUSD', last),
    position('4', 'EURUSD', last + 1),
  ]);
  applyDays(new Date(...start), new Date(...end));
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  expect(readIds()).toBe('3 2');
  // Nobody waits for what lies around them.
  expect(model.pager.history.position).toHaveLength(2);
});

it('goes by the present day, however long it has been open, except for days that were chosen', async () => {
  const now = Date.now();
  const at = (day: number, hour = 12) => new Date(2026, 2, day, hour).getTime() / 1000;
  const { model, apply, applyDays, readIds } = await setUp(
    [3, 4, 5, 10, 11, 12].map((day) => position(String(day), 'EURUSD', at(day))),
  );
  // The two uses of now cancel out, so Date.now gives exactly this time and stands still until the
  // next move.
  const moveTo = (time: number) => {
    const offset = time * 1000 - now;
    vi.spyOn(Date, 'now').mockImplementation(() => now + offset);
  };
  const { filter } = model;
  const readDates = () => Object.values(filter.dates).map((date) => date.getDate());
  // With no days chosen, the range ends today and starts a week before. It moves along to 5 and 12
  // once the clock does.
  expect(readDates()).toEqual([4, 11]);
  moveTo(at(12, 13));
  expect(readDates()).toEqual([5, 12]);
  apply({ timePeriod: 'Custom' });
  expect(readIds()).toBe('12 11 10 5');
  apply({ timePeriod: '1d' });
  expect(readIds()).toBe('12');

  moveTo(at(11, 13));
  apply({ timePeriod: 'Custom' });
  moveTo(at(12, 13));
  // Nothing was applied again after midnight, yet the range has moved from 4 to 11 on to 5 to 12,
  // which brings in 12 and drops 4.
  expect(readIds()).toBe('12 11 10 5');
  apply({ timePeriod: '1d' });
  moveTo(at(14, 13));
  // The latest record is of the 12th at noon, more than a day before the 14th at 13:00.
  expect(readIds()).toBe('');

  moveTo(at(11, 13));
  applyDays(new Date(2026, 2, 4), new Date(2026, 2, 11));
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  moveTo(at(12, 13));
  // Days that were picked stay, even though they equal the default range of the day on which they
  // were picked.
  expect([readIds(), readDates()]).toEqual(['11 10 5 4', [4, 11]]);

  // With an end, the start stays where it was, and another start leaves the end.
  filter.onReset();
  filter.onDateFieldPress('end');
  filter.onPickerDateChange(new Date(2026, 2, 10));
  moveTo(at(25, 13));
  expect(readDates()).toEqual([5, 10]);
  filter.onDateFieldPress('start');
  filter.onPickerDateChange(new Date(2026, 2, 6));
  expect(readDates()).toEqual([6, 10]);
});

it('shows on chosen days, too, what has just happened, and reads them again after a failure', async () => {
  const now = Math.floor(Date.now() / 1000);
  const records = [position('1', 'EURUSD', now - HOUR), position('2', 'EURUSD', now - 2 * HOUR, 0)];
  const { model, getOrderHistory, applyDays, readIds, pushOrderEvent } = await setUp(records);
  // Only the next request fails, which is the one for the chosen days.
  getOrderHistory.mockRejectedValueOnce(new Error('down'));
  applyDays(new Date(), new Date());
  const stop = model.feed.start();
  await vi.waitUntil(() => model.pager.hasConnectionFailure);
  model.onReload();
  await vi.waitUntil(() => readIds() === '1 2');
  // The fake reads the array anew for each request, so the swapped record appears in the next
  // answer. Closed just now, it moves ahead of the other.
  records[1] = position('2', 'EURUSD', now);
  pushOrderEvent();
  // The longer timeout leaves room for a reload that does not follow the event at once.
  await vi.waitUntil(() => readIds() === '2 1', { timeout: 5000 });
  stop();
});

it('shows nothing of a period that is no longer applied, however late it comes', async () => {
  const at = (day: number) => new Date(2026, 2, day, 12).getTime() / 1000;
  const { model, getOrderHistory, apply, applyDays, readIds } = await setUp([
    position('5', 'EURUSD', at(5)),
    position('6', 'EURUSD', at(6)),
  ]);
  // The usual answer is kept, so that the delayed request can still give it once released.
  const answer = getOrderHistory.getMockImplementation()!;
  const pause = createDeferred();
  getOrderHistory.mockImplementationOnce((request) => pause.promise.then(() => answer(request)));
  applyDays(new Date(2026, 2, 5), new Date(2026, 2, 5));
  // This pager belongs to the 5th and is still waiting when the 6th replaces it.
  const late = model.pager;
  applyDays(new Date(2026, 2, 6), new Date(2026, 2, 6));
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  pause.resolve();
  // Without this wait the check could run before the late answer had arrived, and would prove
  // nothing.
  await vi.waitUntil(() => !late.isHistoryLoading);
  expect(readIds()).toBe('6');

  // Other filters keep the pages of the same days.
  const { pager } = model;
  apply({ type: 'Positions' });
  expect([model.pager, readIds()]).toEqual([pager, '6']);
  apply({ timePeriod: 'All' });
  expect(readIds()).toBe('6 5');
  // The chosen days outlived the switch to "All", because a change of period leaves the draft's
  // dates alone.
  apply({ timePeriod: 'Custom' });
  await vi.waitUntil(() => readIds() === '6');
});

it('no longer counts a trade among chosen days once it has changed on a later one', async () => {
  const day = new Date(2026, 2, 5, 12);
  const records = [position('5', 'EURUSD', day.getTime() / 1000, 0)];
  const { model, applyDays, readIds, pushOrderEvent } = await setUp(records);
  applyDays(day, day);
  const stop = model.feed.start();
  await vi.waitUntil(() => readIds() === '5');
  // The trade of the 5th is changed today, outside the chosen day. The list must drop it, although
  // the new answer for that day no longer mentions it.
  records[0] = position('5', 'EURUSD', Math.floor(Date.now() / 1000));
  pushOrderEvent();
  await vi.waitUntil(() => readIds() === '', { timeout: 5000 });
  stop();
});

// Position 1069 is 69 hours old and 1022 is 22, so only the latter lies within a day. The numbers
// of pages include the requests that setUp made.
it.each<[string, Partial<SearchHistoryFilters>, string, number]>([
  ['1069', {}, '1069', 8],
  ['1022', { timePeriod: '1d' }, '1022', 2],
  ['1069', { timePeriod: '1d' }, '', 2],
])(
  'searches for %s with %j until the period ends, and finds "%s" in %i pages',
  async (query, filters, found, pages) => {
    const now = Math.floor(Date.now() / 1000);
    const { model, getOrderHistory, apply, readIds } = await setUp([
      ...Array.from({ length: 70 }, (_, index) => position(`${1000 + index}`, 'EURUSD', now - index * HOUR)),
      // One page of them reaches back much further.
      ...Array.from({ length: 25 }, (_, index) =>
        order(2000 + index, 'EURUSD', now - index * DAY, Status.ORDER_STATUS_COMPLETED),
      ),
    ]);
    apply(filters);
    model.onQueryChange(query);
    const stop = model.feed.start();
    // Before any further page has come, the empty list must be marked as still searching, not as a
    // final result.
    expect([model.feed.isSearching, readIds()]).toEqual([true, '']);
    await vi.waitUntil(() => !model.feed.isSearching);
    expect([readIds(), getOrderHistory.mock.calls.length]).toEqual([found, pages]);
    stop();
  },
);

it('leaves a browser, which has six connections for the connector, one for a trade while it finds nothing', async () => {
  const now = Math.floor(Date.now() / 1000);
  const { model, getOrderHistory } = await setUp(
    Array.from({ length: 400 }, (_, index) => position(`${index}`, 'EURUSD', now - index)),
  );
  const answer = getOrderHistory.getMockImplementation()!;
  let [running, most] = [0, 0];
  getOrderHistory.mockImplementation(async (request) => {
    running += 1;
    most = Math.max(most, running);
    // Giving way here lets requests overlap. Without it each would end before the next began, and
    // the highest count would stay at 1.
    await Promise.resolve();
    running -= 1;
    return answer(request);
  });
  // No record matches this word, so the search has to go through all the pages.
  model.onQueryChange('xau');
  const stop = model.feed.start();
  await vi.waitUntil(() => !model.feed.isSearching);
  // More than one shows that pages are read in parallel, and fewer than six leaves a connection
  // free.
  expect(most).toBeGreaterThan(1);
  expect(most).toBeLessThan(6);
  stop();
});

it('loads one page more whenever the user comes near the end', async () => {
  const now = Math.floor(Date.now() / 1000);
  const { model } = await setUp(
    Array.from({ length: 70 }, (_, index) => position(`${index}`, 'EURUSD', now - index)),
  );
  const stop = model.feed.start();
  const lengths: number[] = [];
  for (let turn = 0; turn < 5; turn += 1) {
    await vi.waitUntil(() => !model.feed.isSearching);
    lengths.push(model.records.length);
    model.feed.onEndReached();
  }
  // Each turn adds 20 until the last 10 of the 70 are in, and a further call then adds nothing.
  expect(lengths).toEqual([20, 40, 60, 70, 70]);
  stop();
});

it('reads for another word only what that needs, however far the user has followed the last one', async () => {
  const now = Math.floor(Date.now() / 1000);
  const { model, getOrderHistory } = await setUp(
    Array.from({ length: 400 }, (_, index) =>
      position(`${index}`, index % 2 ? 'EURUSD' : 'GBPUSD', now - index),
    ),
  );
  const stop = model.feed.start();
  // Four calls after the first page bring in 100 records at 20 a turn.
  for (let turn = 0; turn < 4; turn += 1) {
    await vi.waitUntil(() => !model.feed.isSearching);
    model.feed.onEndReached();
  }
  await vi.waitUntil(() => !model.feed.isSearching);
  const requests = getOrderHistory.mock.calls.length;
  model.onQueryChange('eur');
  await vi.waitUntil(() => !model.feed.isSearching);
  // Every other symbol is EURUSD, so half of the 100 loaded records match. They are enough to
  // show, and no new request is made.
  expect([model.records.length, getOrderHistory.mock.calls.length]).toEqual([50, requests]);
  stop();
});

it('applies a draft only when it is confirmed', async () => {
  const { model, apply } = await setUp([]);
  const { filter } = model;
  // The status survives the change of type, since it comes in the same change and is spread over
  // the reset values.
  apply({ type: 'Orders', orderStatus: 'Filled', timePeriod: '1w' });
  const { applied } = model;

  filter.onOpen();
  filter.onDraftChange({ type: 'Positions' });
  expect(filter.draft).toMatchObject({ type: 'Positions', orderStatus: 'All', timePeriod: '1w' });
  filter.onClose();
  expect([filter.isVisible, model.applied]).toEqual([false, applied]);

  filter.onOpen();
  expect(filter.draft).toEqual(applied);
  filter.onReset();
  // Resetting touches the draft alone: the sheet stays open and the applied filters still count.
  expect([filter.isVisible, model.applied, model.filterEnabled]).toEqual([true, applied, true]);
  filter.onConfirm();
  expect([filter.isVisible, model.filterEnabled]).toEqual([false, false]);
});

it('offers no start after the end, and no end before the start or after today', async () => {
  const { filter } = (await setUp([])).model;
  const readRange = () =>
    [filter.minimumDate, filter.maximumDate].map((date) => date.toISOString().slice(0, 10)).join(' ');
  filter.onOpen();
  // The sheet opens on the start, which may go back three months and no further forward than the
  // end, by default today.
  expect(readRange()).toBe('2025-12-11 2026-03-11');
  filter.onPickerDateChange(new Date(2026, 2, 7));
  filter.onDateFieldPress('end');
  // For the end, the chosen start is now the lower bound and today the upper one.
  expect(readRange()).toBe('2026-03-07 2026-03-11');
  filter.onPickerDateChange(new Date(2026, 2, 8));
  filter.onDateFieldPress('start');
  // Back at the start, the upper bound has followed the chosen end from the 11th to the 8th.
  expect(readRange()).toBe('2025-12-11 2026-03-08');
});

// With 20 to a page, the first orders reach back 20 hours and the first positions 40. Positions
// older than the orders loaded so far must be held back, or later orders would slip in above them.
it('adds further pages below what the user has seen, though orders reach less far back than positions', async () => {
  const now = Math.floor(Date.now() / 1000);
  const { model, readIds } = await setUp([
    ...Array.from({ length: 50 }, (_, index) =>
      order(1000 + index, 'EURUSD', now - (index + 1) * HOUR, Status.ORDER_STATUS_COMPLETED),
    ),
    ...Array.from({ length: 25 }, (_, index) => position(`${index}`, 'EURUSD', now - (index + 1) * 2 * HOUR)),
  ]);
  const seen = [readIds()];
  while (!model.pager.isComplete) {
    await model.pager.loadNextPages();
    seen.push(readIds());
  }
  // Each list must begin with the whole of the one before it: slice(1) shifts the entries, so
  // index 0 compares the second with the first.
  for (const [index, ids] of seen.slice(1).entries()) expect(ids.startsWith(seen[index]!)).toBe(true);
  // All 50 orders and 25 positions are there in the end, so what was held back is not lost.
  expect(model.records).toHaveLength(75);
});
