import type { Separators } from '#/network/feature-flags/flagPayloads';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { toPlainNumber } from './numericalFormatter';
import { replaceNumeralsToEnglish } from './replaceNumeralsToEnglish';

// A keyboard follows the phone's language and not the app's, and a text may be pasted from anywhere. So either sign
// can stand for the decimals, and only the whole text tells which one does.

/** `ambiguous`: the one sign in the text may group thousands or lead the decimals. */
type NumberFault = 'ambiguous' | 'unreadable';

/** Digits with an optional "-" and "."; none while nothing, or only a sign, has been typed. */
export type NumberReading = { plain: string; fault?: NumberFault };

/** A number of the app holds no more without loss. */
const MOST_DIGITS = 15;

// In texts with "." for the language's decimal sign and "," for the other one.
const IN_THE_LANGUAGE = /^-?(?:\d*|[1-9]\d{0,2}(?:,\d{3})+)(?:\.\d*)?$/;
// Behind groups it needs a decimal: a comma too many makes no thousands of "139.953,".
const THE_OTHER_WAY = /^-?(?:\d*(?:,\d*)?|[1-9]\d{0,2}(?:\.\d{3})+(?:,\d+)?)$/;

/** Spaces and apostrophes only ever group. */
const NEUTRAL_GROUPING = /(\d)[\s'’٬](?=\d{3}(?!\d))/g;

const toEnglishSigns = (text: string, { decimalSeparator, thousandSeparator }: Separators): string =>
  replaceNumeralsToEnglish(stripBidiControls(text))
    .trim()
    .replace(/^\+/, '')
    .replace('−', '-')
    .replace(NEUTRAL_GROUPING, '$1')
    .replace(/[^\d-]/g, (sign) => {
      if (sign === decimalSeparator || sign === '٫') return '.';
      return sign === thousandSeparator || /[.,،，．。]/.test(sign) ? ',' : sign;
    });

const readBothWays = (text: string, separators: Separators) => {
  const signed = toEnglishSigns(text, separators);
  return {
    own: IN_THE_LANGUAGE.test(signed) ? signed.replaceAll(',', '') : undefined,
    other: THE_OTHER_WAY.test(signed) ? signed.replaceAll('.', '').replace(',', '.') : undefined,
  };
};

const countDigits = (plain: string): number => plain.replace(/\D/g, '').replace(/^0+/, '').length;

/** What a field knows of its numbers. */
export type NumberField = {
  separators: Separators;
  /** That it takes. */
  decimalPlaces?: number;
  /** Of a price. Where a text can be read in two ways, nobody means a price ten times as high, or a tenth. */
  marketPrice?: number;
};

const isNear = (plain: string | undefined, price = Number.NaN): boolean =>
  Number(plain) >= price / 10 && Number(plain) <= price * 10;

/** The number that a text says. */
export const readNumber = (text: string, field: NumberField): NumberReading => {
  const { decimalPlaces = Number.POSITIVE_INFINITY, marketPrice, separators } = field;
  const { own, other } = readBothWays(text, separators);
  const plain = own ?? other;
  // In the form of another language a price counts only near the market: "1.085,13" has a comma too many, and "70,00"
  // may have lost a digit. What is below 1 has no thousands that could be meant.
  const mayBeSlip = marketPrice !== undefined && (Number(other) < marketPrice || /[.,].*[.,]/.test(text));
  const isFar = mayBeSlip && Number(other) >= 1 && !isNear(other, marketPrice);
  if (plain === undefined || (own === undefined && isFar) || countDigits(plain) > MOST_DIGITS)
    return { plain: '', fault: 'unreadable' };
  if (own === undefined || other === undefined || own === other) return { plain };
  // Three digits follow the one sign. Behind the language's own for decimals they may be too many of those.
  const hasDecimals = own.includes('.');
  if (hasDecimals && (decimalPlaces >= 3 || /[1-9]/.test(own.slice(decimalPlaces - 3)))) return { plain };
  // One is a thousand times the other, so no market is near both.
  const meant = [own, other].find((reading) => isNear(reading, marketPrice));
  if (meant) return { plain: meant };
  // A field with fewer decimals wants none of them, so they are a group there.
  return hasDecimals || decimalPlaces >= 3 ? { plain: '', fault: 'ambiguous' } : { plain };
};

/** The number in a text that the app itself has written, with its currency or unit. Empty where there is none. */
export const normalizeNumericInput = (text: string, separators: Separators): string => {
  const scientific = /\de/i.test(text) ? toPlainNumber(text) : undefined;
  const { own, other } = readBothWays(dropUnits(text, separators), separators);
  return scientific ?? own ?? other ?? '';
};

/** With the digits and signs that the app writes. */
export const toLatin = (text: string, { decimalSeparator }: Separators): string =>
  replaceNumeralsToEnglish(stripBidiControls(text)).replaceAll('−', '-').replaceAll('٫', decimalSeparator);

/** A currency or a unit around the number is none of it. */
const dropUnits = (text: string, separators: Separators): string => {
  const latin = toLatin(text, separators)
    // The point of a symbol such as "Fr." is none of the number's.
    .replace(/[a-z]\./gi, '')
    .replace(NEUTRAL_GROUPING, '$1');
  const [, before = '', number = ''] = /^([^\d.,]*)(.*?)[^\d.,-]*$/s.exec(latin) ?? [];
  return (before.includes('-') ? '-' : '') + number;
};
