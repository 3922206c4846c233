import { runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { configActions } from './configActions';
import { fetchKelvoConfiguration } from './fetchKelvoConfiguration';
import type { Fetch } from './fetchWithTimeout';
import { findReachableDomain, isDomainReachable } from './findReachableDomain';
import { kelvoConfigState } from './kelvoConfigState';

/** An automated run asks nobody, and a build without the service has nobody to ask. */
const isWithoutService = (): boolean => env.APP_ENV === 'browserstack' || !env.KELVO_CONFIG_API_URL;

/** Nothing has to be asked at a start: the last list for this region names the primary domain. */
export const isKelvoConfigurationSettled = (): boolean =>
  isWithoutService() ||
  (configActions.isUserInUnblockedRegion() &&
    configActions.isCurrentTimezoneSameAsCached() &&
    !!kelvoConfigState.cache?.proxyDomains?.includes(kelvoConfigState.primaryDomain));

const shouldSkipKelvoConfigLoading = async (fetch?: Fetch): Promise<boolean> => {
  if (isWithoutService()) return true;
  const domain = configActions.alternateDomain();
  if (!domain || configActions.isUserInUnblockedRegion()) return false;
  return configActions.isCurrentTimezoneSameAsCached() && isDomainReachable(domain, fetch);
};

const setAlternateDomain = (domain: string): void =>
  runInAction(() => {
    kelvoConfigState.alternateDomain = domain;
  });

const findAndSetAlternateDomain = async (domains: readonly string[], fetch?: Fetch): Promise<boolean> => {
  const lastChoice = configActions.alternateDomain();
  const domain = await findReachableDomain(domains, fetch);
  if (!domain) {
    logger.warn('[loadKelvoConfiguration] No reachable alternate domain found. Using default config.');
    // The next attempt asks for a newer list, or a region that has blocked these would be cut off for a week.
    runInAction(() => {
      delete kelvoConfigState.cacheLastFetchedAt;
    });
    return false;
  }
  // Another load may have been quicker, and each change replaces all that belongs to the account.
  if (configActions.alternateDomain() === lastChoice) setAlternateDomain(domain);
  return true;
};

/**
 * Settles which domain reaches the broker from here, and says whether one does. What cannot be found out leaves the
 * last choice in force.
 */
export const loadKelvoConfiguration = async (fetch?: Fetch): Promise<boolean> => {
  if (await shouldSkipKelvoConfigLoading(fetch)) return true;
  const proxyDomains = (await fetchKelvoConfiguration(fetch))?.proxyDomains ?? [];
  if (proxyDomains.length === 0) {
    logger.warn(
      '[loadKelvoConfiguration] No proxy domains found in Kelvo Configuration. Using default config.',
    );
    return false;
  }
  const { primaryDomain } = kelvoConfigState;
  if (!proxyDomains.includes(primaryDomain)) return findAndSetAlternateDomain(proxyDomains, fetch);
  setAlternateDomain(primaryDomain);
  return true;
};
