import { logger } from '#/logging/logger';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { isHostOnDomain, replaceDomain } from '#/network/regions/replaceDomain';
import type { StringTable } from './logic/messageTypes';

/** Texts and links by name, possibly in groups. */
type Entries = { [name: string]: unknown };

/** Where the links of a table lead by now. */
const domains = new WeakMap<StringTable, string>();

const isOnDomain = (text: string, domain: string): boolean => {
  const host = /^https?:\/\/(?:[^/?#@]*@)?([^/?#:]+)/i.exec(text)?.[1];
  return !!host && isHostOnDomain(host.toLowerCase(), domain);
};

const updateExternalUrls = (table: Entries, domain: string, from: string): void => {
  for (const [name, entry] of Object.entries(table)) {
    if (typeof entry === 'string') {
      if (!isOnDomain(entry, from)) continue;
      if (/\s/.test(entry)) logger.warn(`[updateExternalUrls] "${name}" is more than a link and stays`);
      else table[name] = replaceDomain(entry, domain, from);
    } else if (typeof entry === 'object' && entry !== null) {
      updateExternalUrls(entry as Entries, domain, from);
    }
  }
};

/**
 * Where the broker's own domain is blocked, the links among the texts lead to the domain in its place. The table is
 * changed for everybody who holds it.
 */
export const moveExternalLinks = (table: StringTable): void => {
  const { alternateDomain, primaryDomain } = kelvoConfigState;
  const domain = domains.get(table) ?? primaryDomain;
  if (!alternateDomain || alternateDomain === domain) return;
  updateExternalUrls(table as Entries, alternateDomain, domain);
  domains.set(table, alternateDomain);
};
