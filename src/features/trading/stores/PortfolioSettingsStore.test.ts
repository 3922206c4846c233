import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { PortfolioSettingsStore } from './PortfolioSettingsStore';

test('the private mode is that of the user, who may be known only after the start', async () => {
  const session = observable({ user: 'nobody' });
  const store = new PortfolioSettingsStore({
    storage: {
      get tag() {
        return session.user;
      },
      getSync: () => (session.user === 'ann' ? { isMasked: true } : undefined),
      setSync: () => {},
    },
  });
  await store.initializer.start();
  onTestFinished(() => store.initializer.clear());
  const seen = ['nobody', 'ann', 'otto'].map((user) => {
    runInAction(() => Object.assign(session, { user }));
    return store.isMasked;
  });
  expect(seen).toEqual([false, true, false]);
});
