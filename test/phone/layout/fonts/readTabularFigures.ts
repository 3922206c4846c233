import { follow, readCoverage, readList, readRules } from './openType.ts';

/** Which glyphs a font puts in place of the usual figures, so that all are equally wide. */
export const readTabularFigures = (gsub: DataView): ReadonlyMap<number, number> =>
  new Map(
    readRules(gsub, 'tnum')
      .flat()
      .flatMap((rule) => {
        const others = rule.getUint16(0) === 2 ? readList(rule, 4) : [];
        const shift = rule.getUint16(4);
        return Array.from(readCoverage(follow(rule, 2)), ([glyph, index]): [number, number] => [
          glyph,
          others[index] ?? (glyph + shift) & 0xffff,
        ]);
      }),
  );
