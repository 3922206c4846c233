import { getAge } from './getAge';

/** Later, what rose before may be falling. */
const RANKING_MS = 300_000;

/**
 * For a screen to call whenever people come to it, and now and then while they stay. Has rankings read again that are
 * too old to stand beside live prices.
 */
export const refreshAfterBreak = (refresh: () => void): (() => void) => {
  let readAt = Date.now();
  return () => {
    if (getAge(readAt) < RANKING_MS) return;
    readAt = Date.now();
    refresh();
  };
};
