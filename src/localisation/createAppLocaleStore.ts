import type { ConfigStore } from '#/network/config/ConfigStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { fetchDeliveredMessages } from './fetchDeliveredMessages';
import { LocaleStore } from './LocaleStore';
import { MergedLocaleBackend } from './MergedLocaleBackend';

/** Read when texts are needed. The store may be built before them. */
type Dependencies = {
  readonly configStore: Pick<
    ConfigStore,
    'TRANSLATIONS_ADDRESS' | 'PHRASE_DISTRIBUTION_ID' | 'PHRASE_ENVIRONMENT_ID'
  >;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

type Options = {
  appVersionProvider: Pick<typeof appVersionProvider, 'version'>;
  initialLocale: string;
};

/** The locale store of the app, with texts that can change without a new version. */
export const createAppLocaleStore = (
  dependencies: Dependencies,
  { appVersionProvider: { version }, initialLocale }: Options,
): LocaleStore => {
  const backend = new MergedLocaleBackend({
    fetchMessages: (language) => fetchDeliveredMessages(dependencies.configStore, { language, version }),
    openStorage: (language) =>
      new MmkvStorage({ instance: openKeyValueStore('delivered-translations'), key: language }),
    preferBundledResources: () =>
      dependencies.featureFlagsStore.get('PREFER_BUNDLED_TRANSLATIONS_2026_09')?.payload === true,
  });
  return new LocaleStore({ initialLocale, backend });
};
