/*
 * Turns an article's symbols into tags: names that the symbol list does not know are dropped, the
 * caller's function arranges the rest, and held ones are marked.
 */
import { compareStructural, computed } from 'mobx';
import { useMemo } from 'react';
import type { TaggedSymbol } from '#/features/news/logic/newsSymbols';
import type { NewsItem } from '#/network/bff/bffReplies';
import { useStores } from '#/root/useStores';
import type { ArrangeSymbols } from '../../logic/putHeldFirst';

/** The account's instruments that an article mentions. An observer draws again only when they change. */
export const useTaggedSymbols = ({ symbols }: NewsItem, arrange: ArrangeSymbols): readonly TaggedSymbol[] => {
  const { portfolioStore, relevantSymbolsStore, symbolListStore } = useStores();
  // Kept between drawings, so that a new result can be compared with the last one. An arrange
  // function written inline would defeat this.
  const tags = useMemo(
    () =>
      computed(
        () => {
          // Two positions in US500 make one entry, so a second one leaves the tags equal.
          const held = new Set(portfolioStore.positions.map(({ symbol }) => symbol));
          const listed = symbols.filter((name) => symbolListStore.get(name));
          return arrange(listed, held, relevantSymbolsStore.relevantSymbols).map((symbolName) => ({
            symbolName,
            hasActivePosition: held.has(symbolName),
          }));
        },
        { equals: compareStructural },
      ),
    [symbols, arrange, portfolioStore, relevantSymbolsStore, symbolListStore],
  );
  return tags.get();
};
