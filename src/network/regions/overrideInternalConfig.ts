import { logger } from '#/logging/logger';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { kelvoConfigState } from './kelvoConfigState';
import { replaceDomain } from './replaceDomain';

/** Links to the outside by name, possibly in groups. */
export type ExternalUrls = { [name: string]: unknown };

export type ConfigToOverride = {
  configStore: Pick<ConfigStore, 'buildEnvironment' | 'setConnectorAddress'>;
  externalUrls?: ExternalUrls;
};

const MOVED_ADDRESSES = [
  'ANONYMOUS_ORVO_CONNECTOR_ADDRESS',
  'ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS',
  'BFF_API_ADDRESS',
  'SCA_API_ADDRESS',
  'AUTH0_WEBSITE',
  'NOTIFICATION_API_ADDRESS',
];

/**
 * Moves the back ends to another domain, or without one to where they were built. An address that cannot be moved
 * stays, and the others still move.
 */
const overrideEnvironmentConfigUrls = (
  domain: string | undefined,
  configStore: ConfigToOverride['configStore'],
): void => {
  for (const key of MOVED_ADDRESSES) {
    const address = configStore.buildEnvironment[key];
    if (!address) continue;
    try {
      env[key] = domain ? replaceDomain(address, domain) : address;
    } catch (error) {
      logger.error(`[overrideEnvironmentConfigUrls] ${key} keeps its domain`, error);
    }
  }
  configStore.setConnectorAddress(env);
};

/** The login page's own domain is blocked with the others; the identity provider's host of the tenant is not. */
const overrideAuth0Domain = (
  domain: string | undefined,
  { buildEnvironment }: ConfigToOverride['configStore'],
): void => {
  const tenantHost = domain && env[`AUTH0_TENANT_HOST_${env.APP_ENV?.toUpperCase()}`];
  env.AUTH0_DOMAIN = tenantHost || buildEnvironment.AUTH0_DOMAIN;
};

const isOnDomain = (text: string, domain: string): boolean => {
  const host = /^https?:\/\/(?:[^/?#@]*@)?([^/?#:]+)/i.exec(text)?.[1]?.toLowerCase();
  return `.${host}`.endsWith(`.${domain}`);
};

/** Moves every link to the primary domain, or to the one that took its place before, in the table itself. */
export const updateExternalUrls = (
  table: ExternalUrls,
  domain: string,
  from = kelvoConfigState.primaryDomain,
): void => {
  for (const [name, entry] of Object.entries(table)) {
    if (typeof entry === 'string') {
      if (!isOnDomain(entry, from)) continue;
      if (/\s/.test(entry)) logger.warn(`[updateExternalUrls] "${name}" is more than a link and stays`);
      else table[name] = replaceDomain(entry, domain);
    } else if (typeof entry === 'object' && entry !== null) {
      updateExternalUrls(entry as ExternalUrls, domain, from);
    }
  }
};

/** Points everything at the domain in use. While none is known, all stays where it is. */
export const overrideInternalConfig = ({ configStore, externalUrls = {} }: ConfigToOverride): void => {
  const { alternateDomain, primaryDomain } = kelvoConfigState;
  const proxyDomain = alternateDomain === primaryDomain ? undefined : alternateDomain;
  if (!proxyDomain) {
    logger.info(`[overrideInternalConfig] No override needed. Using primary domain: ${primaryDomain}`);
  }
  if (!alternateDomain) return;
  overrideEnvironmentConfigUrls(proxyDomain, configStore);
  overrideAuth0Domain(proxyDomain, configStore);
  if (proxyDomain) updateExternalUrls(externalUrls, proxyDomain);
};
