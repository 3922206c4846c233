import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { InitializerStore } from '#/state/InitializerStore';
import { startUp } from './startUp';

const stop = vi.fn();
const createStore = () => ({ initializer: new InitializerStore(() => stop, { name: 'test' }) });
const foregroundStore = observable.box<object>(
  { symbolTreeStore: createStore(), symbolListStore: createStore() },
  { deep: false },
);

vi.mock('#/network/regions/startKelvoConfiguration', () => ({ startKelvoConfiguration: () => ({}) }));
vi.mock('./RootStore', () => ({
  RootStore: class {
    initializer = { start: () => {} };

    get foregroundStore() {
      return foregroundStore.get();
    }
  },
}));

it('stops the catalogue that it has asked for when the account changes before anything is drawn', () => {
  startUp();
  expect(stop).not.toHaveBeenCalled();
  runInAction(() => foregroundStore.set({}));
  expect(stop).toHaveBeenCalledTimes(2);
});
