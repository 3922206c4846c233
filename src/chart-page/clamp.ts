/**
 * Holds a value between two bounds; if they cross, `least` wins: clamp(5, 10, 0) is 10.
 */
export const clamp = (value: number, least: number, most: number): number =>
  Math.max(least, Math.min(value, most));
