import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { deleteUnusedStores } from './deleteUnusedStores';

// Keys and instances of the older persisted state. What is stored under them outlives updates of the app, so
// the texts never change. A feature adds its own lines.

/** Costs nothing at start-up: the instance is opened when it is first read or written. */
const openLazily = (name: string, openStore = openKeyValueStore): KeyValueStore => {
  let opened: KeyValueStore | undefined;
  const open = () => {
    opened ??= openStore(name);
    return opened;
  };
  return {
    name,
    get: (key) => open().get(key),
    set: (key, value) => open().set(key, value),
    delete: (key) => open().delete(key),
  };
};

export const LOGGER_KEY = 'logger';
export const loggerStore = openLazily('logger-store');

export const KELVO_CONFIG_KEY = 'kelvo-config-key';
export const kelvoConfigStore = openLazily('kelvo-config-store');

export const LOCALISATION_KEY = 'localisation-key';
export const localisationStore = openLazily('localisation-store');

export const THEME_KEY = 'theme-key';
export const themeStore = openLazily('theme-store');

export const TRACKING_KEY = 'tracking-key';
export const trackingStore = openLazily('tracking-store');

export const TRADING_SETTINGS_KEY = 'trading-settings';

export const NOTIFICATION_KEY = 'notification-key';
export const notificationStore = openLazily('notification-store', openSessionStore);

export const NOTIFICATION_SETTINGS_KEY = 'notification-settings-key';

// Earlier versions left this behind.
const TRENDING_FILTER_KEY = 'trending-filter-key';
const trendingFiltersStore = openLazily('trending-filters-store');

deleteUnusedStores({ [TRENDING_FILTER_KEY]: trendingFiltersStore });
