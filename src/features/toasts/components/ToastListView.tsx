/*
 * Draws the toasts it is given, each inside an animation that places it by its index in the list.
 * The keyboard's height is followed once here and handed to every toast. The list itself belongs
 * to the caller, who learns by id which toast was hidden, closed or pressed.
 */
import { useEffect, useState } from 'react';
import { followKeyboardHeight } from '#/platform/keyboardHeight';
import { getBottomOffset, getStackOffset, getTopOffset } from '../logic/toastOffsets';
import type { Toast } from '../logic/toastOptions';
import { BaseToast } from './BaseToast';
import { ToastAnimation } from './ToastAnimation';

type ToastListViewProps = {
  toasts: readonly Toast[];
  onHide: (id: string) => void;
  onClosePress: (id: string) => void;
  onToastPress: (id: string) => void;
};

export const ToastListView = ({ toasts, onHide, onClosePress, onToastPress }: ToastListViewProps) => {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  // What `followKeyboardHeight` returns becomes the effect's cleanup.
  useEffect(() => followKeyboardHeight(setKeyboardHeight), []);
  // A toast that is no longer visible still takes up its index, and so its offset, until the
  // caller removes it.
  return toasts.map((toast, index) => (
    <ToastAnimation
      key={toast.id}
      keyboardAware={toast.keyboardAware}
      isVisible={toast.isVisible}
      position={toast.position}
      topOffset={getTopOffset(index, toast.topOffset)}
      bottomOffset={getBottomOffset(index, toast.bottomOffset, toast.isShownInTabs)}
      keyboardHeight={keyboardHeight}
      keyboardOffset={toast.keyboardOffset + getStackOffset(index)}
      onHide={() => onHide(toast.id)}
    >
      <BaseToast
        {...toast.props}
        type={toast.type}
        title={toast.title}
        icon={toast.icon}
        closable={toast.closable}
        description={toast.description}
        buttonText={toast.buttonText}
        numberOfLines={toast.numberOfLines}
        onPress={toast.onPress}
        titleStyle={{ writingDirection: toast.titleWritingDirection }}
        onClosePress={() => onClosePress(toast.id)}
        onToastPress={() => onToastPress(toast.id)}
      />
    </ToastAnimation>
  ));
};
