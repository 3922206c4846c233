import { getLocales } from 'expo-localization';
import type { DeviceLocale } from './DeviceLocale';

export const deviceLocales = {
  /** The most preferred language of the phone. */
  getFirst: (): DeviceLocale => {
    const { languageTag, languageCode, textDirection } = getLocales()[0];
    return {
      // iPhones name the script too, also where the region says it.
      languageTag: languageTag === 'zh-Hant-TW' ? 'zh-TW' : languageTag,
      languageCode: languageCode ?? languageTag,
      isRTL: textDirection === 'rtl',
    };
  },
};
