import { getFontScale } from '#/platform/text/fontScale';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export type TrendStatus = 'positive' | 'negative' | 'neutral';

export const SYMBOL_ROW_HEIGHT = 41;
export const SYMBOL_ROW_HORIZONTAL_PADDING = 16;
export const SYMBOL_ROW_DEFAULT_GAP = 24;

const USUAL_NAME_LENGTH = 7;
const SMALLEST_NAME = 8;

/**
 * For the name of an instrument, which shrinks before it is cut: without its end it reads as another one. Only those
 * that might need it do so, because browsers measure each such text.
 */
export const getNameFit = (name: string) => {
  const fontScale = getFontScale();
  return name.length * fontScale > USUAL_NAME_LENGTH
    ? // The smallest size grows with the text, so larger text may shrink by more.
      { adjustsFontSizeToFit: true, minFontSize: SMALLEST_NAME / Math.max(1, fontScale) }
    : undefined;
};

/** What a missing price reads as. */
export const NO_FIGURE = '-';

/** The colour of a change. A neutral one keeps the colour that its text has. */
export const getStatusTextStyle = (
  { colors: { trend } }: Pick<UIKitTheme, 'colors'>,
  status?: TrendStatus,
): { color: string } | undefined =>
  status === 'positive' || status === 'negative' ? { color: trend[status].default } : undefined;
