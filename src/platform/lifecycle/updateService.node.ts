import type { UpdateService, UpdateServiceState } from './UpdateServiceState';

const state: UpdateServiceState = {
  isUpdateAvailable: false,
  isUpdatePending: false,
  isChecking: false,
  isDownloading: false,
  currentlyRunning: undefined,
};

/** A test may put other functions here. */
export const updateService: UpdateService = {
  isEnabled: false,
  getState: () => state,
  subscribe: () => () => {},
  check: async () => undefined,
  fetch: async () => undefined,
  reload: async () => {},
};
