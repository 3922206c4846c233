/**
 * Loads the page anew, which drops all state in memory.
 */
export const reloadApp = (): void => window.location.reload();
