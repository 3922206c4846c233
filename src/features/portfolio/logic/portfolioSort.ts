import { isDefined } from '#/state/equality';

export type PortfolioSortField = 'openDate' | 'pnl' | 'exposure';
export type SortDirection = 'desc' | 'asc';
export type SortSelection = { readonly field: PortfolioSortField; readonly direction: SortDirection };

/** What is missing counts as 0. */
export type PortfolioSortValues = Partial<Record<PortfolioSortField, number>> & { tieBreaker: string };

/** As numbers where both are, so that 9 comes before 10. */
const compareIds = (a: string, b: string): number => Number(a) - Number(b) || a.localeCompare(b);

/** Negative when A goes first. A tie goes to the lower id in both directions. */
const comparePortfolioSort = (
  valueA: number,
  valueB: number,
  tieBreakerA: string,
  tieBreakerB: string,
  direction: SortDirection,
): number =>
  (direction === 'asc' ? valueA - valueB : valueB - valueA) || compareIds(tieBreakerA, tieBreakerB);

export const sortByPortfolioField = <Item>(
  items: readonly Item[],
  field: PortfolioSortField,
  direction: SortDirection,
  getValues: (item: Item) => PortfolioSortValues,
): Item[] =>
  items
    .map((item) => {
      const values = getValues(item);
      return { item, value: values[field] ?? 0, tieBreaker: values.tieBreaker };
    })
    .sort((a, b) => comparePortfolioSort(a.value, b.value, a.tieBreaker, b.tieBreaker, direction))
    .map(({ item }) => item);

/** The latest first. A tie goes to the higher id. */
export const sortByRecency = <Item>(
  items: readonly Item[],
  getTime: (item: Item) => number,
  getId: (item: Item) => string,
): Item[] => [...items].sort((a, b) => getTime(b) - getTime(a) || compareIds(getId(b), getId(a)));

/** As texts, so that 10 comes before 9. */
export const sortById = <Item>(items: readonly Item[], getId: (item: Item) => string): Item[] =>
  [...items].sort((a, b) => getId(a).localeCompare(getId(b)));

/** Items whose key is not listed come last, as they were. */
export const reorderItemsByKeys = <Item>(
  items: readonly Item[],
  keys: readonly string[],
  getKey: (item: Item) => string,
): Item[] => {
  const byKey = new Map(items.map((item) => [getKey(item), item]));
  const listed = new Set(keys);
  return [
    ...keys.map((key) => byKey.get(key)).filter(isDefined),
    ...items.filter((item) => !listed.has(getKey(item))),
  ];
};
