const DAY_COLUMN_WIDTH = 24;

export const IMPACT_SLOT_HEIGHT = 4;

/** Seven columns of larger text would not fit a narrow phone. */
export const LARGEST_SCALE = 1.6;
export const LARGEST_NAME_SCALE = 1.3;

/** The side of the box around a day's number. */
export const getDaySize = (fontScale: number): number =>
  DAY_COLUMN_WIDTH * Math.min(Math.max(1, fontScale), LARGEST_SCALE);
