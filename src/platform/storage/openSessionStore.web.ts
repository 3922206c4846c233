import { createBrowserStores } from './createBrowserStores';

const stores = createBrowserStores(() => globalThis.sessionStorage);

/** Lives as long as its tab, and no other tab sees it. */
export const openSessionStore = stores.open;

/** Whoever comes to the computer next could read them. What is encrypted may be kept. */
export const clearSessionStores = stores.clear;
