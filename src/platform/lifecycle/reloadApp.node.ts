/**
 * Resolves at once and restarts nothing, so a test simply runs on.
 */
export const reloadApp = async (): Promise<void> => {};
