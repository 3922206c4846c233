let handle: ((error: unknown) => void) | undefined;

/** Hears of every error that nobody catches. The browser still prints it to its console. */
export const setUncaughtErrorHandler = (handler: (error: unknown) => void): void => {
  if (!handle) {
    window.addEventListener('error', ({ error, message }) => {
      // The browser only says that it tells of a size in the next frame.
      if (!message.startsWith('ResizeObserver loop')) handle?.(error ?? message);
    });
    window.addEventListener('unhandledrejection', ({ reason }) => handle?.(reason));
  }
  handle = handler;
};
