import { appState } from '#/platform/lifecycle/appState';
import type { Disposer } from '#/state/InitializerStore';

/** After a longer break, what rose before may be falling. */
const RANKING_MS = 1_800_000;

/** Has rankings read again when people return to some that are too old to stand beside live prices. */
export const refreshAfterBreak = (refresh: () => void): Disposer => {
  let readAt = Date.now();
  return appState.subscribe((status) => {
    if (status !== 'active' || Date.now() - readAt < RANKING_MS) return;
    readAt = Date.now();
    refresh();
  });
};
