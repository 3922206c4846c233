import type { Separators } from '#/network/feature-flags/flagPayloads';
import { type NumberField, type NumberReading, readNumber, toLatin } from './numericInput';

// Every text reads for itself. But somebody who takes a digit from "70,000" means 7,000 and not 70.00, so what a sign
// has meant holds for as long as it stands there.

/** `either`: nobody knows whether it groups thousands or leads the decimals. */
type Meaning = 'groups' | 'decimals' | 'either';

export type TypedText = {
  text: string;
  settled?: { sign: string; means: Meaning };
};

/** What a sign means in a text that is read by itself. Nothing where that is no number. */
const findMeaning = (sign: string, text: string, { fault, plain }: NumberReading): Meaning | undefined => {
  if (fault) return fault === 'ambiguous' ? 'either' : undefined;
  const wholePart = plain.search(/\.|$/);
  return text.indexOf(sign) < wholePart ? 'groups' : 'decimals';
};

/** What the app itself has written, with its sign for the decimals. */
export const asWritten = (text: string, { decimalSeparator }: Separators): TypedText => ({
  text,
  settled: text.includes(decimalSeparator) ? { sign: decimalSeparator, means: 'decimals' } : undefined,
});

export const readTyped = ({ settled, text }: TypedText, field: NumberField): NumberReading => {
  // As many decimals as there are, where the sign for them is the app's own.
  const reading = readNumber(
    text,
    settled?.means === 'decimals' ? { ...field, decimalPlaces: undefined } : field,
  );
  if (!settled || reading.fault || findMeaning(settled.sign, text, reading) === settled.means) return reading;
  return { plain: '', fault: settled.means === 'either' ? 'ambiguous' : 'unreadable' };
};

const compare = (text: string, before: string) => {
  const shorter = Math.min(text.length, before.length);
  let start = 0;
  while (start < shorter && text[start] === before[start]) start += 1;
  let end = 0;
  while (end < shorter - start && text.at(-1 - end) === before.at(-1 - end)) end += 1;
  const last = text.length - end;
  return {
    head: text.slice(0, start),
    entered: text.slice(start, last),
    tail: text.slice(last),
    removed: before.length - start - end,
  };
};

/** A text without the groups that it shares with the one before. */
const ungroup = (text: string, before: string, grouping: string): string => {
  const { entered, head, tail } = compare(text, before);
  return head.replaceAll(grouping, '') + entered + tail.replaceAll(grouping, '');
};

/** On phones the first key can be quicker than the text whose groups leave with the focus. */
export const dropLateGroups = (text: string, grouped: string, { thousandSeparator }: Separators): string => {
  const { entered, removed } = compare(text, grouped);
  return entered.length + removed <= 1 ? ungroup(text, grouped, thousandSeparator) : text;
};

/** The first sign of a text, with what it means there. */
const settle = (text: string, field: NumberField): TypedText['settled'] => {
  const [, sign] = /\d(\D)/.exec(text) ?? [];
  const means = sign && findMeaning(sign, text, readNumber(text, field));
  return means ? { sign, means } : undefined;
};

/** What a field holds after a key or a paste: the text as it stands, whatever is in it, but for groups that broke. */
export const keepTyped = (typed: string, before: TypedText, field: NumberField): TypedText => {
  const text = toLatin(typed, field.separators);
  const { entered, head, removed, tail } = compare(text, before.text);
  const last = before.settled ?? settle(before.text, field);
  if (!last || !(head + tail).includes(last.sign)) return { text };
  // In a typed text, what leads decimals may still turn out to group, once three digits or another sign follow.
  if (last.means === 'decimals') return { text, settled: before.settled };
  if (settle(text, field)?.means === 'groups') return { text };
  const isDigit = /^\d+$/.test(entered);
  if (last.means === 'either') {
    // The message for such a text asks for another digit.
    const isAnswered = isDigit && !tail && !removed && readNumber(before.text, field).fault === 'ambiguous';
    return { text, settled: isAnswered ? undefined : last };
  }
  // A part may have been typed over, or another number pasted over all of it. Then it stays to be seen, as does
  // what is no digit.
  const isUnclear = removed > 1 || settle(before.text, field)?.means === 'decimals';
  if (isUnclear || (entered && !isDigit)) return { text, settled: last };
  return { text: ungroup(text, before.text, last.sign) };
};
