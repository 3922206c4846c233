import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { type ExternalUrls, updateExternalUrls } from '#/network/regions/overrideInternalConfig';
import type { StringTable } from './logic/messageTypes';

/** Where the links of a table lead by now. */
const domains = new WeakMap<StringTable, string>();

/**
 * Where the broker's own domain is blocked, the links among the texts lead to the domain in its place. The table is
 * changed for everybody who holds it.
 */
export const moveExternalLinks = (table: StringTable): void => {
  const { alternateDomain, primaryDomain } = kelvoConfigState;
  const domain = domains.get(table) ?? primaryDomain;
  if (!alternateDomain || alternateDomain === domain) return;
  updateExternalUrls(table as ExternalUrls, alternateDomain, domain);
  domains.set(table, alternateDomain);
};
