const UNITS = 1000;

const write = (...fields: readonly (readonly [bytes: 1 | 2 | 4, ...values: number[]])[]): Buffer =>
  Buffer.concat(
    fields.flatMap(([bytes, ...values]) =>
      values.map((value) => {
        const field = Buffer.alloc(bytes);
        field.writeUIntBE(value < 0 ? value + 2 ** (8 * bytes) : value, 0, bytes);
        return field;
      }),
    ),
  );

/** A TrueType font that draws nothing, in which each sign of a range is as wide as is asked for, in parts of its size. */
export const createPlainFont = (first: number, last: number, getWidth: (sign: string) => number): Buffer => {
  const signs = Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index));
  const count = signs.length + 1;
  const widths = [0, ...signs.map((sign) => Math.round(getWidth(sign) * UNITS))];
  const none = (length: number): number[] => new Array(length).fill(0);
  const tables: Record<string, Buffer> = {
    'OS/2': write(
      [2, 4, 500, 400, 5, 0, ...none(10), 0],
      [1, ...none(10)],
      [4, ...none(4), 0],
      [2, 64, first, last, 800, -200, 0, 800, 200],
      [4, 0, 0],
      [2, 500, 700, 0, 32, 0],
    ),
    cmap: write([2, 0, 1, 3, 10], [4, 12], [2, 12, 0], [4, 28, 0, 1, first, last, 1]),
    glyf: write([4, 0]),
    head: write(
      [4, 0x10000, 0x10000, 0, 0x5f0f3cf5],
      [2, 0, UNITS],
      [4, ...none(4)],
      [2, 0, 0, 0, 0, 0, 8, 2, 1, 0],
    ),
    hhea: write([4, 0x10000], [2, 800, -200, 0, UNITS, 0, 0, 0, 1, 0, 0, ...none(5), count]),
    hmtx: write([2, ...widths.flatMap((width) => [width, 0])]),
    loca: write([4, ...none(count + 1)]),
    maxp: write([4, 0x10000], [2, count, 0, 0, 0, 0, 1, ...none(8)]),
    name: write([2, 0, 0, 6]),
    post: write([4, 0x30000, 0], [2, 0, 0], [4, ...none(5)]),
  };
  const names = Object.keys(tables);
  let offset = 12 + 16 * names.length;
  const directory = names.map((name) => {
    const entry = Buffer.concat([Buffer.from(name), write([4, 0, offset, tables[name]!.length])]);
    offset += Math.ceil(tables[name]!.length / 4) * 4;
    return entry;
  });
  const contents = names.map((name) => {
    const table = tables[name]!;
    return Buffer.concat([table, Buffer.alloc((4 - (table.length % 4)) % 4)]);
  });
  return Buffer.concat([
    write([4, 0x10000], [2, names.length, 128, 3, 16 * names.length - 128]),
    ...directory,
    ...contents,
  ]);
};
