import { runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { configActions } from './configActions';
import { fetchKelvoConfiguration } from './fetchKelvoConfiguration';
import type { Fetch } from './fetchWithTimeout';
import { findReachableDomain, isDomainReachable } from './findReachableDomain';
import { kelvoConfigState } from './kelvoConfigState';

/** Nothing has to be asked: what is stored settles which domain to use. */
export const isKelvoConfigurationSettled = (): boolean =>
  env.APP_ENV === 'browserstack' ||
  (configActions.isUserInUnblockedRegion() && configActions.isCurrentTimezoneSameAsCached());

const shouldSkipKelvoConfigLoading = async (fetch?: Fetch): Promise<boolean> => {
  if (isKelvoConfigurationSettled()) return true;
  const domain = configActions.alternateDomain();
  return !!domain && configActions.isCurrentTimezoneSameAsCached() && isDomainReachable(domain, fetch);
};

const setAlternateDomain = (domain: string): void =>
  runInAction(() => {
    kelvoConfigState.alternateDomain = domain;
  });

const findAndSetAlternateDomain = async (domains: readonly string[], fetch?: Fetch): Promise<void> => {
  const domain = await findReachableDomain(domains, fetch);
  if (domain) setAlternateDomain(domain);
  else logger.warn('[loadKelvoConfiguration] No reachable alternate domain found. Using default config.');
};

/** Settles which domain reaches the broker from here. What cannot be found out leaves the last choice in force. */
export const loadKelvoConfiguration = async (fetch?: Fetch): Promise<void> => {
  if (await shouldSkipKelvoConfigLoading(fetch)) return;
  const proxyDomains = (await fetchKelvoConfiguration(fetch))?.proxyDomains ?? [];
  if (proxyDomains.length === 0) {
    logger.warn(
      '[loadKelvoConfiguration] No proxy domains found in Kelvo Configuration. Using default config.',
    );
    return;
  }
  const { primaryDomain } = kelvoConfigState;
  if (proxyDomains.includes(primaryDomain)) setAlternateDomain(primaryDomain);
  else await findAndSetAlternateDomain(proxyDomains, fetch);
};
