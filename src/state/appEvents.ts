let listeners: readonly { name: string; call: () => void }[] = [];

/** Named events between parts of the app that do not know each other. Listeners run before `emit` returns. */
export const appEvents = {
  /** Returns what ends it. */
  on: (name: string, call: () => void): (() => void) => {
    const listener = { name, call };
    listeners = [...listeners, listener];
    return () => {
      listeners = listeners.filter((other) => other !== listener);
    };
  },
  emit: (name: string): void => {
    for (const listener of listeners) if (listener.name === name) listener.call();
  },
};
