/*
 * Sends events through the complete router, with plain objects in place of the stores, and checks
 * the toasts and where their buttons lead. Each `setUp` has its own router, list of toasts and
 * list of steps. `push` fills in an event, dispatches it and returns the toasts now on screen, so
 * several pushes on one setup act as a sequence. The cases fix the wording, the precedence among
 * handlers, private mode and the replacement of earlier toasts.
 */
import { describe, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { ConnectorToastEventRouter } from './ConnectorToastEventRouter';
import { createOrderEventRouter } from './createOrderEventRouter';
import type { ConnectorEvent } from './OrderEvent';

// The usual sequences are tested against the sandbox, in `src/app/orderEvents.test.ts`.

const {
  ORDER_STATUS_ACCEPTED: ACCEPTED,
  ORDER_STATUS_CANCELED: CANCELED,
  ORDER_STATUS_COMPLETED: COMPLETED,
  ORDER_STATUS_EXPIRED: EXPIRED,
  ORDER_STATUS_REJECTED: REJECTED,
  ORDER_STATUS_WORKING: WORKING,
} = ProtoOrvoOrderStatus;
const { ORDER_TYPE_MARKET: MARKET, ORDER_TYPE_LIMIT: LIMIT, ORDER_TYPE_STOP: STOP } = ProtoOrvoOrderType;

type Fields = Partial<ConnectorEvent>;

/**
 * 7001 is the one position in the portfolio of `setUp`, with a volume of 2000.
 */
const closing = { effect: 'CLOSING', linkedOrderId: 7001 };
/**
 * The size of -2000 units equals that volume, so this closes the whole position.
 */
const closed = { ...closing, orderStatus: COMPLETED, units: -2000, profit: 12.5 };
/**
 * Has no closing effect. Cases that add a cause to it show that the cause decides before the event
 * is taken for a plain fill.
 */
const filled = { orderStatus: COMPLETED, statusDetail: 'TRADE/COMPLETED' };
/**
 * The position is the third word from the symbol on: "EURUSD to 7001 (POS_ADJUST)" gives "7001".
 */
const stopOut = { reason: 'By Stop Out', message: '#5001:EURUSD to 7001 (POS_ADJUST)' };

/**
 * The liquidation level is a fraction here, and 0.55 is shown as 55%.
 */
const setUp = ({ openScreen = '', liquidation = 0.55, isMasked = false, hasPortfolio = true } = {}) => {
  const toasts: ToastOptions[] = [];
  const steps: string[] = [];
  const router = createOrderEventRouter({
    localeStore: { strings: localeMap.en },
    toastStore: {
      show: (toast) => toasts.push(toast),
      hide: (id) => {
        // Toasts are found by the id they were shown with, which is how a later event can take an
        // earlier toast away.
        const shown = toasts.findIndex((toast) => toast.id === id);
        // The check matters: for an unknown id the index is -1, and `splice(-1, 1)` would remove
        // the newest toast.
        if (shown >= 0) toasts.splice(shown, 1);
      },
      // Only noted as a step. The toasts stay in the list, so a test can still look at them.
      clearAll: () => steps.push('clear'),
    },
    foregroundStore: {
      symbolListStore: { get: () => undefined },
      numericFormatterStore: createFakeNumericFormatterStore({ portfolioSettingsStore: { isMasked } }),
      appNavigationStore: {
        // These fakes write to the same list as the tab and the clearing, so the tests see the
        // order of the calls as well.
        navigateToPortfolioScreen: () => steps.push('portfolio'),
        navigateToHistoryTab: (tab) => steps.push(`history ${tab}`),
      },
      tradesTabSelectorStore: {
        portfolioTabSelectorViewModel: { onTabInteraction: (tab) => steps.push(tab) },
      },
    },
    accountMetricsStore: { marginLevels: { liquidation } },
    tradingAccountsStore: { tradingAccounts: [{ accountId: 'main', currency: 'USD', login: '5001' }] },
    portfolioStore: {
      portfolioData: hasPortfolio
        ? { positions: [{ positionId: '7001', volume: 2000 }], orders: [] }
        : undefined,
    },
    activeTradingAccountStore: { isSpreadBetAccount: false },
    navigationStore: { isOpen: (name) => name === openScreen },
  });
  const push = (fields: Fields) => {
    // `create` supplies the remaining fields of the message. The defaults are a market order with
    // number 9 on the account that `setUp` knows.
    const event = ProtoOrvoOrderEvent.create({ account: 'main', orderId: 9, symbol: 'EURUSD', type: MARKET });
    // The fields of the case come last, so they override the defaults and can add those of a
    // margin call.
    router.dispatch({ ...event, ...fields });
    // This is the live list and not a copy: a later push also changes what an earlier one
    // returned.
    return toasts;
  };
  return { push, steps };
};

/**
 * Parts that are missing are dropped, so a toast without a type starts with its title.
 */
const toText = ({ type, title, description }: ToastOptions) =>
  [type, title, description].filter(Boolean).join(' | ');

// An empty list means that the event must stay silent. Against the volume of 2000, a shortfall of
// about 2e-13 still counts as a full close, while one of 0.004 makes it partial.
it.each<[string, Fields, string[]]>([
  ['an order that works', { type: LIMIT, orderStatus: WORKING }, []],
  ['the acceptance of a close', { ...closing, orderStatus: ACCEPTED }, []],
  [
    'a protection whose parent is gone',
    { ...closing, linkedOrderId: 1, type: STOP, orderStatus: ACCEPTED },
    [],
  ],
  [
    'a protection that fell with its parent',
    {
      ...closing,
      type: STOP,
      orderStatus: REJECTED,
      reason: 'parent rejected',
      rejectReason: 'Error code: 104',
    },
    [],
  ],
  ['a close of all', closed, ['You closed your EURUSD Position #7001 | P&L: +$12.50']],
  [
    'a close of all whose size is off in its last bits',
    { ...closed, units: -1999.9999999999998 },
    ['You closed your EURUSD Position #7001 | P&L: +$12.50'],
  ],
  [
    'a close of nearly all',
    { ...closed, units: -1999.996 },
    ['You partially closed your EURUSD Position #7001 | P&L: +$12.50'],
  ],
  [
    'a close on an account without a currency',
    { ...closed, account: 'other' },
    ['You closed your EURUSD Position #7001 | P&L: +12.50'],
  ],
  [
    'a stop out that looks like a fill',
    { ...filled, ...stopOut, profit: -3 },
    ['Position #7001 closed due to Stop Out | P&L: -$3.00'],
  ],
  [
    'a stop loss that looks like a fill',
    { ...filled, reason: 'By Stop Loss', profit: -3 },
    ['Position # closed due to stop loss | P&L: -$3.00'],
  ],
  [
    'a stop out that names no position',
    { ...closed, ...stopOut, message: 'EURUSD' },
    ['You closed your EURUSD Position #7001 | P&L: +$12.50'],
  ],
  [
    'a stop out that failed',
    { ...closing, ...stopOut, orderStatus: REJECTED, rejectReason: 'Error code: 104' },
    ['Error | Position #9 failed to close due to Stop Out | No liquidity at requested price (104).'],
  ],
  [
    'a close that failed',
    { ...closing, orderStatus: REJECTED, reason: 'Quote is not available' },
    ['Error | EURUSD Position #7001 failed to close | Quote is not available.'],
  ],
  [
    'a rejection without a reason',
    { orderStatus: REJECTED },
    ['Error | Your request for EURUSD order #9 was refused | Please contact our support team for help'],
  ],
  [
    'a rejection because of the account',
    { orderStatus: REJECTED, rejectReason: 'Error code: 401' },
    [
      'Error | Your request for EURUSD order #9 was refused | Your account 5001 is currently inactive. Please contact support (401).',
    ],
  ],
  [
    'a lack of margin in unknown words',
    { orderStatus: REJECTED, reason: 'MARGIN_CHECK: no' },
    ['Error | Your request for EURUSD order #9 was refused | Please contact our support team for help'],
  ],
  [
    'a margin call',
    { actualRiskLevel: 87.5 },
    ['Your margin level is 87.5% | At 55% a stop out will be carried out'],
  ],
])('tells of %s', (_, fields, texts) => {
  // A new setup for each case, so no toast of another case can be replaced or counted.
  const toasts = setUp().push(fields);
  expect(toasts.map(toText)).toEqual(texts);
  // Any other toast on screen would keep such a one away.
  expect(toasts.filter(({ fromWs }) => !fromWs)).toEqual([]);
});

it('has a dash for a stop-out level that is not known', () => {
  // The actual level of 0 does not mark a margin call by itself. The threshold of 100 does, and
  // the liquidation level of 0 is shown as unknown.
  const [toast] = setUp({ liquidation: 0 }).push({ riskLevelThreshold: 100, actualRiskLevel: 0 });
  expect(toast).toMatchObject({ description: 'At - a stop out will be carried out', mustBeSeen: true });
});

// The steps are compared in order: the tab is chosen before the portfolio opens, and where all
// toasts are cleared, that comes last.
describe('"View"', () => {
  it.each<[string, Fields, string[]]>([
    ['a market order', filled, ['Positions', 'portfolio', 'clear']],
    ['a placed order', { type: STOP, orderStatus: ACCEPTED }, ['Orders', 'portfolio', 'clear']],
    ['a filled order', { ...filled, type: LIMIT }, ['Positions', 'portfolio']],
    ['a margin call', { actualRiskLevel: 90 }, ['Positions', 'portfolio']],
    ['a close', closed, ['history Positions']],
    ['a stop out', { ...closed, ...stopOut }, ['history Positions']],
    ['a take profit', { ...closed, type: LIMIT, reason: 'By Take Profit' }, ['history Positions']],
    ['a cancelled order', { type: LIMIT, orderStatus: CANCELED }, ['history Orders']],
    ['an expired order', { type: LIMIT, orderStatus: EXPIRED }, ['history Orders']],
  ])('leads to %s', (_, fields, way) => {
    const { push, steps } = setUp();
    const [toast] = push(fields);
    // If no toast came, nothing is pressed and the comparison below fails on the missing button
    // text.
    toast?.onPress?.();
    expect([toast?.buttonText, steps]).toEqual(['View', way]);
  });

  it('is not offered for the closed part of a position', () => {
    // One unit of 2000 leaves the position open. Without `onPress`, the shared `show` adds no
    // button text.
    expect(setUp().push({ ...closed, units: -1 })).toMatchObject([{ onPress: undefined }]);
  });
});

// Both screens for changing a pending order close when the order goes. That is a navigation too,
// and it would take the toast of the expiry along if clearing were allowed.
it.each([
  ['ModifyPendingOrderModal', false],
  ['ManagePendingOrderScreen', false],
  ['HomeScreen', true],
])('lets a navigation clear the toast of an expiry while %s is open: %s', (openScreen, clearOnNavigation) => {
  expect(setUp({ openScreen }).push({ orderStatus: EXPIRED })).toMatchObject([{ clearOnNavigation }]);
});

it('goes on after a handler that fails, and stops at one that takes the event', () => {
  const fail = () => {
    throw new Error('No texts');
  };
  // The mocks count their calls even when they throw: the first fails, the second takes the event,
  // and the third is never asked.
  const handlers = [fail, () => true, () => true].map((onEvent) => ({ onEvent: vi.fn(onEvent) }));
  new ConnectorToastEventRouter({ handlers }).dispatch({ account: 'main' });
  expect(handlers.map(({ onEvent }) => onEvent.mock.calls.length)).toEqual([1, 1, 0]);
});

it('does not call a position closed before the portfolio has come', () => {
  // With no portfolio there is no volume to hold the 500 units against, so the event is told as a
  // filled market order, with its profit.
  const toasts = setUp({ hasPortfolio: false }).push({ ...closed, units: -500 });
  expect(toasts.map(toText)).toEqual(['Market order #9 filled | P&L: +$12.50']);
});

it('keeps amounts to itself in private mode', () => {
  const { push } = setUp({ isMasked: true });
  push({ ...closed, profit: -12.5 });
  const toasts = push({ ...filled, units: 500, price: 1.1 });
  // The loss of 12.5 appears without its minus, so not even the direction of the result shows.
  // Side, symbol and price stay readable.
  expect(toasts.map(({ description }) => description)).toEqual(['P&L: $•••••', 'SELL ••••• EURUSD @ 1.10']);
});

it('the last word of an order takes the place of that it was accepted, and of no failure', () => {
  // One setup for the whole sequence, since a toast can only be replaced while it is in the list.
  const { push } = setUp();
  push({ orderStatus: ACCEPTED });
  push({ orderId: 8, orderStatus: ACCEPTED });
  push({ orderId: 10, orderStatus: ACCEPTED });
  push({ orderId: 10, orderStatus: REJECTED });
  // Its change is refused, and the order still stands.
  push({ orderId: 11, type: LIMIT, orderStatus: ACCEPTED });
  // For a pending order the refusal stands beside the toast of its placing, unlike that of market
  // order 10 above.
  push({ orderId: 11, type: LIMIT, orderStatus: REJECTED });
  // Seven events leave five toasts: the acceptances of 10 and 9 are gone, and the fill of 9 stands
  // last because it was shown last.
  expect(push(filled).map(({ title }) => title)).toEqual([
    'Your Market order #8 was accepted',
    'Your request for EURUSD order #10 was refused',
    'Limit order #11 placed',
    'Your request for EURUSD order #11 was refused',
    'Market order #9 filled',
  ]);
});
