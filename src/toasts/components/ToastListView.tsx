import { useState } from 'react';
import { View } from 'react-native';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { getBottomOffset, getStackOffset, getTopOffset, TOAST_HEIGHT } from '../logic/toastOffsets';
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
  const keyboardHeight = useKeyboardHeight();
  const [heights, setHeights] = useState<Record<string, number>>({});
  const noteHeight = (id: string, height: number) =>
    setHeights((known) => ({
      ...Object.fromEntries(toasts.map((toast) => [toast.id, known[toast.id] ?? TOAST_HEIGHT])),
      [id]: height,
    }));

  return toasts.map((toast, index) => {
    const before = toasts.slice(0, index).filter(({ position }) => position === toast.position);
    const place = before.length;
    // Long texts and large letters make a toast taller than usual.
    const growth = before.reduce((sum, { id }) => sum + (heights[id] ?? TOAST_HEIGHT) - TOAST_HEIGHT, 0);
    // One that asks for a lower place than those before it would cover them.
    const bottomOffset = Math.max(
      ...[...before, toast].map((other) => getBottomOffset(place, other.bottomOffset, other.isShownInTabs)),
    );
    return (
      <ToastAnimation
        key={toast.id}
        keyboardAware={toast.keyboardAware}
        isVisible={toast.isVisible}
        position={toast.position}
        topOffset={getTopOffset(place, toast.topOffset) + growth}
        bottomOffset={bottomOffset + growth}
        keyboardHeight={keyboardHeight}
        keyboardOffset={toast.keyboardOffset + getStackOffset(place) + growth}
        onHide={() => onHide(toast.id)}
      >
        <View onLayout={({ nativeEvent }) => noteHeight(toast.id, nativeEvent.layout.height)}>
          <FailureBoundary>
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
          </FailureBoundary>
        </View>
      </ToastAnimation>
    );
  });
};
