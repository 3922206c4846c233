type Options = { count: number; cap?: number; rtl?: boolean };

/** The number beside the name of a tab: "(7)", "(99+)", and nothing for none. */
export const formatPortfolioCount = ({ count, cap = 99, rtl = false }: Options): string => {
  if (!(count > 0)) return '';
  if (count <= cap) return `(${count})`;
  return rtl ? `(+${cap})` : `(${cap}+)`;
};
