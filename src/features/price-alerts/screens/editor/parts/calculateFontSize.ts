type Step = { fontSize: number; digits: number };

/** Of the heavy typeface, in font sizes. */
const DIGIT_WIDTH = 0.64;
const SIGN_WIDTH = 0.34;

/** A long price is set smaller, by the length of its whole part, and smaller still where it would not fit. */
export const calculateFontSize = ({
  text,
  shown,
  room = Number.POSITIVE_INFINITY,
  minSize,
  middleSize,
  maxSize,
}: {
  /** A plain number, also a half-typed one. */
  text: string;
  /** The same as the user reads it. */
  shown: string;
  room?: number;
  minSize: Step;
  middleSize: Step;
  maxSize: Step;
}): number => {
  const length = text.split('.')[0]!.length;
  const { fontSize } = [maxSize, middleSize].find(({ digits }) => length <= digits) ?? minSize;
  const digits = text.replace('.', '').length;
  const width = digits * DIGIT_WIDTH + (shown.length - digits) * SIGN_WIDTH;
  return width * fontSize > room ? Math.floor(room / width) : fontSize;
};
