/** The outer diameter of the ring. */
export const DONUT_SIZE = 76;

const RING_WIDTH = 8;
const CENTRE = DONUT_SIZE / 2;
const TICK_REACH = 6;

/** The middle of the ring's band, on which its arc runs. */
export const ARC = { cx: CENTRE, cy: CENTRE, r: CENTRE - RING_WIDTH / 2, width: RING_WIDTH };

export const CIRCUMFERENCE = 2 * Math.PI * ARC.r;

/** From a percentage, or from a fraction below 1, to a share of the circle. */
export const normalizeProgress = (value: number): number =>
  Math.min(Math.max(value >= 1 ? value / 100 : value, 0), 1);

/** A short line across the band, so many percent of the circle clockwise from its top. */
export const radialTickEndpoints = (cx: number, cy: number, r: number, percent: number) => {
  const angle = 2 * Math.PI * Math.min(percent / 100, 1);
  const [x, y] = [Math.sin(angle), -Math.cos(angle)];
  const [inner, outer] = [r - TICK_REACH, r + TICK_REACH];
  return { x1: cx + inner * x, y1: cy + inner * y, x2: cx + outer * x, y2: cy + outer * y };
};
