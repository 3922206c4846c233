import Constants from 'expo-constants';
import {
  addUpdatesStateChangeListener,
  channel,
  checkForUpdateAsync,
  createdAt,
  emergencyLaunchReason,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  latestContext,
  manifest,
  runtimeVersion,
  type UpdatesNativeStateMachineContext,
  updateId,
} from 'expo-updates';
import { createEvent } from '#/platform/events/createEvent';
import { reloadApp } from './reloadApp';
import { takesUpdates } from './takesUpdates';
import type { UpdateService, UpdateServiceState } from './UpdateServiceState';

const currentlyRunning = { updateId, createdAt, isEmbeddedLaunch, emergencyLaunchReason, manifest };

const toState = (context: UpdatesNativeStateMachineContext): UpdateServiceState => ({
  isUpdateAvailable: context.isUpdateAvailable,
  isUpdatePending: context.isUpdatePending,
  isChecking: context.isChecking,
  isDownloading: context.isDownloading,
  lastCheckForUpdateTimeSinceRestart: context.lastCheckForUpdateTime,
  currentlyRunning,
  // A server can also send the app back to the code that it was installed with.
  availableUpdate: context.latestManifest ?? context.rollback,
  downloadedUpdate: context.downloadedManifest ?? context.rollback,
  checkError: context.checkError,
  downloadError: context.downloadError,
});

let state = toState(latestContext);
const stateChange = createEvent();

addUpdatesStateChangeListener(({ context }) => {
  state = toState(context);
  stateChange.report();
});

/** Only for code that loads late. In a build without an update server it refuses to check. */
export const updateService: UpdateService = {
  isEnabled: takesUpdates,
  runtimeVersion: runtimeVersion || undefined,
  channel: channel || undefined,
  updateId: updateId ?? undefined,
  projectId: Constants.expoConfig?.extra?.eas?.projectId,
  updatesUrl: Constants.expoConfig?.updates?.url,
  getState: () => state,
  subscribe: stateChange.subscribe,
  check: checkForUpdateAsync,
  fetch: fetchUpdateAsync,
  reload: reloadApp,
};
