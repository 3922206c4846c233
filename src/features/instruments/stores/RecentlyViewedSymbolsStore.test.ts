/*
 * Checks what the list of viewed instruments keeps through a start, a log-in, a log-out and
 * damaged storage. The create helper writes the stored text first and then builds the store around
 * an observable auth state and a set of log-out listeners, so that a test can change the session
 * or fire a log-out at a chosen moment.
 */
import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { MmkvStorage } from '#/state/MmkvStorage';
import { RecentlyViewedSymbolsStore } from './RecentlyViewedSymbolsStore';

const listOf = (...names: string[]) =>
  JSON.stringify({ recentlyViewedSymbols: names.map((name) => ({ name })) });

const GUEST = { isLoading: false, isAuthorized: false, hasPendingSessionRecovery: false };

const readStored = () => openKeyValueStore('viewed').get('key')!;

const create = (storedText: string, auth = GUEST) => {
  const instance = openKeyValueStore('viewed');
  instance.set('key', storedText);
  // MobX copies the plain object, so changing the session in one test leaves the shared GUEST
  // untouched.
  const authStore = observable(auth);
  const listeners = new Set<() => unknown>();
  const store = new RecentlyViewedSymbolsStore(
    { authStore },
    {
      storage: new MmkvStorage({ instance, key: 'key' }),
      onLogoutSuccess: (listener) => {
        listeners.add(listener);
        return () => listeners.delete(listener);
      },
    },
  );
  return {
    store,
    listeners,
    view: (name: string) => store.addRecentlyViewedSymbol(ProtoOrvoSymbol.fromPartial({ name })),
    names: () => store.recentlyViewedSymbols.map(({ name }) => name).join(''),
    setAuth: (changes: Partial<typeof auth>) => runInAction(() => Object.assign(authStore, changes)),
  };
};

it('adds to the stored instruments even before its start: each once, newest first, ten at most', async () => {
  const { store, view, names } = create(listOf(...'ABCDEFGHIJ'));
  // Nothing is awaited before the check, so the stored list has to be there as soon as the first
  // instrument is added.
  view('C');
  expect(names()).toBe('CABDEFGHIJ');
  view('K');
  await store.initializer.start();
  // K makes eleven, and J, the oldest, falls out.
  expect(names()).toBe('KCABDEFGHI');
});

it('is emptied by a log-in, but not by a session that is found at the start', async () => {
  const { store, names, setAuth } = create(listOf('A'), { ...GUEST, isLoading: true });
  const started = store.initializer.start();
  // A timer lets the start get past its reading of the storage, so that it is waiting for
  // isLoading when the session appears.
  await new Promise((resolve) => setTimeout(resolve));
  setAuth({ isAuthorized: true });
  setAuth({ isLoading: false });
  await started;
  // Logging out in this way does not empty the list; the next change to signed in does.
  setAuth({ isAuthorized: false });
  expect(names()).toBe('A');
  setAuth({ isAuthorized: true });
  expect(names()).toBe('');
});

it('shows a guest nothing of a user whose log-out was cut short', async () => {
  const users = create(listOf(), { ...GUEST, isAuthorized: true });
  await users.view('A');
  // The stored text is read before create writes it back, so the second store starts as a guest
  // with the list that the user left.
  const { store, names } = create(readStored());
  await store.initializer.start();
  expect(names()).toBe('');
});

it('hears of a log-out before its start and after a second one, and not while it is stopped', async () => {
  const { store, listeners, names } = create(listOf('A'));
  // The constructor has subscribed already, so a log-out reaches the store before its start.
  for (const listener of listeners) await listener();
  await store.initializer.start();
  expect(names()).toBe('');
  store.initializer.clear();
  expect(listeners.size).toBe(0);
  await store.initializer.start();
  // One listener and not two: the restart subscribes again only because clearing removed the
  // earlier one.
  expect(listeners.size).toBe(1);
});

// Covers text that is not JSON, a wrong outer shape, and a list whose entries have no name.
it.each(['{"cut', '[]', '{"recentlyViewedSymbols":[null,1,{}]}'])(
  'begins anew when %s is stored',
  async (text) => {
    const { store, view } = create(text);
    await store.initializer.start();
    await view('A');
    expect(store.recentlyViewedSymbols).toMatchObject([{ name: 'A' }]);
  },
);
