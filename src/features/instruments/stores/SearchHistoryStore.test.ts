/*
 * Checks the order, limit and recovery of the search history, using a real persistent store over a
 * storage that create fills beforehand.
 */
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { SearchHistoryStore } from './SearchHistoryStore';

const create = (storedText: string) => {
  const instance = openKeyValueStore('history');
  instance.set('key', storedText);
  const storage = new MmkvStorage<string[]>({ instance, key: 'key' });
  return { store: new SearchHistoryStore({ persistStore: new PersistStore({ storage }) }), storage };
};

it('adds to the stored names even before its start: each once, newest first, twenty at most', async () => {
  const names = Array.from({ length: 20 }, (_, index) => `N${index}`);
  const { store, storage } = create(JSON.stringify(names));
  store.addSymbol('N19');
  // Names are compared with their case, so n19 joins N19 instead of replacing it. Moving N19
  // forward keeps twenty names, and the new one pushes out N18, leaving N0 to N17 behind the two.
  store.addSymbol('n19');
  await store.initializer.start();
  expect(store.symbols).toEqual(['n19', 'N19', ...names.slice(0, 18)]);
  expect(storage.getSync()).toEqual(store.symbols);
});

// Unreadable text, a value that is no list, and a list without names all count as an empty
// history.
it.each(['{"cut', '"text"', '[1,null,{}]'])('begins anew when %s is stored', async (text) => {
  const { store } = create(text);
  await store.initializer.start();
  await store.addSymbol('A');
  expect(store.symbols).toEqual(['A']);
});

it('goes on in memory when the storage is full', async () => {
  const { store, storage } = create('["A"]');
  // Every write now throws, yet addSymbol must resolve and the list in memory must still change.
  storage.setSync = () => {
    throw new Error('Full');
  };
  await store.addSymbol('B');
  expect(store.symbols).toEqual(['B', 'A']);
});
