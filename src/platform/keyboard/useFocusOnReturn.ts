/** Phones give the focus back by themselves. */
export const useFocusOnReturn = (_isInFront: boolean): void => {};
