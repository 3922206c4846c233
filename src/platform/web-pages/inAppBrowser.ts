import * as WebBrowser from 'expo-web-browser';
import { DeviceEventEmitter } from 'react-native';
import { isIOS } from '#/platform/device/isIOS';
import { isPageAnswer, openPages } from './pageAnswers';

export type AuthSessionResult = {
  /** "success" when the page came to the return address; anything else is the browser's own. */
  type: string;
  /** Where it ended. */
  url?: string;
};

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
    if (openPages.count > 0 && !isIOS()) return { type: 'cancel' };
    openPages.count += 1;
    try {
      const options = { showInRecents: true, readerMode: false };
      const result = await WebBrowser.openAuthSessionAsync(address, returnPrefix, options);
      if (result.type !== 'success' || isPageAnswer(result.url)) return result;
      // Android has opened the app with the link. An iPhone hands it to nobody else.
      if (isIOS()) DeviceEventEmitter.emit('url', { url: result.url });
      return { type: 'cancel' };
    } finally {
      openPages.count -= 1;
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
