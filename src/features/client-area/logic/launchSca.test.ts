/*
 * Checks which way a page of the client area opens and what launchSca answers. Each case builds a
 * root store around one flag value and a browser that writes down the address it is given, so both
 * routes end up in one list of opened pages. The last cases swap in a browser that throws, and
 * read the shared unsupported-browser state afterwards.
 */
import { afterEach, expect, it } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { env } from '#/network/config/env';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { NoWindowError } from '#/platform/web-pages/blockedWindow';
import { setBrowserUser } from '#/platform/web-pages/inAppBrowser.node';
import { setRootStore } from '#/root/getRootStore';
import { launchSca, type ScaLaunchOptions } from './launchSca';

/**
 * Must run before launchSca, which reads the root store at call time. The returned array fills up
 * later, as pages open.
 */
const start = (variant: string | undefined) => {
  const opened: string[] = [];
  env.AUTH0_WEBSITE = 'https://my.zelvarin.com';
  setBrowserUser(async (address) => {
    opened.push(`browser ${address}`);
    return { type: 'success', url: 'zelvarin://accounts?accountId=77' };
  });
  // Without a variant the flag lookup itself gives undefined, not an object with an empty payload.
  setRootStore({
    featureFlagsStore: { get: () => variant && { payload: variant } },
    localeStore: { locale: 'es-ES', strings: { scaWebView: { title: 'My Account' } } },
    networkStore: {
      scaHttpClient: { getTokens: async () => ({ text1: 'a', text2: 'b', user_id: 1 }) },
    },
    foregroundStore: {
      appNavigationStore: {
        navigateToScaWebView: ({ title, link }: Record<string, string>) =>
          opened.push(`screen ${title} ${link}`),
      },
    },
  } as unknown as RootStore);
  return opened;
};

afterEach(() => setBrowserUser(undefined));

const PAGE = 'https://my.zelvarin.com/my-profile?acquisitionSource=zv-mobile';
/**
 * The es-ES of the store arrives as es, and the tokens follow it in the order text1, text2,
 * user_id.
 */
const SIGNED_IN = `browser ${PAGE}&locale=es&text1=a&text2=b&user_id=1`;

it.each<[string | undefined, ScaLaunchOptions, string]>([
  ['legacy', {}, SIGNED_IN],
  ['scaIAB', {}, SIGNED_IN],
  [undefined, {}, SIGNED_IN],
  ['scaWebView', { inAppBrowserBehaviour: true }, SIGNED_IN],
  ['scaWebView', { inAppBrowserBehaviour: true, noSCARequired: true }, `browser ${PAGE}`],
  ['scaWebView', {}, `screen My Account ${PAGE}`],
])('with the variant %s and %j opens %s', async (variant, options, page) => {
  const opened = start(variant);
  const result = await launchSca({ pathname: '/my-profile' }, options);
  // Comparing the whole list also proves that no second page was opened.
  expect(opened).toEqual([page]);
  // A screen of the app says nothing more than that it has opened.
  expect(result.searchParams?.accountId).toBe(page.startsWith('browser') ? '77' : undefined);
  expect(result.type).toBe('success');
});

it.each([{}, { noSCARequired: true }])(
  'a browser that opens no window is told of, with %j',
  async (options) => {
    start('scaIAB');
    // Has to come after start, which registers a browser that succeeds.
    setBrowserUser(async () => {
      throw new NoWindowError();
    });
    // Cleared first, so that the true read below can only come from this launch.
    unsupportedBrowserActions.setIsBrowserUnsupported(false);
    expect((await launchSca({ pathname: '/my-profile' }, options)).type).toBe('cancel');
    expect(unsupportedBrowserActions.getIsBrowserUnsupported()).toBe(true);
  },
);
