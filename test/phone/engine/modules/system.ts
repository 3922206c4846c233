/*
 * Gives the app its platform constants, clock, timers, launch arguments and random bytes, mostly
 * by passing calls on to the host. Constants, feature flags and launch arguments are worked out
 * once on loading, while the app's state and the time are read at each call. Callbacks for
 * microtasks and idle time run inside `guard`. A module set to null is one that the phone does not
 * have.
 */
import { guard } from '../guard.ts';
import { device, host, isIos } from '../host.ts';
import { nitro } from '../nitro.ts';

const nothing = () => {};

/**
 * React Native wants the version as numbers: '1.2.3' becomes 1, 2 and 3.
 */
const [major, minor, patch] = host.versions.reactNative.split('.').map(Number);
const reactNativeVersion = { major, minor, patch, prerelease: null };

// A phone for tests shows no warnings over the screen. Its animations run.
const testing = { isTesting: true, isDisableAnimations: false, reactNativeVersion };

const constants = isIos
  ? {
      ...testing,
      forceTouchAvailable: false,
      osVersion: '26.1',
      systemName: 'iOS',
      interfaceIdiom: 'phone',
      isMacCatalyst: false,
    }
  : {
      ...testing,
      Version: 36,
      Release: '16',
      Serial: 'unknown',
      Fingerprint: 'phone',
      Model: 'Phone',
      uiMode: 'normal',
      Brand: 'Phone',
      Manufacturer: 'Phone',
    };

/** The engine's own: time, errors, what React Native measures of itself. */
export const systemModules = {
  PlatformConstants: { getConstants: () => constants },
  NativeReactNativeFeatureFlagsCxx: Object.fromEntries(
    Object.entries(host.featureFlags).map(([name, value]) => [name, () => value]),
  ),
  NativeMicrotasksCxx: {
    queueMicrotask: (run: () => void) => {
      // The promise puts the callback after the code that is running now. `guard` is inside
      // `then`, because the callback runs there and not during this call.
      Promise.resolve().then(() => guard(run));
    },
  },
  NativeIdleCallbacksCxx: {
    // The time remaining stays at 10 however long the callback works, so a loop that checks it
    // ends when its work runs out. The host's timer is returned as the handle that
    // `cancelIdleCallback` needs.
    requestIdleCallback: (run: (deadline: object) => void) =>
      host.after(5, () => guard(() => run({ didTimeout: false, timeRemaining: () => 10 }))),
    cancelIdleCallback: (timer: number) => host.cancel(timer),
  },
  NativePerformanceCxx: {
    now: () => host.now(),
    timeOrigin: () => host.startedAt,
    markWithResult: () => host.now(),
    // A start and a duration: each measure begins now and lasts 0.
    measureWithResult: () => [host.now(), 0],
    getEntries: () => [],
    getEntriesByName: () => [],
    getEntriesByType: () => [],
    getEventCounts: () => [],
    getSimpleMemoryInfo: () => ({}),
    getSupportedPerformanceEntryTypes: () => ['mark', 'measure', 'event'],
    getReactNativeStartupTiming: () => ({
      startTime: 1,
      endTime: 2,
      initializeRuntimeStart: 1,
      executeJavaScriptBundleEntryPointStart: 1,
    }),
    createObserver: () => ({}),
    takeRecords: () => [],
  },
  SourceCode: {
    getConstants: () => ({
      scriptURL: isIos ? 'file:///app/main.jsbundle' : 'assets://index.android.bundle',
    }),
  },
  AppState: {
    getConstants: () => ({ initialAppState: device.appState }),
    getCurrentAppState: (done: (answer: object) => void) => done({ app_state: device.appState }),
  },
  // What Android does with a press on its back button that the app does not want.
  DeviceEventManager: { invokeDefaultBackPressHandler: host.leave },
  SettingsManager: { getConstants: () => ({ settings: {} }) },
  DevSettings: { reload: () => host.restart(), reloadWithReason: () => host.restart(), addMenuItem: nothing },
  RNGetRandomValues: {
    // `count` is the number of bytes, not of characters in the base64 text.
    getRandomBase64: (count: number) => host.decode(host.randomBytes(count), 'base64', false),
  },
  LaunchArguments: (() => {
    // Parsed once while loading, so text that is not JSON throws right there. The value is offered
    // both as a member and through `getConstants`.
    const value = JSON.parse(host.launchArguments);
    return { value, getConstants: () => ({ value }) };
  })(),
  NitroModules: {
    install: () => {
      // The proxy becomes global when the library calls `install`, and is not there before.
      Object.assign(globalThis, { NitroModulesProxy: nitro });
    },
  },
  // Animations that the native side would run by itself run in JavaScript here.
  NativeAnimatedModule: null,
  NativeAnimatedTurboModule: null,
  // Tools for developers, which a release does not have either.
  DevLoadingView: null,
  DevMenu: null,
  FrameRateLogger: null,
  JSCHeapCapture: null,
  LogBox: null,
  ReactDevToolsRuntimeSettingsModule: null,
  ReactDevToolsSettingsManager: null,
  RedBox: null,
  SegmentFetcher: null,
};
