/**
 * Here the app runs from left to right, without a page to ask.
 */
export const isRTL: boolean = false;
