import { observable, runInAction } from 'mobx';

/** With their accounts, for a close outlives its screen and a switch of account. */
const held = observable.set<string>();

/** The positions whose close is under way. Nothing else may close them meanwhile. */
export const closingPositions = {
  has: (accountId: string, positionId: string): boolean => held.has(`${accountId} ${positionId}`),
  /** Until the outcome of the close is known, or told to be unknown. */
  hold: async (accountId: string, positionId: string, outcome: Promise<unknown>): Promise<void> => {
    const name = `${accountId} ${positionId}`;
    runInAction(() => held.add(name));
    await Promise.allSettled([outcome]);
    runInAction(() => held.delete(name));
  },
};
