/** An account that is short of margin has none free, not less than none. */
export const normalizeFreeMargin = (freeMargin: number): number => Math.max(0, freeMargin);

export const tryNormalizeFreeMargin = (freeMargin: number | undefined): number | undefined =>
  freeMargin === undefined ? undefined : normalizeFreeMargin(freeMargin);
