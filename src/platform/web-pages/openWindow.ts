/** Shows a page in a window of its own. Phones have none, and show every page within the app. */
export const openWindow: ((address: string) => void) | undefined = undefined;
