import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { BottomSheetModal } from '#/legacy-ui/components/modals/BottomSheetModal';
import type { RouteParams } from '#/navigation/routeParams';
import { appEvents } from '#/state/appEvents';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { useCloseRoute } from '../../hooks/useCloseRoute';
import { globalModalRegistry } from '../../stores/globalModalRegistry';

/** Shows what `openModal` was given. */
export const GlobalModal = () => {
  const { key, isFullscreen = false, label } = useRoute<RouteProp<RouteParams, 'GlobalModal'>>().params;
  const isFocused = useIsFocused();
  const closeRoute = useCloseRoute();
  const closeSheet = useRef<(() => void) | undefined>(undefined);
  const content = globalModalRegistry.getModal(key);

  const close = useCallback(() => {
    if (isFullscreen || !closeSheet.current) closeRoute();
    else closeSheet.current();
    return true;
  }, [isFullscreen, closeRoute]);
  useEffect(() => appEvents.on(key, close), [key, close]);
  useHardwareBackHandler(close, isFullscreen);

  useEffect(() => {
    // A browser's way forward leads back to a modal that is long gone.
    if (globalModalRegistry.getModal(key) === undefined) closeRoute();
    return () => globalModalRegistry.removeModal(key);
  }, [key, closeRoute]);

  if (isFullscreen) return content;
  // A sheet lies over everything, so it makes room for a screen that opens on top of it.
  return (
    isFocused && (
      <BottomSheetModal
        testID={`${key}.modal`}
        label={label}
        onModalClosed={closeRoute}
        onSetRefClose={(closeIt) => {
          closeSheet.current = closeIt;
        }}
      >
        {content}
      </BottomSheetModal>
    )
  );
};
