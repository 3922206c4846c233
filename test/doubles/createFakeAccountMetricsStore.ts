/*
 * Builds a plain snapshot of account figures from a partial event. Missing parts are filled with
 * zeros and default levels, the active figures are derived from the result, and overrides are laid
 * on top last. Nothing in it is observable, so a change needs a new snapshot.
 */
import type { ProtoOrvoAccountMetricsEvent } from '#/protocol/generated/account-events';
import type { ProtoOrvoAccount } from '#/protocol/generated/accounts';

type PartialMetricsEvent = Partial<Omit<ProtoOrvoAccountMetricsEvent, 'metrics'>> & {
  metrics?: Partial<ProtoOrvoAccount>;
};

type Figures = { activeEquity: number | undefined; activeBalance: number | undefined; isLoading: boolean };

type FakeOptions = {
  /** Null while no figures have arrived. */
  metricsEvent?: PartialMetricsEvent | null;
  overrides?: Partial<Figures>;
};

const completeEvent = (event: PartialMetricsEvent): ProtoOrvoAccountMetricsEvent => ({
  metrics: {
    accountId: 'default:12345678',
    equity: 0,
    freeMargin: 0,
    usedMargin: 0,
    balance: 0,
    unrealizedPl: 0,
    totalPl: 0,
    ...event.metrics,
  },
  positions: event.positions ?? [],
  marginLevels: event.marginLevels ?? { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.2 },
  timestamp: event.timestamp ?? '',
});

/** What readers of the account's live figures see. An override counts even when it has no value. */
export const createFakeAccountMetricsStore = ({ metricsEvent = {}, overrides = {} }: FakeOptions = {}) => {
  // Null stays null and means loading, while an event left out becomes `{}` and counts as arrived,
  // with zeros.
  const accountMetrics = metricsEvent && completeEvent(metricsEvent);
  const { equity = 0, balance = 0 } = accountMetrics?.metrics ?? {};
  const figures: Figures = {
    activeEquity: equity,
    activeBalance: Number(balance),
    isLoading: accountMetrics === null,
  };
  // `isLoading` is the exception among the overrides: given as undefined, it falls back to the
  // derived value.
  return {
    accountMetrics,
    ...figures,
    ...overrides,
    isLoading: overrides.isLoading ?? figures.isLoading,
  };
};
