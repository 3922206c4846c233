import { APP_DEEPLINK_PREFIX } from './appLinks';
import { extractSegmentsFromUrl } from './parseLink';

/** Where the log-in page and the pages of the client area end. */
const RETURN_NAMES = ['signed-in', 'done', 'accounts'];

/**
 * Whether a link only leads back from a page that the app has opened. The in-app browser answers with it, and
 * a phone may also report it like a link from outside.
 */
export const isReturnAddress = (link: string): boolean => {
  const url = link.toLowerCase();
  return url.startsWith(APP_DEEPLINK_PREFIX) && RETURN_NAMES.includes(extractSegmentsFromUrl(url)[0] ?? '');
};
