import { env } from '#/network/config/env';

const TWO_LETTERS = /^[a-z]{2}$/;
/** The flag of the United Nations, for what is no country. */
const NO_COUNTRY = 'un';

const normalizeIso2 = (code: string): string => {
  const normalized = code.trim().toLowerCase();
  return TWO_LETTERS.test(normalized) ? normalized : NO_COUNTRY;
};

/** The address of a country's flag, by its code, such as "GB". A build without pictures of flags has none. */
export const flagSourceUri = (code: string): string | undefined =>
  env.FLAG_IMAGES_ADDRESS && `${env.FLAG_IMAGES_ADDRESS}/w160/${normalizeIso2(code)}.png`;
