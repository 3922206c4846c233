/*
 * Follows the analytics record through the two browser storages: a guest's lives in
 * `localStorage`, a user's in `sessionStorage`. Visits are imitated by loading the module afresh.
 */
import { expect, it, vi } from 'vitest';

const PATH = 'segment-store/segment-key';
const ANN = { anonymousId: 'a', userId: '7' };
const GUEST = { anonymousId: 'b' };

/** A browser's session ends with its tab. */
const visit = async () => {
  sessionStorage.clear();
  // The module reads storage once, as it loads, and then keeps the record in memory; without the
  // reset a second visit would see the first one's copy.
  vi.resetModules();
  return (await import('./segmentState')).segmentActions;
};

it('a browser remembers a guest from visit to visit, but no user', async () => {
  // As earlier versions left it.
  localStorage.setItem(PATH, JSON.stringify({ userInfo: ANN }));
  const first = await visit();
  expect(await first.get('userInfo')).toBeUndefined();
  await first.set('userInfo', GUEST);

  const second = await visit();
  expect(await second.get('userInfo')).toEqual(GUEST);
  // Gaining a `userId` moves the record to the session and clears the guest's, so the next visit
  // finds neither.
  await second.set('userInfo', { ...GUEST, userId: '7' });
  expect(sessionStorage.getItem(PATH)).toContain('"7"');
  expect(await (await visit()).get('userInfo')).toBeUndefined();
});

it('a log-out leaves nothing that was still to be sent about the user', async () => {
  const { set } = await visit();
  await set('userInfo', ANN);
  await set('unsent', [{ ...ANN, event: 'Order sent' }]);
  // Modules are not reset here, so the clean-up works on the very record filled above.
  const { cleanupSegmentState } = await import('./cleanupSegmentState');
  await cleanupSegmentState();
  expect([localStorage, sessionStorage].map((storage) => storage.getItem(PATH))).toEqual([null, null]);
});
