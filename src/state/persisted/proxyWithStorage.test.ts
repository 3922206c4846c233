import { runInAction } from 'mobx';
import { describe, expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { proxyWithStorage } from './proxyWithStorage';

let count = 0;

/** A place of its own for each record, with what an earlier run left there. */
const place = (stored?: string) => {
  count += 1;
  const [instance, key] = [openKeyValueStore(`instance-${count}`), `key-${count}`];
  if (stored !== undefined) instance.set(key, stored);
  return { instance, key, read: () => JSON.parse(instance.get(key) ?? 'null') };
};

const migrations = {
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

  it.each([
    ['without a version', '{"size":3}', { version: 2, volume: { value: 3 } }],
    ['of a version between', '{"version":1,"volume":3}', { version: 2, volume: { value: 3 } }],
    ['of a later version', '{"version":7,"volume":3}', { version: 7, volume: 3 }],
    ['of a version that nothing leads on from', '{"version":0.5,"size":3}', { version: 0.5, size: 3 }],
    ['cut off', '{"size":', { version: 2, volume: { value: 1 } }],
    ['that is no record', 'null', { version: 2, volume: { value: 1 } }],
    ['that is empty', '', { version: 2, volume: { value: 1 } }],
  ])('takes a stored text %s', (_, stored, expected) => {
    const { read, ...at } = place(stored);
    const defaultState = { version: 2, volume: { value: 1 } };
    expect(proxyWithStorage({ ...at, defaultState, migrations, currentVersion: 2 })).toEqual(expected);
    expect(read()).toEqual(expected);
  });

  it('gives a key and an instance to one record only', () => {
    const [first, second] = [place(), place()];
    proxyWithStorage({ ...first, defaultState: {} });
    expect(() => proxyWithStorage({ ...second, key: first.key, defaultState: {} })).toThrow(first.key);
    expect(() => proxyWithStorage({ ...first, key: second.key, defaultState: {} })).toThrow(
      first.instance.name,
    );
  });

  it('goes on when the storage is full', () => {
    const { instance, key } = place();
    const set = () => {
      throw new Error('no room');
    };
    const state = proxyWithStorage({ instance: { ...instance, set }, key, defaultState: { isOn: false } });
    runInAction(() => {
      state.isOn = true;
    });
    expect(state.isOn).toBe(true);
  });
});
