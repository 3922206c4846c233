/*
 * Checks that the private mode follows the current user: first the user's own record, then the
 * last choice on the device, then false. Both storages share one set of records, keyed by owner,
 * and a change of user reaches the store through the storage's tag.
 */
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { PortfolioSettingsStore } from './PortfolioSettingsStore';

test('the private mode is that of the user, and whoever has chosen none begins with the last choice', async () => {
  const session = observable({ user: 'nobody' });
  const records: Record<string, { isMasked: boolean } | undefined> = { ann: { isMasked: true } };
  const open = (getOwner: () => string) => ({
    get tag() {
      return getOwner();
    },
    getSync: () => records[getOwner()],
    setSync: (record: { isMasked: boolean } | undefined) => {
      records[getOwner()] = record;
    },
  });
  const store = new PortfolioSettingsStore({
    storage: open(() => session.user),
    lastChoice: open(() => 'device'),
  });
  await store.initializer.start();
  onTestFinished(() => store.initializer.clear());
  const look = () =>
    ['nobody', 'ann', 'otto'].map((user) => {
      runInAction(() => Object.assign(session, { user }));
      return store.isMasked;
    });
  expect(look()).toEqual([false, true, false]);

  // The last user looked at is otto, so this writes his record and the device's. Ann has her own,
  // and nobody falls back on the device.
  await store.setMasking(true);
  expect(look()).toEqual([true, true, true]);
  // The records of browsers go with the tab.
  delete records.ann;
  expect(look()).toEqual([true, true, true]);
  await store.setMasking(false);
  expect(look()).toEqual([false, false, false]);
});
