import type { RootStore } from '#/app/RootStore';

let createRootStore: (() => RootStore) | undefined;
let rootStore: RootStore | undefined;

/** The app registers how its root store is built; whoever reads the store need not import all of it. */
export const registerRootStoreFactory = (factory: () => RootStore): void => {
  createRootStore = factory;
};

/** Builds the root store at the first call. No store may call this while it is being constructed. */
export const getRootStore = (): RootStore => {
  if (rootStore) return rootStore;
  if (!createRootStore) throw new Error('[getRootStore] No root store has been registered');
  rootStore = createRootStore();
  return rootStore;
};

export const setRootStore = (store: RootStore): void => {
  const environment = process.env.NODE_ENV;
  if (environment !== 'test') {
    throw new Error(
      `setRootStore should be invoked only in 'test' environment, but the current one is ${environment}`,
    );
  }
  rootStore = store;
};
