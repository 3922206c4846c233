/** Two records with the same keys and identical values. */
export const areEqualShallow = (a: object, b: object): boolean => {
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => Object.hasOwn(b, key) && Object.is(Reflect.get(a, key), Reflect.get(b, key)))
  );
};

/** Two lists of one length with identical elements at each position. */
export const arrayElementComparator = (a: readonly unknown[], b: readonly unknown[]): boolean =>
  a.length === b.length && a.every((element, index) => Object.is(element, b[index]));

export const isDefined = <Value>(value: Value | null | undefined): value is Value =>
  value !== undefined && value !== null;
