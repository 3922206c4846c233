export const LEFT_TO_RIGHT_MARK = '\u200E';

/** Characters that steer the direction of a text and show nothing themselves. */
const BIDI_CONTROLS = /[\u200E\u200F\u202A-\u202E\u2066-\u2069]/g;

export const stripBidiControls = (text: string): string => text.replace(BIDI_CONTROLS, '');

type ShownText = {
  value: string;
  isMultiline: boolean;
  /** Whether the text is marked as running left to right. */
  isMarked: boolean;
};

/** A field's value as its input shows it. */
export const getShownText = ({ value, isMultiline, isMarked }: ShownText): string => {
  const text = isMultiline ? value : value.replace(/[\r\n]/g, ' ');
  return text && isMarked ? LEFT_TO_RIGHT_MARK + text : text;
};

type Purpose = { secureTextEntry?: boolean; autoComplete?: string; textContentType?: string };

/** Password managers store what such a field shows, down to the marks that nobody sees. */
export const isCredential = ({ secureTextEntry, autoComplete, textContentType }: Purpose): boolean =>
  secureTextEntry !== undefined || /user|email|password/i.test(`${autoComplete} ${textContentType}`);
