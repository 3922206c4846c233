import { expect, it, vi } from 'vitest';
import { getRootStore } from '#/root/getRootStore';
import { startUp } from './startUp';

let attempts = 0;

vi.mock('./RootStore', () => ({
  RootStore: class {
    constructor() {
      attempts += 1;
      if (attempts === 1) throw new Error('no storage');
    }
  },
}));

it('leaves no later attempt to build the stores, which nobody would start', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(startUp().isLoaded).toBe(true);
  expect(getRootStore).toThrow('no storage');
});
