/** One of the languages that the user of the device prefers. */
export type DeviceLocale = {
  /** With the region, as in "pt-BR". */
  languageTag: string;
  /** Without it, as in "pt". */
  languageCode: string;
  isRTL: boolean;
};
