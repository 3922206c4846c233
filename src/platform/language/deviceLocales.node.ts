import type { DeviceLocale } from './DeviceLocale';

/** A test puts another function here. */
export const deviceLocales = {
  getFirst: (): DeviceLocale => ({ languageTag: 'en', languageCode: 'en', isRTL: false }),
};
