import { observable, runInAction } from 'mobx';
import { LONGEST_REPLY_WAIT_MS } from './settleTradeCalls';

type Close = { isLate: boolean };

/** Those under way, by account and position. A close outlives its screen and a switch of account. */
const closes = observable.map<string, readonly Close[]>({}, { deep: false });

const nameOf = (accountId: string, positionId: string): string => `${accountId} ${positionId}`;

const listCloses = (name: string): readonly Close[] => closes.get(name) ?? [];

/** The positions whose close is under way. */
export const closingPositions = {
  /**
   * Nothing may close the position. After a few seconds without an answer, all of it can be closed again: that leads to
   * the same end, however often it is done.
   */
  has: (accountId: string, positionId: string): boolean =>
    listCloses(nameOf(accountId, positionId)).some(({ isLate }) => !isLate),
  /** No part may be closed, which would add up, until the outcome of each close is known, or told to be unknown. */
  hasUnanswered: (accountId: string, positionId: string): boolean =>
    listCloses(nameOf(accountId, positionId)).length > 0,
  hold: async (accountId: string, positionId: string, outcome: Promise<unknown>): Promise<void> => {
    const name = nameOf(accountId, positionId);
    const close: Close = observable({ isLate: false });
    runInAction(() => closes.set(name, [...listCloses(name), close]));
    const setLate = () =>
      runInAction(() => {
        close.isLate = true;
      });
    const timer = setTimeout(setLate, LONGEST_REPLY_WAIT_MS);
    await Promise.allSettled([outcome]);
    clearTimeout(timer);
    const others = listCloses(name).filter((each) => each !== close);
    runInAction(() => (others.length > 0 ? closes.set(name, others) : closes.delete(name)));
  },
};
