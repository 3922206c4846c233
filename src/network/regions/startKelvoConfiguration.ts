import { observable, observe, runInAction, when } from 'mobx';
import { logger } from '#/logging/logger';
import { networkState } from '#/network/status/networkState';
import { Backoff } from '#/state/Backoff';
import type { Fetch } from './fetchWithTimeout';
import { kelvoConfigState } from './kelvoConfigState';
import { isKelvoConfigurationSettled, loadKelvoConfiguration } from './loadKelvoConfiguration';
import { type ConfigToOverride, overrideInternalConfig } from './overrideInternalConfig';
import { promiseWithTimeout } from './promiseWithTimeout';

const LOAD_TIME_LIMIT_MS = 20_000;

/** The load that the first screen waits for. */
export type KelvoConfigurationStart = { readonly isLoaded: boolean };

/** Whether a domain was found in time. */
const tryToLoad = async (fetch?: Fetch): Promise<boolean> => {
  try {
    return await promiseWithTimeout(loadKelvoConfiguration(fetch), LOAD_TIME_LIMIT_MS);
  } catch (error) {
    logger.error('[useLoadKelvoConfiguration] Failed to load Kelvo configuration:', error);
    return false;
  }
};

/** Tries until a domain is found, and as soon as there is a network. */
const loadLater = (fetch?: Fetch): void => {
  const backoff = new Backoff();
  const attempt = async () => {
    await when(() => networkState.isNetworkConnected);
    if (!(await tryToLoad(fetch))) backoff.schedule(attempt);
  };
  backoff.schedule(attempt);
};

/**
 * Settles the domain when the app starts, and before anything is drawn, so that the one request that the very first
 * start needs is under way early. Later starts mostly need none and are done when this returns. The last choice is
 * in force meanwhile, and whatever is found later takes its place at once.
 */
export const startKelvoConfiguration = (config: ConfigToOverride, fetch?: Fetch): KelvoConfigurationStart => {
  const start = observable({ isLoaded: false });
  const apply = () => {
    try {
      overrideInternalConfig(config);
    } catch (error) {
      logger.error('[startKelvoConfiguration] The domain in use could not be applied', error);
    }
  };
  apply();
  // Within the very change, so that no request goes to one domain and the next to another.
  observe(kelvoConfigState, ({ name }) => {
    if (name === 'alternateDomain') apply();
  });
  const finish = () =>
    runInAction(() => {
      start.isLoaded = true;
    });
  if (isKelvoConfigurationSettled()) {
    finish();
    return start;
  }
  tryToLoad(fetch).then((isFound) => {
    finish();
    if (!isFound) loadLater(fetch);
  });
  return start;
};
