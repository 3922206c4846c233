import { getFontScale } from '#/platform/text/fontScale';
import { wholeWords } from '#/platform/text/wholeWords';

/** So many letters have room beside the icons of a row, also on a narrow phone. */
const USUAL_LENGTH = 16;
const SMALLEST_SIZE = 10;

/**
 * For a text that shrinks before a word of it breaks in the middle. Only those with a word that long do so, because
 * browsers measure each such text.
 */
export const fitLongWords = (text: string) => {
  const longest = Math.max(...text.split(/\s/).map((word) => word.length));
  return longest * getFontScale() > USUAL_LENGTH
    ? { adjustsFontSizeToFit: true, minFontSize: SMALLEST_SIZE, style: wholeWords }
    : undefined;
};
