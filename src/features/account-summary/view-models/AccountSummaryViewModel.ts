/*
 * Derives the figures of the active account from the stores, as raw numbers, as formatted texts
 * and as states of the margin level. Equity and used margin give `rawMarginLevel`, and from it
 * follow the risk, the status, the bar, the ring and the decision about the banner. Some results
 * come twice, once obeying the masking and once ignoring it, so that a warning still works while
 * amounts are hidden. A missing metric becomes dashes when the feed is broken, and is otherwise
 * mostly formatted as 0. Orders, positions and their margins are looked up by symbol or by id.
 */
import { computed, makeObservable } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { normalizeFreeMargin } from '#/features/trading/logic/freeMargin';
import { getProfitLossState, type ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import {
  getExistingHedgedShortLongMargin,
  type LongShortMargin,
} from '#/features/trading/logic/hedgedMargin';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ProtoOrvoPosition } from '#/protocol/generated/orders';
import { computedByKey } from '#/state/computedByKey';
import { areEqualShallow } from '#/state/equality';
import {
  type AccountRiskLevel,
  areArcsAlike,
  getAccountMarginLevel,
  getAccountRiskLevel,
  getMarginDonutArcPercent,
  getProgressBarValues,
  HIGHEST_MARGIN_LEVEL_SHOWN,
  MARGIN_CALL_LOWER_THRESHOLD,
  type MarginLevelStatus,
} from '../logic/marginLevel';
import { getStopOutPercentage } from '../logic/marginThresholds';
import { resolvePlLabel } from '../logic/resolvePlLabel';

type Dependencies = {
  readonly accountMetricsStore: Pick<
    AccountMetricsStore,
    | 'accountMetrics'
    | 'marginLevels'
    | 'activeEquity'
    | 'activeBalance'
    | 'isLoading'
    | 'isWebSocketError'
    | 'isAccountMetricsStale'
    | 'getPositionMargin'
    | 'getPositionProfit'
  >;
  readonly portfolioStore: Pick<PortfolioStore, 'positions' | 'orders'>;
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly tradingAccountsStore: Pick<
    TradingAccountsStore,
    'isLoading' | 'hasTempAccountOnly' | 'tradingAccounts'
  >;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly portfolioSettingsStore: { readonly isMasked: boolean };
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'getCurrencySymbol'
  >;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
};

/** An open position with the margin and the profit that were pushed last. */
export type PositionView = ProtoOrvoPosition & { margin: number };

/** Stands for a figure that is missing because its feed is broken. */
const MISSING_METRIC = '--';

/** The figures of the active account, as numbers and as texts. It holds nothing itself. */
export class AccountSummaryViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // Whatever follows a push is computed, so that a reader hears only of the figure that has changed.
    makeObservable<this, 'positionsById'>(this, {
      rawEquity: computed,
      rawUsedMargin: computed,
      rawFreeMargin: computed,
      rawBalance: computed,
      unrealizedPl: computed,
      isLoading: computed,
      hasAccountMetricsError: computed,
      balance: computed,
      equity: computed,
      usedMargin: computed,
      freeMargin: computed,
      availableMargin: computed,
      profitLoss: computed,
      profitLossInfo: computed({ equals: areEqualShallow }),
      rawMarginLevel: computed,
      marginLevel: computed,
      rawRiskPercentage: computed,
      riskPercentageLimited: computed,
      riskLevel: computed,
      rawRiskLevel: computed,
      marginLevelStatus: computed({ equals: areEqualShallow }),
      rawMarginLevelStatus: computed({ equals: areEqualShallow }),
      progressBarValues: computed({ equals: areEqualShallow }),
      marginDonutArcPercent: computed({ equals: areArcsAlike }),
      hasPositiveMarginEqity: computed,
      isBelowMarginCallLowerThreshold: computed,
      stopOutPercentage: computed,
      shouldHideNotificationBanner: computed,
      shouldHideEquityCard: computed,
      positionsById: computed,
    });
  }

  /**
   * A reader of this object follows every replacement of it in the store. The raw getters below
   * narrow that to one number.
   */
  get metrics() {
    return this.dependencies.accountMetricsStore.accountMetrics?.metrics;
  }

  get marginLevels() {
    return this.dependencies.accountMetricsStore.marginLevels;
  }

  get orders() {
    return this.dependencies.portfolioStore.orders;
  }

  get positions() {
    return this.dependencies.portfolioStore.positions;
  }

  /**
   * Undefined without an active account, and passed on to the formatter like that.
   */
  get currency(): string | undefined {
    return this.dependencies.activeTradingAccountStore.activeAccount?.currency;
  }

  get currencySymbol(): string {
    return this.dependencies.numericFormatterStore.getCurrencySymbol(this.currency);
  }

  /**
   * Undefined means unknown and 0 is a real figure. The raw getters keep the two apart because
   * `dashFor` and the margin level depend on it.
   */
  get rawEquity(): number | undefined {
    return this.metrics?.equity;
  }

  get rawUsedMargin(): number | undefined {
    return this.metrics?.usedMargin;
  }

  get rawFreeMargin(): number | undefined {
    return this.metrics?.freeMargin;
  }

  /**
   * Taken from the store's `activeBalance`, not from the metrics object as its neighbours are.
   */
  get rawBalance(): number | undefined {
    return this.dependencies.accountMetricsStore.activeBalance;
  }

  get unrealizedPl(): number | undefined {
    return this.metrics?.unrealizedPl;
  }

  get isLoading(): boolean {
    return this.dependencies.accountMetricsStore.isLoading;
  }

  get isPortfolioMasking(): boolean {
    return this.dependencies.portfolioSettingsStore.isMasked;
  }

  /**
   * Either state is enough: a failed connection, or figures that are no longer current.
   */
  get hasAccountMetricsError(): boolean {
    const { isWebSocketError, isAccountMetricsStale } = this.dependencies.accountMetricsStore;
    return isWebSocketError || isAccountMetricsStale;
  }

  get shouldDashMissingMetrics(): boolean {
    return this.hasAccountMetricsError;
  }

  /**
   * Does not go through `dashFor`, so a missing balance gets no dashes even when the feed is
   * broken.
   */
  get balance(): string {
    return this.formatMoney(this.rawBalance);
  }

  /**
   * The raw equity decides on the dashes, because `activeEquity` is 0 while nothing is known and
   * could not tell a missing figure from an empty account.
   */
  get equity(): string {
    const { activeEquity } = this.dependencies.accountMetricsStore;
    return this.dashFor(this.rawEquity) ?? this.formatMoney(activeEquity);
  }

  /**
   * With a working feed a missing margin is formatted as 0. The dashes need both a missing figure
   * and a broken feed.
   */
  get usedMargin(): string {
    return this.dashFor(this.rawUsedMargin) ?? this.formatMoney(this.rawUsedMargin ?? 0);
  }

  get freeMargin(): string {
    return this.dashFor(this.rawFreeMargin) ?? this.availableMargin;
  }

  /**
   * The same amount as `freeMargin` but without the dashes, so a missing figure reads as 0 here
   * even when the feed is broken.
   */
  get availableMargin(): string {
    return this.formatMoney(normalizeFreeMargin(this.rawFreeMargin ?? 0));
  }

  get profitLoss(): string {
    const { unrealizedPl } = this;
    // A profit of exactly 0 asks for no plus sign.
    return this.dashFor(unrealizedPl) ?? this.formatMoney(unrealizedPl ?? 0, unrealizedPl !== 0);
  }

  /**
   * Each run builds a new object. The shallow comparison set in the constructor keeps readers
   * quiet as long as label and status are the same.
   */
  get profitLossInfo(): { label: string; status: ProfitLossState } {
    const { dependencies, isPortfolioMasking: isMasking, unrealizedPl } = this;
    const strings = dependencies.localeStore.strings.homeScreen.accountSummary;
    // Masking goes into both parts, since either the word or the status could reveal the sign of a
    // hidden amount.
    return {
      label: resolvePlLabel({ isMasking, unrealizedPl, strings }),
      status: unrealizedPl === undefined ? 'neutral' : getProfitLossState(unrealizedPl, isMasking),
    };
  }

  /**
   * An equity of 1250 on a used margin of 1000 gives 125. Without a used margin the level is
   * undefined, not 0.
   */
  get rawMarginLevel(): number | undefined {
    return getAccountMarginLevel(this.rawEquity, this.rawUsedMargin);
  }

  /**
   * A level that does not exist is formatted as 0 too. `hasPositiveMarginEqity` tells the two
   * cases apart.
   */
  get marginLevel(): string {
    return this.formatPercentage(this.rawMarginLevel ?? 0);
  }

  get riskPercentage(): string {
    return this.marginLevel;
  }

  /**
   * The explicit false overrides the masking, so this text shows the level even while amounts are
   * hidden.
   */
  get rawRiskPercentage(): string {
    return this.formatPercentage(this.rawMarginLevel ?? 0, false);
  }

  /**
   * The level needs both equity and used margin, so either one missing on a broken feed gives
   * dashes. The undefined argument leaves the masking to the settings. An equity of 120,000 on
   * 1000 is a level of 12,000, which goes to the formatter with a limit of 1000.
   */
  get riskPercentageLimited(): string {
    return (
      this.dashFor(this.rawEquity) ??
      this.dashFor(this.rawUsedMargin) ??
      this.formatPercentage(this.rawMarginLevel ?? 0, undefined, HIGHEST_MARGIN_LEVEL_SHOWN)
    );
  }

  get riskLevel(): AccountRiskLevel {
    return getAccountRiskLevel(this.rawMarginLevel, this.marginLevels, this.isPortfolioMasking);
  }

  /**
   * The status is built on this one, so masking cannot silence a warning.
   */
  get rawRiskLevel(): AccountRiskLevel {
    return getAccountRiskLevel(this.rawMarginLevel, this.marginLevels, false);
  }

  /**
   * While masked, the status `hidden` sets this apart from a level that is merely unknown; the id
   * is `unknown` in both cases. `isMarginLevelHidden` reads the status.
   */
  get marginLevelStatus(): MarginLevelStatus {
    return this.isPortfolioMasking
      ? { title: '', id: 'unknown', status: 'hidden' }
      : this.rawMarginLevelStatus;
  }

  /** Never hidden: the warning that it may hold names no amount of the account. */
  get rawMarginLevelStatus(): MarginLevelStatus {
    const { status, widget } = this.dependencies.localeStore.strings.portfolioScreen.marginLevelView;
    const { rawRiskLevel: riskLevel, stopOutPercentage } = this;
    // Comes before the risk, because the fixed 75 % can lie above the account's own threshold.
    // With thresholds of 115 and 50, a level of 60 is a medium risk but gets the status of a
    // stop-out. The description names the stop-out percentage, so without one the risk decides.
    if (this.isBelowMarginCallLowerThreshold && stopOutPercentage > 0) {
      const description = widget.stopOut.description(stopOutPercentage);
      return { title: widget.stopOut.title, id: 'stopOut', status: 'stopOut', description };
    }
    if (riskLevel === 'low') return { title: status.healthy, id: 'healthy', status: 'healthy' };
    if (riskLevel === 'medium') return { title: status.monitor, id: 'monitor', status: 'monitor' };
    if (riskLevel === 'unknown') return { title: '', id: 'unknown', status: 'unknown' };
    // What remains is the risk `high`, as `hidden` cannot come from the raw risk level.
    const { description } = widget.marginCall;
    return { title: status.marginCall, id: 'marginCall', status: 'marginCall', description };
  }

  /**
   * A level of 250 gives a progress of 40 and 60 remaining, because 40 % of the equity is in use.
   */
  get progressBarValues() {
    return getProgressBarValues(this.rawMarginLevel);
  }

  /**
   * Compared with `areArcsAlike`, so a level going from 250 to 255 moves the ring from 25 to 25.5
   * and readers keep the old arc. The comparison is with the arc last kept, so small steps add up
   * until they make a full point.
   */
  get marginDonutArcPercent() {
    return getMarginDonutArcPercent(this.rawMarginLevel);
  }

  /** Whether there is a margin level at all. An equity of 0 or less has one too. */
  get hasPositiveMarginEqity(): boolean {
    return this.rawMarginLevel !== undefined;
  }

  get shouldShowAccountSummaryTradingDetails(): boolean {
    return this.hasPositiveMarginEqity;
  }

  /**
   * A level of exactly 75 is not below it, and a missing level is not either.
   */
  get isBelowMarginCallLowerThreshold(): boolean {
    return this.rawMarginLevel !== undefined && this.rawMarginLevel < MARGIN_CALL_LOWER_THRESHOLD;
  }

  get isMarginLevelHidden(): boolean {
    return this.marginLevelStatus.status === 'hidden';
  }

  /**
   * 0 stands for thresholds that are not known, which is why the readers test for more than 0.
   */
  get stopOutPercentage(): number {
    return this.marginLevels ? getStopOutPercentage(this.marginLevels) : 0;
  }

  get shouldShowStopOutPercentage(): boolean {
    return this.stopOutPercentage > 0 && !this.isMarginLevelHidden && !this.shouldHideNotificationBanner;
  }

  /**
   * Reads the raw status, so the banner of a margin call or stop-out is kept while amounts are
   * masked.
   */
  get shouldHideNotificationBanner(): boolean {
    const { status } = this.rawMarginLevelStatus;
    return status !== 'stopOut' && status !== 'marginCall';
  }

  get shouldHideEquityCard(): boolean {
    const { activeTradingAccountStore, tradingAccountsStore } = this.dependencies;
    // An account that is missing during loading may still arrive, so the card is hidden only after
    // both stores have settled.
    if (this.isLoading || tradingAccountsStore.isLoading) return false;
    return !activeTradingAccountStore.activeAccount || tradingAccountsStore.hasTempAccountOnly;
  }

  /**
   * Has no exception for loading: the summary stays hidden until at least one account is listed.
   */
  get shouldHideAccountSummary(): boolean {
    const { authStore, tradingAccountsStore } = this.dependencies;
    return !authStore.isAuthorized || tradingAccountsStore.tradingAccounts.length === 0;
  }

  /**
   * Gives a new array, empty for a symbol without orders.
   */
  readonly filteredOrders = computedByKey((symbol: string) =>
    this.orders.filter((order) => order.symbol === symbol),
  );

  readonly filteredPositions = computedByKey((symbol: string) =>
    this.positions.filter((position) => position.symbol === symbol),
  );

  /** The record's own profit is as old as the record, so it never stands in for the pushed one. */
  readonly getPosition = computedByKey((positionId: string): PositionView | undefined => {
    const position = this.positionsById.get(positionId);
    if (!position) return undefined;
    // A margin not pushed yet counts as 0 to satisfy `PositionView`, while a missing profit stays
    // undefined, since 0 would read as a real result.
    const margin = this.getPositionMarginValue(positionId) ?? 0;
    // The record is spread first, so the pushed margin and profit replace whatever it holds under
    // those names.
    return { ...position, margin, profit: this.getPositionProfitValue(positionId) };
  });

  /**
   * Reduces the symbol's positions to side and margin before the hedging logic sees them. A margin
   * not pushed yet is handed over as undefined here, not as 0 as in `getPosition`.
   */
  readonly getSymbolLongShortMargin = computedByKey((symbol: string): LongShortMargin => {
    const positions = this.filteredPositions(symbol).map(({ positionId, side }) => ({
      symbol,
      side,
      margin: this.getPositionMarginValue(positionId),
    }));
    return getExistingHedgedShortLongMargin(positions, symbol);
  });

  readonly getPositionProfitValue = (positionId: string): number | undefined =>
    this.dependencies.accountMetricsStore.getPositionProfit(positionId);

  readonly getPositionMarginValue = (positionId: string): number | undefined =>
    this.dependencies.accountMetricsStore.getPositionMargin(positionId);

  /**
   * `??` lets an explicit false switch the masking off, while undefined follows the settings. The
   * value is already in percent, so 125 is passed on as 125.
   */
  readonly formatPercentage = (value: number, isMasking?: boolean, limitMaxValue?: number): string =>
    this.dependencies.numericFormatterStore.formatNumber({
      value: String(value),
      digits: 2,
      isMasking: isMasking ?? this.isPortfolioMasking,
      shouldShowUnit: true,
      limitMaxValue,
    });

  /** The dashes, if the figure is missing and the feed is broken or stale. */
  readonly dashFor = (metric: number | undefined): string | undefined =>
    metric === undefined && this.shouldDashMissingMetrics ? MISSING_METRIC : undefined;

  /**
   * Built once per change of the positions, which spares `getPosition` a search through the list.
   * Should an id occur twice, the later record wins.
   */
  private get positionsById(): ReadonlyMap<string, ProtoOrvoPosition> {
    return new Map(this.positions.map((position) => [position.positionId, position]));
  }

  /**
   * No masking is passed, so hiding amounts is left to the formatter. `??` replaces only a missing
   * value, and a 0 is formatted as a number.
   */
  private formatMoney(value: number | undefined, shouldShowPositiveSign?: boolean): string {
    return this.dependencies.numericFormatterStore.formatCurrency({
      value: String(value ?? ''),
      currencyCode: this.currency,
      shouldShowPositiveSign,
    });
  }
}
