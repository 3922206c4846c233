/**
 * Does nothing, as there is no on-screen keyboard under Node.
 */
export const dismissKeyboard = (): void => {};
