/*
 * Shows what updateService knows and offers buttons that act on it. The component subscribes to
 * the state of the service and draws from that; what a check or a fetch returns goes to the log
 * alone. Objects too large for a line are offered as panels that hand their JSON to onCopy when
 * pressed. Showing the modal is left to the view model, and reloading to reloadApp.
 */
import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import type { OTAUpdateViewModel } from '#/features/overlays/view-models/OTAUpdateViewModel';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { logger } from '#/logging/logger';
import { updateService } from '#/platform/lifecycle/updateService';
import { reloadApp } from '../logic/reloadApp';
import { DebugAction } from './DebugAction';
import { DebugDivider } from './DebugDivider';
import { DebugLine } from './DebugLine';
import { DebugValueDisplay } from './DebugValueDisplay';

type OTADebugSettingsProps = {
  /**
   * Handed to the button as a bare function, so it has to work without being called on its view
   * model.
   */
  otaUpdateViewModel: Pick<OTAUpdateViewModel, 'requestModalDisplay'>;
  onCopy: (text: string) => void;
};

/**
 * Errors end here, because nobody awaits a press handler and a rejection would stay unhandled. The
 * same holds for fetchUpdate.
 */
const checkForUpdates = async (): Promise<void> => {
  try {
    logger.info('[OTA] Update check result:', await updateService.check());
  } catch (error) {
    logger.error('[OTA] Error checking for updates:', error);
  }
};

const fetchUpdate = async (): Promise<void> => {
  try {
    logger.info('[OTA] Fetched update:', await updateService.fetch());
  } catch (error) {
    logger.error('[OTA] Error fetching update:', error);
  }
};

const yesOrNo = (value: boolean): string => (value ? 'Yes' : 'No');

/** The message of an error is not in the JSON that it has by itself. */
const toJson = (value: unknown): string => {
  try {
    // JSON.stringify gives undefined for undefined, and null turns that into the text "null". The
    // replacer also sees the outermost value, so an error passed in directly becomes "Error:
    // offline" in quotes, where "offline" is its message.
    return JSON.stringify(value ?? null, (_name, entry) => (entry instanceof Error ? String(entry) : entry));
  } catch {
    // Reached when JSON.stringify throws, as it does for an object that contains itself. A plain
    // object then gives just "[object Object]".
    return String(value);
  }
};

/** What the service for updates over the air knows, and what it can be asked for. */
export const OTADebugSettings = ({ otaUpdateViewModel, onCopy }: OTADebugSettingsProps) => {
  const { styles } = useTheme(stylesCreator);
  // getState must return the same object until something changes; a new one at each call would
  // make React draw without end. Both functions are passed without their service, so they must not
  // depend on "this".
  const state = useSyncExternalStore(updateService.subscribe, updateService.getState, updateService.getState);
  // The keys are shown as names and stand in the text of each panel, so renaming one changes the
  // screen.
  const objects = {
    availableUpdate: state.availableUpdate,
    downloadedUpdate: state.downloadedUpdate,
    checkError: state.checkError,
    downloadError: state.downloadError,
  };
  // Returns a handler, so the JSON is made at a press and not at each drawing. It describes the
  // value of the latest drawing.
  const copy = (value: unknown) => () => onCopy(toJson(value));
  return (
    <>
      <DebugDivider />
      <DebugAction
        testId="ota-show-update-modal-button"
        title="Show update modal"
        onPress={otaUpdateViewModel.requestModalDisplay}
      />
      <DebugDivider />
      <DebugAction
        testId="ota-check-for-updates-button"
        title="Check for updates"
        type="Destructive"
        onPress={checkForUpdates}
      />
      <DebugAction
        testId="ota-fetch-update-button"
        title="Fetch the update"
        type="Destructive"
        onPress={fetchUpdate}
      />
      <DebugAction
        testId="ota-reload-app-button"
        title="Reload the app"
        type="Destructive"
        onPress={reloadApp}
      />
      <View style={styles.frame}>
        <DebugLine label="runtimeVersion: " value={updateService.runtimeVersion} />
        <DebugLine label="channel: " value={updateService.channel} />
        <DebugLine label="updateID: " value={updateService.updateId} numberOfLines={2} />
        <DebugLine label="projectId: " value={updateService.projectId} />
        <DebugLine label="updatesUrl: " value={updateService.updatesUrl} />
        <DebugDivider />
        <DebugLine label="isUpdateAvailable: " value={yesOrNo(state.isUpdateAvailable)} />
        <DebugLine label="isUpdatePending: " value={yesOrNo(state.isUpdatePending)} />
        <DebugLine label="isChecking: " value={yesOrNo(state.isChecking)} />
        <DebugLine label="isDownloading: " value={yesOrNo(state.isDownloading)} />
        <DebugLine
          label="lastCheckForUpdateTimeSinceRestart: "
          value={state.lastCheckForUpdateTimeSinceRestart?.toString() ?? 'N/A'}
        />
        <DebugDivider />
        {Object.entries(objects).map(([name, value]) => (
          <DebugValueDisplay
            key={name}
            name={name}
            value={`Click to copy ${name} object`}
            onPress={copy(value)}
          />
        ))}
        <DebugValueDisplay
          name="Currently Running Update Info"
          value="Click to copy currentlyRunning object"
          onPress={copy(state.currentlyRunning)}
        />
      </View>
    </>
  );
};

const stylesCreator = ({ colors, radius, stroke }: LegacyTheme) => ({
  frame: {
    padding: 12,
    marginBottom: 12,
    borderWidth: stroke.xs,
    borderRadius: radius.sm,
    borderColor: colors.product.stroke.primary,
  },
});
