import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { APP_DEEPLINK_PREFIX } from './appLinks';
import { splitLink } from './parseLink';

/** Whether a link is made for this app: with its scheme, or to a page of the broker. */
export const isOwnLink = (url: string): boolean => {
  if (url.toLowerCase().startsWith(APP_DEEPLINK_PREFIX)) return true;
  const link = splitLink(url);
  if (link?.scheme !== 'https') return false;
  const host = link.host.toLowerCase();
  const { primaryDomain, alternateDomain } = kelvoConfigState;
  return [primaryDomain, alternateDomain].some(
    (domain) => domain && (host === domain || host.endsWith(`.${domain}`)),
  );
};
