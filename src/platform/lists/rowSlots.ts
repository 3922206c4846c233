/** So many rows are added at a time, so that few scrolls draw any. */
const BATCH = 6;

export const clamp = (value: number, least: number, most: number): number => {
  'worklet';
  return Math.max(Math.min(value, most), least);
};

/** The place at which a row shows while the one at `from` hovers over `to`. */
export const getSlot = (index: number, from: number, to: number): number => {
  if (index === from) return to;
  if (index > from && index <= to) return index - 1;
  if (index < from && index >= to) return index + 1;
  return index;
};

export type RowGeometry = {
  /** 0 until a row was measured. */
  rowHeight: number;
  /** Of the part that scrolls. */
  height: number;
  /** Where the rows begin in it. */
  rowsTop: number;
  rowCount: number;
};

/** The rows in sight and about half a screen around them. */
export const getRowsInSight = (offset: number, { rowHeight, height, rowsTop }: RowGeometry) => {
  if (rowHeight === 0) return { first: 0, last: 0 };
  const room = height / 2;
  const first = Math.floor((offset - rowsTop - room) / rowHeight / BATCH) * BATCH;
  const last = Math.ceil((offset - rowsTop + height + room) / rowHeight / BATCH) * BATCH;
  return { first, last };
};
