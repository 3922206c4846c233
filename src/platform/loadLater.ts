import { type ComponentType, lazy } from 'react';
import { logger } from '#/logging/logger';

const RETRY_MS = 1000;

const loadPersistently = async <Value>(load: () => Promise<Value>): Promise<Value> => {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      logger.warn('[loadLater] A part of the app could not be loaded, and is tried again', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
};

/** A component that browsers load with its first use. Without a network it appears as soon as there is one. */
export const loadLater = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => ({ default: await loadPersistently(load) }));
