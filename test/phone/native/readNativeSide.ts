import { createRequire } from 'node:module';
import type { Platform } from '../View.ts';
import { readExpoModules } from './readExpoModules.ts';
import { readFeatureFlags } from './readFeatureFlags.ts';
import { readOldModules } from './readOldModules.ts';
import { readTurboModules } from './readTurboModules.ts';

const readVersion = (library: string): string =>
  createRequire(import.meta.url)(`${library}/package.json`).version;

const read = (platform: Platform) => ({
  turboModules: readTurboModules(platform),
  oldModules: readOldModules(platform),
  expoModules: readExpoModules(platform),
  featureFlags: readFeatureFlags(),
  versions: { reactNative: readVersion('react-native'), nitro: readVersion('react-native-nitro-modules') },
});

const known = new Map<Platform, ReturnType<typeof read>>();

/** What React Native and the libraries have on the native side. Only the first start of an app has to wait for it. */
export const readNativeSide = (platform: Platform): ReturnType<typeof read> => {
  const side = known.get(platform) ?? read(platform);
  known.set(platform, side);
  return side;
};
