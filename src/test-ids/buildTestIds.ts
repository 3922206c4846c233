/** `true` for an id that is its key path, a text for one that is not. */
type Keys = { readonly [key: string]: true | string | Keys };

type TestIds<Tree> = { readonly [Key in keyof Tree]: Tree[Key] extends Keys ? TestIds<Tree[Key]> : string };

/** The ids of one section of the registry: the section's name and the path of keys, joined with dots. */
export const buildTestIds = <const Tree extends Keys>(section: string, keys: Tree): TestIds<Tree> =>
  Object.fromEntries(
    Object.entries(keys).map(([key, value]) => {
      const id = `${section}.${key}`;
      if (typeof value === 'string') return [key, value];
      return [key, value === true ? id : buildTestIds(id, value)];
    }),
  ) as TestIds<Tree>;
