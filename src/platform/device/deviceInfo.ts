import { deviceName, isDevice, modelName } from 'expo-device';
import { findRegion } from '#/platform/language/findRegion';

/** The phone that the app runs on. The country is that of its regional settings. */
export const deviceInfo = {
  name: deviceName ?? modelName ?? '',
  isEmulator: !isDevice,
  country: findRegion(Intl.DateTimeFormat().resolvedOptions().locale),
};
