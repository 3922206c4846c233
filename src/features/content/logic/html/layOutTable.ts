import type { HtmlCell } from './HtmlBlock';

/** In points, for text of the default size. */
export const LEAST_CELL = { width: 46, height: 32 };
export const CELL_PADDING = 8;

const LETTER = 6.5;
/** Digits, capitals, and scripts whose letters are as wide as they are tall. */
const WIDER_LETTERS = [
  [/[\d+]/g, 8],
  [/[\p{Lu}%]/gu, 9.5],
  [/[\u1100-\u11ff\u2e80-\uffdc]/g, 11.5],
] as const;

/** What is longer takes several lines. */
const LINE = 160;
const WORD = 260;

type PlacedCell = { key: number; columns: number; isHeader: boolean; cell?: HtmlCell };

const measure = (text: string): number =>
  WIDER_LETTERS.reduce(
    (width, [letters, size]) => width + (text.match(letters)?.length ?? 0) * (size - LETTER),
    text.length * LETTER,
  );

const getWidth = ({ spans }: HtmlCell): number => {
  const text = spans.map((span) => span.text).join('');
  const longest = (gap: RegExp) => text.split(gap).reduce((width, part) => Math.max(width, measure(part)), 0);
  const width = Math.max(Math.min(longest(/\n/), LINE), Math.min(longest(/\s/), WORD));
  return Math.max(LEAST_CELL.width, Math.ceil(width) + 2 * CELL_PADDING);
};

/**
 * Gives all cells of a column one width. Phones have no tables, so it is estimated from the texts. Where a cell
 * reaches down into the next rows, they get an empty one.
 */
export const layOutTable = (table: readonly HtmlCell[][]) => {
  const widths: number[] = [];
  /** For each column, how many of the next rows a cell reaches into. */
  const reaches: number[] = [];
  const rows = table.map((cells) => {
    const row: PlacedCell[] = [];
    let column = 0;
    const place = (cell?: HtmlCell) => {
      const { columns = 1, isHeader = cells.every((other) => other.isHeader) } = cell ?? {};
      row.push({ key: column, columns, isHeader, cell });
      for (const end = column + columns; column < end; column++) {
        reaches[column] = (cell?.rows ?? reaches[column]!) - 1;
        widths[column] = Math.max(
          widths[column] ?? LEAST_CELL.width,
          cell && columns === 1 ? getWidth(cell) : 0,
        );
      }
    };
    for (const cell of cells) {
      while (reaches[column]) place();
      place(cell);
    }
    while (reaches[column]) place();
    return { row, end: column };
  });
  return rows.map(({ row, end }) => {
    const rest = widths.length - end;
    const whole = rest ? [...row, { key: end, columns: rest, isHeader: false }] : row;
    return whole.map((placed: PlacedCell) => ({
      ...placed,
      width: widths.slice(placed.key, placed.key + placed.columns).reduce((sum, width) => sum + width, 0),
    }));
  });
};
