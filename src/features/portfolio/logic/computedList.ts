import { computedByKey } from '#/state/computedByKey';
import { arrayElementComparator } from '#/state/equality';

/**
 * A list that is remembered by the content of its plain arguments while somebody observes it. It stays the same
 * list for as long as it has the same elements in the same order.
 */
export const computedList = <Arguments extends unknown[], Item>(
  compute: (...parts: Arguments) => readonly Item[],
): ((...parts: Arguments) => readonly Item[]) => {
  // By way of a record, because a JSON list would turn undefined into null.
  const byKey = computedByKey(
    (key: string) => compute(...(Object.assign([], JSON.parse(key)) as Arguments)),
    { equals: arrayElementComparator },
  );
  return (...parts) => byKey(JSON.stringify({ ...parts }));
};
