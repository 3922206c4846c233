import { getFontScale } from '#/platform/text/fontScale';

export type WheelItem = { id: string | number; label: string };

const ITEM_HEIGHT = 56;

/** The rows above and below the middle one, which is the choice. */
export const VISIBLE_REST = 2;

export const getRowHeight = (): number => ITEM_HEIGHT * getFontScale();

/** The item in the middle of a wheel that came to rest. Exactly half-way keeps the earlier one. */
export const getSettledPosition = (offset: number, rowHeight: number, itemCount: number): number => {
  const position = Math.ceil(Math.floor(offset) / rowHeight - 0.5);
  return Math.max(0, Math.min(position, itemCount - 1));
};
