import { logger } from '#/logging/logger';
import type { SymbolTreeStore } from './SymbolTreeStore';

/** Waits for the tree's start and, if that left it empty, for one more fetch, whose failure is the caller's. */
export const awaitSymbolTreeReady = async (
  store: Pick<SymbolTreeStore, 'initializer' | 'isEmpty' | 'request'>,
): Promise<void> => {
  try {
    if (!store.initializer.isInited) await store.initializer.start();
  } catch (error) {
    logger.error('[awaitSymbolTreeReady] Initializer may fail', { error });
  }
  if (store.isEmpty) await store.request.fetch();
};
