/** The items with the one at `from` moved to `to`. The others keep their order. */
export const reorderItems = <Item>(items: readonly Item[], from: number, to: number): Item[] => {
  const reordered = [...items];
  reordered.splice(to, 0, ...reordered.splice(from, 1));
  return reordered;
};
