const MAX_ROWS = 3;
const CHIPS_PER_ROW = 4;

/** Lays chips out in as few rows as four chips a row allow, but never in more than three. */
export const getWatchlistRows = <Item>(items: readonly Item[]): Item[][] => {
  const rowCount = Math.min(Math.ceil(items.length / CHIPS_PER_ROW), MAX_ROWS);
  const length = Math.ceil(items.length / rowCount);
  return Array.from({ length: rowCount }, (_, row) => items.slice(row * length, (row + 1) * length));
};
