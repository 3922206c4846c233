import { runInAction } from 'mobx';
import { env } from '#/network/config/env';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { KELVO_CONFIG_KEY, kelvoConfigStore } from '#/state/persisted/storageRegistry';

/** What the regional configuration service answered. */
export type KelvoConfiguration = { proxyDomains: string[]; datadogProxyEndpoints: unknown[] };

type KelvoConfigState = {
  /** The domain that the build's addresses use. */
  primaryDomain: string;
  /** The domain in use: the primary one, or in a region that blocks it a proxy domain. */
  alternateDomain?: string;
  cache?: KelvoConfiguration;
  cacheLastFetchedAt?: number;
  cacheTimezone?: string;
};

const primaryDomain = env.PRIMARY_DOMAIN?.toLowerCase() ?? '';

/** Which domain reaches the broker from here, remembered from start to start. */
export const kelvoConfigState = proxyWithStorage<KelvoConfigState>({
  instance: kelvoConfigStore,
  key: KELVO_CONFIG_KEY,
  defaultState: { primaryDomain },
  example: {
    primaryDomain: '',
    alternateDomain: '',
    cache: { proxyDomains: [''] },
    cacheLastFetchedAt: 0,
    cacheTimezone: '',
  },
});

/** Has the next start decide anew. Until then the domain in use stays, for there is no other way to the servers. */
export const forgetKelvoConfiguration = (): void =>
  runInAction(() => {
    delete kelvoConfigState.cache;
    delete kelvoConfigState.cacheLastFetchedAt;
    delete kelvoConfigState.cacheTimezone;
  });

// An update of the app may bring another primary domain, and what was decided for the old one says nothing then.
if (primaryDomain && kelvoConfigState.primaryDomain !== primaryDomain) {
  runInAction(() => {
    forgetKelvoConfiguration();
    delete kelvoConfigState.alternateDomain;
    kelvoConfigState.primaryDomain = primaryDomain;
  });
}
