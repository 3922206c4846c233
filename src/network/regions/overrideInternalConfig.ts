import { logger } from '#/logging/logger';
import { type Environment, env } from '#/network/config/env';
import { configActions } from './configActions';
import { kelvoConfigState } from './kelvoConfigState';
import { replaceDomain } from './replaceDomain';

/** Links to the outside by name, possibly in groups. */
export type ExternalUrls = { [name: string]: unknown };

export type ConfigToOverride = {
  configStore: { setConnectorAddress: (addresses: Environment) => void };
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

/** Moves the back ends to another domain. An address that cannot be moved stays, and the others still move. */
const overrideEnvironmentConfigUrls = (
  domain: string,
  { configStore }: Pick<ConfigToOverride, 'configStore'>,
): void => {
  for (const key of MOVED_ADDRESSES) {
    const address = env[key];
    if (!address) continue;
    try {
      env[key] = replaceDomain(address, domain);
    } catch (error) {
      logger.error(`[overrideEnvironmentConfigUrls] ${key} keeps its domain`, error);
    }
  }
  configStore.setConnectorAddress(env);
};

/** The login page's own domain is blocked with the others; the identity provider's host of the tenant is not. */
const overrideAuth0Domain = (): void => {
  const tenantHost = env[`AUTH0_TENANT_HOST_${env.APP_ENV?.toUpperCase()}`];
  if (tenantHost) env.AUTH0_DOMAIN = tenantHost;
};

const isOnPrimaryDomain = (text: string): boolean => {
  const host = /^https?:\/\/(?:[^/?#@]*@)?([^/?#:]+)/i.exec(text)?.[1]?.toLowerCase();
  return `.${host}`.endsWith(`.${kelvoConfigState.primaryDomain}`);
};

/** Moves every link to the primary domain, in place. */
export const updateExternalUrls = (table: ExternalUrls, domain: string): void => {
  for (const [name, entry] of Object.entries(table)) {
    if (typeof entry === 'string') {
      if (!isOnPrimaryDomain(entry)) continue;
      if (/\s/.test(entry)) logger.warn(`[updateExternalUrls] "${name}" is more than a link and stays`);
      else table[name] = replaceDomain(entry, domain);
    } else if (typeof entry === 'object' && entry !== null) {
      updateExternalUrls(entry as ExternalUrls, domain);
    }
  }
};

/** In a region that blocks the primary domain, points everything at the domain that was found instead. */
export const overrideInternalConfig = ({ configStore, externalUrls = {} }: ConfigToOverride): void => {
  if (!configActions.isKelvoConfigInitialised() || configActions.isUserInUnblockedRegion()) {
    logger.info(
      `[overrideInternalConfig] No override needed. Using primary domain: ${kelvoConfigState.primaryDomain}`,
    );
    return;
  }
  const domain = configActions.getDomainInUse();
  overrideEnvironmentConfigUrls(domain, { configStore });
  overrideAuth0Domain();
  updateExternalUrls(externalUrls, domain);
};
