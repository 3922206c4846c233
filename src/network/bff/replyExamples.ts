/*
 * Describes by example what the client accepts from the BFF. Every list holds a single sample
 * element, and optional fields are spelled out too, such as `image` in a news item.
 */
import type { Example } from '#/state/fitTo';
import type {
  AddressSuggestions,
  EventsCalendarResponse,
  NewsItem,
  RankedEventsResponse,
  RankedWatchlistReply,
  RelevantSymbolsReply,
} from './bffReplies';

// What the client lets through of each reply: see `fitTo`.

export type NewsReply = { mlInstanceId: string[]; newsItems: NewsItem[]; trendingTags: unknown };

/**
 * `trendingTags` has no sample: its type, `unknown`, gives no shape to show.
 */
export const NEWS: Example<NewsReply> = {
  mlInstanceId: [''],
  newsItems: [
    { id: '', title: '', publishedAt: '', image: '', symbols: [''], tags: [''], author: { name: '' } },
  ],
};

export const SYMBOLS: Example<RelevantSymbolsReply> = { mlInstanceId: [''], symbols: [''] };

/**
 * Follows the server's spelling, `symbol_type` and `top_k`, where `RankedWatchlist` has
 * `symbolType` and `topK`.
 */
export const WATCHLIST: Example<RankedWatchlistReply> = {
  mlInstanceId: [''],
  results: [{ symbol: '', rank: 0, score: 0, symbol_type: '' }],
  service: '',
  symbol_type: '',
  top_k: 0,
  timestamp: '',
};

export const EVENTS: Example<RankedEventsResponse> = {
  recommended_events: [
    {
      event_date_id: '',
      date_utc: '',
      country_code: '',
      name: '',
      volatility: '',
      actual: 0,
      revised: 0,
      consensus: 0,
      unit: '',
      potency: '',
      description: '',
      symbol_score: [{ taker_symbols: [''] }],
    },
  ],
};

export const CALENDAR: Example<EventsCalendarResponse> = {
  days: [{ date: '', impact: '' }],
  nextEventDate: '',
};

export const ADDRESSES: Example<AddressSuggestions> = { results: [{ suggestion: '', format: '' }] };
