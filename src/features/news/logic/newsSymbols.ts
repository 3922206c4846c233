import { orderSymbols } from '#/features/instruments/logic/orderSymbols';
import type { NewsItem } from '#/network/bff/bffReplies';

/** The most instruments that a card names. */
export const TAGGED_SYMBOLS_COUNT = 4;

export type TaggedSymbol = { symbolName: string; hasActivePosition: boolean };

/** Those in which the user holds a position first, and each group by its relevance to the user. */
export const sortNewsSymbolsByRelevance = (
  names: readonly string[],
  held: ReadonlySet<string>,
  relevantSymbols: readonly string[],
): string[] => {
  const [own, others] = [true, false].map((isHeld) => names.filter((name) => held.has(name) === isHeld));
  return [...orderSymbols(own!, relevantSymbols), ...orderSymbols(others!, relevantSymbols)];
};

type Reader = {
  held: ReadonlySet<string>;
  relevantSymbols: readonly string[];
  /** Whether the account has the instrument. */
  isListed: (name: string) => boolean;
};

/** What the card of each article names, by the article's id. */
export const getSymbolTagsMap = (
  news: readonly NewsItem[],
  { held, relevantSymbols, isListed }: Reader,
): ReadonlyMap<string, readonly TaggedSymbol[]> =>
  new Map(
    news.map(({ id, symbols }) => {
      const names = sortNewsSymbolsByRelevance(symbols.filter(isListed), held, relevantSymbols);
      const tags = names
        .slice(0, TAGGED_SYMBOLS_COUNT)
        .map((symbolName) => ({ symbolName, hasActivePosition: held.has(symbolName) }));
      return [id, tags];
    }),
  );
