import MaskedPattern from 'imask/esm/masked/pattern';

/** People type the digits of their own script, too. */
const DIGIT = /[0-9٠-٩۰-۹]/;
const OTHERS = /[^0-9٠-٩۰-۹]/g;

export type MaskedText = {
  /** The digits with the fixed characters of the mask between them. */
  text: string;
  /** The digits alone. */
  extracted: string;
  /** Where the caret belongs in the text. */
  caret: number;
};

/**
 * Fits a text into a mask, in which each "0" stands for one digit. What stands behind the caret keeps its place: when
 * the mask is full, it is the new digits that are refused.
 */
export const applyMask = (mask: string, typed: string, caret = typed.length): MaskedText => {
  const masked = new MaskedPattern({ mask, definitions: { 0: DIGIT } });
  const before = typed.slice(0, caret).replace(OTHERS, '');
  const behind = typed.slice(caret).replace(OTHERS, '');
  const { offset } = masked.append(before, { input: true }, behind);
  return { text: masked.value, extracted: masked.unmaskedValue, caret: offset };
};
