import { logger } from '#/logging/logger';
import { replaceDomain } from '#/network/regions/replaceDomain';

type Options = {
  country: string | undefined;
  /** Finds an address among the client area's texts. */
  getText: (key: string) => string;
  /** Where the broker's pages can be reached from China. */
  getKelvoDomain: () => string | undefined;
};

/** Where the broker explains trading; empty when nobody says where. */
export const getEducationUrl = ({ country, getText, getKelvoDomain }: Options): string => {
  if (country?.trim().toUpperCase() !== 'CN') return getText('url.public.education.scb');
  const url = getText('url.public.education.scb-cn');
  const domain = getKelvoDomain();
  if (!url || !domain) return url;
  try {
    return replaceDomain(url, domain);
  } catch (error) {
    logger.warn('[getEducationUrl] The address cannot be moved onto the regional domain', error);
    return url;
  }
};
