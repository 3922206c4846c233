import { hasNewerPage } from '#/platform/loading/hasNewerPage';
import { appState } from './appState';

const CHECK_INTERVAL_MS = 300_000;

/** The server is asked when people come back to the page. */
export const onUpdateInstalled = (listener: () => void): (() => void) => {
  let checkedAt = Date.now();
  return appState.subscribe(async (status) => {
    if (status !== 'active' || Date.now() - checkedAt < CHECK_INTERVAL_MS) return;
    checkedAt = Date.now();
    try {
      if (await hasNewerPage()) listener();
    } catch {
      // Without a network there is nothing new.
    }
  });
};
