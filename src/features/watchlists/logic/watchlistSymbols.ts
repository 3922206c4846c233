/** The names that the account can see, each once. */
export const pickAvailable = (symbols: readonly string[], available: ReadonlySet<string>): string[] =>
  [...new Set(symbols)].filter((name) => available.has(name));

/**
 * A list in a new order of those names that the user has arranged. All others keep their places, because they are
 * instruments that only another account can see.
 */
export const arrange = (symbols: readonly string[], arranged: readonly string[]): string[] => {
  const known = new Set(symbols);
  const order = arranged.filter((name) => known.has(name));
  const moving = new Set(order);
  let next = 0;
  return [...known].map((name) => (moving.has(name) ? order[next++]! : name));
};

/** By relevance to the user where that is wanted and known, the rest by name. */
export const sortPublicWatchlistSymbols = ({
  symbols,
  relevantSymbols,
  shouldSortByVolume,
}: {
  symbols: readonly string[];
  relevantSymbols: readonly string[];
  shouldSortByVolume: boolean;
}): string[] => {
  const ranks = new Map(shouldSortByVolume ? relevantSymbols.map((name, rank) => [name, rank]) : []);
  const getRank = (name: string) => ranks.get(name) ?? ranks.size + relevantSymbols.length;
  return [...symbols].sort((a, b) => getRank(a) - getRank(b) || a.localeCompare(b));
};
