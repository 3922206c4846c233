import { toSymbolNames } from '#/features/instruments/logic/toSymbolNames';
import type { NewsItem } from '#/network/bff/bffReplies';

/** The articles in what should be a list of them. Storage and servers may hold anything, and leave out what is empty. */
export const readNews = (value: unknown): NewsItem[] =>
  Array.isArray(value)
    ? value
        .filter((item) => typeof item?.title === 'string')
        .map((item) => ({ ...item, symbols: toSymbolNames(item.symbols), tags: toSymbolNames(item.tags) }))
    : [];

const getTime = ({ publishedAt }: NewsItem): number => Date.parse(publishedAt) || 0;

/** The newest first. Those of one time stay as the reply has them. */
export const sortByPublishedAtDesc = (items: readonly NewsItem[]): NewsItem[] =>
  items.toSorted((one, other) => getTime(other) - getTime(one));
