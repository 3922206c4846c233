import { logger } from '#/logging/logger';
import { segmentClient } from './segmentClient';
import { forgetSegmentState } from './segmentState';

/** Sends what analytics still holds of a user, then forgets them. */
export const cleanupSegmentState = async (): Promise<void> => {
  try {
    await segmentClient.flush();
    await segmentClient.reset();
    forgetSegmentState();
    segmentClient.cleanup();
  } catch (error) {
    logger.error('[onUnauthorized] cleanupSegmentState', error);
  }
};
