/** A page cannot open the browser's settings. */
export const openSystemSettings = async (_page: 'App' | 'Language'): Promise<void> => {};
