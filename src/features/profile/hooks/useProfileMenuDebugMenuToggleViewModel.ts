import { useMemo } from 'react';
import { useNavigationParts } from '#/navigation/screens';
import { booleanEnv } from '#/network/config/booleanEnv';
import { useStores } from '#/root/useStores';
import { ProfileMenuDebugMenuToggleViewModel } from '../view-models/ProfileMenuDebugMenuToggleViewModel';

export const useProfileMenuDebugMenuToggleViewModel = () => {
  const { debugMenuStore } = useStores();
  const { DebugSettingsDrawer } = useNavigationParts();
  const isDebugMenuFeatureEnabled = booleanEnv.debugMenuEnabled && DebugSettingsDrawer !== undefined;
  return useMemo(
    () => new ProfileMenuDebugMenuToggleViewModel({ debugMenuStore, isDebugMenuFeatureEnabled }),
    [debugMenuStore, isDebugMenuFeatureEnabled],
  );
};
