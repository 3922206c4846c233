/*
 * Answers questions about the domain in use and the cached configuration by reading the shared
 * state anew at each call.
 */
import { getTimeZone } from '#/platform/language/timeZone';
import { getAge } from '#/state/getAge';
import { forgetKelvoConfiguration, kelvoConfigState } from './kelvoConfigState';

/**
 * 7 × 24 × 60 × 60 × 1000.
 */
export const SEVEN_DAYS_MS = 604_800_000;

/** Questions to the regional configuration, and the way to forget it. */
export const configActions = {
  alternateDomain: (): string | undefined => kelvoConfigState.alternateDomain,
  getDomainInUse: (): string => kelvoConfigState.alternateDomain ?? kelvoConfigState.primaryDomain,
  isKelvoConfigInitialised: (): boolean => !!kelvoConfigState.alternateDomain,
  // False while no domain has been found, since undefined never equals the primary domain.
  isUserInUnblockedRegion: (): boolean => kelvoConfigState.alternateDomain === kelvoConfigState.primaryDomain,
  isConfigLocalCacheValid: (): boolean => {
    const { cache, cacheLastFetchedAt } = kelvoConfigState;
    // An empty domain list counts as invalid however fresh it is, so the service is asked again.
    if (!cache?.proxyDomains?.length || cacheLastFetchedAt === undefined) return false;
    return getAge(cacheLastFetchedAt) <= SEVEN_DAYS_MS;
  },
  isCurrentTimezoneSameAsCached: (): boolean => kelvoConfigState.cacheTimezone === getTimeZone(),
  /** For the end of a session. */
  clearCache: forgetKelvoConfiguration,
};
