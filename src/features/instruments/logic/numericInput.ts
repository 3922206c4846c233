import type { Separators } from '#/network/feature-flags/flagPayloads';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { toPlainNumber } from './numericalFormatter';
import { replaceNumeralsToEnglish } from './replaceNumeralsToEnglish';
import { applyLocaleSeparators } from './separators';

// A keyboard follows the phone's language and not the app's, so its one separator key may be either sign. Here
// a text is first rewritten with "." for the language's decimal separator and "," for the other sign.

const WELL_GROUPED = /^-?(?:\d*|[1-9]\d{0,2}(?:,\d{3})+)(?:\.\d*)?$/;
const GROUPED_THE_OTHER_WAY = /^-?[1-9]\d{0,2}(?:\.\d{3})+,\d+$/;

const toEnglishSigns = (text: string, { decimalSeparator }: Separators): string => {
  const latin = replaceNumeralsToEnglish(stripBidiControls(text))
    // The point of a symbol such as "Fr." is none of the number's.
    .replace(/[a-z]\./gi, '')
    .replace(/[،，]/g, ',')
    .replace(/[．。]/g, '.');
  let body = '';
  for (const character of latin) {
    if (character === decimalSeparator || character === '٫') body += '.';
    else if (character === '.' || character === ',') body += ',';
    else if (character >= '0' && character <= '9') body += character;
  }
  return /^\D*[-−]/.test(latin) ? `-${body}` : body;
};

const dropGrouping = (text: string): string => text.replaceAll(',', '');

const keepFirstPoint = (text: string): string => {
  const end = text.indexOf('.') + 1;
  return text.slice(0, end) + text.slice(end).replaceAll('.', '');
};

/** A lone sign that cannot be grouping is meant as the decimal one: "0,5" must never become 5. */
const readWhole = (text: string): string => {
  if (GROUPED_THE_OTHER_WAY.test(text)) return text.replaceAll('.', '').replace(',', '.');
  if (/^-?\d*,\d*$/.test(text) && !WELL_GROUPED.test(text)) return text.replace(',', '.');
  return keepFirstPoint(dropGrouping(text));
};

/** The plain number after one key or a deletion in `shown`; nothing when more happened, as with a paste. */
const readEdit = (text: string, shown: string): { plain: string; size: number } | undefined => {
  const shorter = Math.min(text.length, shown.length);
  let start = 0;
  while (start < shorter && text[start] === shown[start]) start += 1;
  let end = 0;
  while (end < shorter - start && text.at(-1 - end) === shown.at(-1 - end)) end += 1;
  const typed = text.slice(start, text.length - end);
  const removed = shown.length - start - end;
  if (typed.length > (removed > 0 ? 0 : 1)) return undefined;
  // A second decimal sign is a slip, and must not move the first.
  const key = /[.,]/.test(typed) ? (shown.includes('.') ? '' : '.') : typed;
  const plain = dropGrouping(text.slice(0, start) + key + text.slice(text.length - end));
  return { plain, size: typed.length + removed };
};

/**
 * Digits with an optional "-" and ".", from a whole text: a pasted or a formatted one. A text that is being
 * edited needs `canonicalizeKeyboardInput`, since "1,23" may be what a backspace left of "1,234".
 */
export const normalizeNumericInput = (text: string, separators: Separators): string =>
  (/\de/i.test(text) ? toPlainNumber(text) : undefined) ?? readWhole(toEnglishSigns(text, separators));

/** The plain number in a field after a change. `previous` is what it held before, as shown or plain. */
export const canonicalizeKeyboardInput = (text: string, previous: string, separators: Separators): string => {
  const typed = toEnglishSigns(text, separators);
  const shownForms = /^-?\d*\.?\d*$/.test(previous)
    ? [previous, applyLocaleSeparators(previous, separators)]
    : [previous];
  const [edit] = shownForms
    .map((shown) => toEnglishSigns(shown, separators))
    .flatMap((shown) => (WELL_GROUPED.test(shown) && readEdit(typed, shown)) || [])
    .sort((a, b) => a.size - b.size);
  return edit?.plain ?? normalizeNumericInput(text, separators);
};

/** The changed text with the language's decimal separator and no grouping, which normalises beyond doubt. */
export const substituteCommaAsDecimal = (text: string, previous: string, separators: Separators): string =>
  canonicalizeKeyboardInput(text, previous, separators).replace('.', separators.decimalSeparator);
