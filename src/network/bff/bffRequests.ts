import type { NamedSymbol } from './bffReplies';

export type NewsQuery = {
  symbolNames: string[];
  /** The instruments that the news should be about. */
  symbolContext: NamedSymbol[];
  isPersonalized: boolean;
  count?: string | number;
  symbolTypes?: string[];
  tags?: string[];
};

export type SimilarNewsQuery = { articleId: string; symbolNames: string[]; count?: string | number };

export type TrendingQuery = {
  symbolNames: string[];
  level?: string;
  period?: string;
  rankBy?: string;
  limit?: number;
  symbolTypes?: string[];
};

export type RankedEventsQuery = {
  symbolNames?: string[];
  top_k?: number;
  filters?: string;
  datetime_range?: string;
  /** Signed-in users get personal results unless they say no. */
  isPersonalized?: boolean;
  signal?: AbortSignal;
};

export type EventsCalendarQuery = {
  /** Personal results come only on demand. */
  isPersonalized?: boolean;
  datetime_range?: string;
  filters?: string;
  timezone?: string;
};

export type HistoricalEventsQuery = { event_id: string | number; num_days?: number };

export type WatchlistKind = 'most_volatile' | 'top_gainers' | 'top_losers' | 'most_bought' | 'most_sold';

export type WatchlistQuery = { symbolNames: string[]; symbolTypes?: string[]; topK?: number };

export type AddressQuery = { country: string; query: string; take?: number; language?: string };

/** A device that wants notifications; with the user's data once somebody is signed in. */
export type NotificationSubscription = {
  push_token: string;
  locale: string;
  userId?: number;
  name?: string;
  email?: string;
};
