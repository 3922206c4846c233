/*
 * Follows records through `proxyWithStorage`: what it makes of a stored text, what it writes back
 * and whom a record belongs to. Most tests lay a text into a fresh place, build the record on it
 * and compare the state or the stored text with what is expected. The later ones cover the log, a
 * change of user and a storage that refuses to write.
 */
import { runInAction } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { proxyWithStorage } from './proxyWithStorage';
import { changeUser, userStore } from './userStore';

/**
 * Keys and instance names stay taken for as long as the module lives, so a number that only grows
 * keeps one test from blocking the next.
 */
let count = 0;

/** A place of its own for each record, with what an earlier run left there. */
const place = (stored?: string) => {
  count += 1;
  const [instance, key] = [openKeyValueStore(`instance-${count}`), `key-${count}`];
  if (stored !== undefined) instance.set(key, stored);
  return { instance, key, read: () => JSON.parse(instance.get(key) ?? 'null') };
};

/**
 * A stored `{"size":3}` counts as version 0, becomes `volume: 3` at version 1 and `volume: {
 * value: 3 }` at version 2. The step from -1 throws when `sizes` is absent, which one row below
 * uses as its failing migration.
 */
const migrations = {
  [-1]: ({ sizes }: { sizes: number[] }) => ({ version: 0, size: sizes[0] }),
  0: ({ size }: { size: number }) => ({ version: 1, volume: size }),
  1: ({ volume }: { volume: number }) => ({ version: 2, volume: { value: volume } }),
};

describe('proxyWithStorage', () => {
  it('stores the default at once, unmigrated, and every later change at any depth', () => {
    const { read, ...at } = place();
    const state = proxyWithStorage<{
      version: number;
      from?: string;
      live: { isOn: boolean; ids: number[] };
    }>({
      ...at,
      defaultState: { version: 0, from: undefined, live: { isOn: false, ids: [] } },
      migrations,
      currentVersion: 2,
    });
    // The default stays at version 0 although the current one is 2, since only what was read from
    // storage is migrated.
    expect(read()).toEqual({ version: 0, live: { isOn: false, ids: [] } });

    runInAction(() => {
      state.live.isOn = true;
    });
    expect(read().live.isOn).toBe(true);
    runInAction(() => {
      state.from = 'today';
      state.live.ids.push(7);
    });
    expect(read()).toEqual({ version: 0, from: 'today', live: { isOn: true, ids: [7] } });
  });

  // Version 7 is above the current one, so no step runs. From 0.5 no step leads on: the record
  // keeps its `size`, and the missing `volume` is filled in from the default. A failing step, a
  // broken text, `null` and an empty text all end at the whole default.
  it.each([
    ['without a version', '{"size":3}', { version: 2, volume: { value: 3 } }],
    ['of a version between', '{"version":1,"volume":3}', { version: 2, volume: { value: 3 } }],
    ['of a later version', '{"version":7,"volume":{"value":3}}', { version: 7, volume: { value: 3 } }],
    [
      'of a version that nothing leads on from',
      '{"version":0.5,"size":3}',
      { version: 0.5, size: 3, volume: { value: 1 } },
    ],
    ['on which a migration fails', '{"version":-1}', { version: 2, volume: { value: 1 } }],
    ['cut off', '{"size":', { version: 2, volume: { value: 1 } }],
    ['that is no record', 'null', { version: 2, volume: { value: 1 } }],
    ['that is empty', '', { version: 2, volume: { value: 1 } }],
  ])('takes a stored text %s', (_, stored, expected) => {
    const { read, ...at } = place(stored);
    const defaultState = { version: 2, volume: { value: 1 } };
    expect(proxyWithStorage({ ...at, defaultState, migrations, currentVersion: 2 })).toEqual(expected);
    expect(read()).toEqual(expected);
  });

  it.each([
    ['without its lists', '{}', { ids: [], live: { isOn: false } }],
    ['with other things in their place', '{"ids":{},"live":"yes"}', { ids: [], live: { isOn: false } }],
    ['with items that are none', '{"ids":[null,{},{"id":7}],"live":{}}', { ids: [{ id: '7' }], live: {} }],
    ['with a consent that nobody gave', '{"ids":[],"live":{"isOn":"no"}}', { ids: [], live: {} }],
  ])('leaves out what cannot be read of a record %s', (_, stored, expected) => {
    const defaultState = { ids: [], live: { isOn: false } };
    // The default's empty list says nothing about its items, so the example adds one, and `'id'`
    // as the field each needs. Thus `null` and `{}` drop out and the number 7 becomes `'7'`. Only
    // lists and records at the top level are filled in from the default, so a `live` without a
    // readable `isOn` stays empty.
    const example = { ...defaultState, ids: [{ id: '' }, 'id'] } as const;
    const { read, ...at } = place(stored);
    proxyWithStorage<{ ids: { id: string }[]; live: { isOn: boolean } }>({ ...at, defaultState, example });
    expect(read()).toEqual(expected);
  });

  it('reports an unreadable record once it is there, for the log itself looks into one', async () => {
    // `state` has no value until `proxyWithStorage` returns, and reading it earlier would throw.
    // The log call must therefore come in a later microtask, which the `await` below lets run.
    const log = vi.fn(() => state.level);
    setLogTarget(log);
    const state = proxyWithStorage({ ...place('{"level":'), defaultState: { level: 'info' } });
    await Promise.resolve();
    expect(log).toHaveReturnedWith('info');
  });

  it('gives a key and an instance to one record only', () => {
    const [first, second] = [place(), place()];
    proxyWithStorage({ ...first, defaultState: {} });
    expect(() => proxyWithStorage({ ...second, key: first.key, defaultState: {} })).toThrow(first.key);
    expect(() => proxyWithStorage({ ...first, key: second.key, defaultState: {} })).toThrow(
      first.instance.name,
    );
  });

  it('what one user has chosen is never taken for the choice of the next, who has made none', () => {
    const choices = proxyWithStorage<{ version: number; isQuick?: boolean }>({
      instance: userStore,
      key: 'choices',
      defaultState: { version: 1 },
    });
    // Each user's choice is read before it is made. Ann finds nothing and chooses, Bert finds
    // nothing, Ann finds her `true` again, and with nobody signed in the default returns. Bert's
    // default has no `isQuick`, so the field must be deleted at the switch and not merely
    // overwritten.
    const seen = ['ann', 'bert', 'ann', null].map((user) => {
      changeUser(user);
      const { isQuick } = choices;
      if (user === 'ann') runInAction(() => Object.assign(choices, { isQuick: true }));
      return isQuick;
    });
    expect(seen).toEqual([undefined, undefined, true, undefined]);
  });

  it('goes on when the storage is full', () => {
    const { instance, key } = place();
    const set = () => {
      throw new Error('no room');
    };
    // Only `set` is replaced, so reading works as usual. The error is caught while storing, and
    // the change stays in memory.
    const state = proxyWithStorage({ instance: { ...instance, set }, key, defaultState: { isOn: false } });
    runInAction(() => {
      state.isOn = true;
    });
    expect(state.isOn).toBe(true);
  });
});
