/** The rankings that a result comes from. The first id names it in analytics. */
export type RankingIds = { uuids: string[] };

export type NewsItem = {
  id: string;
  title: string;
  publishedAt: string;
  image?: string;
  symbols: string[];
  tags: string[];
  author: { name: string };
};

export type SimilarNews = { mlInstanceId: RankingIds; newsItems: NewsItem[] };
export type News = SimilarNews & { trendingTags: unknown };

export type NamedSymbol = { takerSymbolName: string };
export type TrendingSymbols = { symbols: NamedSymbol[]; mlInstanceId: RankingIds };
export type RelevantSymbols = { symbols: string[]; mlInstanceId: string[] };

export type RankedSymbol = NamedSymbol & {
  rank: number;
  score: number;
  symbolType: string;
  signal: unknown;
};

export type RankedWatchlist = {
  mlInstanceId: RankingIds;
  results: RankedSymbol[];
  service: string;
  symbolType: string;
  topK: number;
  timestamp: string;
};

/** The same as the server writes it. */
export type RankedWatchlistReply = {
  mlInstanceId: string[];
  results: { symbol: string; rank: number; score: number; symbol_type: string; signal: unknown }[];
  service: string;
  symbol_type: string;
  top_k: number;
  timestamp: string;
};

/** `format` is the address that gives the parts of the suggestion. */
export type AddressSuggestions = { results: { suggestion: string; format: string }[] };
