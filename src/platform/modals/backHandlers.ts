import { observable, runInAction } from 'mobx';
import { ModalLevel } from './ModalLevel';

export type BackHandler = () => boolean;

type Entry = { handler: BackHandler; level: ModalLevel };

/** From the lowest to the uppermost. */
const entries = observable.box<readonly Entry[]>([], { deep: false });

const setEntries = (next: readonly Entry[]): void => runInAction(() => entries.set(next));

export const hasBackHandler = (): boolean => entries.get().length > 0;

/** Whether a sheet, a dialog or a tip lies over the screens. */
export const isScreenCovered = (): boolean => entries.get().some(({ level }) => level > ModalLevel.Ground);

/** Puts the handler before all others up to its level, until the returned function is called. */
export const addBackHandler = (handler: BackHandler, level: ModalLevel): (() => void) => {
  const entry = { handler, level };
  const others = entries.get();
  setEntries([
    ...others.filter((other) => other.level <= level),
    entry,
    ...others.filter((other) => other.level > level),
  ]);
  return () => setEntries(entries.get().filter((other) => other !== entry));
};

/** Asks what lies on top first. Whoever answers true has taken the press. */
export const pressBack = (): boolean =>
  entries
    .get()
    .toReversed()
    .some(({ handler }) => handler());
