import { useCallback, useEffect, useState } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { modalActions, modalState } from './modalState';

const getShouldClose = (): boolean => modalState.shouldClose;

/** Whether one sheet is open. It belongs to the component that shows the sheet. */
export const useModal = (isInitiallyShowing = false) => {
  const [isShowing, setIsShowing] = useState(isInitiallyShowing);
  const openModal = useCallback(() => setIsShowing(true), []);
  const closeModal = useCallback(() => setIsShowing(false), []);

  // All sheets draw with the raised flag before the first of them lowers it, so none misses it.
  const shouldClose = useSnapshot(getShouldClose);
  useEffect(() => {
    if (!shouldClose) return;
    closeModal();
    modalActions.onCloseModals();
  }, [shouldClose, closeModal]);

  return { isShowing, openModal, closeModal };
};
