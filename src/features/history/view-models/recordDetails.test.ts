/*
 * Checks the rows, labels and toasts that the position and order detail view models build from a
 * history record. The tests take a shared record, change what they need, put it into fake stores
 * with createStores and build a model on them; read then turns its rows into plain strings to
 * compare. A model gets its record by two ways, as the item in its params and through the history
 * in the stores, and some tests make the two differ on purpose. Where whole groups are compared,
 * the order of groups and rows counts too.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import {
  ProtoOrvoOrderStatus as OrderStatus,
  ProtoOrvoOrderType as OrderType,
  ProtoOrvoPositionCloseReason,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { PositionDetailViewModelLegacy } from './legacy/PositionDetailViewModelLegacy';
import { OrderDetailViewModel } from './OrderDetailViewModel';
import { PositionDetailViewModel } from './PositionDetailViewModel';

/**
 * Vitest moves vi.mock above the imports, so the state its factory uses must be made by vi.hoisted
 * to exist in time. Setting isOpen to false makes the copy report failure and leaves the last text
 * in place.
 */
const clipboard = vi.hoisted(() => ({ text: '', isOpen: true }));
vi.mock('#/platform/device/copyText', () => ({
  copyText: async (text: string) => {
    if (clipboard.isOpen) clipboard.text = text;
    return clipboard.isOpen;
  },
}));

// Puts TZ back after the test that sets it, so that the tests after it run in the machine's own
// zone.
afterEach(() => vi.unstubAllEnvs());

/**
 * Records count in seconds, Date in milliseconds. Months start at 0, so 2 is March, and the time
 * is local: toSeconds(2) reads 02-03-2026 09:30:00 in whatever zone the tests run.
 */
const toSeconds = (day: number) => new Date(2026, 2, day, 9, 30).getTime() / 1000;

/**
 * The amounts give different results with and without tax: 25.50 - 4.20 - 1.30 = 20.00, and less
 * the 6.10 of withdrawal 13.90. The last change is a day later than the close, so a row that
 * showed modifyTime as the closing time would fail.
 */
const closed = ProtoOrvoHistoryPosition.fromPartial({
  positionId: '161412',
  symbol: 'EURUSD',
  side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  volume: 1,
  openPrice: 1.1,
  closePrice: 1.2,
  openTime: toSeconds(2),
  modifyTime: toSeconds(4),
  closeTime: toSeconds(3),
  profit: 25.5,
  commission: -4.2,
  swap: -1.3,
  withdrawal: -6.1,
  closeReason: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_TAKE_PROFIT,
});
/**
 * The same position before its close: no closing time, no profit, and an older modifyTime than the
 * closed one. The other fields, fees and withdrawal among them, are carried over.
 */
const open = { ...closed, closeTime: 0, modifyTime: toSeconds(2), profit: undefined };

/**
 * The ids inside stopLoss and takeProfit are those of separate orders. The tests on the size of a
 * protection rely on 233144 to lead from a take profit back to this order.
 */
const order = ProtoOrvoHistoryOrder.fromPartial({
  orderId: 233143,
  symbol: 'EURUSD',
  side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
  type: OrderType.ORDER_TYPE_LIMIT,
  status: OrderStatus.ORDER_STATUS_COMPLETED,
  volume: 1.5,
  limitPrice: 1.3,
  fillPrice: 1.31,
  time: toSeconds(2),
  modifyTime: toSeconds(3),
  stopLoss: { orderId: 233145, stopPrice: 1.35 },
  takeProfit: { orderId: 233144, limitPrice: 1.25 },
});

/**
 * Each call makes new stores, so toasts and history don't leak from one test to the next. The
 * defaults are an account under 'asic' that knows the closed position and the filled order, with
 * an empty portfolio.
 */
const createStores = ({
  licence = 'asic',
  position = [closed],
  orders = [order],
  isSpreadBetAccount = false,
  portfolio = [] as { positionId: string; commission: number; swap: number }[],
} = {}) => {
  const toasts = new ToastControllerStore();
  const toastStore = new ToastStore();
  // Joins the two toast stores, so that what a model shows through toastStore can be read from the
  // returned toasts.
  toastStore.onMounted(toasts);
  const stores = {
    activeTradingAccountStore: {
      requestAccountId: 'default:5001',
      activeAccount: { currency: 'EUR' },
      isSpreadBetAccount,
    },
    appNavigationStore: { navigateToManagePositionScreen: () => {} },
    localeStore: new LocaleStore(),
    navigationStore: { closeRoute: () => {} },
    numericFormatterStore: createFakeNumericFormatterStore(),
    portfolioStore: { positions: portfolio },
    symbolListStore: { get: () => createFakeSymbol() },
    toastStore,
    tradeHistoryStore: { history: { position, order: orders } },
    tradingAccountsStore: { licence },
  };
  // The cast hides that this is only a part of the real stores. When a model starts to read
  // another store, the compiler won't tell; the test fails when it runs, and the store has to be
  // added above.
  return { toasts, stores: stores as unknown as ConstructorParameters<typeof PositionDetailViewModel>[0] };
};

/**
 * Keeps the groups and writes each row as 'label: value', with the colour in brackets if it has
 * one. A missing value comes out as the word undefined, which is what several expectations below
 * look for.
 */
const read = ({ rows }: PositionDetailViewModel | OrderDetailViewModel) =>
  rows.map((group) =>
    group.map(({ label, value, color }) => `${label}: ${value}${color ? ` (${color})` : ''}`),
  );

const BOUGHT = ['Side: Buy', 'Lots: 1.00', 'Open Price: 1.10000'];
const SOLD = [...BOUGHT, 'Closed Price: 1.20000', 'P&L: +€25.50 (gain)'];
const FEES = ['Commission: -€4.20', 'Swap fees: -€1.30'];
const OPENED = 'Position opened: 02-03-2026 09:30:00';
const TIMES = ['Position closed: 03-03-2026 09:30:00', OPENED];

it.each([
  [
    'closed, without tax',
    'asic',
    closed,
    [[...SOLD, 'Net P&L: +€20.00 (gain)'], [...FEES, 'Total fees: -€5.50'], TIMES],
  ],
  [
    'closed, with tax',
    'bafin',
    closed,
    [SOLD, ['Tax: -€6.10', ...FEES], ['Total taxes & fees: -€11.60', 'Net P&L: +€13.90 (gain)'], TIMES],
  ],
  ['open, without tax', 'asic', open, [BOUGHT, [...FEES, 'Total fees: -€5.50'], [OPENED]]],
  [
    'open, with tax',
    'bafin',
    open,
    [BOUGHT, ['Tax: -€6.10', ...FEES], ['Total taxes & fees: -€11.60'], [OPENED]],
  ],
])('tells what a position has cost and come to: %s', (_name, licence, position, rows) => {
  const { stores } = createStores({ licence, position: [position] });
  expect(
    read(new PositionDetailViewModel(stores, { item: position, accountId: 'default:5001', routeKey: 'a' })),
  ).toEqual(rows);
});

it('goes in the older sheet by the place of the phone where no account names its licence', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const params = { item: closed, accountId: 'default:5001', routeKey: 'a' };
  const { stores } = createStores();
  // With no licence and an account that names none, only the time zone set above is left to ask
  // for the tax rows.
  Object.assign(stores.tradingAccountsStore, { licence: undefined, tradingAccounts: [{}] });
  // The times are left out of the comparison: they were worked out when the module loaded, before
  // TZ changed, so their text could depend on the machine.
  expect(read(new PositionDetailViewModelLegacy(stores, params)).slice(0, 3)).toEqual([
    SOLD,
    ['Tax: -€6.10', ...FEES],
    ['Total taxes & fees: -€11.60', 'Net P&L: +€13.90 (gain)'],
  ]);
});

// In floating point 0.3 - 0.1 - 0.2 is a tiny negative number, which unrounded would count as a
// loss; rounded to the cent it is zero and a gain. An unknown profit leaves the result unknown
// rather than showing the fees alone.
it.each([
  ['nothing lost', { profit: 0.3, commission: -0.1, swap: -0.2 }, 'Net P&L: €0.00 (gain)'],
  ['a profit that is not known', { profit: undefined }, 'Net P&L: undefined'],
  ['more paid than won', { profit: 1, commission: -1.01, swap: 0 }, 'Net P&L: -€0.01 (loss)'],
])('adds up the result to the cent: %s', (_name, money, row) => {
  const item = { ...closed, ...money };
  const { stores } = createStores({ position: [item] });
  expect(
    read(new PositionDetailViewModel(stores, { item, accountId: 'default:5001', routeKey: 'a' }))[0],
  ).toContain(row);
});

const LIMIT = ['Side: Sell', 'Order type: Limit', 'Lots: 1.50'];
const PROTECTIONS = ['Stop loss: 1.35000', 'Take profit: 1.25000'];
const CREATED = 'Order created: 02-03-2026 09:30:00';

// An order without a fill has no 'Open Price' row, and a pending one shows no time but that of its
// creation. A rejected order drops its price and gives its own reason as the label. Missing
// details of the expired order keep their rows, with an undefined value.
it.each([
  [
    'Filled',
    { fillPrice: 1.31 },
    undefined,
    [
      [...LIMIT, 'Price: 1.30000', 'Open Price: 1.31000', ...PROTECTIONS],
      ['Order filled: 03-03-2026 09:30:00', CREATED],
    ],
  ],
  [
    'Pending',
    { status: OrderStatus.ORDER_STATUS_WORKING },
    undefined,
    [[...LIMIT, 'Price: 1.30000', ...PROTECTIONS], [CREATED]],
  ],
  [
    'Cancelled',
    { status: OrderStatus.ORDER_STATUS_CANCELED },
    'Order cancelled',
    [
      [...LIMIT, 'Price: 1.30000', ...PROTECTIONS],
      ['Order cancelled: 03-03-2026 09:30:00', CREATED],
    ],
  ],
  [
    'Expired',
    { status: OrderStatus.ORDER_STATUS_EXPIRED, modifyTime: undefined, stopLoss: undefined },
    'Order expired',
    [
      [...LIMIT, 'Price: 1.30000', 'Stop loss: undefined', 'Take profit: 1.25000'],
      ['Order expired: undefined', CREATED],
    ],
  ],
  [
    'Rejected',
    { status: OrderStatus.ORDER_STATUS_REJECTED, rejectReason: 'Not enough margin' },
    'Not enough margin',
    [
      [...LIMIT, ...PROTECTIONS],
      ['Order rejected: 03-03-2026 09:30:00', CREATED],
    ],
  ],
])('tells what became of an order: %s', (status, changes, unfilledLabel, rows) => {
  // The order starts out unfilled, with a price of 0, and the changes come last, so only the
  // 'Filled' case brings a price back.
  const item = { ...order, fillPrice: 0, ...changes };
  const model = new OrderDetailViewModel(createStores({ orders: [item] }).stores, {
    item,
    accountId: 'default:5001',
    routeKey: 'a',
  });
  expect([model.statusLabel, model.unfilledLabel, read(model)]).toEqual([status, unfilledLabel, rows]);
});

// The first argument is the record the sheet is opened with, the second what the history holds.
// The later modifyTime wins.
it('shows a record as the history knows it, unless it was found in newer pages', () => {
  const show = (item: ProtoOrvoHistoryPosition, position: ProtoOrvoHistoryPosition[]) =>
    new PositionDetailViewModel(createStores({ position }).stores, {
      item,
      accountId: 'default:5001',
      routeKey: 'a',
    }).statusLabel;
  expect(show(open, [closed])).toBe('Closed by take profit');
  // Both were changed at the same time here, and then the history's record is taken.
  expect(show({ ...open, modifyTime: closed.modifyTime }, [closed])).toBe('Closed by take profit');
  // Here the opened record is the newer one, so the history's open version must not replace it.
  expect(show(closed, [open])).toBe('Closed by take profit');
  expect(show(open, [])).toBe('Open');
});

/**
 * A protection as an order of its own, with the id that order.takeProfit names and no volume, so
 * its size has to come from elsewhere.
 */
const takeProfit = { ...order, orderId: 233144, volume: 0, takeProfit: undefined };
const protectedPosition = { ...open, volume: 0.5, takeProfit };

// The default history holds the order of 1.50 in every case that doesn't replace it. The
// position's 0.50 therefore shows that the position goes before the order, and 0.70 that a volume
// of the item's own goes before both. In the search case the history's copy has volume 0 and must
// not wipe out the 0.70.
it.each<[string, number, Parameters<typeof createStores>[0], string]>([
  ['that of its order', 0, {}, 'Lots: 1.50'],
  ['what is left of its position', 0, { position: [protectedPosition] }, 'Lots: 0.50'],
  ['that with which a search has opened it', 0.7, { orders: [takeProfit] }, 'Lots: 0.70'],
  ['a dash where neither is known', 0, { orders: [] }, 'Lots: undefined'],
  ['its own, if it has one', 0.7, {}, 'Lots: 0.70'],
  ['a stake in a bet', 0, { isSpreadBetAccount: true }, 'Stake £/pt: 1.50'],
])('tells the size of a protection: %s', (_name, volume, account, row) => {
  const item = { ...takeProfit, volume };
  const model = new OrderDetailViewModel(createStores(account).stores, {
    item,
    accountId: 'default:5001',
    routeKey: 'a',
  });
  expect(read(model)[0]).toContain(row);
});

it('copies an id and says so each time, and tells when it could not', async () => {
  const { stores, toasts } = createStores();
  const model = new OrderDetailViewModel(stores, { item: order, accountId: 'default:5001', routeKey: 'a' });
  const [orderId, account] = model.ids;
  // Returns the clipboard's text followed by the titles of all toasts on show, so a toast left
  // over from an earlier press would make the list too long.
  const press = async (id = orderId!) => {
    await model.onCopyPress(id);
    return [clipboard.text, ...toasts.toasts.map(({ title }) => title)];
  };
  expect(await press()).toEqual(['233143', 'Order ID copied']);
  const first = toasts.toasts[0];
  expect(await press()).toEqual(['233143', 'Order ID copied']);
  // The title is the same after the second press, so only a different object proves that the toast
  // was shown anew.
  expect(toasts.toasts[0]).not.toBe(first);
  // The account is copied without the 'default:' prefix of its id.
  expect(await press(account)).toEqual(['5001', 'Trading account copied']);
  clipboard.isOpen = false;
  // A failed copy leaves 5001 on the clipboard and must not claim success.
  expect(await press()).toEqual(['5001', stores.localeStore.strings.registerErrors.unknown]);
});

// The portfolio's entry has the same positionId, and its swap of -24.90 replaces the record's
// -1.30: -4.20 - 24.90 = -29.10.
it('charges an open position what the portfolio knows of it', () => {
  const { stores } = createStores({
    position: [open],
    portfolio: [{ positionId: open.positionId, commission: -4.2, swap: -24.9 }],
  });
  const model = new PositionDetailViewModel(stores, { item: open, accountId: 'default:5001', routeKey: 'a' });
  expect(read(model)[1]).toEqual(['Commission: -€4.20', 'Swap fees: -€24.90', 'Total fees: -€29.10']);
});

// The params name 'default:1' while the stores are on 'default:5001'. The model must ask to be
// closed rather than show a record of another account.
it('does not open under another account, as a way forward in the browser would have it', () => {
  const { stores } = createStores();
  const model = new PositionDetailViewModel(stores, { item: closed, accountId: 'default:1', routeKey: 'a' });
  expect(model.isClosing).toBe(true);
});
