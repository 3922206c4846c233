import type { StringTable } from '#/localisation/logic/messageTypes';
import { truncate } from '#/platform/text/truncate';
import { MAX_WATCHLIST_NAME_LENGTH } from '../../logic/Watchlist';

const toComparable = (name: string): string => name.trim().toLowerCase();

const isTaken = (name: string, existingNames: readonly string[]): boolean =>
  existingNames.some((existing) => toComparable(existing) === toComparable(name));

/** What is wrong with the name. An empty field has no error yet. */
export const validateWatchlistName = (
  name: string,
  existingNames: readonly string[],
  errors: StringTable['watchlistsScreen']['errors'],
): string | undefined => {
  if (name === '') return undefined;
  if (name.trim() === '') return errors.emptyName;
  return isTaken(name, existingNames) ? errors.watchlistDuplicateName : undefined;
};

/** Without the sign that it is a copy, and which one. */
const getBaseName = (name: string, marker: string): string => {
  const [start, end] = [marker.slice(0, -1), marker.slice(-1)].map((part) =>
    part.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'),
  );
  return name.trim().replace(new RegExp(`${start}(?: \\d+)?${end}$`, 'i'), '');
};

/** The first of "Tech (copy)", "Tech (copy 2)" and so on that is still free. The marker ends with its bracket. */
const generateUniqueCopyName = (
  name: string,
  existingNames: readonly string[],
  { marker, maxLength }: { marker: string; maxLength: number },
): string => {
  const base = getBaseName(name, marker);
  for (let number = 1; ; number += 1) {
    const sign = number === 1 ? marker : `${marker.slice(0, -1)} ${number}${marker.slice(-1)}`;
    const copyName = truncate(base, maxLength - sign.length).trimEnd() + sign;
    if (!isTaken(copyName, existingNames)) return copyName;
  }
};

/** The name with which the sheet for a copy begins. It fits the field and is free. */
export const proposeCopyName = (
  name: string,
  existingNames: readonly string[],
  addMarker: (name: string) => string,
): string => {
  const maxLength = MAX_WATCHLIST_NAME_LENGTH;
  const marker = addMarker('');
  const proposal = addMarker(truncate(name, maxLength - marker.length).trimEnd());
  return isTaken(proposal, existingNames)
    ? generateUniqueCopyName(name, existingNames, { marker, maxLength })
    : proposal;
};
