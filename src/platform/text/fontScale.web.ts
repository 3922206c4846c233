const DEFAULT_TEXT_SIZE = 16;

let fontScale: number | undefined;

/** The text size that the user chose in the browser's settings: 1 by default, larger for larger text. */
export const getFontScale = (): number => {
  if (fontScale === undefined) {
    const textSize = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
    fontScale = textSize > 0 ? textSize / DEFAULT_TEXT_SIZE : 1;
  }
  return fontScale;
};
