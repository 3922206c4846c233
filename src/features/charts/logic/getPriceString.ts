/** A price as analytics takes it: empty for whatever is not a number. */
export const getPriceString = (value: unknown): string => {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && !Number.isNaN(Number(value)) ? value : '';
};
