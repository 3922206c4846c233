import { observable, runInAction, when } from 'mobx';

const state = observable({ isAwaited: false });

/** Whether the first screen need not wait for its lists any longer. Once they are in, they count as in for good. */
export const areFirstListsIn = (): boolean => !state.isAwaited;

/** A phone draws for so long that prices would have to wait. So the first screen is drawn once, with its lists. */
export const awaitFirstLists = (areIn: () => boolean): void => {
  runInAction(() => {
    state.isAwaited = true;
  });
  when(areIn, () => {
    state.isAwaited = false;
  });
};
