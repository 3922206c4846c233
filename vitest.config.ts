import { defineConfig } from 'vitest/config';
import { LongestFirst } from './test/projects/LongestFirst.ts';
import { resolveAs } from './test/projects/resolveAs.ts';

/** The phones' own code in Node against the sandbox, the way a person would use it. */
const phoneJourneys = (platform: 'android' | 'ios') => ({
  test: {
    name: platform,
    environment: 'node' as const,
    env: { PHONE: platform },
    include: ['test/phone-journeys/**/*.test.ts'],
    isolate: false,
    globalSetup: ['test/buildPhoneApps.ts'],
    setupFiles: ['test/setup/fixClock.ts', 'test/setup/fenceNetwork.ts'],
    // A phone draws in Node's one thread, which it may share with many others.
    testTimeout: 120_000,
    expect: { poll: { timeout: 15_000 } },
  },
});

export default defineConfig({
  test: {
    sequence: { sequencer: LongestFirst },
    globalSetup: ['test/setup/shareSoundScreens.ts'],
    projects: [
      'test/projects/vitest.logic.config.ts',
      'test/projects/vitest.views.config.ts',
      {
        // The chart page in its frame in a browser: alone, or with the app's stores running in the test.
        resolve: resolveAs('node'),
        define: { __DEV__: 'false' },
        test: {
          name: 'chart-page',
          environment: 'node',
          include: ['test/chart-page/**/*.test.ts'],
          isolate: false,
          setupFiles: ['test/setup/fixClock.ts', 'test/setup/fenceNetwork.ts', 'test/setup/dropPage.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 5000 } },
        },
      },
      {
        // The whole app in a browser against the sandbox, the way a person would use it.
        test: {
          name: 'journeys',
          environment: 'node',
          include: ['test/journeys/**/*.test.ts'],
          isolate: false,
          globalSetup: ['test/buildApp.ts'],
          setupFiles: ['test/setup/fixClock.ts', 'test/setup/fenceNetwork.ts', 'test/setup/dropPage.ts'],
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 15_000 } },
        },
      },
      phoneJourneys('android'),
      phoneJourneys('ios'),
      {
        // Every screen on a phone and in a browser side by side.
        test: {
          name: 'phone-layouts',
          environment: 'node',
          include: ['test/phone-layouts/**/*.test.ts'],
          globalSetup: ['test/buildPhoneApps.ts', 'test/buildApp.ts'],
          setupFiles: ['test/setup/fixClock.ts', 'test/setup/fenceNetwork.ts'],
          // A test goes through all of them. That takes three minutes, and five where others keep the machine busy.
          testTimeout: 600_000,
        },
      },
    ],
  },
});
