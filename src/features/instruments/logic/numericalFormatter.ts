import Decimal from 'decimal.js';
import { applyLocaleSeparators, type PunctuationConfig, resolveSeparators } from './separators';

export type FormatNumberOptions = {
  /** The number as text; an empty text means that there is none. */
  value: string;
  /** Without it the number keeps the decimals that it has. */
  digits?: number;
  shouldShowPositiveSign?: boolean;
  shouldShowUnit?: boolean;
  defaultUnit?: string;
  /** Stands for a missing number. */
  defaultValue?: string;
  /** Hides the number, its sign and its length. */
  isMasking?: boolean;
  /** Anything above it reads as ">" and the limit. */
  limitMaxValue?: number;
};

export type FormatNumber = (options: FormatNumberOptions) => string;

/** What the user's language adds to the options. Without it numbers are written as in English. */
export type NumberLocale = { locale?: string; isRTL?: boolean; punctuationConfig?: PunctuationConfig };

export const MASK_CHARACTER = '•';
export const MASKING_LENGTH = 5;

const MOST_DIGITS = 20;
const PLAIN_NUMBER = /^-?(?:0|[1-9]\d*)(?:\.\d+)?$/;
const ANY_NUMBER = /^\s*[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?\s*$/i;

/** Whether a number can be written with so many decimals. They come from the server. */
export const isUsableDigits = (digits: number | undefined): digits is number =>
  digits !== undefined && Number.isInteger(digits) && digits >= 0 && digits <= MOST_DIGITS;

/** Digits with a point and no exponent; nothing for a text that is no number. */
export const toPlainNumber = (value: string): string | undefined => {
  if (PLAIN_NUMBER.test(value)) return value;
  const number = Number(value);
  return ANY_NUMBER.test(value) && Number.isFinite(number) ? new Decimal(number).toFixed() : undefined;
};

const toDigits = (plain: string, digits: number): string => {
  const point = plain.indexOf('.');
  const missing = digits - (point < 0 ? 0 : plain.length - point - 1);
  if (missing < 0) return new Decimal(plain).toFixed(digits, Decimal.ROUND_HALF_UP);
  // Nearly every price takes this way, which needs no arithmetic.
  return missing === 0 ? plain : `${plain}${point < 0 ? '.' : ''}${'0'.repeat(missing)}`;
};

/** A plain number's sign and its figure apart, since a currency's symbol goes between them. */
export const toSignAndFigure = (
  plain: string,
  options: Pick<FormatNumberOptions, 'digits' | 'shouldShowPositiveSign'> & NumberLocale,
): { sign: string; figure: string } => {
  const { digits, shouldShowPositiveSign, punctuationConfig, locale = 'en' } = options;
  const isNegative = plain.startsWith('-');
  const size = isNegative ? plain.slice(1) : plain;
  const fixed = isUsableDigits(digits) ? toDigits(size, digits) : size;
  const sign = isNegative ? '-' : shouldShowPositiveSign ? '+' : '';
  return {
    // What reads as zero has no sign.
    sign: sign && /[1-9]/.test(fixed) ? sign : '',
    figure: applyLocaleSeparators(fixed, resolveSeparators(punctuationConfig, locale)),
  };
};

/** Whether a number has a minus sign when it is written with two decimals, as money and percentages are. */
export const readsNegative = (value: number): boolean => value <= -0.005;

/** Callers pass dashes for a figure that they don't know, and get them back. */
export const toMissingText = (value: string, defaultValue: string | undefined): string =>
  defaultValue ?? (value === '-' || value === '--' ? value : '');

/** Without the marks a right-to-left line would move a number's sign and unit to its other ends. */
export const keepLeftToRight = (text: string): string => `\u200E${text}\u200E`;

/** The text of a number. It is rounded in decimals, halves away from zero: 1.005 with two digits reads 1.01. */
export const numericalFormatter = (options: FormatNumberOptions & NumberLocale): string => {
  const { value, limitMaxValue, shouldShowUnit, defaultUnit = '%' } = options;
  const plain = toPlainNumber(value);
  if (plain === undefined) return toMissingText(value, options.defaultValue);
  const unit = shouldShowUnit ? defaultUnit : '';
  if (options.isMasking) return MASK_CHARACTER.repeat(MASKING_LENGTH) + unit;

  const isCapped = limitMaxValue !== undefined && Number(plain) > limitMaxValue;
  const { sign, figure } = toSignAndFigure(isCapped ? new Decimal(limitMaxValue).toFixed() : plain, options);
  const text = (isCapped ? '>' : '') + sign + figure + unit;
  return options.isRTL && text !== figure ? keepLeftToRight(text) : text;
};

/** Lot sizes and largest orders are whole numbers. */
export const formatLotAndMaxOrderSize = (
  value: number,
  isRTL: boolean,
  locale: string,
  punctuationConfig: PunctuationConfig,
): string => numericalFormatter({ value: String(value), digits: 0, isRTL, locale, punctuationConfig });
