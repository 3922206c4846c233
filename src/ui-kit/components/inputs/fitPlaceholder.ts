/** How wide a character is on average, in percent of the font size. */
const CHARACTER_WIDTH = 55;

const ELLIPSIS = '…';

/** Cuts a placeholder so that it ends with an ellipsis. Inputs would cut it in the middle of a letter. */
export const fitPlaceholder = (placeholder: string, width: number, fontSize: number): string => {
  if (width <= 0) return placeholder;
  const characters = Math.floor((width * 100) / (fontSize * CHARACTER_WIDTH));
  return placeholder.length <= characters
    ? placeholder
    : placeholder.slice(0, Math.max(characters - 1, 0)) + ELLIPSIS;
};
