import { logger } from '#/logging/logger';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { kelvoConfigState } from './kelvoConfigState';
import { replaceDomain } from './replaceDomain';

export type ConfigToOverride = {
  configStore: Pick<ConfigStore, 'buildEnvironment' | 'setConnectorAddress'>;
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

/** Points everything at the domain in use. While none is known, all stays where it is. */
export const overrideInternalConfig = ({ configStore }: ConfigToOverride): void => {
  const { alternateDomain, primaryDomain } = kelvoConfigState;
  const proxyDomain = alternateDomain === primaryDomain ? undefined : alternateDomain;
  if (!proxyDomain) {
    logger.info(`[overrideInternalConfig] No override needed. Using primary domain: ${primaryDomain}`);
  }
  if (!alternateDomain) return;
  overrideEnvironmentConfigUrls(proxyDomain, configStore);
  overrideAuth0Domain(proxyDomain, configStore);
};
