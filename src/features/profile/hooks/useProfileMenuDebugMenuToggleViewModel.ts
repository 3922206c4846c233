/*
 * Builds the view model of the debug menu toggle and tells it whether the feature exists, which
 * takes both the build's setting and a debug drawer among the navigation parts.
 */
import { useNavigationParts } from '#/navigation/screens';
import { booleanEnv } from '#/network/config/booleanEnv';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuDebugMenuToggleViewModel } from '../view-models/ProfileMenuDebugMenuToggleViewModel';

export const useProfileMenuDebugMenuToggleViewModel = () => {
  const { debugMenuStore } = useStores();
  const { DebugSettingsDrawer } = useNavigationParts();
  const isDebugMenuFeatureEnabled = booleanEnv.debugMenuEnabled && DebugSettingsDrawer !== undefined;
  // The model gets the boolean as a plain value when it is built, so the boolean has to be among
  // the dependencies.
  return useViewModel(
    () => new ProfileMenuDebugMenuToggleViewModel({ debugMenuStore, isDebugMenuFeatureEnabled }),
    [debugMenuStore, isDebugMenuFeatureEnabled],
  );
};
