import { logger } from '#/logging/logger';
import type { Disposer, InitializerStore, SetUpContext } from './InitializerStore';

/**
 * Starts all initializers side by side (some wait for others further down the list) and waits until each has
 * settled. A failure is logged and stops nothing. Gives the stop functions of those that started.
 *
 * A clear of the owner clears them all at once and ends the wait, so the slowest holds up nothing.
 */
export const initWithBenchmarkSettled = async (
  label: string,
  initializers: readonly InitializerStore[],
  owner: SetUpContext,
): Promise<Disposer[]> => {
  const startOne = async (initializer: InitializerStore): Promise<Disposer | undefined> => {
    if (owner.signal.aborted) return undefined;
    owner.onClear(initializer.clear);
    const startedAt = Date.now();
    try {
      const stop = await initializer.start();
      if (owner.signal.aborted) return undefined;
      logger.debug(`[${label}] ${initializer.name} started in ${Date.now() - startedAt} ms`);
      return stop;
    } catch (error) {
      logger.warn(`[${label}] ${initializer.name} failed after ${Date.now() - startedAt} ms`, error);
      return undefined;
    }
  };
  const cleared = new Promise<(Disposer | undefined)[]>((resolve) => owner.onClear(() => resolve([])));
  const stops = await Promise.race([cleared, Promise.all(initializers.map(startOne))]);
  return stops.filter((stop) => stop !== undefined);
};
