/*
 * Reads the flags of the installed React Native out of its sources: first the defaults in
 * JavaScript, then the overrides in a C++ header.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { MODULES } from './listFiles.ts';

const read = (path: string): string => readFileSync(join(MODULES, 'react-native', path), 'utf8');

/** React Native's own switches, as they stand in a release. */
export const readFeatureFlags = (): Record<string, boolean | number> => {
  const defaults = read('src/private/featureflags/ReactNativeFeatureFlags.js').matchAll(
    /createNativeFlagGetter\('(\w+)', (true|false|[\d.]+)/g,
  );
  const released = read(
    'ReactCommon/react/featureflags/ReactNativeFeatureFlagsOverridesOSSStable.h',
  ).matchAll(/bool (\w+)\(\) override\s*\{\s*return (true|false)/g);
  // The last entry of a name wins, so the overrides must come second. `JSON.parse` makes `true` a
  // boolean and `2.5` a number.
  return Object.fromEntries([...defaults, ...released].map(([, name, value]) => [name, JSON.parse(value!)]));
};
