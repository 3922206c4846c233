import { useEffect } from 'react';
import { onHardwareBack } from '#/platform/modals/hardwareBack';

/** Android's back button. A handler that returns true keeps the press from everybody else. */
export const useHardwareBackHandler = (handler: () => boolean, enabled = true): void => {
  useEffect(() => (enabled ? onHardwareBack(handler) : undefined), [handler, enabled]);
};
