import { logger } from '#/logging/logger';
import { deleteUnusedStores } from '#/state/persisted/deleteUnusedStores';
import { segmentClient } from './segmentClient';
import { SEGMENT_KEY, segmentStore } from './segmentState';

/** Sends what analytics still holds of a user, then forgets them. */
export const cleanupSegmentState = async (): Promise<void> => {
  try {
    await segmentClient.flush();
    await segmentClient.reset();
    deleteUnusedStores({ [SEGMENT_KEY]: segmentStore });
    segmentClient.cleanup();
  } catch (error) {
    logger.error('[onUnauthorized] cleanupSegmentState', error);
  }
};
