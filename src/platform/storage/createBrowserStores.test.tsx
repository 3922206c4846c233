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
  // Other tests may have left something in the same browser.
  const left = Object.keys(sessionStorage).filter((key) => key.startsWith('user/'));
  expect([store.get('kept'), store.get('late'), left]).toEqual([undefined, undefined, []]);
});
