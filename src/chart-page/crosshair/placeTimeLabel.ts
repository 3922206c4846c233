import { clamp } from '../clamp';

export const TIME_LABEL_WIDTH = 126;

/** The middle of the time's label for a crosshair at `x`. The label never leaves the page. */
export const placeTimeLabel = (x: number): number =>
  clamp(x, TIME_LABEL_WIDTH / 2, window.innerWidth - TIME_LABEL_WIDTH / 2);
