import { observable, runInAction } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { ManagePositionViewModel } from '#/features/manage-trade/view-models/position/ManagePositionViewModel';
import { notificationState } from '#/features/notifications/stores/notificationState';
import type { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { desk, setFaults, signIn, withSandbox } from '../../test/startStores';
import { rest } from '../../test/startTrades';

const BOOK = {
  positions: [
    {
      symbol: 'EURUSD',
      side: 'buy',
      volume: 1,
      openPrice: 1.09,
      stopLoss: 1.08,
      openTime: '2026-03-03T10:00:00Z',
    },
    { symbol: 'EURUSD', side: 'sell', volume: 0.5, openPrice: 1.09, openTime: '2026-03-02T10:00:00Z' },
    { symbol: 'GBPUSD', side: 'buy', volume: 0.1, openPrice: 1.29, openTime: '2026-03-01T10:00:00Z' },
  ],
  orders: [
    { symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 0.1, price: 1.09, time: '2026-03-03T10:00:00Z' },
    { symbol: 'EURUSD', side: 'buy', type: 'stop', volume: 0.2, price: 1.2, time: '2026-03-02T10:00:00Z' },
    { symbol: 'GBPUSD', side: 'sell', type: 'limit', volume: 0.3, price: 1.4, time: '2026-03-01T10:00:00Z' },
  ],
} as const;

const REFUSED = { nextCallError: 1 };

const start = (flags = {}) => startPortfolio(BOOK, { POSITION_ORDER_SORTING_2026_06: true, ...flags });
const readOutcomes = async (login?: string) =>
  (await desk.readBook(login)).ledger.map(({ outcome }) => outcome);

type Started = Awaited<ReturnType<typeof start>>;

const onOrders = (model: TradesViewModel) => {
  model.onTabPress('Orders');
  return model;
};

withSandbox();

describe.each<[string, (started: Started) => void, string, number[], number[], string]>([
  [
    'one position',
    (s) => s.askToClose(),
    'Close 1.00 EURUSD',
    [0.5, 0.1],
    [0.1, 0.2, 0.3],
    'Could not close 1.00 EURUSD',
  ],
  [
    'the positions of an instrument',
    (s) => s.model.onCloseGroupPositionPress({ symbol: 'EURUSD' }),
    'Close all EURUSD positions',
    [0.1],
    [0.1, 0.2, 0.3],
    'Could not close all EURUSD positions',
  ],
  [
    'all positions',
    (s) => s.model.onCloseAllPress(),
    'Close all positions',
    [],
    [0.1, 0.2, 0.3],
    'Some positions could not be closed',
  ],
  [
    'one order',
    (s) => onOrders(s.model).onCancelOrderPress(s.orderRows()[0]!),
    'Cancel EURUSD order',
    [1, 0.5, 0.1],
    [0.2, 0.3],
    'Your order could not be cancelled',
  ],
  [
    'the orders of an instrument',
    (s) => s.model.onCancelGroupOrderPress({ symbol: 'EURUSD' }),
    'Cancel all EURUSD orders',
    [1, 0.5, 0.1],
    [0.3],
    'Could not cancel all EURUSD orders',
  ],
  [
    'all orders',
    (s) => onOrders(s.model).onCloseAllPress(),
    'Cancel all orders',
    [1, 0.5, 0.1],
    [],
    'Some orders could not be cancelled',
  ],
])('the sheet for %s', (_name, ask, title, positionsLeft, ordersLeft, failure) => {
  const calls = 6 - positionsLeft.length - ordersLeft.length;

  it('sends one call for each of its trades, however often it is confirmed', async () => {
    const started = await start();
    const { model, portfolio, confirm, track } = started;
    ask(started);
    const sheet = model.closeSymbolModalProps;
    expect(sheet.title).toBe(title);
    track.mockClear();
    await Promise.all([confirm(), confirm(), sheet.onPrimaryButtonClick?.()]);
    await sheet.onPrimaryButtonClick?.();

    expect(await readOutcomes()).toEqual(Array(calls).fill('executed'));
    expect(portfolio.positions.map(({ volume }) => volume).sort()).toEqual(positionsLeft.toSorted());
    expect(portfolio.orders.map(({ volume }) => volume).sort()).toEqual(ordersLeft);
    expect([portfolio.confirmation.isModalShowing, started.errorToasts()]).toEqual([false, []]);
    expect(track.mock.calls.filter(([, properties]) => properties?.type === 'Click')).toHaveLength(1);
  });

  it('tells of a refusal once, also while another toast shows, and lets the other calls stand', async () => {
    const started = await start();
    const { app, portfolio } = started;
    app.toastStore.show({ title: 'Something else', autoHide: false });
    ask(started);
    await setFaults(REFUSED);
    await started.confirm();
    expect(started.errorToasts()).toMatchObject([{ title: failure, closable: true }]);
    expect(portfolio.positionsCount + portfolio.ordersCount).toBe(6 - calls + 1);
    expect(portfolio.confirmation.isModalShowing).toBe(false);
  });
});

describe('a batch', () => {
  it.each<[string, (started: Started) => void]>([
    ['closePosition', (s) => s.askToClose()],
    ['cancelGroupOrder', (s) => s.model.onCancelGroupOrderPress({ symbol: 'GBPUSD' })],
  ])(
    'keeps the sheet %s busy until it leaves, although the push comes first, and lets no other one in',
    async (type, ask) => {
      const started = await start();
      const { model, portfolio, confirm } = started;
      await setFaults({ lateReplyMs: 400 });
      ask(started);
      const closing = confirm();
      const states = watch(
        () => `${portfolio.confirmation.confirmationModalType} ${model.closeSymbolModalProps.isLoading}`,
      );
      await until(() => portfolio.positionsCount + portfolio.ordersCount === 5);
      model.closeSymbolModalProps.onModalDismiss();
      model.onCloseGroupPositionPress({ symbol: 'GBPUSD' });
      expect(portfolio.confirmation.confirmationModalType).toBe(type);
      await portfolio.actions.onCancelAllOrdersPress();
      await closing;
      expect([...new Set(states)]).toEqual([`${type} true`, 'undefined false']);
      expect(await readOutcomes()).toEqual(['executed']);
    },
  );

  it('stays busy until the lists show what it has done', async () => {
    const { portfolio, askToClose, confirm } = await start();
    await setFaults({ latePushMs: 400 });
    askToClose();
    await confirm();
    expect(portfolio.positionsCount).toBe(2);
  });

  it('lets the user try again after a rejection that came with a normal reply', async () => {
    const { askToClose, confirm } = await start();
    await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
    for (const _ of [1, 2]) {
      askToClose();
      await confirm();
    }
    expect(await readOutcomes()).toEqual(['rejected', 'executed']);
  });

  it('takes its earlier failure away when it is tried again', async () => {
    const { askToClose, confirm, errorToasts } = await start();
    await setFaults(REFUSED);
    for (const failures of [1, 0]) {
      askToClose();
      await confirm();
      expect(errorToasts()).toHaveLength(failures);
    }
  });

  it('that was rejected while the socket is down is told as that, and not as unknown', async () => {
    const { askToClose, confirm, errorToasts } = await start();
    await setFaults({
      dropSockets: true,
      refuseSockets: true,
      rejectNextOrder: { rejectReason: 'Error code: 104' },
    });
    askToClose();
    const closing = confirm();
    await until(() => errorToasts().length > 0);
    expect(errorToasts()).toMatchObject([
      { title: expect.stringMatching(/^EURUSD Position #\d+ failed to close/) },
    ]);
    await closing;
    expect(await readOutcomes()).toEqual(['rejected']);
  });

  it('ends with the first read that shows its trade gone while the socket is down', async () => {
    const { app, portfolio, askToClose, confirm, errorToasts } = await start();
    const read = vi.spyOn(app.networkStore.connectorHttpClient, 'getAccountPortfolio');
    await setFaults({ dropSockets: true, refuseSockets: true });
    askToClose();
    await confirm();
    expect([portfolio.positionsCount, errorToasts(), read.mock.calls.length]).toEqual([2, [], 1]);
  });

  it('is unknown when any of its calls is, and is busy until the portfolio has been read back', async () => {
    const { app, model, portfolio, confirm, errorToasts } = await start();
    const client = app.networkStore.connectorHttpClient;
    vi.spyOn(client, 'closePosition').mockRejectedValueOnce(new Error('Refused'));
    await setFaults({ loseNextRequest: '502', latePushMs: 400 });
    model.onCloseAllPress();
    const closing = confirm();
    await until(() => errorToasts().length > 0);
    expect(model.closeSymbolModalProps.isLoading).toBe(true);
    await closing;
    expect(errorToasts()).toMatchObject([{ title: 'We could not confirm your request' }]);
    expect([portfolio.positionsCount, portfolio.confirmation.isModalShowing]).toEqual([2, false]);
    expect(await readOutcomes()).toHaveLength(2);
  });

  it('that is unknown is told past any other toast, one at a time, and until the user closes that', async () => {
    const { app, askToClose, confirm, errorToasts } = await start();
    app.toastStore.show({ title: 'Something else', autoHide: false });
    for (const _ of [1, 2]) {
      await setFaults({ loseNextRequest: '502' });
      askToClose();
      await confirm();
    }
    expect(errorToasts()).toMatchObject([
      { title: 'We could not confirm your request', autoHide: false, closable: true },
    ]);
  });

  it('goes out although analytics throw', async () => {
    const { model, portfolio, confirm, track, errorToasts } = await start();
    track.mockImplementation((event) => {
      if (event === 'Button Clicked') throw new Error('No analytics');
      return Promise.resolve();
    });
    model.onCloseAllPress();
    await confirm();
    expect([portfolio.positionsCount, errorToasts()]).toEqual([0, []]);
  });

  it('takes an empty name for no instrument, not for all', async () => {
    const { portfolio } = await start();
    await portfolio.actions.onCloseConsolidatedPositionsPress('');
    await portfolio.actions.onCancelConsolidatedOrdersPress('');
    expect(await readOutcomes()).toEqual([]);
  });
});

describe('a close without an answer', () => {
  /** The first of the positions to be closed gets its answer from the test. */
  const startSlowly = async () => {
    const started = await start();
    const answer = Promise.withResolvers<never>();
    onTestFinished(() => answer.reject(new Error('Too late')));
    const close = vi.spyOn(started.app.networkStore.connectorHttpClient, 'closePosition');
    close.mockReturnValueOnce(answer.promise);
    return { ...started, answer, countCloses: () => close.mock.calls.length };
  };

  type Slow = Awaited<ReturnType<typeof startSlowly>>;
  const openScreen = ({ app, book }: Started) => {
    const { positionId } = book.positions[0]!;
    const screen = new ManagePositionViewModel(app.foregroundStore, { positionId, routeKey: 'position' });
    screen.initializer.start();
    onTestFinished(screen.initializer.clear);
    return { closing: screen.closePositionViewModel!, lots: screen.lotsInputViewModel! };
  };

  it.each<[string, (started: Slow) => unknown, number[]]>([
    [
      'its sheet',
      ({ askToClose, confirm }) => {
        askToClose();
        return confirm();
      },
      [0.5, 0.1],
    ],
    ['its own screen', (started) => openScreen(started).closing.onClosePositionPress(), [0.5, 0.1]],
    [
      'that of its instrument',
      ({ portfolio }) => portfolio.actions.onCloseConsolidatedPositionsPress('EURUSD'),
      [0.1],
    ],
    ['that of all positions', ({ portfolio }) => portfolio.actions.onCloseAllPositionsPress(), []],
  ])('holds up no other trade after five seconds, and is made again by %s', async (_, closeAgain, left) => {
    const started = await startSlowly();
    const { model, portfolio, askToClose, confirm, countCloses } = started;
    askToClose();
    const closing = confirm();
    await openScreen(started).closing.onClosePositionPress();
    expect(countCloses()).toBe(1);
    await closing;
    expect([portfolio.positionsCount, portfolio.confirmation.isModalShowing]).toEqual([3, false]);
    await until(() => !openScreen(started).closing.isClosingPosition);
    await closeAgain(started);
    expect(portfolio.positions.map(({ volume }) => volume)).toEqual(left);
    expect(model.closeSymbolModalProps.isLoading).toBe(false);
  });

  it('keeps a part from being closed until its outcome is known, also after a switch of account', async () => {
    const started = await startSlowly();
    const { answer, app, askToClose, confirm, countCloses } = started;
    askToClose();
    await confirm();
    const { ensureActiveAccount } = app.switchTradingAccountInteractor;
    ensureActiveAccount('default:5004');
    await until(() => !!app.portfolioStore.portfolioData);
    ensureActiveAccount('default:5001');
    await app.foregroundStore.initializer.start();
    await until(() => app.portfolioStore.positions.length === 3);
    // What the switch has missed is read by now, or the app of the next test would still ask for it.
    await until(() => notificationState.missedSince?.['default:5001'] === undefined);
    const { closing, lots } = openScreen(started);
    lots.onInputChange('0.3');
    expect([closing.isClosingPosition, closing.isFieldLocked]).toEqual([true, false]);
    await closing.onClosePositionPress();
    expect(countCloses()).toBe(1);
    answer.reject(new Error('Refused'));
    await until(() => !closing.isClosingPosition);
    await closing.onClosePositionPress();
    expect(app.portfolioStore.positions.map(({ volume }) => volume)).toEqual([0.7, 0.5, 0.1]);
  });

  it.each([
    ['dealt', {}, [0.5, 0.5, 0.1], ['executed']],
    ['rejected', { rejectNextOrder: { rejectReason: 'Error code: 104' } }, [1, 0.5, 0.1], ['rejected']],
  ])(
    'keeps a part that was answered first from being closed again until it is %s',
    async (_, faults, left, outcomes) => {
      const started = await start();
      const { portfolio } = started;
      const closeHalf = async () => {
        const { closing, lots } = openScreen(started);
        lots.onInputChange('0.5');
        await closing.onClosePositionPress();
        return closing;
      };
      await setFaults({ closeNextAfterMs: 2000, ...faults });
      await closeHalf();
      const closing = await closeHalf();
      expect([closing.isClosingPosition, closing.isFieldLocked]).toEqual([true, false]);
      await until(() => !closing.isClosingPosition);
      // The event may come before the lists.
      await vi.waitFor(() => expect(portfolio.positions.map(({ volume }) => volume)).toEqual(left));
      expect(await readOutcomes()).toEqual(outcomes);
    },
  );

  it('does not hold up a part for good that was rejected while its user was logged out', async () => {
    const started = await start();
    const { app } = started;
    const choosePart = () => {
      const { closing, lots } = openScreen(started);
      lots.onInputChange('0.5');
      return closing;
    };
    await setFaults({ dealNextAfterMs: 1000, rejectNextOrder: { rejectReason: 'Error code: 104' } });
    const closed = choosePart().onClosePositionPress();
    await rest(100);
    await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    await closed;
    await signIn(app);
    await app.foregroundStore.initializer.start();
    await until(() => app.portfolioStore.positions.length === 3);
    await until(() => !choosePart().isClosingPosition);
  });

  it('does not keep a refusal beside it from being told, nor is that told again once it is mended', async () => {
    const { answer, errorToasts, portfolio } = await startSlowly();
    await setFaults(REFUSED);
    const { onCloseAllPositionsPress } = portfolio.actions;
    await onCloseAllPositionsPress();
    expect(errorToasts()).toMatchObject([{ title: 'Some positions could not be closed' }]);
    await rest(100);
    await onCloseAllPositionsPress();
    expect([portfolio.positionsCount, errorToasts()]).toEqual([0, []]);
    answer.resolve(undefined as never);
    await rest(500);
    expect(errorToasts()).toEqual([]);
  });

  it('leaves a sheet alone that was opened meanwhile', async () => {
    const { answer, model, portfolio, askToClose, confirm } = await startSlowly();
    askToClose();
    await confirm();
    model.onCloseGroupPositionPress({ symbol: 'GBPUSD' });
    answer.resolve(undefined as never);
    await rest(500);
    expect(portfolio.confirmation.isModalShowing).toBe(true);
  });

  it('does not keep another one of its batch, which was rejected, from being tried again', async () => {
    const { portfolio } = await startSlowly();
    await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
    for (const outcomes of [
      ['rejected', 'executed'],
      ['rejected', 'executed', 'executed', 'executed'],
    ]) {
      await portfolio.actions.onCloseAllPositionsPress();
      expect(await readOutcomes()).toEqual(outcomes);
      await rest(100);
    }
    expect(portfolio.positionsCount).toBe(0);
  });
});

describe('after a switch of account', () => {
  it('the old model closes nothing of the new account', async () => {
    const { app, portfolio } = await start();
    await desk.setBook({ positions: 2, orders: 1 }, '5004');
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    await until(() => app.portfolioStore.positions.length === 2);
    await portfolio.actions.onCloseAllPositionsPress();
    await portfolio.actions.onCancelAllOrdersPress();
    expect([await readOutcomes(), await readOutcomes('5004')]).toEqual([[], []]);
  });

  it("an unknown outcome names its account, and does not lead to the other one's portfolio", async () => {
    const { app, askToClose, confirm, errorToasts } = await start();
    await setFaults({ loseNextRequest: '502' });
    askToClose();
    const closing = confirm();
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    await closing;
    expect(errorToasts().map(({ title, onPress }) => [title, onPress])).toEqual([
      ['Trading account 5001: We could not confirm your request', undefined],
    ]);
  });

  it('a failure that ends late is told, with its account', async () => {
    const { app, model, confirm, errorToasts } = await start();
    model.onCloseAllPress();
    const refusal = Promise.withResolvers<never>();
    vi.spyOn(app.networkStore.connectorHttpClient, 'closePosition').mockReturnValueOnce(refusal.promise);
    const closing = confirm();
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    refusal.reject(new Error('Refused'));
    await closing;
    expect(errorToasts()).toMatchObject([
      { title: 'Trading account 5001: Some positions could not be closed', autoHide: false, isVisible: true },
    ]);
  });
});

describe('an open sheet', () => {
  it('closes when its screen leaves the front, and does not come back with it', async () => {
    const { model, portfolio, askToClose, visit } = await start();
    askToClose();
    const { onPrimaryButtonClick } = model.closeSymbolModalProps;
    visit('instrument');
    expect(portfolio.confirmation.isModalShowing).toBe(false);
    visit('portfolio');
    await onPrimaryButtonClick?.();
    expect([portfolio.confirmation.isModalShowing, await readOutcomes()]).toEqual([false, []]);
  });

  it('that the user has left for another question keeps none from coming up after it', async () => {
    const { model, portfolio, askToClose, visit } = await start();
    askToClose();
    model.onCloseGroupPositionPress({ symbol: 'GBPUSD' });
    model.closeSymbolModalProps.onModalDismiss();
    askToClose();
    expect(portfolio.confirmation.confirmationModalType).toBe('closePosition');
    visit('instrument');
    model.onCloseGroupPositionPress({ symbol: 'GBPUSD' });
    expect(portfolio.confirmation.confirmationModalType).toBe('closeGroupPosition');
  });

  it('is about the same trade in every model, and a late press of the sheet before it does nothing', async () => {
    const { model, openList, positionRows, askToClose } = await start();
    const other = openList({ location: 'Portfolio', symbol: 'GBPUSD', type: 'Position' });
    other.onClosePositionPress({ ...positionRows(other)[0]!, lots: '0.10' });
    const before = other.closeSymbolModalProps;
    before.onModalDismiss();
    askToClose();
    expect([model, other].map((list) => list.closeSymbolModalProps.title)).toEqual(
      Array(2).fill('Close 1.00 EURUSD'),
    );
    await before.onPrimaryButtonClick?.();
    expect(await readOutcomes()).toEqual([]);
  });

  it('is not answered by the button of another kind of sheet', async () => {
    const { model, askToClose } = await start();
    askToClose();
    await model.closeAllPositionsModalProps.onPrimaryButtonClick?.();
    expect(await readOutcomes()).toEqual([]);
  });

  it('leaves with the last trade of its instrument, although others remain', async () => {
    const { model, portfolio } = await start();
    model.onCancelGroupOrderPress({ symbol: 'GBPUSD' });
    await desk.pinPrice('GBPUSD', 1.41, 1.4102);
    await until(() => portfolio.ordersCount === 2);
    expect(portfolio.confirmation.isModalShowing).toBe(false);
  });

  it('leaves with a position whose stop loss is hit, and never shows it without a profit', async () => {
    const { model, portfolio, askToClose } = await start();
    askToClose();
    const profits = watch(() => model.closeSymbolModalProps.profit);
    await desk.pinPrice('EURUSD', 1.07, 1.0702);
    await until(() => !portfolio.positions.some(({ stopLoss }) => stopLoss));
    expect(portfolio.confirmation.isModalShowing).toBe(false);
    expect(profits[0]).toBe('+$1,000.00');
    expect(profits).not.toContain('-');
  });

  it('that leaves by itself does not hand the tap on its way to the button for all positions below', async () => {
    const { model, portfolio, askToClose } = await start();
    askToClose();
    await desk.pinPrice('EURUSD', 1.07, 1.0702);
    await until(() => !portfolio.confirmation.isModalShowing);
    model.onCloseAllPress();
    expect(portfolio.confirmation.isModalShowing).toBe(false);
    await vi.waitFor(() => {
      model.onCloseAllPress();
      expect(portfolio.confirmation.confirmationModalType).toBe('closeAllPositions');
    }, 3000);
  });

  it('names the size that another device has left of its position', async () => {
    const { app, book, model, portfolio, askToClose } = await start();
    askToClose();
    const { positionId, side, symbol } = book.positions[0]!;
    const accountId = app.activeTradingAccountStore.requestAccountId;
    const part = { accountId, positionId, side, symbol, volume: 0.2 };
    await app.networkStore.connectorHttpClient.closePosition(part);
    await until(() => portfolio.positions.some(({ volume }) => volume === 0.8));
    expect(model.closeSymbolModalProps.title).toBe('Close 0.80 EURUSD');
  });

  it('for all positions takes in one that opens meanwhile, in its figure as in its batch', async () => {
    const { model, portfolio, confirm } = await start();
    model.onCloseAllPress();
    await desk.pinPrice('GBPUSD', 1.4, 1.4002);
    // The order fills, and its spread costs 6.
    await until(() => portfolio.positionsCount === 4 && model.closeSymbolModalProps.profit === '+$1,584.00');
    await confirm();
    expect(portfolio.positionsCount).toBe(0);
  });

  it('an order that could not be cancelled stays told while another one is', async () => {
    const { app, errorToasts, model } = await start();
    const [refused, other] = app.portfolioStore.orders.map(({ orderId }) => orderId);
    await setFaults(REFUSED);
    await model.portfolio.actions.onCloseOrderPress(refused!);
    await model.portfolio.actions.onCloseOrderPress(other!);
    expect([await readOutcomes(), errorToasts().length]).toEqual([['refused', 'executed'], 1]);
  });

  it('does not pass an order that was filled meanwhile off as cancelled', async () => {
    const { model, portfolio, orderRows, confirm, errorToasts } = await start();
    onOrders(model).onCancelOrderPress(orderRows()[0]!);
    await desk.pinPrice('EURUSD', 1.085, 1.0852);
    await until(() => portfolio.ordersCount === 2);
    await confirm();
    expect([portfolio.confirmation.isModalShowing, await readOutcomes()]).toEqual([true, []]);
    expect(errorToasts()).toMatchObject([{ title: 'Your order could not be cancelled' }]);
  });
});

describe('with closed markets', () => {
  const startClosed = async (...closed: string[]) => {
    const started = await start();
    vi.spyOn(started.stores.symbolListStore, 'isMarketClosed').mockImplementation((name) =>
      closed.includes(name),
    );
    return started;
  };

  it('the sheet says that their positions stay, and sends nothing for them', async () => {
    const { model, confirm, portfolio } = await startClosed('EURUSD');
    expect(model.buttonTitle).toBe('Close positions');
    model.onCloseAllPress();
    const { title, description, disclaimer, profit } = model.closeSymbolModalProps;
    expect([title, disclaimer, profit]).toEqual([
      'Close positions',
      'Profit is for positions in open markets only',
      '+$100.00',
    ]);
    expect(description).toContain('Positions in closed markets stay open');
    await confirm();
    expect(await readOutcomes()).toEqual(['executed']);
    expect(portfolio.positions.map(({ symbol }) => symbol)).toEqual(['EURUSD', 'EURUSD']);
  });

  it('the sheet for all positions leaves when the last market closes under it', async () => {
    const { model, portfolio, stores } = await start();
    const isClosed = observable.box(false);
    vi.spyOn(stores.symbolListStore, 'isMarketClosed').mockImplementation(() => isClosed.get());
    model.onCloseAllPress();
    expect(portfolio.confirmation.isModalShowing).toBe(true);
    runInAction(() => isClosed.set(true));
    expect(portfolio.confirmation.isModalShowing).toBe(false);
  });

  it('nothing can be closed when all of them are', async () => {
    const { model, portfolio, askToClose } = await startClosed('EURUSD', 'GBPUSD');
    model.onCloseAllPress();
    await portfolio.actions.onCloseAllPositionsPress();
    expect([portfolio.confirmation.isModalShowing, await readOutcomes()]).toEqual([false, []]);

    const read = () => {
      const { title, isMarketClosed, onPrimaryButtonClick, profit } = model.closeSymbolModalProps;
      return [title, isMarketClosed, onPrimaryButtonClick, profit];
    };
    askToClose();
    expect(read()).toEqual(['1.00 EURUSD: market closed', true, undefined, undefined]);
    model.onCloseGroupPositionPress({ symbol: 'EURUSD' });
    expect(read()).toEqual(['1.50 EURUSD: market closed', true, undefined, undefined]);
  });
});
