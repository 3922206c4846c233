export type OneClickTrading = { demo: boolean; live: boolean };

export type TradingSettings = {
  isContentOptimised: boolean;
  /** The user has opted in at least once. */
  isFirstTimeOptimised: boolean;
  isPortfolioMasking: boolean;
  oneClickTrading: OneClickTrading;
  /** Absent until the user has chosen. Till then the licence decides. */
  quickTradeEnabled?: boolean;
  version: number;
};

export const TRADING_SETTINGS_VERSION = 5;

const keep = (stored: TradingSettings) => ({
  oneClickTrading: { demo: stored.oneClickTrading.demo, live: stored.oneClickTrading.live },
  isContentOptimised: stored.isContentOptimised,
  isFirstTimeOptimised: stored.isFirstTimeOptimised,
  isPortfolioMasking: stored.isPortfolioMasking,
});

const v0_v1 = ({ oneClickTrading }: { oneClickTrading: unknown }) => ({
  oneClickTrading,
  isContentOptimised: false,
  isFirstTimeOptimised: false,
  version: 1,
});

/** One-tap trading was one switch for all accounts. The consent to it does not carry over. */
const v1_v2 = ({ isContentOptimised, isFirstTimeOptimised }: TradingSettings) => ({
  oneClickTrading: { demo: false, live: false },
  isContentOptimised,
  isFirstTimeOptimised,
  version: 2,
});

const v2_v3 = (stored: TradingSettings) => ({ ...keep(stored), isPortfolioMasking: false, version: 3 });

const v3_v4 = (stored: TradingSettings) => ({
  ...keep(stored),
  quickTradeEnabled: stored.oneClickTrading.demo || stored.oneClickTrading.live,
  version: 4,
});

const v4_v5 = (stored: TradingSettings) => ({ ...keep(stored), version: 5 });

export const schemaMigrations = { 0: v0_v1, 1: v1_v2, 2: v2_v3, 3: v3_v4, 4: v4_v5 };
