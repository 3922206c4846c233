import { untracked } from 'mobx';
import { useInSight } from '#/platform/scrolling/inSight';

type Read = <Value>(read: () => Value) => Value;

const follow: Read = (read) => read();

/**
 * Reads prices for an observer. What is read out of sight is not followed, so the last prices stay and nothing is
 * subscribed.
 */
export const useReadInSight = (): Read => (useInSight() ? follow : untracked);
