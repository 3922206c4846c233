import { logger } from '#/logging/logger';
import { openLink } from '#/platform/web-pages/openLink';

/** Never fails: not every phone has one. */
export const openMailApp = async (): Promise<void> => {
  try {
    await openLink('mailto:');
  } catch (error) {
    logger.warn('[openMailApp] failed to open mail app', error);
  }
};
