import { observable, runInAction } from 'mobx';
import { useCallback, useEffect, useId } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';

/** The places for sheets that belong to no screen, in the order in which they were mounted. */
const places = observable.box<readonly string[]>([], { deep: false });

const setPlaces = (ids: readonly string[]): void => runInAction(() => places.set(ids));

/** Makes the caller a place for such sheets. Only the one that was mounted last shows them. */
export const useIsUppermostPlace = (): boolean => {
  const id = useId();
  useEffect(() => {
    setPlaces([...places.get(), id]);
    return () => setPlaces(places.get().filter((place) => place !== id));
  }, [id]);
  return useSnapshot(useCallback(() => places.get().at(-1) === id, [id]));
};
