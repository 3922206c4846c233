import { readFileSync } from 'node:fs';
import { readKerning } from './readKerning.ts';
import { readTabularFigures } from './readTabularFigures.ts';

/** All lengths are parts of the font size. */
export type Font = {
  /** Tabular figures are all equally wide. */
  readonly findGlyph: (codePoint: number, isTabular: boolean) => number | undefined;
  readonly getWidth: (glyph: number) => number;
  /** What two glyphs that follow each other add to their widths, or mostly take from it. */
  readonly getKerning: (left: number, right: number) => number;
  readonly ascent: number;
  readonly descent: number;
  /** How far any sign of the font reaches. */
  readonly top: number;
  readonly bottom: number;
};

/** Which glyph stands for a sign: the table `cmap` in format 4, which every font has for the usual signs. */
const readGlyphs = (cmap: DataView) => {
  const offsets = Array.from({ length: cmap.getUint16(2) }, (_, index) => cmap.getUint32(8 + 8 * index));
  const start = offsets.find((offset) => cmap.getUint16(offset) === 4);
  const glyphs = new Map<number, number>();
  if (start === undefined) return glyphs;
  const size = cmap.getUint16(start + 6);
  const ends = start + 14;
  for (let at = 0; at < size; at += 2) {
    const first = ends + size + 2 + at;
    const shift = cmap.getUint16(first + size);
    const rangeAt = first + 2 * size;
    const range = cmap.getUint16(rangeAt);
    for (let code = cmap.getUint16(first); code <= cmap.getUint16(ends + at) && code < 0xffff; code++) {
      const glyph = range ? cmap.getUint16(rangeAt + range + 2 * (code - cmap.getUint16(first))) : code;
      if (glyph) glyphs.set(code, (glyph + shift) & 0xffff);
    }
  }
  return glyphs;
};

/** Reads from a TrueType file what a layout needs of it. */
export const readFont = (path: string): Font => {
  const { buffer, byteOffset, byteLength } = readFileSync(path);
  const file = new DataView(buffer, byteOffset, byteLength);
  const getTable = (name: string) => {
    for (let entry = 12; entry < 12 + 16 * file.getUint16(4); entry += 16) {
      const tag = String.fromCharCode(...[0, 1, 2, 3].map((index) => file.getUint8(entry + index)));
      if (tag === name) return new DataView(buffer, byteOffset + file.getUint32(entry + 8));
    }
    throw new Error(`${path} has no table ${name}`);
  };
  const [head, hhea, hmtx] = [getTable('head'), getTable('hhea'), getTable('hmtx')];
  const unitsPerEm = head.getUint16(18);
  const lastWidth = hhea.getUint16(34) - 1;
  const glyphs = readGlyphs(getTable('cmap'));
  const figures = readTabularFigures(getTable('GSUB'));
  const getKerning = readKerning(getTable('GPOS'));
  return {
    findGlyph: (codePoint, isTabular) => {
      const glyph = glyphs.get(codePoint);
      return (isTabular && glyph !== undefined && figures.get(glyph)) || glyph;
    },
    getWidth: (glyph) => hmtx.getUint16(4 * Math.min(glyph, lastWidth)) / unitsPerEm,
    getKerning: (left, right) => getKerning(left, right) / unitsPerEm,
    ascent: hhea.getInt16(4) / unitsPerEm,
    descent: -hhea.getInt16(6) / unitsPerEm,
    top: head.getInt16(42) / unitsPerEm,
    bottom: -head.getInt16(38) / unitsPerEm,
  };
};
