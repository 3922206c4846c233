import { createBrowserStores } from './createBrowserStores';

/** Lives as long as its tab, and no other tab sees it. */
export const openSessionStore = createBrowserStores(() => globalThis.sessionStorage);
