type Plain = string | number | boolean;

/**
 * What data from outside looks like: a record with one of each field that is read; a list with one of its items, then
 * the names of the fields without which an item is none. Any text stands for all texts, any number for all numbers.
 * `[null, '']` stands for texts and for `null`, which is absent everywhere else. What `undefined` stands for is taken
 * as it is.
 */
export type Example<Data> = unknown extends Data
  ? undefined
  : null extends Data
    ? readonly [null, Example<NonNullable<Data>>] | undefined
    : NonNullable<Data> extends Plain
      ? Plain | undefined
      : NonNullable<Data> extends readonly (infer Item)[]
        ? readonly [] | readonly [Example<Item>, ...(keyof Item)[]] | undefined
        : { readonly [Name in keyof NonNullable<Data>]?: Example<NonNullable<Data>[Name]> } | undefined;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const toNumber = (text: string): number | undefined => (Number.isFinite(+text) ? +text : undefined);

const prune = (example: unknown, value: unknown): unknown => {
  if (example === undefined) return value;
  if (Array.isArray(example)) {
    const [first, ...others] = example;
    if (first === null) return value === null ? null : prune(others[0], value);
    if (!Array.isArray(value) || first === undefined) return Array.isArray(value) ? value : undefined;
    // A built-in value that serves as the example may have several items.
    const needed = isRecord(first) ? others.filter((name) => typeof name === 'string') : [];
    const isWhole = (item: unknown) =>
      needed.every((name) => (item as Record<string, unknown>)[name] !== undefined);
    return value.map((item) => prune(first, item)).filter((item) => item !== undefined && isWhole(item));
  }
  if (isRecord(example)) {
    if (!isRecord(value)) return undefined;
    const fields = Object.entries(example).filter(([name]) => name in value);
    return {
      ...value,
      ...Object.fromEntries(fields.map(([name, field]) => [name, prune(field, value[name])])),
    };
  }
  // Servers and databases change between the two without a word.
  if (typeof example === 'string' && typeof value === 'number') return String(value);
  if (typeof example === 'number' && typeof value === 'string' && value.trim())
    return prune(0, toNumber(value));
  return typeof value === typeof example ? value : undefined;
};

/**
 * Data from a server or from storage, without what does not look like the example: of a list only the items that do,
 * and such a field is absent. So whoever draws it finds texts where texts belong.
 */
export const fitTo = <Data>(example: Example<Data> | undefined, data: unknown): Data | undefined =>
  prune(example, data) as Data | undefined;
