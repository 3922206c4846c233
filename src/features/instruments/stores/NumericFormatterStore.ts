import { computed, makeObservable } from 'mobx';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { Separators } from '#/network/feature-flags/flagPayloads';
import {
  type CurrencySymbolsFlag,
  currencyFormatter,
  type FormatCurrency,
  getCurrencyConfig,
} from '../logic/currencyFormatter';
import {
  type FormatNumber,
  formatLotAndMaxOrderSize,
  numericalFormatter,
  toPlainNumber,
} from '../logic/numericalFormatter';
import { normalizeNumericInput } from '../logic/numericInput';
import { isPunctuationEnabled, type PunctuationConfig, resolveSeparators } from '../logic/separators';

type Dependencies = {
  localeStore: { locale: string; isRTL: boolean };
  featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  portfolioSettingsStore: { readonly isMasked: boolean };
};

/**
 * The one formatter of the numbers on screen, and so the place where private mode hides what is the user's own: money,
 * unless the caller says that it is not, and the size of their trades.
 */
export class NumericFormatterStore {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      isRTL: computed,
      punctuationConfig: computed,
      currencySymbolsFlag: computed,
      separators: computed,
    });
  }

  get locale(): string {
    return this.dependencies.localeStore.locale;
  }

  get isRTL(): boolean {
    return this.dependencies.localeStore.isRTL;
  }

  get punctuationConfig(): PunctuationConfig {
    return this.dependencies.featureFlagsStore.get('NUMBER_PUNCTUATION_2025_08')?.payload;
  }

  get currencySymbolsFlag(): CurrencySymbolsFlag {
    return this.dependencies.featureFlagsStore.get('CURRENCY_SYMBOLS_2025_07');
  }

  get hasPunctuation(): boolean {
    return isPunctuationEnabled(this.punctuationConfig);
  }

  get separators(): Separators {
    return resolveSeparators(this.punctuationConfig, this.locale);
  }

  /** The user's private mode is on. */
  get isMasked(): boolean {
    return this.dependencies.portfolioSettingsStore.isMasked;
  }

  /** Empty for a currency that goes by its code. */
  readonly getCurrencySymbol = (currencyCode: string | undefined): string =>
    getCurrencyConfig(currencyCode, this.isRTL, this.currencySymbolsFlag).currencySymbol;

  readonly formatNumber: FormatNumber = (options) => {
    const { isRTL, locale, punctuationConfig } = this;
    return numericalFormatter({ ...options, isRTL, locale, punctuationConfig });
  };

  /** What anybody would read in its place takes `isMasking: false`: a price, a fee, the costs of an order to come. */
  readonly formatCurrency: FormatCurrency = (options) => {
    const { isRTL, locale, punctuationConfig, currencySymbolsFlag } = this;
    const { isMasking = this.isMasked } = options;
    return currencyFormatter({
      ...options,
      isMasking,
      isRTL,
      locale,
      punctuationConfig,
      currencySymbolsFlag,
    });
  };

  /** The size of a trade that the user has or had, in lots, units or as a stake. */
  readonly formatTradeSize = (size: number | string, digits?: number, isMasking = this.isMasked): string =>
    this.formatNumber({ value: String(size), digits, isMasking });

  readonly formatLotSize = (value: number): string =>
    formatLotAndMaxOrderSize(value, this.isRTL, this.locale, this.punctuationConfig);

  /** Of a number that the app has written: digits with an optional "-" and ".", and nothing else. */
  normalizeNumericInput(input: unknown): string {
    // The point of a real number is never German grouping.
    if (typeof input === 'number') return toPlainNumber(String(input)) ?? '';
    return normalizeNumericInput(String(input ?? ''), this.separators);
  }
}
