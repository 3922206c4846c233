const listeners = new Set<(status: string) => void>();

export const appState = {
  current: 'active',
  subscribe: (listener: (status: string) => void): (() => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

/** Sends the app to the background or brings it back. */
export const changeAppState = (status: string): void => {
  appState.current = status;
  for (const listener of listeners) listener(status);
};
