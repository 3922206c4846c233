/** Something that happens now and then, and whoever wants to hear of it. */
export const createEvent = <Report = void>() => {
  const listeners = new Set<(report: Report) => void>();
  return {
    hasListeners: () => listeners.size > 0,
    subscribe: (listener: (report: Report) => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    report: (report: Report) => {
      for (const listener of listeners) listener(report);
    },
  };
};
