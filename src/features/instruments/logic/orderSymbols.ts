/** Each name once: those that the ranking knows in its order, then the others by the alphabet. */
export const orderSymbols = (names: readonly string[], ranking: readonly string[]): string[] => {
  const unranked = new Set(names);
  const ranked = ranking.filter((name) => unranked.delete(name));
  return ranked.concat([...unranked].sort(new Intl.Collator().compare));
};
