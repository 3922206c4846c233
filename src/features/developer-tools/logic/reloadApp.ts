import { logger } from '#/logging/logger';
import { updateService } from '#/platform/lifecycle/updateService';

/** Starts the app again, on the newest code that it has. */
export const reloadApp = async (): Promise<void> => {
  try {
    await updateService.reload();
  } catch (error) {
    logger.error('[OTA] Error reloading app:', error);
  }
};
