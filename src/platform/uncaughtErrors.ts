/** Takes the place of what the phone would do with an error that nobody catches: end the app. */
export const setUncaughtErrorHandler = (handler: (error: unknown) => void): void =>
  ErrorUtils.setGlobalHandler(handler);
