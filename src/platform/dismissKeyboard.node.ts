/**
 * Does nothing, since Node has no on-screen keyboard to close.
 */
export const dismissKeyboard = (): void => {};
