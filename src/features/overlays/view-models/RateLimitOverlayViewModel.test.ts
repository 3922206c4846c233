/*
 * Runs the overlay view model against a real rate-limit interceptor on fake time that starts at 0.
 * A test locks the interceptor with a "too many requests" error, moves the clock or the screen,
 * and reads back what the user would see. The connector's health check, the navigation and the
 * link opener are faked, and the variables they read can be changed in the middle of a test.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { locatePage } from '#/features/client-area/logic/locatePage';
import { LocaleStore } from '#/localisation/LocaleStore';
import { RateLimitInterceptor } from '#/network/RateLimitInterceptor';
import { openLink } from '#/platform/web-pages/openLink';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { RateLimitOverlayViewModel } from './RateLimitOverlayViewModel';

vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn(async () => {}) }));

const navigate = vi.fn();
let connector: 'refuses' | 'is away' | 'is well';
let navigation: { currentScreenName: string; tab: string | undefined };
let limiter: RateLimitInterceptor;
let overlay: RateLimitOverlayViewModel;

const lock = () => limiter.onError({ errorCode: ProtoOrvoErrorCodes.ERROR_CODES_TOO_MANY_REQUESTS });
/**
 * The button only counts while the overlay is visible, so the two getters fold into three states.
 */
const read = () => {
  const { isOverlayVisible, showContactButton } = overlay;
  return isOverlayVisible ? (showContactButton ? 'help' : 'wait') : 'nothing';
};
const show = (currentScreenName: string) =>
  runInAction(() => Object.assign(navigation, { currentScreenName }));

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  connector = 'refuses';
  navigation = observable({ currentScreenName: 'HomeScreen', tab: 'Home' });
  limiter = new RateLimitInterceptor({
    featureFlagsStore: { get: () => ({ payload: { enabled: true } }) },
    getConnectorHttpClient: () => ({
      healthCheck: async () => {
        if (connector === 'is away') throw new Error('offline');
        return { isInCooldown: connector === 'refuses' };
      },
    }),
  });
  overlay = new RateLimitOverlayViewModel({
    rateLimitInterceptor: limiter,
    localeStore: new LocaleStore(),
    navigationStore: {
      get currentScreenName() {
        return navigation.currentScreenName;
      },
      getActiveMainTab: () => navigation.tab as 'Home' | undefined,
      navigate,
    },
  });
  // Without the start nothing records when the overlay appeared, and "help" could never be read.
  overlay.initializer.start();
});

afterEach(() => {
  overlay.initializer.clear();
  limiter.clearLock();
  vi.useRealTimers();
});

it.each(['refuses', 'is away'] as const)(
  'offers help after 15 seconds while the connector %s',
  async (state) => {
    connector = state;
    expect(read()).toBe('nothing');
    lock();
    expect(read()).toBe('wait');
    // The limit is inclusive: at 14,999 ms it is still "wait", and the one millisecond more makes
    // 15,000.
    await vi.advanceTimersByTimeAsync(14_999);
    expect(read()).toBe('wait');
    await vi.advanceTimersByTimeAsync(1);
    expect(read()).toBe('help');
    connector = 'is well';
    await vi.advanceTimersByTimeAsync(5000);
    expect(read()).toBe('nothing');
  },
);

it('lets people read a page, and then begins anew', async () => {
  lock();
  await vi.advanceTimersByTimeAsync(16_000);
  show('WebView');
  expect(read()).toBe('nothing');
  // After 16 seconds the button was due, but the page hid the overlay and reset its start. Coming
  // back starts again from 16,000, so no time has passed yet.
  show('HomeScreen');
  expect(read()).toBe('wait');
});

it('opens the contact page in the app, and outside before there is a screen for it', async () => {
  await overlay.onPressContactButton();
  const [, way] = navigate.mock.lastCall!;
  expect(way).toMatchObject({ screen: 'Main', params: { screen: 'WebView' } });
  // The link sits two levels down, because the route goes from Root through Main to WebView.
  const { link } = way.params.params;
  runInAction(() => Object.assign(navigation, { tab: undefined }));
  await overlay.onPressContactButton();
  expect(openLink).toHaveBeenCalledWith(locatePage(link));
  // Still one call after two presses, so the second one went outside only.
  expect(navigate).toHaveBeenCalledOnce();
});
