import { _isComputingDerivation, computed, type IComputedValue, onBecomeUnobserved } from 'mobx';

/**
 * A lookup whose answers are remembered key by key for as long as somebody observes them. Outside views,
 * computed values and reactions it computes afresh.
 */
export const computedByKey = <Key, Value>(
  compute: (key: Key) => Value,
  options?: { equals: (a: Value, b: Value) => boolean },
): ((key: Key) => Value) => {
  const observed = new Map<Key, IComputedValue<Value>>();
  return (key) => {
    if (!_isComputingDerivation()) return compute(key);
    let answer = observed.get(key);
    if (!answer) {
      answer = computed(() => compute(key), options);
      observed.set(key, answer);
      onBecomeUnobserved(answer, () => observed.delete(key));
    }
    return answer.get();
  };
};
