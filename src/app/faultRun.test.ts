import { autorun, runInAction, when } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { notificationState } from '#/features/notifications/stores/notificationState';
import type { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import type { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import {
  ProtoOrvoOrderStatus,
  ProtoOrvoOrderType,
  ProtoOrvoTimeInForce,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import type { Toast } from '#/toasts/logic/toastOptions';
import { noise } from '../../sandbox/world/noise';
import { findBookFaults } from '../../test/findBookFaults';
import { startPortfolio } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';

// Trades, switches accounts and meets faults at random, then holds what the app has told against the desk's books.
// FAULT_RUN_SEEDS=7,8,9 runs other seeds. The choices follow from the seed; how they meet in time does not.
const SEEDS: number[] = (process.env.FAULT_RUN_SEEDS ?? '1,2,3').split(',').map(Number);
const STEPS = 60;

/** The accounts trade different instruments with very different money, so that a mix-up shows. */
const ACCOUNTS = {
  '5001': { balance: 100_000, prices: { EURUSD: 1.1, GBPUSD: 1.3 } },
  '5004': { balance: 900_000, prices: { AUDUSD: 0.7, NZDUSD: 0.6 } },
};
type Login = keyof typeof ACCOUNTS;
const LOGINS = Object.keys(ACCOUNTS) as Login[];

const FAULTS = [
  { dropSockets: true },
  { garbageFrame: true },
  { doublePush: true },
  { latePushMs: 120 },
  { lateReplyMs: 120 },
  { nextCallError: 4 },
  { rejectNextOrder: { rejectReason: 'Error code: 104' } },
  ...['502', 'empty', 'cut'].flatMap((loss) => [{ loseNextReply: loss }, { loseNextRequest: loss }]),
];

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

withSandbox();

test.each(SEEDS)(
  'the app tells the truth throughout the run from seed %d',
  { timeout: 90_000 },
  async (seed) => {
    let draws = 0;
    const random = () => (noise(seed * 7919, draws++) + 1) / 2;
    const pick = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;

    const planBook = (login: Login) => {
      const prices = Object.entries(ACCOUNTS[login].prices);
      const trades = [...prices, ...prices].map(([symbol, price]) => ({
        symbol,
        price,
        side: 'buy' as const,
        volume: 1,
      }));
      return {
        balance: ACCOUNTS[login].balance,
        positions: trades.map(({ price, ...trade }) => ({ ...trade, openPrice: price })),
        orders: trades.map((trade) => ({ ...trade, type: 'limit' as const, price: trade.price - 0.1 })),
      };
    };
    for (const [symbol, price] of Object.entries(ACCOUNTS['5004'].prices)) await desk.pinPrice(symbol, price);
    await desk.setBook(planBook('5004'), '5004');
    const { app, model, openList } = await startPortfolio(planBook('5001'));
    const { portfolioStore, accountMetricsStore, activeTradingAccountStore } = app;
    const client = app.networkStore.connectorHttpClient;
    runInAction(() => notificationState.notifications.splice(0));

    const getLogin = () => activeTradingAccountStore.activeAccount?.login as Login;
    const getOtherSymbols = () => Object.keys(ACCOUNTS[LOGINS.find((login) => login !== getLogin())!].prices);
    const faults: string[] = [];
    let list: TradesViewModel = model;

    onTestFinished(
      autorun(() => {
        if (!getLogin()) return;
        const shown = [
          ...portfolioStore.positions,
          ...portfolioStore.orders,
          ...(accountMetricsStore.accountMetrics?.positions ?? []),
        ];
        const { activeBalance = ACCOUNTS[getLogin()].balance } = accountMetricsStore;
        const isForeign =
          shown.some(({ symbol }) => getOtherSymbols().includes(symbol)) ||
          Math.abs(activeBalance - ACCOUNTS[getLogin()].balance) > 90_000;
        if (isForeign) faults.push(`${getLogin()} shows what is another account's`);
      }),
    );

    /** What the lists said about their own requests, and what was said about each event. */
    const ownToasts: string[] = [];
    const eventToasts = new Map<string, { event: ProtoOrvoOrderEvent; titles: string[] }>();
    let titles: string[] = [];
    const show = ({ id, title = '' }: Toast) => {
      if (/^(trades-failure|unknown-outcome)/.test(id)) ownToasts.push(id);
      else titles.push(title);
    };
    app.toastStore.onMounted({ show, hide: () => {}, hideAll: () => {} } as never);
    // Attached after the app's own observer, so the toasts of the event have just been shown.
    app.networkStore.connectorWebSocketClient.onOrderEvent((event) => {
      const earlier = eventToasts.get(event.id);
      if (earlier && titles.length > 0) faults.push(`Told again: ${titles}`);
      if (titles.length > 0 && getOtherSymbols().includes(event.symbol))
        faults.push(`Under ${getLogin()}: ${titles}`);
      eventToasts.set(event.id, earlier ?? { event, titles });
      titles = [];
    });

    const switchAccount = async () => {
      app.switchTradingAccountInteractor.ensureActiveAccount(
        `default:${LOGINS.find((login) => login !== getLogin())}`,
      );
      list = openList({ location: 'Portfolio' }, app.foregroundStore);
      await app.foregroundStore.initializer.start();
    };

    const readCalls = async () =>
      (await Promise.all(LOGINS.map((login) => desk.readBook(login)))).flatMap(({ ledger }) => ledger);
    const accounted = new Set<string>();
    const takeNewCalls = async () => {
      const calls = (await readCalls()).filter(
        ({ clientMsgId, outcome }) => outcome !== 'repeated' && !accounted.has(clientMsgId),
      );
      for (const { clientMsgId } of calls) accounted.add(clientMsgId);
      return [...new Map(calls.map((call) => [call.clientMsgId, call])).values()];
    };

    /** Opens one of the six sheets, and tells the trades that it asks about. */
    const ask = (): string[] => {
      const { positions, orders } = portfolioStore;
      const ofPositions = random() < 0.6;
      const trades = ofPositions
        ? positions.map(({ positionId, symbol }) => ({ id: positionId, symbol, positionId, orderId: 0 }))
        : orders.map(({ orderCode, orderId, symbol }) => ({
            id: orderCode,
            symbol,
            positionId: '',
            orderId,
          }));
      if (trades.length === 0) return [];
      const trade = pick(trades);
      const scope = pick(['one', 'one', 'one', 'group', 'all']);
      list.onTabPress(ofPositions ? 'Positions' : 'Orders');
      if (scope === 'all') list.onCloseAllPress();
      else if (scope === 'group')
        (ofPositions ? list.onCloseGroupPositionPress : list.onCancelGroupOrderPress)(trade);
      else if (ofPositions) list.onClosePositionPress({ ...trade, lots: '1.00' });
      else list.onCancelOrderPress({ ...trade, type: 'Limit' });
      const isMeant = ({ id, symbol }: typeof trade) =>
        scope === 'all' || (scope === 'group' ? symbol === trade.symbol : id === trade.id);
      return trades.filter(isMeant).map(({ id }) => id);
    };

    const closeOrCancel = async () => {
      const { requestAccountId } = activeTradingAccountStore;
      const meant = ask();
      if (meant.length === 0) return;
      const confirm = list.closeSymbolModalProps.onPrimaryButtonClick!;
      const presses = [confirm(), confirm()];
      await pause(random() * 20);
      await pick([
        () => {},
        () => presses.push(confirm()),
        switchAccount,
        () => setFaults({ dropSockets: true }),
      ])();
      await Promise.all([...presses, confirm()]);

      const calls = await takeNewCalls();
      const told = ownToasts.splice(0).map((id) => (id === 'unknown-outcome' ? 'unknown' : 'failed'));
      const sent = calls.map(({ fields }) => `${fields.accountId} ${fields.positionId ?? fields.orderCode}`);
      const story = `${meant} gave ${JSON.stringify(calls)}, told as ${told}`;
      expect(
        meant.map((id) => `${requestAccountId} ${id}`),
        story,
      ).toEqual(expect.arrayContaining(sent));
      expect(new Set(sent).size, story).toBe(sent.length);
      // A call that a fault refuses at the door is in no ledger.
      const hasFailed = calls.length < meant.length || calls.some(({ outcome }) => outcome === 'refused');
      const expected = calls.some(({ loss }) => loss) ? ['unknown'] : hasFailed ? ['failed'] : [];
      expect(told, story).toEqual(expected);
    };

    /** As another device of the user would. */
    const tradeAside = async () => {
      const { requestAccountId: accountId } = activeTradingAccountStore;
      const [symbol, price] = pick(Object.entries(ACCOUNTS[getLogin()].prices));
      const order = {
        accountId,
        symbol,
        volume: 1,
        side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
        tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
      };
      const position = pick(portfolioStore.positions.filter(({ volume }) => volume > 0.3));
      const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET } = ProtoOrvoOrderType;
      await pick<() => Promise<unknown>>([
        () => client.placeOrder({ ...order, type: ORDER_TYPE_MARKET }),
        () =>
          client.placeOrder({
            ...order,
            type: ORDER_TYPE_MARKET,
            stopLoss: Number((price - 0.005).toFixed(3)),
          }),
        () =>
          client.placeOrder({
            ...order,
            type: ORDER_TYPE_LIMIT,
            limitPrice: Number((price - 0.005).toFixed(3)),
          }),
        async () => position && client.closePosition({ ...position, accountId, volume: 0.25 }),
      ])().catch(() => {});
      expect((await takeNewCalls()).length).toBeLessThan(2);
    };

    /** Far enough to fill the limits and hit the stop losses, and back. */
    const dipPrice = async () => {
      const [symbol, price] = pick(Object.entries(ACCOUNTS[pick(LOGINS)].prices));
      await desk.pinPrice(symbol, Number((price - 0.01).toFixed(3)));
      await desk.pinPrice(symbol, price);
    };

    const addFault = () => setFaults(pick(FAULTS));
    const steps = [
      closeOrCancel,
      closeOrCancel,
      tradeAside,
      tradeAside,
      tradeAside,
      tradeAside,
      addFault,
      addFault,
      addFault,
      clearFaults,
      dipPrice,
      switchAccount,
    ];
    for (let step = 0; step < STEPS; step += 1) {
      await pick<() => Promise<unknown>>(steps)();
      await pause(random() < 0.3 ? 300 : random() * 20);
    }

    const expectSettled = async () => {
      await vi.waitFor(
        async () => {
          const { positions, orders, balance } = await desk.readBook(getLogin());
          const describe = (
            trades: readonly { symbol: string; volume: number; positionId?: string; orderId?: number }[],
          ) => trades.map((trade) => `${trade.positionId ?? trade.orderId} ${trade.volume} ${trade.symbol}`);
          expect(describe([...portfolioStore.positions, ...portfolioStore.orders])).toEqual(
            describe([...positions, ...orders]),
          );
          expect(accountMetricsStore.activeBalance).toBe(balance);
        },
        { timeout: 4000 },
      );
      const isUnsettled = () =>
        list.isLoading ||
        list.hasError ||
        list.portfolio.isModalShowing ||
        accountMetricsStore.isAccountMetricsStale;
      await when(() => !isUnsettled(), { timeout: 4000 });
    };

    /** Chance seldom doubles an event that is filed, or moves the balance after the last switch. */
    const fillWithDoubledPushes = async () => {
      const [symbol, price] = pick(Object.entries(ACCOUNTS[getLogin()].prices));
      await setFaults({ doublePush: true });
      await client.placeOrder({
        accountId: activeTradingAccountStore.requestAccountId,
        symbol,
        volume: 1,
        side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
        tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
        type: ProtoOrvoOrderType.ORDER_TYPE_LIMIT,
        limitPrice: price + 0.01,
      });
      await clearFaults();
      expect(await takeNewCalls()).toMatchObject([{ outcome: 'executed' }]);
    };

    await clearFaults();
    for (const _ of LOGINS) {
      await expectSettled();
      await fillWithDoubledPushes();
      await expectSettled();
      await switchAccount();
    }

    const books = await Promise.all(LOGINS.map((login) => desk.readBook(login)));
    const fills = books
      .flatMap(({ events }) => events.flatMap(({ kind, message }) => (kind === 'order' ? [message] : [])))
      .filter(({ orderStatus }) => orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED);
    const open = books.flatMap(({ positions }) => positions.map(({ positionId }) => Number(positionId)));
    for (const { event, titles: shown } of eventToasts.values()) {
      const isRejection = shown.length === 2 && shown[0]!.startsWith('Failed Order Operation');
      if (shown.length > 1 && !isRejection) faults.push(`More than one handler: ${shown}`);
      if (!shown[0]?.startsWith('You closed your')) continue;
      const last = fills.findLast(({ linkedOrderId }) => linkedOrderId === event.linkedOrderId);
      if (last?.id !== event.id || open.includes(event.linkedOrderId!)) faults.push(`Was partial: ${shown}`);
    }
    const entries = notificationState.notifications.map(({ event }) => event.id);
    expect(entries).toEqual([...new Set(entries)]);
    expect([...faults, ...books.flatMap(findBookFaults)]).toEqual([]);
    expect([await takeNewCalls(), ownToasts]).toEqual([[], []]);
  },
);
