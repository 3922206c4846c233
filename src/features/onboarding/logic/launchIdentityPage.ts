import { launchSca } from '#/features/client-area/logic/launchSca';
import { mayShowPage } from '#/features/client-area/logic/mayShowPage';
import { isClientAreaPage, prefix } from '#/features/client-area/logic/scaUrl';
import { env } from '#/network/config/env';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { inAppBrowser } from '#/platform/web-pages/inAppBrowser';

/** The page knows the user by its own address. What signs the user in here is none of its business. */
const launchProviderPage = async (address: string): Promise<{ type: string }> => {
  if (!mayShowPage(address, env.APP_ENV === 'dev'))
    throw new Error('[launchIdentityPage] Not a page of the web');
  const isAvailable = await inAppBrowser.isAvailable();
  unsupportedBrowserActions.setIsBrowserUnsupported(!isAvailable);
  return isAvailable ? inAppBrowser.openAuthSession(address, prefix) : { type: 'cancel' };
};

/** Shows the page on which documents are handed in, and tells whether it led back. It may be somebody else's. */
export const launchIdentityPage = async (page: string): Promise<boolean> => {
  const { type } = isClientAreaPage(page)
    ? await launchSca({ pathname: page }, { inAppBrowserBehaviour: true })
    : await launchProviderPage(page);
  return type === 'success';
};
