import type { HandOverTokens } from '#/network/client-area/clientAreaReplies';
import { replaceLocale } from '#/network/client-area/replaceLocale';
import { env } from '#/network/config/env';
import { trackingActions } from '../stores/trackingState';

/** The addresses that lead back into the app begin with it. */
export const prefix = 'zelvarin://';

const DEFAULT_ACQUISITION_SOURCE = 'zv-mobile';

/** One page of the client area to open. */
export type ScaLaunchRequest = {
  /** May carry a query of its own. */
  pathname: string;
  searchParams?: Readonly<Record<string, string>>;
  acquisitionSource?: string;
  /** What the header says when the page opens on a screen of the app. */
  title?: string;
};

type UrlMakerOptions = { origin: string; defaultAcquisitionSource: string };

const initScaUrlMaker =
  ({ origin, defaultAcquisitionSource }: UrlMakerOptions) =>
  ({ pathname, searchParams, acquisitionSource = defaultAcquisitionSource }: ScaLaunchRequest): string => {
    const url = new URL(pathname, origin);
    // Links from outside bring paths along, and what is added to this address signs the user in.
    if (url.origin !== new URL(origin).origin)
      throw new Error('[makeScaUrl] The path leaves the client area');
    const query = new URLSearchParams([
      ...url.searchParams,
      ...Object.entries({ ...searchParams, acquisitionSource }),
    ]);
    url.search = query.toString();
    url.hash = '';
    return url.href;
  };

/** The origin is read at each call: a regional domain may have moved it. */
export const makeScaUrl = (request: ScaLaunchRequest): string =>
  initScaUrlMaker({
    origin: env.AUTH0_WEBSITE ?? '',
    defaultAcquisitionSource: DEFAULT_ACQUISITION_SOURCE,
  })(request);

/** With the campaign that brought the user, which wins over values of the same name. */
export const buildScaLink = (request: ScaLaunchRequest): string =>
  makeScaUrl({
    ...request,
    searchParams: { ...request.searchParams, ...trackingActions.getAppsFlyerUTMParameters() },
  });

/** Whether an address, or a path, is one of the client area's own pages. */
export const isClientAreaPage = (address: string): boolean => {
  const { AUTH0_WEBSITE: site } = env;
  return URL.canParse(address, site) && new URL(address, site).origin === new URL(site ?? '').origin;
};

/** Adds what signs the user in on the page. Such an address is never logged or kept. */
export const composeScaUrl = (
  address: string,
  { locale, tokens }: { locale?: string; tokens?: HandOverTokens },
): string => {
  const url = new URL(address);
  if (locale) url.searchParams.set('locale', replaceLocale(locale));
  if (tokens) {
    if (!isClientAreaPage(address)) throw new Error('[composeScaUrl] The page is not the client area’s');
    for (const name of ['text1', 'text2', 'user_id'] as const) {
      url.searchParams.set(name, String(tokens[name]));
    }
  }
  return url.href;
};

/** What a page tells the app in the address that leads back. Names and values are taken as they stand. */
export const parseDeeplink = (url: string): Record<string, string | undefined> => {
  const [address = ''] = url.split('#');
  const [, query = ''] = address.split('?');
  const pairs = query.split('&').filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const [name = '', value] = pair.split('=');
      return [name, value];
    }),
  );
};

/** The part of an address that may be logged. */
export const redactUrlSearchParams = (url: string): string => url.replace(/[?#].*$/s, '');
