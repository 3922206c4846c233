/** Whether the page is worked with fingers, so that a field in focus brings up a keyboard that covers it. */
export const isTouchScreen = (): boolean => window.matchMedia('(pointer: coarse)').matches;
