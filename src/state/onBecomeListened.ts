import { getObserverTree, onBecomeObserved, onBecomeUnobserved } from 'mobx';
import type { Disposer } from './InitializerStore';

type Listening<Target> = {
  fieldName: keyof Target & string;
  onStartListening: () => void;
  onStopListening: () => void;
};

export const isListened = <Target extends object>(
  target: Target,
  fieldName: keyof Target & string,
): boolean => getObserverTree(target, fieldName).observers !== undefined;

/**
 * Tells when a field gets its first observer, or at once if it has one, and when it loses its last. After a switch of
 * account, screens show the new stores before these have started.
 */
export const onBecomeListened = <Target extends object>(
  target: Target,
  { fieldName, onStartListening, onStopListening }: Listening<Target>,
): Disposer => {
  if (isListened(target, fieldName)) onStartListening();
  const disposers = [
    onBecomeObserved(target, fieldName, onStartListening),
    onBecomeUnobserved(target, fieldName, onStopListening),
  ];
  return () => {
    for (const dispose of disposers) dispose();
  };
};
