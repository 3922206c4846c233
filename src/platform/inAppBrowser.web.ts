/*
 * Opens an address in a popup and settles one promise with the outcome. Success comes as a message
 * from that popup with the return address, while a timer notices that the window was closed
 * instead. Both end in the same cleanup.
 */
import type { AuthSessionResult } from './inAppBrowser';

const CLOSED_CHECK_MS = 300;

let openWindow: Window | null = null;

/** A window of its own. The page in it tells this one when it has come to the return address. */
export const inAppBrowser = {
  signInReturn: `${globalThis.location?.origin}/signed-in`,

  isAvailable: async (): Promise<boolean> => true,

  openAuthSession: (address: string, returnPrefix: string): Promise<AuthSessionResult> =>
    new Promise((resolve, reject) => {
      const page = window.open(address, '_blank', 'popup,width=420,height=760');
      if (!page) {
        reject(new Error('[inAppBrowser] The browser keeps windows from opening'));
        return;
      }
      openWindow = page;
      const end = (result: AuthSessionResult) => {
        clearInterval(timer);
        window.removeEventListener('message', hear);
        // A later session may have put its own window here, which has to stay within reach of
        // `closeAuthSession`.
        if (openWindow === page) openWindow = null;
        page.close();
        resolve(result);
      };
      const hear = ({ source, data }: MessageEvent) => {
        const url: unknown = data?.returnAddress;
        if (source !== page || typeof url !== 'string' || !url.startsWith(returnPrefix)) return;
        end({ type: 'success', url });
      };
      const timer = setInterval(() => page.closed && end({ type: 'cancel' }), CLOSED_CHECK_MS);
      window.addEventListener('message', hear);
    }),

  // This settles nothing by itself: the session's next check finds the window closed and reports a
  // cancel.
  closeAuthSession: (): void => openWindow?.close(),
};
