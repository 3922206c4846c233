/** In binary floating point, halves upward. For bounds in messages and the like, never for money. */
export const round = (value: number, decimals: number): number => {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
};
