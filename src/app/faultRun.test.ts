import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { cancelInTurns } from '../../test/fault-run/cancelInTurns';
import { expectSettled } from '../../test/fault-run/expectSettled';
import { findFalseWords } from '../../test/fault-run/findFalseWords';
import { loseTrades } from '../../test/fault-run/loseTrades';
import { manageOrder, managePosition } from '../../test/fault-run/manageTrades';
import { practise } from '../../test/fault-run/practise';
import { pressAgain } from '../../test/fault-run/pressAgain';
import { ACCOUNTS, type FaultRun, LOGINS, pause, startFaultRun } from '../../test/fault-run/startFaultRun';
import { closeOrCancel, dipPrice, tradeAside } from '../../test/fault-run/tradeLists';
import { tradeQuickly } from '../../test/fault-run/tradeQuickly';
import { tradeWithTicket } from '../../test/fault-run/tradeWithTicket';
import { findBookFaults } from '../../test/findBookFaults';
import { desk, movePhoneClock, setFaults, withSandbox } from '../../test/startStores';

// Does what people do: trades, switches accounts and meets faults at random, presses again after each doubt, practises
// on the demo account. Then it holds what the app has told against the desk's books.
// FAULT_RUN_SEEDS=7,8,9 runs other seeds. The choices follow from the seed; how they meet in time does not.
const SEEDS: number[] = (process.env.FAULT_RUN_SEEDS ?? '1,2,3').split(',').map(Number);
const STEPS = 60;
/** By how many days the phone's clock is wrong, from one seed to the next. Where it is, it says Saturday. */
const CLOCK_ERRORS = [0, 3, -4];
const DAY_MS = 86_400_000;
const LONGEST_SEARCH_MS = 60_000;

withSandbox();

const STEP_KINDS: readonly ((run: FaultRun) => Promise<unknown>)[] = [
  closeOrCancel,
  closeOrCancel,
  tradeAside,
  tradeAside,
  tradeAside,
  tradeAside,
  tradeWithTicket,
  tradeWithTicket,
  tradeWithTicket,
  tradeQuickly,
  tradeQuickly,
  tradeQuickly,
  managePosition,
  managePosition,
  managePosition,
  manageOrder,
  manageOrder,
  manageOrder,
  ({ addFault }) => addFault(),
  ({ addFault }) => addFault(),
  ({ addFault }) => addFault(),
  ({ clearFaults }) => clearFaults(),
  dipPrice,
  ({ switchAccount }) => switchAccount(),
];

/** Every trade can be found again, as the desk tells it. */
const expectWholeHistory = async ({ app, getLogin }: FaultRun) => {
  const { tradeHistoryStore: store } = app.foregroundStore;
  await store.refresh();
  while (store.canLoadMore) await store.loadNextPages();
  const { history, positions } = await desk.readBook(getLogin());
  const describe = (trades: readonly { positionId: string; volume: number; closeTime?: number }[]) =>
    trades.map(({ positionId, volume, closeTime = 0 }) => `${positionId} ${volume} ${closeTime}`).sort();
  expect(describe(store.history.position)).toEqual(describe([...history.positions, ...positions]));
  const describeOrders = (orders: readonly { orderId: number; status: number }[]) =>
    orders.map(({ orderId, status }) => `${orderId} ${status}`).sort();
  expect(describeOrders(store.history.order)).toEqual(describeOrders(history.orders));
};

/** Chance seldom doubles an event that is filed, or moves the balance after the last switch. */
const fillWithDoubledPushes = async ({ app, clearFaults, getLogin, pick, takeNewCalls }: FaultRun) => {
  const [symbol, price] = pick(Object.entries(ACCOUNTS[getLogin()].prices));
  await setFaults({ doublePush: true });
  await app.networkStore.connectorHttpClient.placeOrder({
    accountId: app.activeTradingAccountStore.requestAccountId,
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

/** Most silences are short, to keep the runs so. */
const chooseSilence = ({ random }: FaultRun, seed: number): number =>
  0.2 + random() * (seed % 5 === 4 ? 20 : 2);

const trade = async (run: FaultRun): Promise<void> => {
  const { clearFaults, faults, pick, random, takeNewCalls, toasts } = run;
  for (let step = 0; step < STEPS; step += 1) {
    await pick(STEP_KINDS)(run);
    await pause(random() < 0.15 ? 300 : random() * 20);
  }

  await clearFaults();
  for (const _ of LOGINS) {
    await expectSettled(run);
    await expectWholeHistory(run);
    await fillWithDoubledPushes(run);
    await expectSettled(run);
    await expectWholeHistory(run);
    await run.switchAccount();
  }
  const books = await Promise.all(LOGINS.map((login) => desk.readBook(login)));
  const name = ({ call, clientMsgId, orderIds, outcome }: LedgerEntry) =>
    `${call} ${orderIds} ${outcome} ${clientMsgId}`;
  const listFaults = () => ({
    untold: toasts.findUntold(books).map(name),
    wronglyDoubted: toasts.findWrongDoubts(books).map(name),
    silentlyDoubted: toasts.findSilentDoubts(),
  });
  const NONE = { untold: [], wronglyDoubted: [], silentlyDoubted: [] };
  await vi.waitFor(() => expect(listFaults(), JSON.stringify(listFaults())).toEqual(NONE), 12_000);
  const entries = notificationState.notifications.map(({ event }) => event.id);
  expect(entries).toEqual([...new Set(entries)]);
  const found = [
    ...toasts.findEventFaults(books),
    ...findFalseWords(run.app, books, toasts.said),
    ...books.flatMap(findBookFaults),
  ];
  faults.push(...found.filter((fault) => !faults.includes(fault)));
  expect([await takeNewCalls(), toasts.takeTold()]).toEqual([[], []]);
};

test.for(SEEDS)(
  'the app tells the truth throughout the run from seed %d',
  { timeout: 120_000 },
  async (seed, { task }) => {
    movePhoneClock(CLOCK_ERRORS[seed % CLOCK_ERRORS.length]! * DAY_MS);
    const run = await startFaultRun(seed);
    await when(() => !run.app.foregroundStore.symbolListStore.isMarketClosed('EURUSD'), { timeout: 8000 });
    // `npm run soak` adds them up.
    Object.assign(task.meta, { totals: run.totals });
    const { circumstances, faults } = run;
    const startedAt = performance.now();
    const chapters = [
      cancelInTurns,
      pressAgain,
      trade,
      () => loseTrades(run, chooseSilence(run, seed)),
      practise,
    ];
    try {
      for (const tell of chapters) {
        // What was found must be told before the test has had its time.
        if (faults.length > 0 && performance.now() - startedAt > LONGEST_SEARCH_MS) break;
        await tell(run);
      }
    } catch (error) {
      // It may come of what was seen before.
      faults.push(error instanceof Error ? `${error.stack}` : String(error));
    }
    expect(faults.length, [JSON.stringify(circumstances), ...faults].join('\n')).toBe(0);
  },
);
