/** Where people have a second surname that documents show. */
export const hasSecondSurname = (country: string): boolean =>
  ['CL', 'CO', 'EC', 'MX'].includes(country.toUpperCase());

/** Where documents show a name in Chinese characters. */
export const hasChineseName = (country: string): boolean => ['CN', 'HK'].includes(country);
