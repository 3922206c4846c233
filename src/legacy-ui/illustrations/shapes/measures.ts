/** What all drawings share, in units of which a square one has 80. */
export const LINE = 4;
export const RIM = 1;
export const EDGE = 3;
