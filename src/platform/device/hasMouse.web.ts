/**
 * Asks at each call whether at least one pointing device can hover.
 */
export const hasMouse = (): boolean => window.matchMedia('(any-hover: hover)').matches;
