import { useLayoutEffect } from 'react';
import { useOverlay } from '#/ui-kit/useOverlay';
import { BaseModalView, type BaseModalViewProps } from './BaseModalView';

export type BaseModalProps = Omit<BaseModalViewProps, 'isShowing' | 'onGone'> & { isShowing?: boolean };

const LEAVING = { isShowing: false, onModalHide: undefined, onDismiss: undefined };

/**
 * A sheet that rises over the whole app, into the overlay host. Its owner opens and closes it with `isShowing`. When
 * the owner goes away, an open sheet still slides out.
 */
export const BaseModal = ({ isShowing = false, ...props }: BaseModalProps) => {
  const draw = useOverlay(BaseModalView, { ...props, isShowing }, LEAVING, () => {
    props.closeModal?.();
    props.onModalHide?.();
    props.onDismiss?.();
  });
  useLayoutEffect(() => {
    if (isShowing) draw();
  }, [isShowing, draw]);
  return null;
};
