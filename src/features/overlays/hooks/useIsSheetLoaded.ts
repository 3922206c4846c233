import { observable, runInAction } from 'mobx';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { useSnapshot } from '#/state/persisted/useSnapshot';

const isLoaded = observable.box(false);
const getIsLoaded = (): boolean => isLoaded.get();
let loading: Promise<void> | undefined;

/** Fetches the code of the kit's sheet, once. */
export const loadSheet = (): Promise<void> => {
  loading ??= loadPersistently(() => import('#/ui-kit/components/sheets/SheetView')).then(() =>
    runInAction(() => isLoaded.set(true)),
  );
  return loading;
};

/** Whether the kit's sheet can open without a network. */
export const useIsSheetLoaded = (): boolean => useSnapshot(getIsLoaded);
