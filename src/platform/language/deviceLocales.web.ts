/*
 * Cuts the browser's first language at its first hyphen and judges the direction by it: "ar-EG"
 * gives "ar", right to left.
 */
import type { DeviceLocale } from './DeviceLocale';
import { isRightToLeft } from './isRightToLeft';

export const deviceLocales = {
  /** The most preferred language of the browser. */
  getFirst: (): DeviceLocale => {
    const languageTag = navigator.languages[0] ?? navigator.language;
    const languageCode = languageTag.split('-', 1)[0]!;
    return { languageTag, languageCode, isRTL: isRightToLeft(languageTag) };
  },
};
