import * as WebBrowser from 'expo-web-browser';
import { isIOS } from '#/platform/device/isIOS';

export type AuthSessionResult = {
  /** "success" when the page came to the return address; anything else is the browser's own. */
  type: string;
  /** Where it ended. */
  url?: string;
};

let isPageOpen = false;

/** The browser that opens over the app and closes by itself when a page leads back. */
export const inAppBrowser = {
  /** Where the login page leads back to. */
  signInReturn: 'zelvarin://signed-in',

  /** Some Android phones have no browser that can do it. */
  isAvailable: async (): Promise<boolean> => {
    if (isIOS()) return true;
    const { browserPackages } = await WebBrowser.getCustomTabsSupportingBrowsersAsync();
    return browserPackages.length > 0;
  },

  openAuthSession: async (address: string, returnPrefix: string): Promise<AuthSessionResult> => {
    // Android neither closes a page for the next one nor opens two. The second comes from a double press.
    if (isPageOpen && !isIOS()) return { type: 'cancel' };
    isPageOpen = true;
    try {
      const options = { showInRecents: true, readerMode: false };
      return await WebBrowser.openAuthSessionAsync(address, returnPrefix, options);
    } finally {
      isPageOpen = false;
    }
  },

  closeAuthSession: (): void => {
    try {
      WebBrowser.dismissAuthSession();
    } catch {
      // Android cannot close it.
    }
  },
};
