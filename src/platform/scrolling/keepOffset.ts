/** For `maintainVisibleContentPosition` of a recycling list. Without it, a row that moves takes the list with it. */
export const KEEP_OFFSET = { disabled: true };
