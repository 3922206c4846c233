import { type sortNewsSymbolsByRelevance, TAGGED_SYMBOLS_COUNT } from '#/features/news/logic/newsSymbols';

/** Which instruments of an article its card names, and in which order. */
export type ArrangeSymbols = typeof sortNewsSymbolsByRelevance;

/** The first few, as the article has them, but those in which the user holds a position before the others. */
export const putHeldFirst: ArrangeSymbols = (names, held) =>
  names
    .toSorted((one, other) => Number(held.has(other)) - Number(held.has(one)))
    .slice(0, TAGGED_SYMBOLS_COUNT);
