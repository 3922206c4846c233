/*
 * Checks that a symbol list survives being kept as a table, and that the table stays small. Each
 * test writes through the wrapped storage or straight into the store beneath it, then reads back
 * through the wrapper.
 */
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { World } from '../../../../sandbox/world/World';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { keepAsTable } from './symbolTable';

const open = () => {
  // A random id gives each call a store of its own, so no test reads another's list.
  const instance = openKeyValueStore(crypto.randomUUID());
  return { instance, storage: keepAsTable(new MmkvStorage({ instance, key: 'list' })) };
};

it('6,000 instruments take less than a fifth of what a browser keeps, and none loses anything', () => {
  const world = new World({ instruments: 6000, seed: 1, now: Date.now });
  const all = [...world.instruments.values()].map((instrument) => instrument.describe(Date.now()));
  const kept = { readAt: 1, symbols: Object.fromEntries(all.map((symbol) => [symbol.name, symbol])) };
  const { instance, storage } = open();
  storage.setSync(kept);
  expect(instance.get('list')!.length).toBeLessThan(1_000_000);
  expect(storage.getSync()).toEqual(kept);
});

it('keeps apart what an instrument lacks, and what only a later one has', () => {
  const { storage } = open();
  const symbols = {
    A: createFakeSymbol({ name: 'A', marginRate: undefined }),
    B: createFakeSymbol({ name: 'B', closePrice: 0, aliases: 'null' }),
  };
  // A closePrice of 0 and the text "null" must not be taken for the null that marks an absent
  // field.
  storage.setSync({ readAt: 1, symbols });
  expect(storage.getSync()).toEqual({ readAt: 1, symbols });
});

it('a list that an earlier version has kept counts as none', () => {
  const { instance, storage } = open();
  // This JSON has symbols but no rows, which is how getSync tells it from a table.
  instance.set('list', JSON.stringify({ readAt: 1, symbols: { EURUSD: createFakeSymbol() } }));
  expect(storage.getSync()).toBeUndefined();
});
