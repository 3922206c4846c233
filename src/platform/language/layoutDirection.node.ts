/**
 * The direction is fixed from left to right, and setting it changes nothing.
 */
export const isRTL: boolean = false;

export const setLayoutDirection = (_isNextRTL: boolean): void => {};
