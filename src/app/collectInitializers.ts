import { InitializerStore } from '#/state/InitializerStore';

/** The initializers of all members that have one, in the order of the members. */
export const collectInitializers = (members: object): InitializerStore[] =>
  Object.values(members)
    .map((member) => member?.initializer)
    .filter((initializer) => initializer instanceof InitializerStore);
