import { observable, runInAction } from 'mobx';
import { ModalLevel } from './ModalLevel';

export type BackHandler = () => boolean;

type Entry = { handler: BackHandler; level: ModalLevel };

/** From the lowest to the uppermost. */
const entries = observable.box<readonly Entry[]>([], { deep: false });

const setEntries = (next: readonly Entry[]): void => runInAction(() => entries.set(next));

export const hasBackHandler = (): boolean => entries.get().length > 0;

/** How many sheets are open or about to be: each takes a moment until it is drawn. */
const sheets = observable.box(0);

const countSheets = (change: number): void => runInAction(() => sheets.set(sheets.get() + change));

/** Says that a sheet is on its way, until the returned function is called. */
export const announceSheet = (): (() => void) => {
  countSheets(1);
  return () => countSheets(-1);
};

/** Whether a sheet, a dialog or a tip lies over the screens, or is about to. */
export const isScreenCovered = (): boolean =>
  sheets.get() > 0 || entries.get().some(({ level }) => level > ModalLevel.Ground);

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
