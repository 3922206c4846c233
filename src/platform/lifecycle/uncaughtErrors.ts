type RejectionTracking = { allRejections: boolean; onUnhandled: (id: number, error: unknown) => void };

/** What the phones' engine adds. */
type Engine = {
  HermesInternal?: { enablePromiseRejectionTracker?: (tracking: RejectionTracking) => void };
};

/**
 * Takes the place of what the phone would do with an error that nobody catches: end the app, or in a promise
 * pass over it in silence.
 */
export const setUncaughtErrorHandler = (handler: (error: unknown) => void): void => {
  ErrorUtils.setGlobalHandler(handler);
  (globalThis as Engine).HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, error) => handler(error),
  });
};
