import type { ModalLevel } from './ModalLevel';

export type BackHandler = () => boolean;

/** From the lowest to the uppermost. */
let entries: readonly { handler: BackHandler; level: ModalLevel }[] = [];

export const hasBackHandler = (): boolean => entries.length > 0;

/** Puts the handler before all others up to its level, until the returned function is called. */
export const addBackHandler = (handler: BackHandler, level: ModalLevel): (() => void) => {
  const entry = { handler, level };
  entries = [
    ...entries.filter((other) => other.level <= level),
    entry,
    ...entries.filter((other) => other.level > level),
  ];
  return () => {
    entries = entries.filter((other) => other !== entry);
  };
};

/** Asks what lies on top first. Whoever answers true has taken the press. */
export const pressBack = (): boolean => entries.toReversed().some(({ handler }) => handler());
