/*
 * Gets the regional configuration from the cache if it is fresh, otherwise from the service, and
 * stores a new answer with its time and time zone. Failures are logged and end as undefined rather
 * than as a rejection, which lets the caller's step fall back on older domains.
 */
import { runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { withQueryParameters } from '#/network/address';
import { env } from '#/network/config/env';
import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { getTimeZone } from '#/platform/language/timeZone';
import { configActions } from './configActions';
import { type Fetch, fetchWithTimeout } from './fetchWithTimeout';
import { type KelvoConfiguration, kelvoConfigState } from './kelvoConfigState';

/**
 * Anything but an array becomes an empty list; the items themselves are not checked.
 */
const toList = <Item>(value: unknown): Item[] => (Array.isArray(value) ? value : []);

const fetchConfigFromRemote = async (fetch?: Fetch): Promise<KelvoConfiguration | undefined> => {
  try {
    const address = withQueryParameters(env.KELVO_CONFIG_API_URL ?? '', { env: env.APP_ENV ?? '' });
    // An answer the page has already asked for saves a second request; without one, the default
    // limit of `fetchWithTimeout` applies.
    const early = await takeEarlyAnswer('GET', address, '');
    const response = early ?? (await fetchWithTimeout(address, undefined, fetch));
    if (!response.ok) {
      logger.error(
        `[fetchKelvoConfiguration] Failed to fetch alternate domain config. HTTP status: ${response.status}`,
      );
      return undefined;
    }
    const answer = (await response.json()) as Record<string, unknown>;
    return {
      // Compared with the hosts of addresses, which are in small letters.
      proxyDomains: toList(answer.proxy_domains).map((domain) => String(domain).toLowerCase()),
      datadogProxyEndpoints: toList(answer.datadog_proxy_endpoints),
    };
  } catch (error) {
    logger.error('[fetchKelvoConfiguration] Error fetching Kelvo configuration:', error);
    return undefined;
  }
};

const updateKelvoConfigCache = (configuration: KelvoConfiguration): void => {
  const { proxyDomains, datadogProxyEndpoints } = configuration;
  logger.debug(
    `[fetchKelvoConfiguration] Updating Kelvo config cache: proxyDomains=${proxyDomains.length}, datadogProxyEndpoints=${datadogProxyEndpoints.length}`,
  );
  // One action, so that reactions never see new domains beside the old time or zone.
  runInAction(() => {
    kelvoConfigState.cache = configuration;
    kelvoConfigState.cacheLastFetchedAt = Date.now();
    kelvoConfigState.cacheTimezone = getTimeZone();
  });
};

/** The domains that reach the broker from this region, remembered for a week and one time zone. */
export const fetchKelvoConfiguration = async (fetch?: Fetch): Promise<KelvoConfiguration | undefined> => {
  const { cache } = kelvoConfigState;
  // False after a change of time zone, which rules the old domains out both as a fresh answer and
  // as a fallback.
  const last = configActions.isCurrentTimezoneSameAsCached() && cache;
  if (last && configActions.isConfigLocalCacheValid()) return last;
  const configuration = await fetchConfigFromRemote(fetch);
  // Until there are new domains, the old ones may still lead somewhere.
  if (last && !configuration?.proxyDomains.length) return last;
  // Reached with an empty list only when there is no `last`; it is stored, but does not count as
  // valid at the next call.
  if (configuration) updateKelvoConfigCache(configuration);
  return configuration;
};
