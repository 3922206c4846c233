export type FollowedWatchlistEntry = {
  id: string;
  name: string;
  /** One of the user's own, which always count as followed. */
  isPrivate?: boolean;
  /** As they were last seen. */
  symbols?: string[];
};

export type FollowWatchlistState = {
  followedWatchlists: FollowedWatchlistEntry[];
  /** The broker's lists have been followed for the user once. From then on the choice is the user's. */
  isSeeded?: boolean;
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const isText = (value: unknown): value is string => typeof value === 'string';

const readEntry = (value: unknown): FollowedWatchlistEntry[] => {
  if (!isRecord(value) || value.id === undefined || value.id === null) return [];
  const { id, name, isPrivate, symbols } = value;
  return [
    {
      id: String(id),
      name: isText(name) ? name : '',
      ...(typeof isPrivate === 'boolean' && { isPrivate }),
      ...(Array.isArray(symbols) && { symbols: symbols.filter(isText) }),
    },
  ];
};

/** Reads what any earlier version has stored; the oldest kept only the ids. */
export const migrateFollowWatchlistState = (value: unknown): FollowWatchlistState => {
  if (!isRecord(value)) return { followedWatchlists: [] };
  const { followedWatchlists, followedWatchlistIds } = value;
  if (Array.isArray(followedWatchlists)) return { followedWatchlists: followedWatchlists.flatMap(readEntry) };
  const ids = Array.isArray(followedWatchlistIds) ? followedWatchlistIds : [];
  return { followedWatchlists: ids.flatMap((id) => readEntry({ id })) };
};
