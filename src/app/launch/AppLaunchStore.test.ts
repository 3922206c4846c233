import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import {
  defaultFeatureFlagValues,
  type FeatureFlagKey,
} from '#/network/feature-flags/defaultFeatureFlagValues';
import type { FeatureFlagUser } from '#/network/feature-flags/FeatureFlagRepository';
import { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';
import { AppLaunchStore } from './AppLaunchStore';
import { parseFeatureFlagsLaunchArg } from './parseFeatureFlagsLaunchArg';

const log = vi.fn();
beforeEach(() => setLogTarget((_, ...line) => log(JSON.stringify(line))));
afterEach(() => {
  vi.useRealTimers();
  setLogTarget(() => {});
  log.mockReset();
});

const setUp = (launchArgs: Record<string, unknown>, appEnv = 'dev') => {
  const session = observable.object<{ userProfile?: FeatureFlagUser }>({ userProfile: undefined });
  const initializer = observable({ isInited: true });
  const authenticate = vi.fn(async (_email: string, _password: string) => {});
  const featureFlagsStore = new FeatureFlagsStore(
    { userProvider: session, activeAccountProvider: {} },
    { provider: LaunchDarklyFeatureFlagRepository.shared, wellKnownFeatureFlags: defaultFeatureFlagValues },
  );
  const store = new AppLaunchStore(
    { featureFlagsStore, authStore: { initializer, authenticate } },
    { isBiometricsReady: () => false, launchArgs, appEnv },
  );
  return { store, featureFlagsStore, session, initializer, authenticate };
};

const read = (store: FeatureFlagsStore, keys: FeatureFlagKey[]) => keys.map((key) => store.get(key)?.payload);

it('reads one switch a line and leaves out what is none', () => {
  const text = ' A_2026_01 : TRUE\n: true\nB_2026_01:false\r\nC_2026_01\nD_2026_01: yes\n\nE: F: true';
  expect(parseFeatureFlagsLaunchArg(text)).toEqual([
    { key: 'A_2026_01', enabled: true },
    { key: 'B_2026_01', enabled: false },
  ]);
});

describe('feature flags', () => {
  const featureFlags =
    'CHART_MVVM_2026_07: true\nBLUR_VIEW_2026_07: false\nSCA_WEBVIEW_VARIANT_2026_01: true\ntoString: true';
  const keys: FeatureFlagKey[] = ['CHART_MVVM_2026_07', 'BLUR_VIEW_2026_07', 'SCA_WEBVIEW_VARIANT_2026_01'];

  it('hold from the first moment on, through the start of the flag store and a login', async () => {
    const { store, featureFlagsStore, session } = setUp({ featureFlags });
    await Promise.all([store.initializer.start(), featureFlagsStore.initializer.start()]);
    runInAction(() => {
      session.userProfile = { id: 42 };
    });
    await vi.waitFor(() => expect(featureFlagsStore.ready).toBe(true));
    expect(read(featureFlagsStore, keys)).toEqual([true, false, 'legacy']);
  });

  it.each([
    ['a production build', { featureFlags }, 'prod'],
    ['a blank text', { featureFlags: ' \n ' }, 'dev'],
    ['no text', { featureFlags: true }, 'dev'],
  ])('change nothing with %s', async (_, launchArgs, appEnv) => {
    const { store, featureFlagsStore } = setUp(launchArgs, appEnv);
    await store.initializer.start();
    expect(read(featureFlagsStore, keys)).toEqual([false, true, 'legacy']);
    expect(log).not.toHaveBeenCalled();
  });
});

it('tells of feature flags that it cannot read', async () => {
  await setUp({ featureFlags: 'CHART_MVVM_2026_07:true,BLUR_VIEW_2026_07:false' }).store.initializer.start();
  expect(log.mock.calls.join()).toContain('CHART_MVVM_2026_07:true,');
});

describe('signing in', () => {
  const credentials = { email: 'ann@b.test', password: 123456 };

  it('waits for the session and keeps the password out of the log, whatever happens', async () => {
    const { store, initializer, authenticate } = setUp(credentials);
    authenticate.mockRejectedValue(new Error('wrong'));
    initializer.isInited = false;
    const started = store.initializer.start();
    expect(authenticate).not.toHaveBeenCalled();
    runInAction(() => {
      initializer.isInited = true;
    });
    await started;
    expect(authenticate).toHaveBeenCalledExactlyOnceWith('ann@b.test', '123456');
    expect(log).toHaveBeenCalledTimes(2);
    expect(log.mock.calls.join()).not.toMatch(/ann@b|123456/);
  });

  it.each([
    ['without a password', { email: 'ann@b.test' }, 'dev'],
    ['in a production build', credentials, 'prod'],
  ])('does not happen %s', async (_, launchArgs, appEnv) => {
    const { store, authenticate } = setUp(launchArgs, appEnv);
    await store.initializer.start();
    expect(authenticate).not.toHaveBeenCalled();
  });

  it('is given up when the session does not come', async () => {
    vi.useFakeTimers();
    const { store, initializer, authenticate } = setUp(credentials);
    initializer.isInited = false;
    const started = expect(store.initializer.start()).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(10_000);
    await started;
    expect(authenticate).not.toHaveBeenCalled();
  });
});
