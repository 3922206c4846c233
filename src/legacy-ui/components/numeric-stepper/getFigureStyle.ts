import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

/** Beyond that, a long price would have no room between the buttons of a narrow phone. */
const LARGEST_TEXT = 1.5;

/**
 * How large the figure and its label are for the user's text size. The three texts of the field lie on each other, so
 * none of them scales by itself.
 */
export const getFigureStyle = ({ typeface }: UIKitTheme, fontScale: number) => {
  const scale = Math.min(fontScale, LARGEST_TEXT);
  const { fontFamily, fontSize, lineHeight } = typeface.label.md;
  return {
    figure: { fontFamily, fontSize: fontSize * scale, fontVariant: ['tabular-nums' as const] },
    lineHeight: lineHeight * scale,
    raisedLabelSize: typeface.subheading.xs.fontSize * scale,
  };
};
