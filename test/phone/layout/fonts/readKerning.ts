import { follow, readClasses, readCoverage, readList, readRules } from './openType.ts';

/** How much closer two glyphs stand, or nothing if a rule does not know them. */
type Kerning = (left: number, right: number) => number | undefined;

/** A rule names its numbers by bits. The third is the one that moves the pen. */
const ADVANCE = 4;
const countBits = (bits: number): number => bits.toString(2).replaceAll('0', '').length;

const readRule = (rule: DataView): Kerning => {
  const [leftBits, rightBits] = [rule.getUint16(4), rule.getUint16(6)];
  const size = 2 * (countBits(leftBits) + countBits(rightBits));
  const readValue = (at: number) =>
    leftBits & ADVANCE ? rule.getInt16(at + 2 * countBits(leftBits & (ADVANCE - 1))) : 0;
  const places = readCoverage(follow(rule, 2));
  if (rule.getUint16(0) === 1) {
    // Each glyph has a list of those that may follow it, with the numbers beside them.
    const lists = readList(rule, 8);
    return (left, right) => {
      const offset = lists[places.get(left) ?? -1];
      if (offset === undefined) return undefined;
      const first = offset + 2;
      for (let at = first; at < first + (2 + size) * rule.getUint16(offset); at += 2 + size) {
        if (rule.getUint16(at) === right) return readValue(at + 2);
      }
      return undefined;
    };
  }
  const [lefts, rights] = [readClasses(follow(rule, 8)), readClasses(follow(rule, 10))];
  const width = rule.getUint16(14);
  return (left, right) => {
    if (!places.has(left)) return undefined;
    return readValue(16 + size * ((lefts.get(left) ?? 0) * width + (rights.get(right) ?? 0)));
  };
};

/** Reads from a font's table `GPOS` how much closer than usual two glyphs stand, such as T and o. */
export const readKerning = (gpos: DataView): ((left: number, right: number) => number) => {
  const groups = readRules(gpos, 'kern').map((rules) => rules.map(readRule));
  const known = new Map<number, number>();
  return (left, right) => {
    const pair = left * 0x10000 + right;
    let value = known.get(pair);
    if (value === undefined) {
      value = 0;
      for (const rules of groups) {
        for (const rule of rules) {
          const found = rule(left, right);
          if (found === undefined) continue;
          value += found;
          break;
        }
      }
      known.set(pair, value);
    }
    return value;
  };
};
