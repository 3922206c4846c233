type Category = { name: string; symbols: string[] };

/**
 * What can be traded now comes first, at the weekend too; otherwise the order stays. A category that is partly
 * open is there twice, and an empty one not at all.
 */
export const putOpenMarketsFirst = (
  categories: readonly Category[],
  isClosed: (symbol: string) => boolean,
): Category[] => {
  const open: Category[] = [];
  const closed: Category[] = [];
  for (const { name, symbols } of categories) {
    const closedSymbols = new Set(symbols.filter(isClosed));
    open.push({ name, symbols: symbols.filter((symbol) => !closedSymbols.has(symbol)) });
    closed.push({ name, symbols: [...closedSymbols] });
  }
  return [...open, ...closed].filter(({ symbols }) => symbols.length > 0);
};
