/** The part of a font's table that begins where a field of it says. */
export const follow = (table: DataView, at: number, offset = table.getUint16(at)): DataView =>
  new DataView(table.buffer, table.byteOffset + offset);

/** The numbers behind a field that says how many they are. */
export const readList = (table: DataView, at: number): number[] =>
  Array.from({ length: table.getUint16(at) }, (_, index) => table.getUint16(at + 2 + 2 * index));

type Glyphs = ReadonlyMap<number, number>;

/** Entries of three numbers: a first glyph, a last one, and what belongs to them. */
const readRanges = (table: DataView, isCounted: boolean): Glyphs => {
  const glyphs = new Map<number, number>();
  for (let at = 4; at < 4 + 6 * table.getUint16(2); at += 6) {
    const first = table.getUint16(at);
    for (let glyph = first; glyph <= table.getUint16(at + 2); glyph++) {
      glyphs.set(glyph, table.getUint16(at + 4) + (isCounted ? glyph - first : 0));
    }
  }
  return glyphs;
};

/** The glyphs that a rule is about, each with its place in the rule's lists. */
export const readCoverage = (table: DataView): Glyphs =>
  table.getUint16(0) === 2
    ? readRanges(table, true)
    : new Map(readList(table, 2).map((glyph, index) => [glyph, index]));

/** The class of each glyph that is not of class 0. */
export const readClasses = (table: DataView): Glyphs =>
  table.getUint16(0) === 2
    ? readRanges(table, false)
    : new Map(readList(table, 4).map((kind, index) => [table.getUint16(2) + index, kind]));

/** The rules of a feature, such as `kern`, in `GSUB` or `GPOS`. Of those in one group only the first that fits counts. */
export const readRules = (table: DataView, feature: string): DataView[][] => {
  const [features, groups] = [follow(table, 6), follow(table, 8)];
  const readTag = (at: number) =>
    String.fromCharCode(...[0, 1, 2, 3].map((index) => features.getUint8(at + index)));
  const record = readList(features, 0).findIndex((_, index) => readTag(2 + 6 * index) === feature);
  if (record < 0) return [];
  return readList(follow(features, 6 + 6 * record), 2).map((index) => {
    const group = follow(groups, 2 + 2 * index);
    return readList(group, 4).map((offset) => {
      const rule = follow(group, 0, offset);
      // These types say where a rule lies that is too far away for a short offset.
      const isFar = group.getUint16(0) === (feature === 'kern' ? 9 : 7);
      return isFar ? follow(rule, 0, rule.getUint32(4)) : rule;
    });
  });
};
