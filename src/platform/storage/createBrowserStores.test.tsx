/*
 * Checks when values reach the browser's storage and what is left of them after a logout, a failed
 * write or the sudden end of a tab. Small values are written at once, while those above 10,000
 * characters wait in memory for an idle browser or a page that is hidden or left. The tests use
 * different store names, because most of them share the real session storage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { createBrowserStores } from './createBrowserStores';

it('what was still to be written when a user logs out is in no store afterwards', async () => {
  const { open, clear } = createBrowserStores(() => sessionStorage);
  const store = open('user');
  store.set('kept', 'of Ann');
  await vi.waitFor(() => expect(sessionStorage.getItem('user/kept')).toBe('of Ann'));
  // 60,000 characters, so this value is still waiting when the stores are cleared.
  store.set('late', 'of Ann'.repeat(10_000));
  clear();
  // Would write whatever had stayed in the queue.
  window.dispatchEvent(new Event('pagehide'));
  // Other tests may have left something in the same browser.
  const left = Object.keys(sessionStorage).filter((key) => key.startsWith('user/'));
  expect([store.get('kept'), store.get('late'), left]).toEqual([undefined, undefined, []]);
});

it('only a store that is to be kept outlives the end of a session', () => {
  const { open, clear } = createBrowserStores(() => sessionStorage);
  const [application, user] = [open('ann-onboarding'), open('ann-user')];
  for (const store of [application, user]) store.set('entry', 'of Ann');
  // The name is what precedes the last slash: `ann-onboarding/entry` is kept, `ann-user/entry`
  // goes.
  clear((name) => name === 'ann-onboarding');
  expect([application.get('entry'), user.get('entry')]).toEqual(['of Ann', undefined]);
});

it('where there is no room, an old value does not stand for the new one, and who asks for it is told', () => {
  const kept = new Map([['full/account', 'of Ann']]);
  const storage = {
    getItem: (path: string) => kept.get(path) ?? null,
    removeItem: (path: string) => kept.delete(path),
    // Reads and removals still work, so the failed write can take Ann's old value away.
    setItem: () => {
      throw new Error('full');
    },
  };
  const { open } = createBrowserStores(() => storage as unknown as Storage);
  const store = open('full');
  store.set('account', 'of Bert');
  expect(store.get('account')).toBeUndefined();
  expect(() => open('full', { reportsFailedWrites: true }).set('account', 'of Bert')).toThrow('full');
});

it('a browser that forbids site data lets the app go on without', () => {
  const { open, clear } = createBrowserStores(() => {
    throw new Error('forbidden');
  });
  const store = open('forbidden');
  store.set('session', 'of Ann');
  expect(store.get('session')).toBeUndefined();
  expect(clear).not.toThrow();
});

describe('a tab that ends before its browser is idle', () => {
  beforeEach(() => {
    // Never calls back, so that only the events of the page can write what waits.
    vi.stubGlobal('requestIdleCallback', () => 0);
  });
  afterEach(() => vi.unstubAllGlobals());

  it('has kept the session and the choices, and once hidden also what is large', () => {
    const { open } = createBrowserStores(() => sessionStorage);
    const [store, large] = [open('tab'), 'x'.repeat(100_000)];
    store.set('catalogue', large);
    store.set('session', 'of Ann');
    expect(sessionStorage.getItem('tab/session')).toBe('of Ann');
    // The storage has nothing yet, but a read is answered from the queue.
    expect([sessionStorage.getItem('tab/catalogue'), store.get('catalogue')]).toEqual([null, large]);

    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
    expect(sessionStorage.getItem('tab/catalogue')).toBe(large);
  });

  it('keeps the last of several values, whatever their sizes', () => {
    const store = createBrowserStores(() => sessionStorage).open('sizes');
    store.set('list', 'x'.repeat(100_000));
    // The short value is written at once and must also remove the long one from the queue, or
    // leaving the page would write the 100,000 characters over it.
    store.set('list', 'short');
    window.dispatchEvent(new Event('pagehide'));
    expect(sessionStorage.getItem('sizes/list')).toBe('short');
  });
});
