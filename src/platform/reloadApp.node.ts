/**
 * Does nothing and returns at once, so its callers carry on.
 */
export const reloadApp = (): void => {};
