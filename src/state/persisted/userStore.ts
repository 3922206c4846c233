import { runInAction } from 'mobx';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { deleteUnusedStores } from './deleteUnusedStores';
import { readRecord } from './readRecord';
import { NOTIFICATION_SETTINGS_KEY, TRADING_SETTINGS_KEY } from './storageRegistry';

let current: KeyValueStore | undefined;
const reloads = new Set<() => void>();

/** Where records lie that belong to whoever is signed in. While nobody is, nothing is kept. */
export const userStore: KeyValueStore = {
  name: 'user',
  get: (key) => current?.get(key),
  set: (key, value) => current?.set(key, value),
  delete: (key) => current?.delete(key),
};

/** The process keeps it for good, as it does each record. */
export const onUserChange = (reload: () => void): void => {
  reloads.add(reload);
};

/** Earlier versions kept one record for all users of a device. */
const SHARED_RECORDS = {
  [TRADING_SETTINGS_KEY]: openKeyValueStore('trading-settings-store'),
  [NOTIFICATION_SETTINGS_KEY]: openKeyValueStore('notification-settings-store'),
};

/** Who has given it is not known. */
const NO_CONSENT = { oneClickTrading: { demo: false, live: false } };

/** On a phone they are those of the user who is still signed in. In a browser a consent in them may be anybody's. */
const takeOverSharedRecords = (): void => {
  for (const [key, shared] of Object.entries(SHARED_RECORDS)) {
    const text =
      openSessionStore(shared.name).get(key) ??
      readRecord(shared, key, (stored) => JSON.stringify({ ...(stored as object), ...NO_CONSENT }));
    // A tab that still runs an earlier version goes on writing them.
    if (text && !current?.get(key)) current?.set(key, text);
  }
  deleteUnusedStores(SHARED_RECORDS);
};

/** Replaces all records at once, so that nothing of one user is ever written to another's store. */
export const changeUser = (userId: string | null): void =>
  runInAction(() => {
    current = userId ? openSessionStore(`${userId}-user`) : undefined;
    takeOverSharedRecords();
    for (const reload of reloads) reload();
  });
