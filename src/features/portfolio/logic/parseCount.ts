/** The number of a count's label such as "(7)". One that is capped, such as "(99+)", gives one more than it shows. */
export const parseCount = (label: string | undefined): number | undefined => {
  const digits = label?.match(/\d+/)?.[0];
  if (digits === undefined) return undefined;
  return Number(digits) + (label?.includes('+') ? 1 : 0);
};
