import { getLocales } from 'expo-localization';
import type { DeviceLocale } from './DeviceLocale';

export const deviceLocales = {
  /** The most preferred language of the phone. */
  getFirst: (): DeviceLocale => {
    const { languageTag, languageCode, textDirection } = getLocales()[0];
    return {
      // Phones name the script of Chinese, with whatever region the owner lives in.
      languageTag: languageTag.startsWith('zh-Hant') ? 'zh-TW' : languageTag,
      languageCode: languageCode ?? languageTag,
      isRTL: textDirection === 'rtl',
    };
  },
};
