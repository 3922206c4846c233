import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { type ExternalUrls, updateExternalUrls } from '#/network/regions/overrideInternalConfig';
import type { StringTable } from './logic/messageTypes';

const moved = new WeakSet<StringTable>();

/**
 * Where the broker's own domain is blocked, the links among the texts lead to the domain in its place. The table is
 * changed for everybody who holds it.
 */
export const moveExternalLinks = (table: StringTable): void => {
  const { alternateDomain, primaryDomain } = kelvoConfigState;
  if (!alternateDomain || alternateDomain === primaryDomain || moved.has(table)) return;
  updateExternalUrls(table as ExternalUrls, alternateDomain);
  moved.add(table);
};
