import { observable, runInAction } from 'mobx';
import { LONGEST_REPLY_WAIT_MS } from './settleTradeCalls';

type Close = { readonly position: string; isLate: boolean };

/** Those under way. A close outlives its screen and a switch of account. */
const closes = observable.set<Close>();

const nameOf = (accountId: string, positionId: string): string => `${accountId} ${positionId}`;

const listCloses = (accountId: string, positionId: string): Close[] => {
  const name = nameOf(accountId, positionId);
  return [...closes].filter(({ position }) => position === name);
};

/** The positions whose close is under way. */
export const closingPositions = {
  /**
   * Nothing may close the position. After a few seconds without an answer, all of it can be closed again: that leads to
   * the same end, however often it is done.
   */
  has: (accountId: string, positionId: string): boolean =>
    listCloses(accountId, positionId).some(({ isLate }) => !isLate),
  /** No part may be closed, which would add up, until the outcome of each close is known, or told to be unknown. */
  hasUnanswered: (accountId: string, positionId: string): boolean =>
    listCloses(accountId, positionId).length > 0,
  hold: async (accountId: string, positionId: string, outcome: Promise<unknown>): Promise<void> => {
    const close: Close = observable({ position: nameOf(accountId, positionId), isLate: false });
    runInAction(() => closes.add(close));
    const setLate = () =>
      runInAction(() => {
        close.isLate = true;
      });
    const timer = setTimeout(setLate, LONGEST_REPLY_WAIT_MS);
    await Promise.allSettled([outcome]);
    clearTimeout(timer);
    runInAction(() => closes.delete(close));
  },
};
