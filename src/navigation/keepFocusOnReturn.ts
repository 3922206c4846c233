/** Phones lead back by themselves. */
export const keepFocusOnReturn = (): void => {};
