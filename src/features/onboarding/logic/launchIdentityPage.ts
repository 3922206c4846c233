import { launchSca } from '#/features/client-area/logic/launchSca';
import { mayShowPage } from '#/features/client-area/logic/mayShowPage';
import { isClientAreaPage, prefix } from '#/features/client-area/logic/scaUrl';
import { env } from '#/network/config/env';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { inAppBrowser } from '#/platform/web-pages/inAppBrowser';

/** The page knows the user by its own address. What signs the user in here is none of its business. */
const launchProviderPage = async (address: string): Promise<void> => {
  if (!mayShowPage(address, env.APP_ENV === 'dev')) {
    throw new Error('[launchIdentityPage] Not a page of the web');
  }
  const isAvailable = await inAppBrowser.isAvailable();
  unsupportedBrowserActions.setIsBrowserUnsupported(!isAvailable);
  if (isAvailable) await inAppBrowser.openAuthSession(address, prefix);
};

/** Shows the page on which documents are handed in, and tells whether the user may have done so there. */
export const launchIdentityPage = async (page: string): Promise<boolean> => {
  if (isClientAreaPage(page)) {
    const { type, hasFailed } = await launchSca({ pathname: page }, { inAppBrowserBehaviour: true });
    if (hasFailed) throw new Error('[launchIdentityPage] The page could not be opened');
    return type === 'success';
  }
  await launchProviderPage(page);
  // It need not lead back, so whoever is done closes it.
  return true;
};
