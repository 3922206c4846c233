import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { onHardwareBack } from '#/platform/modals/hardwareBack';
import { ModalLevel } from '#/platform/modals/ModalLevel';

/**
 * Android's back button, for a screen while it has the focus and no sheet lies over it. A handler that returns true
 * keeps the press from everybody else. Sheets hear of it through their `ModalLayer`.
 */
export const useHardwareBackHandler = (handler: () => boolean, enabled = true): void => {
  const isListening = useIsFocused() && enabled;
  useEffect(
    () => (isListening ? onHardwareBack(handler, ModalLevel.Ground) : undefined),
    [handler, isListening],
  );
};
