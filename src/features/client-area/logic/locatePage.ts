import { env } from '#/network/config/env';

const WEBSITE = /^https:\/\/(www\.)?zelvarin\.\w+(?=[/?#]|$)/;

/** Where to load a page from. A development build has the broker's website in the sandbox. */
export const locatePage = (address: string): string =>
  env.WEBSITE_ADDRESS ? address.replace(WEBSITE, env.WEBSITE_ADDRESS) : address;
