import { createEvent } from '#/platform/events/createEvent';

const arrival = createEvent<string>();
let initial: string | null = null;

export const incomingLinks = {
  takeInitial: (): string | null => {
    const link = initial;
    initial = null;
    return link;
  },
  subscribe: arrival.subscribe,
};

/** Another app opens this one, which may not be running yet. */
export const openFromOutside = (link: string): void => {
  if (!arrival.hasListeners()) initial = link;
  arrival.report(link);
};
