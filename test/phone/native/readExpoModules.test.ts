import { expect, test } from 'vitest';
import type { Platform } from '../View.ts';
import { readExpoModules } from './readExpoModules.ts';

// The app finds out here that it calls what one of the phones does not have, and so nothing else may be missing.
test.each<[Platform, string[]]>([
  [
    'android',
    [
      'authenticateAsync',
      'cancelAuthenticate',
      'getEnrolledLevelAsync',
      'hasHardwareAsync',
      'isEnrolledAsync',
      'supportedAuthenticationTypesAsync',
    ],
  ],
  [
    'ios',
    [
      'authenticateAsync',
      'getEnrolledLevelAsync',
      'hasHardwareAsync',
      'isEnrolledAsync',
      'supportedAuthenticationTypesAsync',
    ],
  ],
])('on %s a native module has the members of that platform and no others', (platform, members) => {
  const { functions } = readExpoModules(platform).ExpoLocalAuthentication!;
  expect(Object.keys(functions).sort()).toEqual(members);
});
