/** Lets what is on the screen come first. */
export const whenIdle = (): Promise<void> => new Promise((resolve) => requestIdleCallback(() => resolve()));
