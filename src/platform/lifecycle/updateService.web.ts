import { createEvent } from '#/platform/events/createEvent';
import { hasNewerPage, listScripts } from '#/platform/loading/hasNewerPage.web';
import { reloadApp } from './reloadApp';
import type { UpdateService, UpdateServiceState } from './UpdateServiceState';

const runningScripts = listScripts(document);

let state: UpdateServiceState = {
  isUpdateAvailable: false,
  isUpdatePending: false,
  isChecking: false,
  isDownloading: false,
  currentlyRunning: { scripts: runningScripts },
};
const stateChange = createEvent();

const change = (changes: Partial<UpdateServiceState>): void => {
  state = { ...state, ...changes };
  stateChange.report();
};

/** A browser has nothing to fetch beforehand: each load of the page brings the newest code. */
export const updateService: UpdateService = {
  isEnabled: true,
  // The first script's name changes with any other.
  updateId: runningScripts.match(/index-([\w-]{10})/)?.[1],
  updatesUrl: window.location.origin,
  getState: () => state,
  subscribe: stateChange.subscribe,
  check: async () => {
    change({ isChecking: true, lastCheckForUpdateTimeSinceRestart: new Date() });
    try {
      const isAvailable = await hasNewerPage();
      change({
        isChecking: false,
        isUpdateAvailable: isAvailable,
        isUpdatePending: isAvailable,
        checkError: undefined,
      });
      return { isAvailable };
    } catch (error) {
      change({ isChecking: false, checkError: String(error) });
      throw error;
    }
  },
  fetch: async () => 'A reload of the page brings the newest code.',
  reload: reloadApp,
};
