// What is absent, an empty list too, may come as `null`: the client leaves it out.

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
export type RelevantSymbolsReply = { symbols?: string[]; mlInstanceId: string[] };

type RankedSymbol = NamedSymbol & {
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
  results?: { symbol: string; rank: number; score: number; symbol_type: string; signal: unknown }[];
  service: string;
  symbol_type: string;
  top_k: number;
  timestamp: string;
};

/** One release of the economic calendar. */
export type RankedEvent = {
  event_date_id: string;
  /** When it is released, as an ISO date-time. */
  date_utc: string;
  /** The United Kingdom is "UK" here, and "GB" in the app. */
  country_code?: string;
  name: string;
  /** "HIGH", "MEDIUM", "LOW" or "NONE". */
  volatility: string;
  actual?: number;
  /** The value before, as it was corrected since. */
  revised?: number;
  /** The forecast. */
  consensus?: number;
  unit?: string;
  /** What the three values are counted in: "ZERO", "K", "M", "B" or "T". */
  potency?: string;
  description?: string;
  symbol_score?: { taker_symbols?: string[] }[];
};

export type RankedEventsResponse = { recommended_events: RankedEvent[] };

/** A day as "2026-03-04", in the time zone of the request, with the impact of events on it. It may occur twice. */
export type EventsCalendarDay = { date: string; impact: string };

/** `nextEventDate` is the first day with events after the days that were asked for. */
export type EventsCalendarResponse = { days: EventsCalendarDay[]; nextEventDate?: string };

/** `format` is the address that gives the parts of the suggestion. */
export type AddressSuggestions = { results: { suggestion: string; format: string }[] };
