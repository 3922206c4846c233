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
const THE_OTHER_WAY = /^-?(?:\d*|[1-9]\d{0,2}(?:\.\d{3})+)(?:,\d*)?$/;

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
    hasDecimalSign: signed.includes('.'),
  };
};

const countDigits = (plain: string): number => plain.replace(/\D/g, '').replace(/^0+/, '').length;

/** The number that a text says, for a field that takes so many decimals. */
export const readNumber = (
  text: string,
  separators: Separators,
  decimalPlaces = Number.POSITIVE_INFINITY,
): NumberReading => {
  const { own, other, hasDecimalSign } = readBothWays(text, separators);
  const plain = own ?? other;
  if (plain === undefined || countDigits(plain) > MOST_DIGITS) return { plain: '', fault: 'unreadable' };
  if (own === undefined || other === undefined || own === other) return { plain };
  // Three digits follow the one sign. A field with fewer decimals wants none of them, so they are a group there,
  // unless the sign is the language's own for decimals. Then they may be too many of those.
  const isClear = hasDecimalSign
    ? decimalPlaces >= 3 || /[1-9]/.test(own.slice(decimalPlaces - 3))
    : decimalPlaces < 3;
  return isClear ? { plain } : { plain: '', fault: 'ambiguous' };
};

/** The number in a text that the app itself has written, with its currency or unit. Empty where there is none. */
export const normalizeNumericInput = (text: string, separators: Separators): string => {
  const scientific = /\de/i.test(text) ? toPlainNumber(text) : undefined;
  const { own, other } = readBothWays(dropUnits(text, separators), separators);
  return scientific ?? own ?? other ?? '';
};

/** What a field keeps of a text: a currency, a unit or a stray letter around the number is none of it. */
const dropUnits = (text: string, { decimalSeparator }: Separators): string => {
  const latin = replaceNumeralsToEnglish(stripBidiControls(text))
    .replaceAll('−', '-')
    .replaceAll('٫', decimalSeparator)
    // The point of a symbol such as "Fr." is none of the number's.
    .replace(/[a-z]\./gi, '')
    .replace(NEUTRAL_GROUPING, '$1');
  const [, before = '', number = ''] = /^([^\d.,]*)(.*?)[^\d.,-]*$/s.exec(latin) ?? [];
  return (before.includes('-') ? '-' : '') + number;
};

/** Whether the signs of the language group the digits of a text beyond doubt. */
const isGrouped = (text: string, separators: Separators, decimalPlaces: number | undefined): boolean => {
  const { decimalSeparator, thousandSeparator } = separators;
  const { plain } = readNumber(text, separators, decimalPlaces);
  return (
    text.includes(thousandSeparator) &&
    text.replaceAll(thousandSeparator, '') === plain.replace('.', decimalSeparator)
  );
};

export type HeldText = {
  /** What the user has typed. */
  typed: string;
  /** The same as on screen, where the field may have grouped it. */
  shown: string;
};

/**
 * What a field holds after a change of what it shows: the text as it stands. But once a grouped number is changed
 * anywhere else than at its end, its grouping is out of place, and "1,23" would be read as decimals.
 */
export const keepTyped = (
  text: string,
  { shown, typed }: HeldText,
  separators: Separators,
  decimalPlaces?: number,
): string => {
  const next = dropUnits(text, separators);
  const shorter = Math.min(next.length, shown.length);
  let start = 0;
  while (start < shorter && next[start] === shown[start]) start += 1;
  let end = 0;
  while (end < shorter - start && next.at(-1 - end) === shown.at(-1 - end)) end += 1;
  const entered = next.slice(start, next.length - end);
  // More than a backspace: a selection was typed over, or another number pasted.
  if (shown.length - start - end > (entered ? 0 : 1)) return next;
  const isOwnGrouping = shown !== typed;
  if (!isOwnGrouping && ((entered && end === 0) || !isGrouped(shown, separators, decimalPlaces))) return next;
  const ungroup = (part: string) => part.replaceAll(separators.thousandSeparator, '');
  const before = ungroup(next.slice(0, start));
  // The field would set the sign again, and a backspace behind it would do nothing for ever.
  const isSignDeleted = isOwnGrouping && !entered && shown[start] === separators.thousandSeparator;
  return (isSignDeleted ? before.slice(0, -1) : before) + entered + ungroup(next.slice(next.length - end));
};
