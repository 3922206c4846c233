/*
 * Turns the figures of the account summary into what an equity card and its margin level sheet
 * display: texts, flags, risk states and analytics events. The getters read through to the
 * injected stores, so the only state kept here is whether the sheet is showing and where it was
 * last opened. Used margin, available margin and profit or loss share one formatting path, which
 * decides between a dash, a temporary account's 0 and the real amount. Warnings follow the raw
 * risk level, which masking leaves alone, while the displayed level follows the mask. Opening the
 * sheet records its location, and the analytics ids are derived from that record.
 */
import { actionBound, computed, computedStruct, makeObservable, observable } from 'mobx';
import { getAccountGroupLabel, getAccountTypeLabel } from '#/features/accounts/logic/accountLabels';
import { isAccountAwaited } from '#/features/accounts/logic/isAccountAwaited';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { tryNormalizeFreeMargin } from '#/features/trading/logic/freeMargin';
import { getProfitLossState, type ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { areEqualShallow } from '#/state/equality';
import type { MarginLevelStatusId } from '../logic/marginLevel';
import { getMarginCallPercentage, getMarginCallWarningPercentage } from '../logic/marginThresholds';
import type { AccountSummaryViewModel } from './AccountSummaryViewModel';

/**
 * The stores are narrowed to the members needed here, which keeps test doubles small. The whole
 * object is also handed to `isAccountAwaited`, and `tradingAccountsStore` is used in no other way,
 * so it is not a leftover.
 */
type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly portfolioSettingsStore: { readonly isMasked: boolean; toggleMasking: () => unknown };
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly tradingAccountsStore: { readonly isLoading: boolean };
  readonly accountStatusViewModel: { readonly isTemporaryAccount: boolean };
  readonly accountSummaryViewModel: AccountSummaryViewModel;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToSwitchAccountModal'>;
};

type Amount = {
  value: number | undefined;
  currency: string | undefined;
  shouldShowPositiveSign?: boolean;
  isMasked?: boolean;
};

/**
 * Keyed by id, so the compiler demands a row for each status. Each row carries its own `selected`
 * flag instead of there being one selected id, because two rows can be selected at once.
 */
export type MarginLevelStatuses = Record<
  MarginLevelStatusId,
  { id: MarginLevelStatusId; title: string; description: string; selected: boolean }
>;

const PORTFOLIO = 'Portfolio';
export const HOME_CARD = 'Home Screen - Equity Card';
/**
 * Compared by exact equality with the location given to `onMarginInfoPress`. Any other string
 * makes the sheet report itself as opened from the portfolio.
 */
export const HOME_MARGIN_LEVEL = 'Home Screen - Equity Card - Margin Level';
const PORTFOLIO_MARGIN_LEVEL = 'Portfolio - Margin Level';
export const PORTFOLIO_MARGIN_WARNING = 'Portfolio - Margin Level - Warning';

/** The equity card in all its forms, and the one sheet that explains the margin level. */
export class EquityCardViewModel {
  private readonly dependencies: Dependencies;
  private _isMarginLevelModalShowing = false;
  /** It outlives the sheet, since the deposit that the sheet leads to starts once that has gone. */
  private _marginLevelModalLocation: string | undefined = undefined;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // The type argument names the two private fields, which `keyof` would leave out. Getters
    // missing from the list, such as `equity`, are not cached, but an observer still tracks the
    // observables that they read. The banner and the statuses build new objects on each run, so
    // they are compared by content; by reference, each push of figures would wake their observers.
    // The statuses are nested, hence the deeper comparison.
    makeObservable<this, '_isMarginLevelModalShowing' | '_marginLevelModalLocation'>(this, {
      _isMarginLevelModalShowing: observable,
      _marginLevelModalLocation: observable,
      usedMargin: computed,
      availableMargin: computed,
      profitLoss: computed,
      profitLossValues: computed,
      shouldShowProfitAndLoss: computed,
      profitLossState: computed,
      isHighRisk: computed,
      shouldShowRiskAlert: computed,
      marginCallWarningPercentage: computed,
      marginCallPercentage: computed,
      stopOutLevelWarning: computed,
      marginLevelBanner: computed({ equals: areEqualShallow }),
      marginLevelStatuses: computedStruct,
      onMarginInfoPress: actionBound,
      onMarginLevelModalClose: actionBound,
    });
  }

  get strings() {
    return this.dependencies.localeStore.strings;
  }

  get activeAccount() {
    return this.dependencies.activeTradingAccountStore.activeAccount;
  }

  get currency(): string | undefined {
    return this.activeAccount?.currency;
  }

  get isLoading(): boolean {
    return isAccountAwaited(this.dependencies);
  }

  /** The first figures are on their way. Until then the equity would read as a real 0. */
  get isAwaitingFigures(): boolean {
    return this.summary.isLoading;
  }

  get isMasked(): boolean {
    return this.dependencies.portfolioSettingsStore.isMasked;
  }

  get isDemoAccount(): boolean {
    return this.activeAccount?.isDemo === true;
  }

  get accountType(): string {
    const labels = this.strings.portfolioScreen.overview.account.types;
    return getAccountTypeLabel({ isDemo: this.isDemoAccount, labels });
  }

  get accountGroup(): string {
    const { groupCode, platformLabel } = this.activeAccount ?? {};
    const labels = this.strings.portfolioScreen.overview.account.types;
    return getAccountGroupLabel({ groupCode, platformLabel, labels });
  }

  get accountName(): string {
    const { login, nickname, accountName } = this.activeAccount ?? {};
    // A temporary account prefers its login to a nickname. `||` lets an empty string fall through
    // as well as a missing one, and without an active account the result is ''.
    return (this.isTemporaryAccount && login) || nickname || accountName || '';
  }

  get equity(): string {
    return this.summary.equity;
  }

  get usedMargin(): string {
    return this.formatMetric(this.summary.rawUsedMargin);
  }

  get availableMargin(): string {
    // The free margin is normalised before it is formatted, so it does not show below 0: an equity
    // of 900 on a used margin of 1,000 leaves -100, which is written as $0.00.
    return this.formatMetric(tryNormalizeFreeMargin(this.summary.rawFreeMargin));
  }

  get profitLoss(): string {
    return this.formatMetric(this.summary.unrealizedPl, true);
  }

  get profitLossValues(): string[] {
    // While observed, the same array is handed out until the text in it changes, so a list that
    // compares by reference stays still.
    return [this.profitLoss];
  }

  get shouldShowProfitAndLoss(): boolean {
    // False for a missing figure and also for a profit of exactly 0.
    return !!this.summary.unrealizedPl;
  }

  get profitLossState(): ProfitLossState {
    // A missing figure counts as 0 here. The mask is passed along because the colour alone would
    // tell a gain from a loss; when masked, the state is 'neutral'.
    return getProfitLossState(this.summary.unrealizedPl ?? 0, this.isMasked);
  }

  get progressBarValues() {
    return this.summary.progressBarValues;
  }

  get marginLevels() {
    return this.summary.marginLevels;
  }

  get marginLevel(): number | undefined {
    return this.summary.rawMarginLevel;
  }

  get riskLevel() {
    return this.summary.riskLevel;
  }

  get rawRiskLevel() {
    return this.summary.rawRiskLevel;
  }

  get riskPercentage(): string {
    // The percentage arrives as finished text, so the used margin, on which it depends, decides
    // whether a dash replaces it.
    return this.summary.dashFor(this.summary.rawUsedMargin) ?? this.summary.riskPercentage;
  }

  get rawRiskPercentage(): string {
    return this.summary.dashFor(this.summary.rawUsedMargin) ?? this.summary.rawRiskPercentage;
  }

  get isHighRisk(): boolean {
    // 'high' covers the margin call and the stop-out alike: with a used margin of 1,000 it holds
    // at an equity of 750 and still at 700 or below 0.
    return this.rawRiskLevel === 'high';
  }

  /** Hiding the amounts does not hide the warning. */
  get shouldShowRiskAlert(): boolean {
    return this.rawRiskLevel === 'medium' || this.isHighRisk;
  }

  get isBelowMarginCallLowerThreshold(): boolean {
    return this.summary.isBelowMarginCallLowerThreshold;
  }

  get marginCallWarningPercentage(): number {
    // Without levels this is 0, and the titles built from it would then name 0%.
    return this.marginLevels ? getMarginCallWarningPercentage(this.marginLevels) : 0;
  }

  get marginCallPercentage(): number {
    return this.marginLevels ? getMarginCallPercentage(this.marginLevels) : 0;
  }

  get stopOutPercentage(): number {
    return this.summary.stopOutPercentage;
  }

  get stopOutLevelWarning(): string {
    const { stopOutLevel } = this.strings.portfolioScreen.marginLevelView;
    // Empty unless the risk is high, so the text itself can tell a view whether there is something
    // to show.
    return this.isHighRisk ? stopOutLevel(this.stopOutPercentage) : '';
  }

  get marginLevelBanner(): { title: string; description: string } {
    const texts = this.strings.portfolioScreen.marginLevelView.riskAlert;
    // There is a text even when nothing is wrong, so `shouldShowRiskAlert` has to be checked
    // first. On a used margin of 1,000, an equity of 1,500 gives the margin call text with 100%,
    // and 750 gives the stop-out text with 20%.
    return this.isHighRisk
      ? { title: texts.stopOutWarning, description: texts.stopOutWarningMessage(this.stopOutPercentage) }
      : {
          title: texts.marginCallWarning,
          description: texts.marginCallWarningMessage(this.marginCallPercentage),
        };
  }

  /** Close to the stop-out two of them are selected. */
  get marginLevelStatuses(): MarginLevelStatuses {
    const { healthy, monitor, marginCall, stopOut } = this.strings.portfolioScreen.marginLevelView.modal;
    // The first three rows exclude each other, since they compare one raw level with different
    // values; a level outside these selects none of them. The last row has a test of its own: at a
    // margin level of 75% only `marginCall` is selected, at 70% `stopOut` joins it. Healthy and
    // monitor both name the warning percentage, which is the border between them.
    return {
      healthy: {
        id: 'healthy',
        title: healthy.title(this.marginCallWarningPercentage),
        description: healthy.description,
        selected: this.rawRiskLevel === 'low',
      },
      monitor: {
        id: 'monitor',
        title: monitor.title(this.marginCallWarningPercentage),
        description: monitor.description,
        selected: this.rawRiskLevel === 'medium',
      },
      marginCall: {
        id: 'marginCall',
        title: marginCall.title(this.marginCallPercentage),
        description: marginCall.description,
        selected: this.isHighRisk,
      },
      stopOut: {
        id: 'stopOut',
        title: stopOut.title(this.stopOutPercentage),
        description: stopOut.description(this.stopOutPercentage),
        selected: this.isBelowMarginCallLowerThreshold,
      },
    };
  }

  get isMarginLevelModalShowing(): boolean {
    return this._isMarginLevelModalShowing;
  }

  get marginLevelModalSegmentScreenId(): string {
    return this._marginLevelModalLocation === HOME_MARGIN_LEVEL ? HOME_MARGIN_LEVEL : PORTFOLIO_MARGIN_LEVEL;
  }

  get marginLevelModalAddFundsLocation(): string {
    // Differs from the screen id only away from the home card, where a deposit is attributed to
    // the warning and not to the sheet.
    return this._marginLevelModalLocation === HOME_MARGIN_LEVEL
      ? HOME_MARGIN_LEVEL
      : PORTFOLIO_MARGIN_WARNING;
  }

  readonly onEyePress = (location?: string): void => {
    // Must come before the toggle, since the name is chosen from the state before the press:
    // visible amounts give 'Master Eye ON'. The other way round, the two names would be swapped.
    this.onTrackToggleEvent(this.isMasked ? 'Master Eye OFF' : 'Master Eye ON', location);
    this.dependencies.portfolioSettingsStore.toggleMasking();
  };

  readonly onAccountInfoPress = (location = PORTFOLIO): void => {
    const { analyticsStore, appNavigationStore } = this.dependencies;
    // Only the home card reports this press from here. The navigation below happens for every
    // location and receives it.
    if (location === HOME_CARD) {
      analyticsStore.track('Button Clicked', {
        type: 'Click',
        link_text: 'Manage trading accounts',
        location: 'Home Screen - Equity Card - Manage trading accounts',
        screen_id: 'Home',
      });
    }
    appNavigationStore.navigateToSwitchAccountModal(location);
  };

  onMarginInfoPress(location?: string): void {
    // Overwritten on each opening, also with undefined, so a portfolio opening does not inherit
    // the home location of an earlier one. As an action, it lets observers see location and
    // visibility change together.
    this._marginLevelModalLocation = location;
    this._isMarginLevelModalShowing = true;
    this.onTrackClickEvent('Margin level', location);
  }

  onMarginLevelModalClose(): void {
    this._isMarginLevelModalShowing = false;
  }

  readonly onTrackClickEvent = (linkText: string, location?: string): void =>
    this.track('Click', linkText, location);

  readonly onTrackToggleEvent = (linkText: string, location?: string): void =>
    this.track('Toggle', linkText, location);

  formatAmount({ value, currency = '', shouldShowPositiveSign, isMasked }: Amount): string {
    // A missing value goes out as '' and not as '0', so it stays distinct from a real 0.
    // `formatMetric` gives no `isMasked`, which leaves the masking to the formatter.
    return this.dependencies.numericFormatterStore.formatCurrency({
      value: String(value ?? ''),
      currencyCode: currency,
      shouldShowPositiveSign,
      isMasking: isMasked,
    });
  }

  private get summary(): AccountSummaryViewModel {
    return this.dependencies.accountSummaryViewModel;
  }

  private get isTemporaryAccount(): boolean {
    return this.dependencies.accountStatusViewModel.isTemporaryAccount;
  }

  /** A temporary account gets no figures and holds nothing. */
  private formatMetric(metric: number | undefined, shouldShowPositiveSign?: boolean): string {
    // The 0 is put in before the dash is considered. A temporary account with an undefined metric
    // thus gets $0.00, where another account could get a dash.
    const value = this.isTemporaryAccount ? 0 : metric;
    return (
      this.summary.dashFor(value) ??
      this.formatAmount({ value, currency: this.currency, shouldShowPositiveSign })
    );
  }

  /**
   * The default also applies when a caller passes undefined on, so a press without a location is
   * reported as 'Portfolio'.
   */
  private track(type: 'Click' | 'Toggle', linkText: string, location = PORTFOLIO): void {
    this.dependencies.analyticsStore.track('Button Clicked', { type, link_text: linkText, location });
  }
}
