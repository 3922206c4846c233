import { logger } from '#/logging/logger';
import type { RouteParams } from '#/navigation/routeParams';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { isIOS } from '#/platform/device/isIOS';
import { NoWindowError } from '#/platform/web-pages/blockedWindow';
import { type AuthSessionResult, inAppBrowser } from '#/platform/web-pages/inAppBrowser';
import { getRootStore } from '#/root/getRootStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import {
  buildScaLink,
  composeScaUrl,
  parseDeeplink,
  prefix,
  redactUrlSearchParams,
  type ScaLaunchRequest,
} from './scaUrl';
import { waitForScreen } from './screenEnds';

/** How a page of the client area ended. */
export type ScaLaunchResult = AuthSessionResult & {
  /** What the page says in the address that led back. */
  searchParams?: Record<string, string | undefined>;
  /** It was never open: it could not be, or a later one took its place. */
  hasFailed?: true;
  /** Resolves once the page has closed where it is a screen of the app. The answer itself does not wait for that. */
  screenEnd?: Promise<void>;
};

export type ScaLaunchOptions = {
  /** The page needs nobody to be signed in. Nothing else counts then. */
  noSCARequired?: boolean;
  /** The answer matters, which only the in-app browser gives. */
  inAppBrowserBehaviour?: boolean;
  /** The header in place of the usual one when the page opens on a screen of the app. */
  screenHeader?: RouteParams['ScaWebView']['screenHeader'];
};

/** The values of the flag that says where the pages of the client area open. */
export enum SCAWebViewVariant {
  Legacy = 'legacy',
  WebView = 'scaWebView',
  InAppBrowser = 'scaIAB',
}

const FAILURE: ScaLaunchResult = { type: 'cancel', hasFailed: true };

const withSearchParams = (result: AuthSessionResult): ScaLaunchResult =>
  result.type === 'success' ? { ...result, searchParams: parseDeeplink(result.url ?? '') } : result;

/** A press that opens nothing needs a reason. */
const tellOfBlockedWindow = (error: unknown): void => {
  if (error instanceof NoWindowError) unsupportedBrowserActions.setIsBrowserUnsupported(true);
};

let currentPublicPage: symbol | undefined;

/** A page that signs nobody in, such as the registration. Fails only when its address cannot be built. */
const launchScaAuthSession = async (request: ScaLaunchRequest): Promise<ScaLaunchResult> => {
  const address = buildScaLink(request);
  if (isIOS() && currentPublicPage) inAppBrowser.closeAuthSession();
  const page = Symbol('page');
  currentPublicPage = page;
  try {
    if (!(await inAppBrowser.isAvailable())) {
      unsupportedBrowserActions.setIsBrowserUnsupported(true);
      return FAILURE;
    }
    return withSearchParams(await inAppBrowser.openAuthSession(address, prefix));
  } catch (error) {
    if (error) {
      logger.error('[launchSca] @AppsFlyer error launchSCA url:', redactUrlSearchParams(address));
    }
    tellOfBlockedWindow(error);
    return FAILURE;
  } finally {
    // A page that was closed for the next one ends while that is open.
    if (currentPublicPage === page) currentPublicPage = undefined;
  }
};

const signInToPage = async (link: string): Promise<string | undefined> => {
  try {
    const { localeStore, networkStore } = getRootStore();
    const tokens = await networkStore.scaHttpClient.getTokens();
    return composeScaUrl(link, { locale: localeStore.locale, tokens });
  } catch (error) {
    logger.error('[openIABSca] @AppsFlyer error getting tokens or building SCA URL when launching SCA:', {
      href: redactUrlSearchParams(link),
      error,
    });
    return undefined;
  }
};

/** Of several quick calls only the last one opens its page. */
let currentLaunch: symbol | undefined;

/** A page on which the user is signed in. Fails only when its address cannot be built. */
const openIABSca = async (request: ScaLaunchRequest): Promise<ScaLaunchResult> => {
  const link = buildScaLink(request);
  if (currentLaunch) inAppBrowser.closeAuthSession();
  const launch = Symbol('launch');
  currentLaunch = launch;
  const isOvertaken = () => currentLaunch !== launch;
  try {
    const isAvailable = await inAppBrowser.isAvailable();
    if (isOvertaken()) return FAILURE;
    if (!isAvailable) {
      unsupportedBrowserActions.setIsBrowserUnsupported(true);
      return FAILURE;
    }
    const address = await signInToPage(link);
    if (isOvertaken()) return FAILURE;
    if (!address) {
      const { localeStore, toastStore } = getRootStore();
      toastStore.show({ type: ToastType.Error, title: localeStore.strings.scaWebView.openWebViewError });
      return FAILURE;
    }
    return withSearchParams(await inAppBrowser.openAuthSession(address, prefix));
  } catch (error) {
    logger.error('[openIABSca] @AppsFlyer error launchSCA url:', {
      href: redactUrlSearchParams(link),
      error,
    });
    tellOfBlockedWindow(error);
    return FAILURE;
  } finally {
    if (!isOvertaken()) currentLaunch = undefined;
  }
};

/** Opens the page on a screen of the app, which signs the user in by itself. */
const openWebViewSCA = (
  request: ScaLaunchRequest,
  { screenHeader }: Pick<ScaLaunchOptions, 'screenHeader'> = {},
): Promise<void> => {
  const { foregroundStore, localeStore } = getRootStore();
  const link = buildScaLink(request);
  foregroundStore.appNavigationStore.navigateToScaWebView({
    title: request.title ?? localeStore.strings.scaWebView.title,
    link,
    screenHeader,
  });
  return waitForScreen(link);
};

/**
 * The one way to every page of the client area. The answer tells how the page ended, or that it has opened where
 * it is a screen of the app.
 */
export const launchSca = async (
  request: ScaLaunchRequest,
  { noSCARequired = false, inAppBrowserBehaviour = false, screenHeader }: ScaLaunchOptions = {},
): Promise<ScaLaunchResult> => {
  if (noSCARequired) return launchScaAuthSession(request);
  const variant = getRootStore().featureFlagsStore.get('SCA_WEBVIEW_VARIANT_2026_01')?.payload;
  if (variant !== SCAWebViewVariant.WebView || inAppBrowserBehaviour) return openIABSca(request);
  return { type: 'success', screenEnd: openWebViewSCA(request, { screenHeader }) };
};
