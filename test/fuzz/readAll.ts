const getters = new Map<object, readonly string[]>();

const gettersOf = (prototype: object): readonly string[] => {
  const known = getters.get(prototype);
  if (known) return known;
  const properties = Object.entries(Object.getOwnPropertyDescriptors(prototype));
  const names = properties.filter(([name, { get }]) => get && name !== '__proto__').map(([name]) => name);
  getters.set(prototype, names);
  return names;
};

/** Reads whatever a view could read of a store or a view model, and of the view models in it. */
export const readAll = (owner: object): void => {
  for (let level = owner; level !== Object.prototype; level = Object.getPrototypeOf(level)) {
    for (const name of gettersOf(level)) void (owner as Record<string, unknown>)[name];
  }
  for (const [name, part] of Object.entries(owner)) if (/(vm|ViewModel)$/i.test(name)) readAll(part);
};
