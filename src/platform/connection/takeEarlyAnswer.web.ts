import type { TakeEarlyAnswer } from './takeEarlyAnswer';

/** The page offers it on a first visit only. */
export const takeEarlyAnswer: TakeEarlyAnswer = (...request) =>
  (globalThis as { takeEarlyAnswer?: TakeEarlyAnswer }).takeEarlyAnswer?.(...request);
