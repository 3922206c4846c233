import { findAppLocale } from '#/localisation/logic/localeCodes';
import {
  type CurrencySymbolsConfig,
  defaultCurrencySymbolsConfig,
} from '#/network/feature-flags/flagPayloads';
import {
  keepLeftToRight,
  MASK_CHARACTER,
  MASKING_LENGTH,
  type NumberLocale,
  toMissingText,
  toPlainNumber,
  toSignAndFigure,
} from './numericalFormatter';
import { isPunctuationEnabled } from './separators';

type FormatCurrencyOptions = {
  /** The amount as text; an empty text means that there is none. */
  value: string;
  currencyCode?: string;
  /** Two unless given. */
  numberOfDigits?: number;
  shouldShowPositiveSign?: boolean;
  isMasking?: boolean;
  /** How many characters stand for a masked amount. With 0 the currency stands alone. */
  maskingLength?: number;
  /** Always met: no two currencies of an account share a symbol, so the code is never written beside one. */
  formattedWithSymbolOnly?: boolean;
  /** Stands for a missing amount. */
  defaultValue?: string;
  /** With false a whole amount has no decimals. */
  shouldShowFixedDecimal?: boolean;
};

export type FormatCurrency = (options: FormatCurrencyOptions) => string;

export type CurrencySymbolsFlag = { payload: Partial<CurrencySymbolsConfig> | null } | undefined;

const NO_BREAK_SPACE = '\u00A0';
const SYMBOL_AFTER_AMOUNT = new Set<string | undefined>(['de', 'es-ES', 'it', 'vi']);

/** `currencySymbol` is empty for a currency that goes by its code. It is the same in both directions. */
export const getCurrencyConfig = (
  currencyCode: string | undefined,
  _isRTL?: boolean,
  flag?: CurrencySymbolsFlag,
): { currencySymbol: string } => {
  const symbol = (flag?.payload ?? defaultCurrencySymbolsConfig)[currencyCode?.toUpperCase() ?? ''];
  return { currencySymbol: typeof symbol === 'string' ? symbol : '' };
};

type Options = FormatCurrencyOptions & NumberLocale & { currencySymbolsFlag?: CurrencySymbolsFlag };

const addCurrency = (figure: string, options: Options): string => {
  const { currencyCode = '', isRTL, currencySymbolsFlag, punctuationConfig, locale = 'en' } = options;
  const currency = getCurrencyConfig(currencyCode, isRTL, currencySymbolsFlag).currencySymbol || currencyCode;
  if (!currency || !figure) return currency + figure;
  if (isPunctuationEnabled(punctuationConfig) && SYMBOL_AFTER_AMOUNT.has(findAppLocale(locale))) {
    return figure + NO_BREAK_SPACE + currency;
  }
  return currency + (/[a-zÀ-ž]$/i.test(currency) ? NO_BREAK_SPACE : '') + figure;
};

/** The text of an amount of money: "-$1,234.50", in German "-1.234,50 $". */
export const currencyFormatter = (options: Options): string => {
  const {
    value,
    numberOfDigits = 2,
    maskingLength = MASKING_LENGTH,
    shouldShowFixedDecimal = true,
  } = options;
  const plain = toPlainNumber(value);
  if (plain === undefined) return toMissingText(value, options.defaultValue);
  if (options.isMasking) return addCurrency(MASK_CHARACTER.repeat(maskingLength), options);

  const digits = !shouldShowFixedDecimal && Number.isInteger(Number(plain)) ? 0 : numberOfDigits;
  const { sign, figure } = toSignAndFigure(plain, { ...options, digits });
  const text = sign + addCurrency(figure, options);
  return options.isRTL ? keepLeftToRight(text) : text;
};
