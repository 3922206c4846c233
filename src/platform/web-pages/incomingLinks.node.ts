const listeners = new Set<(link: string) => void>();
let initial: string | null = null;

export const incomingLinks = {
  takeInitial: (): string | null => {
    const link = initial;
    initial = null;
    return link;
  },
  subscribe: (listener: (link: string) => void): (() => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

/** Another app opens this one, which may not be running yet. */
export const openFromOutside = (link: string): void => {
  if (listeners.size === 0) initial = link;
  for (const listener of listeners) listener(link);
};
