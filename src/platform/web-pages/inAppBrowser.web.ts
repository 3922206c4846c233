import { blockedWindow, NoWindowError } from './blockedWindow';
import type { AuthSessionResult } from './inAppBrowser';

const CLOSED_CHECK_MS = 300;

let openWindow: Window | null = null;

/** A window of its own. The page in it tells this one when it has come to the return address. */
export const inAppBrowser = {
  signInReturn: `${globalThis.location?.origin}/signed-in`,

  isAvailable: async (): Promise<boolean> => true,

  openAuthSession: async (address: string, returnPrefix: string): Promise<AuthSessionResult> => {
    const open = () => window.open(address, '_blank', 'popup,width=420,height=760');
    // A page that follows a request or another page comes too long after the user's tap.
    const page = open() ?? ((await blockedWindow.askForTap()) ? open() : undefined);
    if (page === undefined) return { type: 'cancel' };
    if (!page) {
      throw new NoWindowError(
        '[inAppBrowser] The browser keeps windows from opening: a0.browser_not_available',
      );
    }
    // The log-in ends on a page of the app's own, which speaks for it. Every other page speaks for itself.
    const { origin: speaker } = new URL(returnPrefix.startsWith('http') ? returnPrefix : address);
    return new Promise((resolve) => {
      openWindow = page;
      const end = (result: AuthSessionResult) => {
        clearInterval(timer);
        window.removeEventListener('message', hear);
        if (openWindow === page) openWindow = null;
        page.close();
        resolve(result);
      };
      const hear = ({ origin, source, data }: MessageEvent) => {
        const url: unknown = data?.returnAddress;
        if (source !== page || origin !== speaker) return;
        if (typeof url === 'string' && url.startsWith(returnPrefix)) end({ type: 'success', url });
      };
      const timer = setInterval(() => page.closed && end({ type: 'cancel' }), CLOSED_CHECK_MS);
      window.addEventListener('message', hear);
    });
  },

  closeAuthSession: (): void => openWindow?.close(),
};
