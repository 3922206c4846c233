/** A value, or a function that reads it. Only the observer that calls the function draws again when it changes. */
export type DerivedValue<Value> = Value | (() => Value);

export const resolveDerivedValue = <Value>(value: DerivedValue<Value>): Value =>
  typeof value === 'function' ? (value as () => Value)() : value;
