import { expect, it, vi } from 'vitest';
import { createBrowserStores } from './createBrowserStores';

it('what was still to be written when a user logs out is in no store afterwards', async () => {
  const { open, clear } = createBrowserStores(() => sessionStorage);
  const store = open('user');
  store.set('kept', 'of Ann');
  await vi.waitFor(() => expect(sessionStorage.getItem('user/kept')).toBe('of Ann'));
  store.set('late', 'of Ann');
  clear();
  window.dispatchEvent(new Event('pagehide'));
  expect([store.get('kept'), store.get('late'), sessionStorage.length]).toEqual([undefined, undefined, 0]);
});
