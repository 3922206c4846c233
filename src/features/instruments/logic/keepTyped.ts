import type { Separators } from '#/network/feature-flags/flagPayloads';
import { type NumberField, type NumberReading, readNumber, toLatin } from './numericInput';
import { applyLocaleSeparators } from './separators';

// The same text always means the same number, however it came about. But the app takes its own groups out of a number
// as somebody enters the field. On phones the next key can be quicker, and then it changes the text that has them.

/** Stands where the app has grouped thousands. */
const GROUP = '\u2063';

export type TypedText = {
  text: string;
  /** The same with a mark for each group of the app that the field may still show. */
  marked?: string;
};

const dropMarks = (marked: string): TypedText => ({ text: marked.replaceAll(GROUP, ''), marked });

export const asWritten = (plain: string, { decimalSeparator }: Separators): TypedText =>
  dropMarks(applyLocaleSeparators(plain, { decimalSeparator, thousandSeparator: GROUP }));

export const readTyped = ({ text }: TypedText, field: NumberField): NumberReading => readNumber(text, field);

/** Does to `held` what one key has done to `shown`. Nothing where it took more than that to make the text. */
const repeatKey = (text: string, shown: string, held: string): string | undefined => {
  let at = 0;
  while (at < text.length && text[at] === shown[at]) at += 1;
  if (text.slice(at + 1) === shown.slice(at))
    return held.slice(0, at) + text.slice(at, at + 1) + held.slice(at);
  return text.slice(at) === shown.slice(at + 1) ? held.slice(0, at) + held.slice(at + 1) : undefined;
};

/** What a field holds after a key or a paste: the text as it stands, but for the groups of the app. */
export const keepTyped = (typed: string, before: TypedText, { separators }: NumberField): TypedText => {
  const text = toLatin(typed, separators);
  const { marked = '', text: seen } = before;
  const late = marked.replaceAll(GROUP, separators.thousandSeparator);
  return dropMarks(repeatKey(text, seen, seen) ?? repeatKey(text, late, marked) ?? text);
};
