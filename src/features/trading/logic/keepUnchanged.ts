import { compareStructural } from 'mobx';
import { arrayElementComparator } from '#/state/equality';

/** The next list, made of the old objects wherever nothing has changed, so that their rows are not drawn again. */
export const keepUnchanged = <Item>(
  previous: readonly Item[],
  next: readonly Item[],
  getId: (item: Item) => string | number,
): readonly Item[] => {
  const known = new Map(previous.map((item) => [getId(item), item]));
  const items = next.map((item) => {
    const old = known.get(getId(item));
    return old && compareStructural(old, item) ? old : item;
  });
  return arrayElementComparator(previous, items) ? previous : items;
};
