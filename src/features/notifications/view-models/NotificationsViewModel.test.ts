/*
 * Drives the view model against a sandboxed trading desk and checks which screen or toast a
 * pressed notification ends in. Moving a pinned price makes the desk send the events, the view
 * model lists them, and a recorder on the navigation store stands in for real screens. Account
 * switches are played by showing a second model that shares the first one's waiting box. Events
 * and searches arrive asynchronously, so steps wait for a state before they go on, and checks that
 * nothing opens let 300 ms pass first.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { RootStore } from '#/app/RootStore';
import { BUY, GTC } from '../../../../sandbox/desk/trades';
import type { WantedBook } from '../../../../test/deskControls';
import { startPortfolio, until } from '../../../../test/startPortfolio';
import { desk, setFaults, withSandbox } from '../../../../test/startStores';
import { getNotificationType, type NotificationType } from '../logic/getNotificationType';
import { notificationState } from '../stores/notificationState';
import { NotificationsViewModel, type WaitingErrand } from './NotificationsViewModel';

/**
 * Opened at 1.1, so the fall to 1.05 that most cases use is a loss of 0.05 and passes a stop loss
 * at 1.09.
 */
const HELD = { symbol: 'EURUSD', side: 'buy', volume: 0.1, openPrice: 1.1 } as const;

withSandbox();
// The list lives at module level and is shared by the tests. Entries left by an earlier one would
// satisfy a wait too soon, or be pressed in place of the new entry.
beforeEach(() =>
  runInAction(() => {
    notificationState.notifications = [];
  }),
);

/**
 * Params nest one level per navigator. From { screen: 'A', params: { screen: 'B', params: { x: 1 }
 * } } the unwrapping below descends once and gives ['B', { x: 1 }], as the innermost params name
 * no further screen.
 */
type Nested = { screen?: string; params?: Nested };

/** The innermost screen that was asked for, with its parameters. */
const unwrap = ({ screen = '', params = {} }: Nested): readonly [string, object] =>
  params.screen ? unwrap(params) : [screen, params];

const followNavigation = (app: RootStore) => {
  // The replacement does nothing, so no real navigation takes place. The returned function reads
  // the spy when it is called, and so also sees navigations made after the set-up.
  const navigate = vi.spyOn(app.navigationStore, 'navigate').mockImplementation(() => {});
  return () => navigate.mock.calls.map(([, params]) => unwrap(params as Nested));
};

/** The view model as the screen holds it. */
const show = (stores: ForegroundStore, waiting: WaitingErrand = { current: undefined }) => {
  // Starting the initializer is what makes the model take up an errand from the waiting box. A
  // test that hands in the box of an earlier model therefore plays the screen coming back after a
  // switch.
  const model = new NotificationsViewModel(stores, waiting);
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  return { model, waiting };
};

const open = async (book: WantedBook, flags?: Record<string, unknown>) => {
  const started = await startPortfolio(book, flags);
  const { app, stores } = started;
  const { model, waiting } = show(stores);
  // What happens from now on is not among the trades that it holds.
  await until(() => stores.tradeHistoryStore.hasLoaded);
  return {
    ...started,
    model,
    waiting,
    readWays: followNavigation(app),
    /** Waits for the entry, then presses its card. */
    press: async (type: NotificationType, aim: 'trade' | 'deposit' = 'trade') => {
      // Looks the entry up anew at each call, since the event may still be on its way. With
      // several entries of one type, the first in the list is taken.
      const find = () => model.notifications.find(({ event }) => getNotificationType(event) === type);
      await until(() => find() !== undefined);
      model.begin({ notification: find()!, aim });
    },
  };
};

type Opened = Awaited<ReturnType<typeof open>>;

/**
 * A buy closes at the first price and opens at the second, which is why a filled limit order shows
 * 1.0502 below and a closed position 1.05.
 */
const drop = () => desk.pinPrice('EURUSD', 1.05, 1.0502);
/**
 * The limit of 1.06 lies under the opening market and above 1.0502, so the order waits until the
 * drop fills it.
 */
const limit = (fields = {}) =>
  ({ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 0.1, price: 1.06, ...fields }) as const;

// Each row gives the book to start from, what makes the event, the card to press and the screen
// expected. The expected way is a function because some ids exist only after the event has
// happened.
it.each<{
  name: string;
  book: WantedBook;
  happen: (opened: Opened) => Promise<unknown>;
  type: NotificationType;
  way: (opened: Opened) => [string, object];
}>([
  {
    name: 'a stop loss opens the closed position',
    book: { positions: [{ ...HELD, stopLoss: 1.09 }] },
    happen: drop,
    type: 'STOP_LOSS',
    // The price jumps past the stop, so the position closes at 1.05 and not at its stop loss of
    // 1.09.
    way: ({ book }) => [
      'HistoryPositionDetailModal',
      { accountId: 'default:5001', item: { positionId: book.positions[0]!.positionId, closePrice: 1.05 } },
    ],
  },
  {
    name: 'a stop out opens the closed position',
    book: { balance: 700, history: 5, positions: [{ ...HELD, volume: 0.2 }] },
    happen: drop,
    type: 'STOP_OUT',
    way: ({ book }) => [
      'HistoryPositionDetailModal',
      { item: { positionId: book.positions[0]!.positionId } },
    ],
  },
  {
    name: 'a filled order opens its position',
    book: { orders: [limit()] },
    happen: drop,
    type: 'ORDER_EXECUTION',
    // The position comes into being with the fill, so its id is read from the portfolio and not
    // from the book.
    way: ({ stores }) => [
      'ManagePositionScreen',
      { positionId: stores.portfolioStore.positions[0]!.positionId },
    ],
  },
  {
    name: 'a filled order opens the record of its position once that is closed',
    book: { orders: [limit({ takeProfit: 1.07 })] },
    // Three steps in a fixed order: the drop opens the position at 1.0502, the refresh stores a
    // record in which it is still open, and the rise closes it. Without the refresh in between,
    // the check for an outdated record would not be exercised.
    happen: async ({ stores }) => {
      await drop();
      await until(() => stores.portfolioStore.positions.length === 1);
      // What is held of it is soon out of date.
      await stores.tradeHistoryStore.refresh();
      // 1.08 is beyond the take profit of 1.07, so the position closes while the held history
      // still calls it open.
      await desk.pinPrice('EURUSD', 1.08, 1.0802);
      await until(() => stores.portfolioStore.positions.length === 0);
    },
    type: 'ORDER_EXECUTION',
    // Both prices together prove that the record was read again: the held one could not know the
    // close at 1.08.
    way: () => ['HistoryPositionDetailModal', { item: { openPrice: 1.0502, closePrice: 1.08 } }],
  },
  {
    name: 'a rejected order opens its record',
    book: { balance: 1, orders: [limit({ volume: 5 })] },
    happen: drop,
    type: 'ORDER_REJECTION',
    // A volume of 5 on a balance of 1 cannot be covered, so the order is rejected when the price
    // reaches it. The record has to carry that reason.
    way: ({ book }) => [
      'HistoryOrderDetailModal',
      { item: { orderId: book.orders[0]!.orderId, rejectReason: expect.stringMatching(/margin/i) } },
    ],
  },
  {
    name: 'a rejected change opens the order as it still is',
    book: { orders: [limit()] },
    // The fault must be set before the change is sent, as it applies to the next order. The change
    // to 1.07 is refused and the order stays in the book with its limit of 1.06.
    happen: async ({ app, book }) => {
      const { orderCode, symbol, type, volume } = book.orders[0]!;
      await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
      await app.networkStore.connectorHttpClient.modifyOrder({
        accountId: 'default:5001',
        order: { orderCode, symbol, type, volume, side: BUY, tif: GTC, limitPrice: 1.07 },
      });
    },
    type: 'ORDER_REJECTION',
    // The order still lives, so the card leads to the screen that manages it and not to a record
    // in the history.
    way: ({ book }) => ['ManagePendingOrderScreen', { orderId: book.orders[0]!.orderId, symbol: 'EURUSD' }],
  },
])('$name', async ({ book, happen, type, way }) => {
  const opened = await open(book, {
    HISTORY_SCREEN_UPLIFT_2026_07: true,
    MANAGE_PENDING_ORDER_MVVM_2026_06: true,
  });
  // The event has to happen after the model is shown, or the first load of the history could
  // already contain the trade.
  await happen(opened);
  await opened.press(type);
  await vi.waitFor(() => expect(opened.readWays()).toHaveLength(1), 4000);
  // Matching against an array of one also fails when a second screen was opened.
  expect(opened.readWays()).toMatchObject([way(opened)]);
});

it('finds a trade that is on no first page, for the older screen too', async () => {
  const { model, book, readWays } = await open(
    { positions: Array(45).fill({ ...HELD, volume: 0.01, stopLoss: 1.09 }) },
    { HISTORY_SCREEN_UPLIFT_2026_07: false },
  );
  await drop();
  await until(() => model.notifications.length === 45);
  // With the newest first, the last entry is the oldest, here the one of the first position in the
  // book.
  const notification = model.notifications.at(-1)!;
  // Of two cards that are pressed, the last one counts.
  model.begin({ notification: model.notifications.at(-2)!, aim: 'trade' });
  model.begin({ notification, aim: 'trade' });
  // True directly after the press, before any answer: the searched id and the loading state are
  // both set synchronously. That lets a card show at once that it is busy.
  expect(model.isOpening(notification)).toBe(true);
  await vi.waitFor(() => expect(readWays()).toHaveLength(1), 4000);
  const { positionId } = book.positions[0]!;
  expect(readWays()).toMatchObject([['HistoryPositionDetailsModal', { item: { positionId } }]]);
  // The id of the searched entry is kept after the search. It is the end of loading that turns
  // this false.
  expect(model.isOpening(notification)).toBe(false);
});

it('says when the trade cannot be found or read, and opens nothing over a screen that came meanwhile', async () => {
  const { press, readWays, errorToasts, visit, app } = await open({
    positions: [{ ...HELD, stopLoss: 1.09 }],
  });
  await drop();
  await press('STOP_LOSS');
  // Follows the press without waiting, so the search is still running when the screen changes and
  // its result must be dropped.
  visit('another screen');
  await new Promise((resolve) => setTimeout(resolve, 300));

  await desk.disturbCalls({ ORDER_HISTORY: { error: 4 } });
  await press('STOP_LOSS');
  await vi.waitFor(() => expect(errorToasts()).toHaveLength(1), 4000);
  expect(errorToasts()).toMatchObject([{ title: 'Failed to load trade history' }]);
  // The toast is removed so that the next wait for exactly one toast is met by the new message and
  // not by this one.
  app.toastStore.hide(errorToasts()[0]!.id);
  // The desk no longer knows the trade while the notification remains in the list. Reading works
  // again but finds nothing, which has to give a different message from a failed read.
  await desk.setBook({});
  await press('STOP_LOSS');
  await vi.waitFor(() => expect(errorToasts()).toHaveLength(1), 4000);
  expect(errorToasts()).toMatchObject([{ title: 'We couldn’t find this trade in your history' }]);
  // Covers all three presses: the one that was left, the one that failed and the one that found
  // nothing.
  expect(readWays()).toEqual([]);
});

it('opens nothing of an account that is left while its trade is looked for', async () => {
  const { app, press, readWays, errorToasts } = await open({ positions: [{ ...HELD, stopLoss: 1.09 }] });
  await drop();
  await press('STOP_LOSS');
  // The account changes while the search is under way. Neither the trade nor an error about it may
  // then appear over the other account.
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([...readWays(), ...errorToasts()]).toEqual([]);
});

/** Ann has seen a stop out on her demo account, and uses the main one again. */
const returnFromStopOut = async () => {
  const started = await open({ history: 30 }, { HISTORY_SCREEN_UPLIFT_2026_07: true });
  const { app } = started;
  const { ensureActiveAccount } = app.switchTradingAccountInteractor;
  // The demo account gets its book before it is made active, and its position id is kept for the
  // tests to compare with.
  const { positions } = await desk.setBook({ balance: 1500, positions: [{ ...HELD, volume: 0.3 }] }, '5004');
  ensureActiveAccount('default:5004');
  await until(() => app.portfolioStore.positions.length === 1);
  // The price falls in two steps, from 1.1 to 1.08 and on to 1.06, so that the list holds a margin
  // call as well as a stop out.
  for (const price of [1.08, 1.06]) await desk.pinPrice('EURUSD', price);
  // The portfolio read here is that of the account in use, so the switch back has to wait until
  // the position is gone.
  await until(() => app.portfolioStore.positions.length === 0);
  ensureActiveAccount('default:5001');
  // Switching replaces the foreground stores, so a new model is made on the present ones. It
  // overrides the model of the start in what is returned.
  const { model, waiting } = show(app.foregroundStore);
  const find = (type: NotificationType) =>
    model.notifications.find(({ event }) => getNotificationType(event) === type)!;
  return { ...started, model, waiting, find, positionId: positions[0]!.positionId };
};

it('a card of another account switches to it first, and then opens the trade of that account', async () => {
  const { app, model, waiting, find, positionId, readWays } = await returnFromStopOut();
  model.begin({ notification: find('STOP_OUT'), aim: 'trade' });
  // Pressing alone asks the question. No screen may open before the user has agreed to the switch.
  expect([model.errandInQuestion !== undefined, readWays()]).toEqual([true, []]);
  model.onSwitchConfirm();
  expect(app.activeTradingAccountStore.activeAccountId).toBe('default:5004');
  show(app.foregroundStore, waiting);
  // Emptied as soon as the new model starts, so that a further model with the same box does not
  // run the errand again.
  expect(waiting.current).toBeUndefined();
  await vi.waitFor(() => expect(readWays()).toHaveLength(1), 4000);
  expect(readWays()).toMatchObject([
    ['HistoryPositionDetailModal', { accountId: 'default:5004', item: { positionId } }],
  ]);
});

it('a card funds nothing when yet another account is in use by the time of its turn', async () => {
  const { app, model, waiting, find } = await returnFromStopOut();
  model.begin({ notification: find('MARGIN_CALL'), aim: 'deposit' });
  model.onSwitchConfirm();
  // The errand belongs to 5004, but 5001 is active when the next model starts, which must then
  // discard it.
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5001');
  // Placed after the last switch, because an earlier foreground store would have been replaced and
  // its spy would see nothing.
  const deposit = vi.spyOn(app.foregroundStore.portfolioActionButtonViewModel, 'onDepositPress');
  show(app.foregroundStore, waiting);
  expect(deposit).not.toHaveBeenCalled();
});

it('a switch that fails is told, and opens nothing, then or later', async () => {
  const { app, find, readWays, errorToasts } = await returnFromStopOut();
  // The second argument of Object.create takes property descriptors, hence the value wrapper. The
  // other stores are inherited, and only the switch is made to fail.
  const switchTradingAccountInteractor = { value: { ensureActiveAccount: () => false } };
  const stores = Object.create(app.foregroundStore, { switchTradingAccountInteractor });
  const { model, waiting } = show(stores);
  model.begin({ notification: find('STOP_OUT'), aim: 'trade' });
  model.onSwitchConfirm();
  expect(errorToasts()).toMatchObject([{ title: '5004 could not be made your active account' }]);
  // The entries are marked as read before the switch is tried, so they stay read even though it
  // fails.
  expect([model.errandInQuestion, find('STOP_OUT').isRead]).toEqual([undefined, true]);
  // The same account is now reached by another route. A box that still held the errand would open
  // the trade here, long after the user was told of the failure.
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  show(app.foregroundStore, waiting);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(readWays()).toEqual([]);
});

it('funds the account of the margin call, a demo account by the demo deposit', async () => {
  const { app, model, waiting, find } = await returnFromStopOut();
  model.begin({ notification: find('MARGIN_CALL'), aim: 'deposit' });
  model.onSwitchConfirm();
  const { portfolioActionButtonViewModel } = app.foregroundStore;
  // Only the last step is replaced, so the real deposit press still decides which way of funding
  // suits the account in use.
  const fund = vi.spyOn(portfolioActionButtonViewModel, 'onFundPress').mockResolvedValue();
  show(app.foregroundStore, waiting);
  expect(fund.mock.calls).toEqual([['depositDemo']]);
  expect(app.activeTradingAccountStore.activeAccountId).toBe('default:5004');
});
