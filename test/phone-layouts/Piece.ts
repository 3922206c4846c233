import type { Frame } from '../phone/View.ts';

/** A text, a field, or something else that has a name, such as an icon. */
export type Piece = {
  /** What is written there, or else its label or id. */
  readonly name: string;
  readonly isText: boolean;
  /** Where it lies as long as nothing is scrolled. */
  readonly frame: Frame;
  /** The part of the frame that can be scrolled into sight. */
  readonly inSight: Frame;
  /** Whether it is there without scrolling. */
  readonly isOnScreen: boolean;
};

/** So many points nobody sees. */
export const TOLERANCE = 5;

/** In a row, small differences add up. */
export const TOLERANCE_IN_ROWS = 3 * TOLERANCE;

/** What is drawn beside the screen, such as a closed drawer, or in a part that is folded up, is not. */
export const isInSight = ({ inSight }: Piece): boolean => inSight.width > 2 && inSight.height > 2;

export const describe = ({ x, y, width, height }: Frame): string =>
  `${Math.round(width)} × ${Math.round(height)} at ${Math.round(x)}, ${Math.round(y)}`;
