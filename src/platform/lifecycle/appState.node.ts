import { createEvent } from '#/platform/events/createEvent';

const change = createEvent<string>();

export const appState = {
  current: 'active',
  subscribe: change.subscribe,
};

/** Sends the app to the background or brings it back. */
export const changeAppState = (status: string): void => {
  appState.current = status;
  change.report(status);
};
