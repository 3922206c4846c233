import { autorun, runInAction } from 'mobx';
import { onTestFinished } from 'vitest';
import { notificationState } from '#/features/notifications/stores/notificationState';
import type { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import { selectFeatureFlags } from '#/network/feature-flags/defaultFeatureFlagValues';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import type { FaultValues } from '../../sandbox/Faults';
import { noise } from '../../sandbox/world/noise';
import { startPortfolio } from '../startPortfolio';
import { clearFaults, desk, readLog, setFaults } from '../startStores';
import { followNavigation } from './followNavigation';
import { isOfOtherDevice } from './otherDevice';
import { CHANGES, type Told, watchToasts } from './watchToasts';

/** The accounts trade different instruments with very different money, so that a mix-up shows. */
export const ACCOUNTS = {
  // The prices stand still, but for what the run does to them. Those of the others move by themselves.
  '5001': { balance: 100_000, prices: { EURUSD: 1.1, GBPUSD: 1.3 }, others: ['USDJPY', 'XAUUSD'] },
  '5004': { balance: 900_000, prices: { AUDUSD: 0.7, NZDUSD: 0.6 }, others: ['US500', 'AAPL'] },
};
export const PINNED_PRICES: Readonly<Record<string, number>> = {
  ...ACCOUNTS['5001'].prices,
  ...ACCOUNTS['5004'].prices,
};
export type Login = keyof typeof ACCOUNTS;
export const LOGINS = Object.keys(ACCOUNTS) as Login[];

/** Each writes numbers in its own way. */
const LANGUAGES = ['en', 'de', 'ar'] as const;
export type Language = (typeof LANGUAGES)[number];

/** Nobody can tell the user what became of it. */
const isUntold = ({ errorCode, loss, outcome }: LedgerEntry): boolean =>
  (!!loss && (outcome === 'lost' || outcome === 'refused')) ||
  errorCode === ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL;

/** So much later a gateway hands on a call that it has given up. */
const DELIVERY_MS = 80;

/** The screens that users have. Without them the sandbox switches the newest on. */
const PRODUCTION = Object.fromEntries(
  Object.entries(selectFeatureFlags('feature_flags_prod_location')).map(
    ([key, flag]: [string, { payload?: unknown } | undefined]) => [key, flag?.payload],
  ),
);

/** Nobody has promised what the numbers in the replies to trading calls mean. */
const REPLY_IDS = [false, false, false, 'foreign', 'none'] as const;

/** Of positions that nothing but a wish touches at first: one has a stop loss, a part of the other is closed. */
export const PROTECTED_LOTS = 0.7;
export const DIVIDED_LOTS = 0.9;
const MANAGED = { symbol: 'EURUSD', side: 'buy', openPrice: 1.1 } as const;

/** Of orders that are cancelled together. */
export const CANCELLED = { symbol: 'USDJPY', side: 'buy', type: 'limit', volume: 0.1 } as const;

/** What befalls the next trading call. */
const ORDER_FAULTS: readonly FaultValues[] = [
  { deliverNextAfterMs: DELIVERY_MS },
  { nextCallError: 1 },
  { nextCallError: 4 },
  { rejectNextOrder: { rejectReason: 'Error code: 104' } },
  ...(['502', 'empty', 'cut'] as const).flatMap((loss) => [
    { loseNextReply: loss },
    { loseNextRequest: loss },
  ]),
];
const FAULTS: readonly FaultValues[] = [
  { dropSockets: true },
  { stallSockets: true },
  { garbageFrame: true },
  { doublePush: true },
  { latePushMs: 120 },
  { lateReplyMs: 120 },
  { eventsLast: true },
  ...ORDER_FAULTS,
];

/** After a price was moved. */
const CALM_AFTER_MS = 1000;
/** A line that died unnoticed is found out after ten seconds of silence and five without an answer. */
const REPLACED_AFTER_MS = 16_000;

export const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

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
    positions: [
      ...trades.map(({ price, ...trade }) => ({ ...trade, openPrice: price })),
      ...(login === '5001'
        ? [
            { ...MANAGED, volume: PROTECTED_LOTS, stopLoss: 1.05 },
            { ...MANAGED, volume: DIVIDED_LOTS },
          ]
        : []),
    ],
    orders: [
      ...trades.map((trade) => ({ ...trade, type: 'limit' as const, price: trade.price - 0.1 })),
      ...(login === '5001' ? [100, 101].map((price) => ({ ...CANCELLED, price })) : []),
    ],
  };
};

export type FaultRun = Awaited<ReturnType<typeof startFaultRun>>;

/** The app without its screens, a desk, and whatever the seed has in mind for them. Each second one has production's flags. */
export const startFaultRun = async (seed: number) => {
  const isProduction = seed % 2 === 0;
  let draws = 0;
  const random = () => (noise(seed * 7919, draws++) + 1) / 2;
  const pick = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;

  for (const [symbol, price] of Object.entries(ACCOUNTS['5004'].prices)) await desk.pinPrice(symbol, price);
  await desk.setBook(planBook('5004'), '5004');
  const { app, model, openList } = await startPortfolio(planBook('5001'), {
    ...(isProduction && PRODUCTION),
    NUMBER_PUNCTUATION_2025_08: { enabled: true },
  });
  const replyIds = pick(REPLY_IDS);
  await setFaults({ replyIds });
  const { accountMetricsStore, activeTradingAccountStore, portfolioStore } = app;
  const language = pick(LANGUAGES);
  app.localeStore.onLocaleChange(language);
  runInAction(() => notificationState.notifications.splice(0));

  const getLogin = () => activeTradingAccountStore.activeAccount?.login as Login;
  const getOtherLogin = () => LOGINS.find((login) => login !== getLogin())!;
  const listSymbols = (login: Login) => [...Object.keys(ACCOUNTS[login].prices), ...ACCOUNTS[login].others];
  const faults: string[] = [];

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
        shown.some(({ symbol }) => listSymbols(getOtherLogin()).includes(symbol)) ||
        Math.abs(activeBalance - ACCOUNTS[getLogin()].balance) > 90_000;
      if (isForeign) faults.push(`${getLogin()} shows what is another account's`);
    }),
  );

  const accounted: Record<string, number> = {};
  let isDeliveryDue = false;
  let log = { from: 0, to: 0 };
  const order = async (fault: FaultValues) => {
    if (fault.deliverNextAfterMs) isDeliveryDue = true;
    if (fault.stallSockets) run.disturb(REPLACED_AFTER_MS);
    await setFaults(fault);
  };

  const run = {
    app,
    /** For whoever looks into a failure. */
    circumstances: { generation: isProduction ? 'production' : 'newest', replyIds, language },
    language,
    random,
    pick,
    /** What was seen to be wrong so far. */
    faults,
    navigation: followNavigation(app.navigationStore),
    toasts: watchToasts(app, {
      isOfOther: (symbol) => listSymbols(getOtherLogin()).includes(symbol),
      faults,
    }),
    /** Of the account in use. */
    list: model as TradesViewModel,
    totals: { presses: 0, orders: 0, accepted: 0, failed: 0, unknown: 0, again: 0, doubts: 0 },
    /** Until then, the app may not have heard of a price. */
    calmAt: 0,
    disturb: (ms = CALM_AFTER_MS) => {
      run.calmAt = Math.max(run.calmAt, performance.now() + ms);
    },
    getLogin,
    /** Takes the focus from the field that was typed in last. */
    leaveField: (): unknown => undefined,
    listSymbols: () => listSymbols(getLogin()),

    /** But for the numbers in the replies, which are the connector's way. */
    clearFaults: async () => {
      await clearFaults();
      await setFaults({ replyIds });
    },
    addFault: () => order(pick(FAULTS)),
    addOrderFault: () => order(pick(ORDER_FAULTS)),

    switchAccount: async () => {
      app.switchTradingAccountInteractor.ensureActiveAccount(`default:${getOtherLogin()}`);
      run.list = openList({ location: 'Portfolio' }, app.foregroundStore);
      await app.foregroundStore.initializer.start();
    },

    /**
     * Whether "could not confirm" is the right word on these new calls. Where only the reply was lost, the event or the
     * history tells what became of them, unless the history could not be read. It has no rejected changes.
     */
    isUnknown: (calls: readonly LedgerEntry[], told: readonly Told[]): boolean => {
      const wasHistoryUnread = () =>
        readLog().includes('[TradeOutcomes] The history could not be read', log.from);
      const isUnanswered = ({ call, loss, outcome }: LedgerEntry) =>
        // What a gateway hands on late may not be there yet when the history is read.
        loss === '504' ||
        (!!loss && ((outcome === 'rejected' && CHANGES.includes(call)) || wasHistoryUnread()));
      return calls.some(isUntold) || (told.includes('unknown') && calls.some(isUnanswered));
    },

    /** The trading calls that the desk has had since the last time. */
    takeNewCalls: async (): Promise<LedgerEntry[]> => {
      if (isDeliveryDue) await pause(DELIVERY_MS * 1.5);
      log = { from: log.to, to: readLog().length };
      const ledgers = await Promise.all(LOGINS.map(async (login) => (await desk.readBook(login)).ledger));
      const calls = ledgers
        .flatMap((ledger, index) => ledger.slice(accounted[index] ?? 0))
        .filter((call) => !isOfOtherDevice(call));
      for (const [index, ledger] of ledgers.entries()) accounted[index] = ledger.length;
      if (calls.some(({ loss }) => loss === '504')) isDeliveryDue = false;
      return calls;
    },
  };
  return run;
};
