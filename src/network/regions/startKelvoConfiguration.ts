import { observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { Fetch } from './fetchWithTimeout';
import { isKelvoConfigurationSettled, loadKelvoConfiguration } from './loadKelvoConfiguration';
import { type ConfigToOverride, overrideInternalConfig } from './overrideInternalConfig';
import { promiseWithTimeout } from './promiseWithTimeout';

const START_TIME_LIMIT_MS = 20_000;

/** The load that the first screen waits for. */
export type KelvoConfigurationStart = { readonly isLoaded: boolean };

/**
 * Settles the domain once, when the app starts, and before anything is drawn, so that the one request that the
 * very first start needs is under way early. Later starts mostly need none and are done when this returns.
 */
export const startKelvoConfiguration = (config: ConfigToOverride, fetch?: Fetch): KelvoConfigurationStart => {
  const start = observable({ isLoaded: false });
  const finish = () => {
    try {
      overrideInternalConfig(config);
    } catch (error) {
      logger.error('[startKelvoConfiguration] The domain in use could not be applied', error);
    }
    runInAction(() => {
      start.isLoaded = true;
    });
  };
  if (isKelvoConfigurationSettled()) {
    finish();
    return start;
  }
  promiseWithTimeout(loadKelvoConfiguration(fetch), START_TIME_LIMIT_MS)
    .catch((error: unknown) =>
      logger.error('[useLoadKelvoConfiguration] Failed to load Kelvo configuration:', error),
    )
    .then(finish);
  return start;
};
