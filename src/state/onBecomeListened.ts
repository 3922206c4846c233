import { onBecomeObserved, onBecomeUnobserved } from 'mobx';
import type { Disposer } from './InitializerStore';

type Listening<Target> = {
  fieldName: keyof Target & string;
  onStartListening: () => void;
  onStopListening: () => void;
};

/** Tells when a field gets its first observer and when it loses its last one. */
export const onBecomeListened = <Target extends object>(
  target: Target,
  { fieldName, onStartListening, onStopListening }: Listening<Target>,
): Disposer => {
  const disposers = [
    onBecomeObserved(target, fieldName, onStartListening),
    onBecomeUnobserved(target, fieldName, onStopListening),
  ];
  return () => {
    for (const dispose of disposers) dispose();
  };
};
