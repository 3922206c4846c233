import { logger } from '#/logging/logger';
import { RequestCancelledError } from '#/state/RequestStore';
import type { SymbolTreeStore } from './SymbolTreeStore';

/** Waits for the tree's start and, if that left it empty, for one more fetch, whose failure is the caller's. */
export const awaitSymbolTreeReady = async (
  store: Pick<SymbolTreeStore, 'initializer' | 'isEmpty' | 'request'>,
): Promise<void> => {
  let isCleared = false;
  try {
    if (!store.initializer.isInited) await store.initializer.start();
    isCleared = !store.initializer.isInited;
  } catch (error) {
    logger.error('[awaitSymbolTreeReady] Initializer may fail', { error });
  }
  // Its account has gone meanwhile, and a fetch would bring it the tree of the next one.
  if (isCleared) throw new RequestCancelledError();
  if (store.isEmpty) await store.request.fetch();
};
