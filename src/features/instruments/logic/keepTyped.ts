import type { Separators } from '#/network/feature-flags/flagPayloads';
import { type NumberField, type NumberReading, readNumber, toLatin } from './numericInput';

// Every text reads for itself. But somebody who takes a digit from "70,000" means 7,000 and not 70.00, so what a sign
// has meant holds for as long as it stands there.

/** `either`: nobody knows whether it groups thousands or leads the decimals. */
type Meaning = 'groups' | 'decimals' | 'either';

export type TypedText = {
  text: string;
  settled?: { sign: string; means: Meaning };
  /** The same before the app took groups out of it. On phones the next key can be quicker, and then it changes this. */
  late?: { text: string; sign: string };
};

/** What a sign means in a text that is read by itself. Nothing where that is no number. */
const findMeaning = (sign: string, text: string, { fault, plain }: NumberReading): Meaning | undefined => {
  if (fault) return fault === 'ambiguous' ? 'either' : undefined;
  const wholePart = plain.search(/\.|$/);
  return text.indexOf(sign) < wholePart ? 'groups' : 'decimals';
};

/** What the app itself has written, with its sign for the decimals. Groups leave with the focus. */
export const asWritten = (
  text: string,
  { decimalSeparator, thousandSeparator }: Separators,
  grouped = text,
): TypedText => ({
  text,
  settled: text.includes(decimalSeparator) ? { sign: decimalSeparator, means: 'decimals' } : undefined,
  late: { text: grouped, sign: thousandSeparator },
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

const countKeys = (text: string, before: string): number => {
  const { entered, removed } = compare(text, before);
  return entered.length + removed;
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
  const { late, ...seen } = before;
  if (late && countKeys(text, late.text) <= 1 && countKeys(text, seen.text) > 1) {
    const kept = keepTyped(ungroup(text, late.text, late.sign), seen, field);
    return { ...kept, late: { text, sign: late.sign } };
  }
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
    // It was in doubt for the one digit too many that was typed by mistake.
    const isOwnDecimalSign = last.sign === field.separators.decimalSeparator;
    return { text, settled: isAnswered || isOwnDecimalSign ? undefined : last };
  }
  // A part may have been typed over, or another number pasted over all of it. Then it stays to be seen, as does
  // what is no digit.
  const isUnclear = removed > 1 || settle(before.text, field)?.means === 'decimals';
  if (isUnclear || (entered && !isDigit)) return { text, settled: last };
  return { text: ungroup(text, before.text, last.sign), late: { text, sign: last.sign } };
};
