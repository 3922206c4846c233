const listeners = new Set<() => void>();

export const onUpdateInstalled = (listener: () => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Brings newer code, as the update service does. */
export const installUpdate = () => {
  for (const listener of listeners) listener();
};
