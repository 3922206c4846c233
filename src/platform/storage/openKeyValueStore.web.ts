import { createBrowserStores } from './createBrowserStores';

/** Outlives the tab. */
export const openKeyValueStore = createBrowserStores(() => globalThis.localStorage).open;
