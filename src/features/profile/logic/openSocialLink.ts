import { logger } from '#/logging/logger';
import { openLink } from '#/platform/web-pages/openLink';
import { openWindow } from '#/platform/web-pages/openWindow';
import type { SocialLink } from './socialLinks';

/** In the network's app where the phone has it, else on the web. Never fails. */
export const openSocialLink = async ({ url, scheme }: SocialLink): Promise<void> => {
  try {
    // A browser does not tell whether an app has answered.
    if (openWindow) openWindow(url);
    else if (scheme) await openLink(scheme).catch(() => openLink(url));
    else await openLink(url);
  } catch (error) {
    logger.error('[openSocialLink] The page could not be opened:', error);
  }
};
