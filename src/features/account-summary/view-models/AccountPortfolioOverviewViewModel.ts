/*
 * Decides which single figure the account bar shows, how it is labelled and coloured, and whether
 * a button to fund the account is offered. Everything is derived from the injected stores, and no
 * state is kept here. `showProfitAndLoss` steers label, value and colour together, so the three
 * stay in step when the first position opens or the last one closes. Unknown figures stay
 * undefined until they are formatted, which keeps them apart from a real 0.
 */
import { computed, makeObservable } from 'mobx';
import { isAccountAwaited } from '#/features/accounts/logic/isAccountAwaited';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { resolvePlLabel } from '../logic/resolvePlLabel';

type Dependencies = {
  readonly accountMetricsStore: Pick<
    AccountMetricsStore,
    'accountMetrics' | 'activeBalance' | 'isAccountMetricsStale' | 'isLoading'
  >;
  readonly activeTradingAccountStore: { readonly activeAccount: TradingAccount | undefined };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
  readonly portfolioActionButtonViewModel: { onFundPress: (type: 'depositLive') => unknown };
  readonly portfolioSettingsStore: { readonly isMasked: boolean };
  readonly portfolioStore: Pick<PortfolioStore, 'isLoading' | 'portfolioData'>;
  /**
   * Not read by name in the class: it goes along when `isLoading` hands all the stores to
   * `isAccountAwaited`.
   */
  readonly tradingAccountsStore: { readonly isLoading: boolean };
};

/**
 * Passed to the formatter in place of a number.
 */
const UNKNOWN = '--';

/** The one figure of the bar: the profit or loss while positions are open, else the balance. */
export class AccountPortfolioOverviewViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // As computeds these notify a reader when their own result changes, not at every push. The
    // getters left out are plain, and MobX tracks what they read through whichever computed calls
    // them.
    makeObservable(this, {
      isLoading: computed,
      showProfitAndLoss: computed,
      shouldShowFundAccountButton: computed,
      label: computed,
      value: computed,
      isColored: computed,
    });
  }

  get isPortfolioMasking(): boolean {
    return this.stores.portfolioSettingsStore.isMasked;
  }

  get strings() {
    return this.stores.localeStore.strings.tradingScreen.accountSummaryBar;
  }

  /**
   * Undefined while unknown. `shouldShowFundAccountButton` relies on that difference from 0.
   */
  get balance(): number | undefined {
    return this.stores.accountMetricsStore.activeBalance;
  }

  get currencyCode(): string | undefined {
    return this.activeAccount?.currency;
  }

  get unrealizedPl(): number | undefined {
    return this.stores.accountMetricsStore.accountMetrics?.metrics?.unrealizedPl;
  }

  /**
   * An unknown total counts as 0 here, so it cannot show by itself that an account is unused.
   */
  get totalPl(): number {
    return this.stores.accountMetricsStore.accountMetrics?.metrics?.totalPl ?? 0;
  }

  /** The positions decide which figure shows, so they are waited for too. */
  get isLoading(): boolean {
    const { accountMetricsStore, portfolioStore } = this.stores;
    return isAccountAwaited(this.stores) || accountMetricsStore.isLoading || portfolioStore.isLoading;
  }

  /**
   * A portfolio that is not known yet counts as one without positions. `isLoading` covers that
   * time.
   */
  get showProfitAndLoss(): boolean {
    return !!this.stores.portfolioStore.portfolioData?.positions.length;
  }

  /** For a live account that has never been used. */
  get shouldShowFundAccountButton(): boolean {
    const { isFundable, isDemo, isTemporary } = this.activeAccount ?? {};
    const { positions, orders } = this.stores.portfolioStore.portfolioData ?? {};
    // The strict comparisons with 0 fail on undefined, so an unknown balance or portfolio offers
    // nothing. Missing orders pass, as they come in the same object as the positions.
    const isUnused = this.balance === 0 && this.totalPl === 0 && positions?.length === 0 && !orders?.length;
    // Without an active account `isFundable` is undefined, and the result is false.
    return isUnused && !!isFundable && !isDemo && !isTemporary;
  }

  /**
   * A temporary account with no balance, or an unknown one, shows its currency with a dash: `$0`
   * becomes `$-`. Formatting first and replacing afterwards leaves the place of the symbol to the
   * formatter. `numberOfDigits: 0` matters, as `$0.00` would turn into `$-.00`.
   */
  get formattedBalance(): string {
    const { balance, currencyCode } = this;
    if (this.activeAccount?.isTemporary && !balance && currencyCode) {
      // Called without its store, so `formatCurrency` must not depend on its receiver.
      const { formatCurrency } = this.stores.numericFormatterStore;
      return formatCurrency({ value: '0', currencyCode, numberOfDigits: 0, isMasking: false }).replace(
        '0',
        '-',
      );
    }
    return this.formatAmount(balance);
  }

  get profitLossLabel(): string {
    const { isPortfolioMasking: isMasking, stores, unrealizedPl } = this;
    return resolvePlLabel({
      isMasking,
      unrealizedPl,
      strings: stores.localeStore.strings.homeScreen.accountSummary,
    });
  }

  get label(): string {
    const { accountMetricsStore, localeStore } = this.stores;
    // Stale metrics change the label alone; `value` goes on showing the last known figure.
    if (accountMetricsStore.isAccountMetricsStale) return localeStore.strings.marketsScreen.reconnecting;
    return this.showProfitAndLoss ? this.profitLossLabel : this.strings.balance;
  }

  get value(): string {
    // Only the profit or loss asks for a plus sign: 3 reads `+$3.00`, while a balance stays
    // unsigned.
    return this.showProfitAndLoss ? this.formatAmount(this.unrealizedPl, true) : this.formattedBalance;
  }

  /**
   * A colour would give away the sign of a masked amount, and an unknown amount has no sign. A
   * known 0 does count as coloured.
   */
  get isColored(): boolean {
    return this.showProfitAndLoss && !this.isPortfolioMasking && this.unrealizedPl !== undefined;
  }

  /**
   * An arrow property keeps `this` when it is handed to a button as a bare callback.
   */
  readonly onButtonPress = (): void => {
    this.stores.portfolioActionButtonViewModel.onFundPress('depositLive');
  };

  private get activeAccount(): TradingAccount | undefined {
    return this.stores.activeTradingAccountStore.activeAccount;
  }

  /**
   * `??` replaces a missing amount but leaves 0 alone, so an empty account reads as 0 and not as
   * dashes.
   */
  private formatAmount(amount: number | undefined, shouldShowPositiveSign = false): string {
    return this.stores.numericFormatterStore.formatCurrency({
      value: String(amount ?? UNKNOWN),
      currencyCode: this.currencyCode,
      shouldShowPositiveSign,
    });
  }
}
