let handle: ((error: unknown) => void) | undefined;

/** Hears of every error that nobody catches. The browser still prints it to its console. */
export const setUncaughtErrorHandler = (handler: (error: unknown) => void): void => {
  if (!handle) {
    window.addEventListener('error', ({ error, message }) => handle?.(error ?? message));
    window.addEventListener('unhandledrejection', ({ reason }) => handle?.(reason));
  }
  handle = handler;
};
