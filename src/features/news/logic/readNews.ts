import type { NewsItem } from '#/network/bff/bffReplies';

/** The articles of a reply, which leaves out what an article does not have. */
export const readNews = (newsItems: readonly Partial<NewsItem>[] | undefined): NewsItem[] =>
  (newsItems ?? []).map((item) => ({
    ...(item as NewsItem),
    symbols: item.symbols ?? [],
    tags: [...new Set(item.tags)],
  }));

const getTime = ({ publishedAt }: NewsItem): number => Date.parse(publishedAt) || 0;

/** The newest first. Those of one time stay as the reply has them. */
export const sortByPublishedAtDesc = (items: readonly NewsItem[]): NewsItem[] =>
  items.toSorted((one, other) => getTime(other) - getTime(one));
