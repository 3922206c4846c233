import { logger } from '#/logging/logger';
import type { Disposer, InitializerStore } from './InitializerStore';

/**
 * Starts all initializers side by side (some wait for others further down the list) and waits until each has
 * settled. A failure is logged and stops nothing. Gives the stop functions of those that started.
 */
export const initWithBenchmarkSettled = async (
  label: string,
  initializers: readonly InitializerStore[],
): Promise<Disposer[]> => {
  const startOne = async (initializer: InitializerStore): Promise<Disposer | undefined> => {
    const startedAt = Date.now();
    try {
      const stop = await initializer.start();
      logger.debug(`[${label}] ${initializer.name} started in ${Date.now() - startedAt} ms`);
      return stop;
    } catch (error) {
      logger.warn(`[${label}] ${initializer.name} failed after ${Date.now() - startedAt} ms`, error);
      return undefined;
    }
  };
  const stops = await Promise.all(initializers.map(startOne));
  return stops.filter((stop) => stop !== undefined);
};
