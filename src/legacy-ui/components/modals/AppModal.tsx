import { useLayoutEffect } from 'react';
import { loadLater } from '#/platform/loading/loadLater';
import { useOverlay } from '#/ui-kit/useOverlay';
import type { AppModalViewProps } from './AppModalView';

// The animations behind it are large, so they come with the first dialog.
const AppModalView = loadLater(async () => (await import('./AppModalView')).AppModalView);

const LEAVING = { isVisible: false, onModalHide: undefined, onDismiss: undefined };

/** A dialog in the middle of the screen, over the whole app. Its owner opens and closes it with `isVisible`. */
export const AppModal = (props: Omit<AppModalViewProps, 'onGone'>) => {
  const { isVisible, dismissable = true, onRequestCloseModal } = props;
  const draw = useOverlay(AppModalView, props, LEAVING, () => {
    if (dismissable) onRequestCloseModal?.();
  });
  useLayoutEffect(() => {
    if (isVisible) draw();
  }, [isVisible, draw]);
  return null;
};
