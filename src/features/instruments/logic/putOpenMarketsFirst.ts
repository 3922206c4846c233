type Category = { name: string; symbols: string[] };

/** What can be traded now comes first, at the weekend too; otherwise the order stays. */
export const putOpenMarketsFirst = (
  categories: readonly Category[],
  isClosed: (symbol: string) => boolean,
): Category[] => {
  const sorted = categories.map(({ name, symbols }) => {
    const open = symbols.filter((symbol) => !isClosed(symbol));
    return { name, symbols: [...open, ...symbols.filter(isClosed)], isOpen: open.length > 0 };
  });
  return [...sorted.filter(({ isOpen }) => isOpen), ...sorted.filter(({ isOpen }) => !isOpen)];
};
