export const BODY_SHARE = 0.72;

/** The thinnest sharp line, in pixels of the device. */
export const hairline = (pixelRatio: number): number => Math.max(1, Math.floor(pixelRatio));

/** How far a body stands out on each side of its wick. It never touches its neighbour. */
export const bodySide = (spacing: number, wick: number, share = BODY_SHARE): number =>
  Math.max(0, Math.min(Math.round((spacing * share - wick) / 2), Math.floor((spacing - wick - 1) / 2)));
