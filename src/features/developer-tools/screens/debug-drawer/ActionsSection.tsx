/*
 * Draws the accordion of one-off debug actions: one brings up the app's error boundary, the other
 * writes build and device details to the logger. Whether the accordion is open is kept in the
 * shared mockState, so it outlives this component, while the flag that triggers the crash is local
 * and goes with it.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { logger } from '#/logging/logger';
import { deviceBuild } from '#/platform/device/deviceBuild';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { useStores } from '#/root/useStores';
import { DebugAction } from '../../components/DebugAction';
import { developerTestIds } from '../../developerTestIds';
import { mockActions, mockState } from '../../stores/mockState';
import { DrawerSection } from './DrawerSection';

const logDeviceInfo = (): void => {
  // getBundleId is called below without its object, so it must work without `this`. The other four
  // are plain values read once here.
  const { version, nativeVersion, buildNumber, nativeBuildNumber, getBundleId } = appVersionProvider;
  logger.info('[DebugSettingsDrawer] VERSION:', version);
  logger.info('[DebugSettingsDrawer] NATIVE VERSION:', nativeVersion);
  logger.info('[DebugSettingsDrawer] DEVICE:', deviceBuild.model);
  logger.info('[DebugSettingsDrawer] BUILD NUMBER:', buildNumber);
  logger.info('[DebugSettingsDrawer] NATIVE BUILD NUMBER:', nativeBuildNumber);
  logger.info('[DebugSettingsDrawer] getBuildId:', deviceBuild.id);
  logger.info('[DebugSettingsDrawer] getBundleId:', getBundleId());
};

export const ActionsSection = observer(() => {
  const { showErrorBoundary } = useStores().localeStore.strings.debugMenuSettings.errors;
  // A press only sets this flag, and the throw comes in the re-render that follows. A fresh mount
  // starts at false again, so a boundary that mounts the tree anew does not run straight into the
  // same error.
  const [isBroken, setIsBroken] = useState(false);
  // Thrown while drawing, because the error boundary shows for nothing else.
  if (isBroken) throw new Error('Global Boundary Error');
  return (
    <DrawerSection
      testId="toggle-actions-accordion"
      title="Actions"
      isOpen={mockState.isActionsAccordionEnabled}
      onToggle={mockActions.toggleActionsAccordion}
    >
      <DebugAction
        testId={developerTestIds.errors.showErrorBoundary}
        title={showErrorBoundary}
        type="Destructive"
        onPress={() => setIsBroken(true)}
      />
      <DebugAction title="Log Device Info To DataDog" onPress={logDeviceInfo} />
    </DrawerSection>
  );
});
