import { useEffect, useRef } from 'react';
import { onHardwareBack } from './hardwareBack';
import type { ModalLayerProps } from './ModalLayer';
import { ModalLevel } from './ModalLevel';

/** Hands an open layer the back button while nothing lies over it. What lies below hears of no press. */
export const useLayerBack = ({ isOpen, onEscape, level = ModalLevel.Sheet }: ModalLayerProps): void => {
  const latest = useRef(onEscape);
  latest.current = onEscape;
  useEffect(() => {
    if (!isOpen) return undefined;
    return onHardwareBack(() => {
      latest.current();
      return true;
    }, level);
  }, [isOpen, level]);
};
