import { logger } from '#/logging/logger';

const RETRY_MS = 1000;

/** Loads a part of the app that browsers fetch when it is needed. Without a network it comes as soon as there is one. */
export const loadPersistently = async <Value>(load: () => Promise<Value>): Promise<Value> => {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      logger.warn('[loadPersistently] A part of the app could not be loaded, and is tried again', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
};
