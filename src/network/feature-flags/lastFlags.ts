import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import type { FlagValues } from './FlagConnection';

export type FlagOwner = 'guest' | 'user';

const storeOf = (owner: FlagOwner) => (owner === 'user' ? openSessionStore : openKeyValueStore)('last-flags');

/** What the flag service said last, to a guest and to whoever is signed in. Nothing in it names anybody. */
export const lastFlags = {
  read: (owner: FlagOwner): FlagValues | undefined => {
    try {
      const values = JSON.parse(storeOf(owner).get(owner) ?? 'null');
      return values?.constructor === Object ? values : undefined;
    } catch {
      return undefined;
    }
  },
  write: (owner: FlagOwner, values: FlagValues): void => storeOf(owner).set(owner, JSON.stringify(values)),
  forget: (owner: FlagOwner): void => storeOf(owner).delete(owner),
};
