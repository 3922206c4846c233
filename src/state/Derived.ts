type Plain = object | string | boolean | null | undefined;

/** A value, or a function that gives it. Whoever calls the function follows what it reads, and its giver does not. */
export type Derived<Value extends Plain> = Value | (() => Value);

export const resolveDerived = <Value extends Plain>(derived: Derived<Value>): Value =>
  typeof derived === 'function' ? (derived as () => Value)() : derived;
