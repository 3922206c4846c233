/*
 * Runs the real NumericFormatterStore on plain objects and a fake flag provider instead of the
 * app's stores. Without options it gets 'en', left to right, unmasked, with the punctuation
 * payload not enabled.
 */
import { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import {
  defaultCurrencySymbolsConfig,
  type NumberPunctuationConfig,
} from '#/network/feature-flags/flagPayloads';
import { FakeFeatureFlagProvider } from './FakeFeatureFlagProvider';

type Options = {
  locale?: string;
  isRTL?: boolean;
  /**
   * Takes the place of the whole default and is not merged with it, so a payload without enabled
   * reaches the formatter as it is.
   */
  punctuationConfig?: Partial<NumberPunctuationConfig>;
  portfolioSettingsStore?: { readonly isMasked: boolean };
};

/** The real formatter, in a language that the test names. */
export const createFakeNumericFormatterStore = ({
  locale = 'en',
  isRTL = false,
  punctuationConfig = { enabled: false },
  portfolioSettingsStore = { isMasked: false },
}: Options = {}): NumericFormatterStore =>
  new NumericFormatterStore({
    localeStore: { locale, isRTL },
    portfolioSettingsStore,
    featureFlagsStore: new FakeFeatureFlagProvider({
      NUMBER_PUNCTUATION_2025_08: { type: 'json', payload: punctuationConfig as NumberPunctuationConfig },
      CURRENCY_SYMBOLS_2025_07: { type: 'json', payload: defaultCurrencySymbolsConfig },
    }),
  });
