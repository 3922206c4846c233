/*
 * Exercises the older search through its view model, on a real trade history store whose connector
 * is replaced by a function that answers from fixed records. One created account stands for one
 * store, so two visits to it share the applied filters while a second account starts afresh. The
 * filter tests run short steps against the filter view model and play the part of the screen,
 * which must report when a sheet has gone. Expected dates rest on a clock that stands at 11 March
 * 2026.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import {
  ProtoOrvoHistoryOrder,
  ProtoOrvoHistoryPosition,
  type ProtoOrvoOrderHistoryReq,
  ProtoOrvoOrderHistoryRes,
} from '#/protocol/generated/history';
import { getModifyTime, getRecordId, type HistoryRecord } from '../../logic/HistoryRecord';
import type { HistoryTimePeriod } from '../../logic/historyFilters';
import { getDates, type HistoryDates } from '../../logic/historyPeriods';
import type { SearchChoice } from '../../stores/legacy/SearchFiltersLegacy';
import { TradeHistoryStore } from '../../stores/TradeHistoryStore';
import type { SearchHistoryFilterViewModelLegacy } from './SearchHistoryFilterViewModelLegacy';
import { SearchHistoryScreenViewModelLegacy } from './SearchHistoryScreenViewModelLegacy';

/**
 * A time without a zone is read as local time, so the same text gives another instant under
 * another TZ.
 */
const toSeconds = (time: string) => new Date(time).getTime() / 1000;

const createPosition = (positionId: string, symbol: string, time = '2026-03-10T12:00') =>
  ProtoOrvoHistoryPosition.fromPartial({
    positionId,
    symbol,
    closeTime: toSeconds(time),
    modifyTime: toSeconds(time),
  });

const createOrder = (orderId: number, status: ProtoOrvoOrderStatus) =>
  ProtoOrvoHistoryOrder.fromPartial({
    orderId,
    symbol: 'XAUUSD',
    status,
    positionEffect: 'OPEN',
    modifyTime: toSeconds('2026-03-10T11:00'),
  });

/**
 * The ids overlap on purpose for the search: "161" begins both position 161412 and order 1619,
 * while "1412" occurs only inside an id.
 */
const POSITIONS = [createPosition('161412', 'EURUSD'), createPosition('7', 'USDJPY')];
const ORDERS = [
  createOrder(1619, ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED),
  createOrder(20, ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED),
];

/**
 * The connector object is read at each request, so a test can bring the connection back by
 * changing its flag later.
 */
const createAccount = (positions = POSITIONS, connector = { isDown: false }) => {
  const getOrderHistory = async ({ from, to, page }: ProtoOrvoOrderHistoryReq) => {
    if (connector.isDown) throw new Error('down');
    // Both ends are inclusive, and a missing or zero end means no upper limit.
    const isAsked = (record: HistoryRecord) =>
      getModifyTime(record) >= from && (!to || getModifyTime(record) <= to);
    // The first page holds everything and later pages are empty, so the pager finds an end.
    return ProtoOrvoOrderHistoryRes.fromPartial(
      page ? {} : { positions: positions.filter(isAsked), orders: ORDERS.filter(isAsked) },
    );
  };
  // Subscribing returns a function that unsubscribes; here neither does anything.
  const follow = () => () => {};
  return new TradeHistoryStore({
    activeTradingAccountStore: { requestAccountId: 'default:5001' },
    localeStore: new LocaleStore(),
    networkStore: {
      connectorHttpClient: { getOrderHistory },
      connectorWebSocketClient: { onOrderEvent: follow, onConnect: follow },
    } as never,
    toastStore: { show: () => {} },
  });
};

const visits: SearchHistoryScreenViewModelLegacy[] = [];
afterEach(() => {
  // Taking the models out with splice also empties the list, so no model is cleared again after
  // the next test.
  for (const model of visits.splice(0)) model.initializer.clear();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/**
 * Starting the initializer may leave a load under way, so the visit is over only when the pager
 * has come to rest.
 */
const visit = async (tradeHistoryStore: TradeHistoryStore) => {
  const model = new SearchHistoryScreenViewModelLegacy({
    tradeHistoryStore,
    tradingAccountsStore: { hasTradingAccounts: true },
    localeStore: new LocaleStore(),
    appNavigationStore: { navigateToModal: () => {} },
  });
  visits.push(model);
  await model.initializer.start();
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  return model;
};

const readIds = ({ records }: SearchHistoryScreenViewModelLegacy) => records.map(getRecordId);

it('finds what begins with the submitted text, and shows everything once the field is empty', async () => {
  const model = await visit(createAccount());
  const all = ['161412', '7', '1619', '20'];
  const search = (text: string) => {
    model.onChangeText(text);
    model.onSubmitEditing();
    return readIds(model);
  };
  // Only the beginning of an id or symbol counts: "USD" finds USDJPY but not EURUSD. The text is
  // not trimmed either, so a space before or after "eur" finds nothing.
  expect(['161', '1412', 'eur', 'USD', ' eur', 'eur '].map(search)).toEqual([
    ['161412', '1619'],
    [],
    ['161412'],
    ['7'],
    [],
    [],
  ]);
  search('xau');
  model.onChangeText('eur');
  // Typing alone changes nothing, so the two XAUUSD orders of the last submitted search remain.
  expect(readIds(model)).toEqual(['1619', '20']);
  model.onClearInput();
  expect(readIds(model)).toEqual(all);
});

type Step = (filter: SearchHistoryFilterViewModelLegacy) => unknown;

const open: Step = (filter) => filter.onFilterOpen();
const custom: Step = (filter) => filter.onTimePeriodChange('Custom');
const cancelledOrders: Step = (filter) => {
  filter.onTypeChange('Orders');
  filter.onOrderStatusChange('Cancelled');
};
const choose =
  (end: keyof HistoryDates): Step =>
  (filter) =>
    filter.onDatePress(end);
const turnTo =
  (day: number): Step =>
  (filter) =>
    filter.onDateChange(new Date(2026, 2, day));
/**
 * It returns false for a refused date. The steps ignore that, and the sheet left on screen shows
 * it instead.
 */
const done: Step = (filter) => filter.onDateConfirm();
const reset: Step = (filter) => filter.onReset();
const close: Step = (filter) => filter.onClose();
const apply: Step = (filter) => filter.onConfirm();

/**
 * Writes a choice as period, type, status, start and end, with the common parts of the dates cut
 * away. From 6 March to the end of 11 March becomes "06 11 whole". The cuts fit only where local
 * midnight is midnight in UTC.
 */
const describeChoice = ({ timePeriod, dates, type, orderStatus }: SearchChoice) =>
  [timePeriod, type, orderStatus, ...Object.values(getDates(dates)).map((date) => date.toISOString())]
    .join(' ')
    .replaceAll('2026-03-', '')
    .replaceAll('T00:00:00.000Z', '')
    .replaceAll('T23:59:59.999Z', ' whole');

/**
 * With no date chosen the span runs from 4 March to the end of today, 11 March.
 */
const WIDEST = 'All All All 04 11 whole';

// Each row gives the steps, the sheets seen in turn with "-" for none, the draft at the end and
// what the store holds as applied. In the row of the wrong date, an end on 3 March lies before the
// start on 4 March, so the date sheet stays and the draft is untouched.
it.each<[name: string, steps: Step[], sheets: string, draft: string, applied: string]>([
  [
    'applies a date, and leaves one as it was that was only looked at',
    [open, choose('start'), turnTo(6), done, choose('end'), done, apply],
    'filter date filter date filter -',
    'Custom All All 06 11 whole',
    'Custom All All 06 11 whole',
  ],
  [
    'applies one day',
    [open, choose('start'), turnTo(6), done, choose('end'), turnTo(6), done, apply],
    'filter date filter date filter -',
    'Custom All All 06 06 whole',
    'Custom All All 06 06 whole',
  ],
  ['keeps a wrong date open', [open, choose('end'), turnTo(3), done], 'filter date', WIDEST, WIDEST],
  [
    'applies no date before the rest',
    [open, custom, choose('start'), turnTo(6), done],
    'filter date filter',
    'Custom All All 06 11 whole',
    WIDEST,
  ],
  [
    'forgets the draft with its sheet',
    [open, cancelledOrders, close, open],
    'filter - filter',
    WIDEST,
    WIDEST,
  ],
  [
    'forgets the draft with the date sheet',
    [open, custom, choose('start'), turnTo(6), close, open],
    'filter date - filter',
    WIDEST,
    WIDEST,
  ],
  [
    'applies an order status',
    [open, cancelledOrders, apply, open],
    'filter - filter',
    'All Orders Cancelled 04 11 whole',
    'All Orders Cancelled 04 11 whole',
  ],
  [
    'resets the draft alone',
    [open, cancelledOrders, apply, open, reset],
    'filter - filter',
    WIDEST,
    'All Orders Cancelled 04 11 whole',
  ],
  [
    'takes a reset back',
    [open, cancelledOrders, apply, open, reset, close, open],
    'filter - filter - filter',
    'All Orders Cancelled 04 11 whole',
    'All Orders Cancelled 04 11 whole',
  ],
  [
    'applies a reset',
    [open, cancelledOrders, apply, open, reset, apply],
    'filter - filter -',
    WIDEST,
    WIDEST,
  ],
])('%s', async (_name, steps, sheets, draft, applied) => {
  const account = createAccount();
  const { filter } = await visit(account);
  // Two sheets at once would read "filter+date" and so fail the check in the loop.
  const readSheet = () =>
    [filter.isFilterVisible && 'filter', filter.isDateVisible && 'date'].filter(Boolean).join('+') || '-';
  const seen: string[] = [];
  for (const step of steps) {
    const before = readSheet();
    step(filter);
    // The next sheet waits until this one has gone.
    if (before !== '-') expect(['-', before]).toContain(readSheet());
    // Stands in for the end of the closing animation. Without this call the sheet that waits would
    // never be shown.
    if (readSheet() === '-') filter.onSheetGone();
    // Steps that leave the same sheet open, such as turning the wheels, add no entry.
    if (seen.at(-1) !== readSheet()) seen.push(readSheet());
  }
  expect([
    seen.join(' '),
    describeChoice(filter.draft),
    describeChoice(account.searchFiltersLegacy.choice),
  ]).toEqual([sheets, draft, applied]);
});

it.each<[HistoryTimePeriod, string[]]>([
  ['1d', ['7']],
  ['1w', ['161412', '7', '1619', '20']],
])('finds what has ended within %s', async (period, expected) => {
  // Position 7 closes at this moment and the other records lie on 10 March, so one day finds it
  // alone and one week finds all four.
  const now = new Date().toISOString();
  const model = await visit(createAccount([POSITIONS[0]!, createPosition('7', 'USDJPY', now)]));
  for (const step of [open, () => model.filter.onTimePeriodChange(period), apply]) step(model.filter);
  expect([readIds(model), model.filterEnabled]).toEqual([expected, true]);
});

it('reaches to the present day, however long ago it was applied, unless another end was chosen', async () => {
  const times = ['2026-03-10T12:00', '2026-03-11T12:00', '2026-03-12T12:00'];
  const account = createAccount(times.map((time) => createPosition(time, 'EURUSD', time)));
  const model = await visit(account);
  const take = (...steps: Step[]) => {
    for (const step of steps) {
      step(model.filter);
      model.filter.onSheetGone();
    }
  };
  take(open, choose('start'), turnTo(11), done, apply);
  // The day changes after the filters were applied. As only a start was chosen, the end moves on
  // to 12 March, for the open screen and for a new visit alike.
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-12T13:00Z'));
  expect([readIds(model), readIds(await visit(account))]).toEqual([times.slice(1), times.slice(1)]);
  take(open, choose('end'), turnTo(11), done, apply);
  await vi.waitUntil(() => !model.pager.isHistoryLoading);
  // Now the end is fixed at 11 March, so the record of 12 March drops out although the clock has
  // not moved back.
  expect(readIds(model)).toEqual(times.slice(1, 2));
});

it('reads at a press what could not be read', async () => {
  const connector = { isDown: true };
  const model = await visit(createAccount(POSITIONS, connector));
  // A failed request does not make the visit throw; it leaves an empty list and a flag on the
  // pager.
  expect([readIds(model), model.pager.hasConnectionFailure]).toEqual([[], true]);
  connector.isDown = false;
  model.onReload();
  await vi.waitUntil(() => readIds(model).length === 4);
});

it('keeps what was applied for the next visit, and for no other account', async () => {
  const account = createAccount();
  const { filter } = await visit(account);
  for (const step of [open, cancelledOrders, apply]) step(filter);
  const next = await visit(account);
  // Order 20 is the only cancelled one. The second view model finds it without any step of its
  // own, because the choice lives in the account's store.
  expect([readIds(next), next.filterEnabled]).toEqual([['20'], true]);
  // The status was one of orders alone.
  for (const step of [open, () => next.filter.onTypeChange('All'), apply]) step(next.filter);
  expect(readIds(next)).toHaveLength(4);
  const other = await visit(createAccount());
  expect([readIds(other).length, other.filterEnabled]).toEqual([4, false]);
});

// On that day New York has 23 hours, and Havana no midnight.
it.each(['UTC', 'America/New_York', 'America/Havana'])(
  'shows the whole of a chosen day in %s',
  async (zone) => {
    // The zone must be set before the records are made, as their times are read as local ones.
    vi.stubEnv('TZ', zone);
    // The last second before 8 March, its first hour after the gap in Havana, its last second, and
    // the midnight that follows. Only the middle two belong to the day.
    const times = [
      '2026-03-07T23:59:59',
      '2026-03-08T01:00:00',
      '2026-03-08T23:59:59',
      '2026-03-09T00:00:00',
    ];
    const account = createAccount(times.map((time) => createPosition(time, 'EURUSD', time)));
    const model = await visit(account);
    for (const step of [open, choose('start'), turnTo(8), done]) {
      step(model.filter);
      model.filter.onSheetGone();
    }
    // No sheet has to go in between: the date steps work on the draft whether or not their sheet
    // is visible.
    for (const step of [choose('end'), turnTo(8), done, apply]) step(model.filter);
    await vi.waitUntil(() => !model.pager.isHistoryLoading);
    expect(readIds(model)).toEqual(times.slice(1, 3));
    // The second visit builds its period from the stored choice in the constructor, and must
    // arrive at the same limits as the apply above.
    expect(readIds(await visit(account))).toEqual(times.slice(1, 3));
  },
);
