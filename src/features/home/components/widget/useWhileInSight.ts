import { useEffect } from 'react';
import { useInSight } from '#/platform/scrolling/inSight';
import type { Disposer } from '#/state/InitializerStore';

/** Runs something for as long as a widget can be seen. */
export const useWhileInSight = (start: () => Disposer): void => {
  const isInSight = useInSight();
  useEffect(() => (isInSight ? start() : undefined), [isInSight, start]);
};
