import { type IReactionOptions, reaction } from 'mobx';
import type { Disposer } from './InitializerStore';

/** A reaction whose effect may return a clean-up, run before the next effect and when the reaction ends. */
export const reactionUnsubscriber = <Value, FireImmediately extends boolean = false>(
  expression: () => Value,
  effect: (value: Value) => Disposer | undefined,
  options?: IReactionOptions<Value, FireImmediately>,
): Disposer => {
  let cleanUp: Disposer | undefined;
  const runCleanUp = () => {
    const previous = cleanUp;
    cleanUp = undefined;
    previous?.();
  };
  const dispose = reaction(
    expression,
    (value) => {
      runCleanUp();
      cleanUp = effect(value);
    },
    options,
  );
  return () => {
    dispose();
    runCleanUp();
  };
};
