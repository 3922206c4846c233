/*
 * Checks that the badge for a new calendar goes away once the calendar is opened, and that a later
 * store over the same storage remembers it.
 */
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { EconomicCalendarVisitStore } from './EconomicCalendarVisitStore';

it('calls the calendar new until somebody has opened it, also after a restart', async () => {
  const storage = new MmkvStorage<boolean>({ instance: openKeyValueStore('visit'), key: 'visit' });
  // Each call stands for a restart. The badge has to stay hidden until the initializer has run.
  const start = async () => {
    const store = new EconomicCalendarVisitStore({ storage });
    expect(store.isNewBadgeVisible).toBe(false);
    await store.initializer.start();
    return store;
  };
  const store = await start();
  expect(store.isNewBadgeVisible).toBe(true);
  await store.markOpened();
  expect(store.isNewBadgeVisible).toBe(false);
  expect((await start()).isNewBadgeVisible).toBe(false);
});
