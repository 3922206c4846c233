import type { ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';

/** A list of the connector, with the instruments that the account can see. */
export type Watchlist = ProtoOrvoWatchlist;

/** Any list as the row of chips has it: one of the connector with its id as text, or a ranked one. */
export type WatchlistType = Omit<Watchlist, 'id'> & { id: string; isReadOnly?: boolean };

export type WatchlistEntity = Omit<WatchlistType, 'common' | 'isReadOnly'> & {
  symbolCount: number;
  /** The user's own. */
  editable: boolean;
};

export const FOR_YOU_ID = 'foryou';
export const TRENDING_ID = 'trending';

/** The two lists that the broker ranks for the user. */
export const isAiWatchlistId = (id: string | number | undefined): boolean =>
  id === FOR_YOU_ID || id === TRENDING_ID;

/** In the field, and of a proposal for a copy. */
export const MAX_WATCHLIST_NAME_LENGTH = 30;

export const publicWatchlistsOrder: readonly string[] = [
  'Popular Markets',
  'FX',
  'Commodities',
  'Crypto',
  'Indices',
  'Shares',
  '24h Trading (US Shares)',
  'Currency Indices',
  'ETFs',
];

const partitionWatchlistEntityFields = ({
  common,
  symbols,
  isReadOnly = false,
}: Pick<WatchlistType, 'common' | 'symbols' | 'isReadOnly'>) => ({
  symbolCount: symbols.length,
  editable: !common && !isReadOnly,
});

export const toWatchlistType = (watchlist: Watchlist): WatchlistType => ({
  ...watchlist,
  id: String(watchlist.id),
});

export const mapToWatchlistEntity = ({ common, ...watchlist }: Watchlist): WatchlistEntity => ({
  ...watchlist,
  id: String(watchlist.id),
  ...partitionWatchlistEntityFields({ common, symbols: watchlist.symbols }),
});

/** The number by which the connector knows a list. Ranked lists have none. */
export const parseConnectorWatchlistNumericId = (id: string): number | undefined => {
  const number = /^\d+$/.test(id) ? Number(id) : Number.NaN;
  return Number.isSafeInteger(number) ? number : undefined;
};
