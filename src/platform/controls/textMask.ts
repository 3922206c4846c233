import MaskedPattern from 'imask/esm/masked/pattern';

/** People type the digits of their own script, too. */
const DIGIT = /[0-9٠-٩۰-۹]/;
const OTHERS = /[^0-9٠-٩۰-۹]/g;

export type MaskedText = {
  /** The digits with the fixed characters of the mask between them. */
  text: string;
  /** The digits alone, behind a plus sign if there is one. */
  extracted: string;
  /** Where the caret belongs in the text. */
  caret: number;
};

/**
 * Fits a text into a mask, in which each "0" stands for one digit. What stands behind the caret keeps its place: when
 * the mask is full, it is the new digits that are refused. Behind a plus sign stands a phone number with its dial code,
 * which fits into no country's groups and stays as it is.
 */
export const applyMask = (mask: string, typed: string, caret = typed.length): MaskedText => {
  const before = typed.slice(0, caret).replace(OTHERS, '');
  const behind = typed.slice(caret).replace(OTHERS, '');
  if (typed.startsWith('+')) {
    const text = `+${before}${behind}`;
    return { text, extracted: text, caret: Math.min(caret, 1) + before.length };
  }
  const masked = new MaskedPattern({ mask, definitions: { 0: DIGIT } });
  const { offset } = masked.append(before, { input: true }, behind);
  return { text: masked.value, extracted: masked.unmaskedValue, caret: offset };
};
