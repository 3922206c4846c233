import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { type Place, placeToasts } from '../logic/placeToasts';
import { TOAST_HEIGHT, type Toast, ToastType } from '../logic/toastOptions';
import { BaseToast } from './BaseToast';
import { ToastAnimation } from './ToastAnimation';
import { useGround } from './useGround';

type ToastListViewProps = {
  toasts: readonly Toast[];
  onHide: (id: string) => void;
  onClosePress: (id: string) => void;
  onToastPress: (id: string) => void;
};

/** The toasts, each where it covers nothing that is needed. */
export const ToastListView = ({ toasts, onHide, onClosePress, onToastPress }: ToastListViewProps) => {
  const area = useRef<ViewInstance>(null);
  const ground = useGround(area, toasts);
  /** Where they stood when they were last drawn. */
  const places = useRef<ReadonlyMap<string, Place>>(undefined);
  const [heights, setHeights] = useState<Record<string, number>>({});
  const noteHeight = (id: string, height: number) =>
    setHeights((known) => ({
      ...Object.fromEntries(toasts.map((toast) => [toast.id, known[toast.id] ?? TOAST_HEIGHT])),
      [id]: height,
    }));

  // As the messages of the phone itself.
  const isAtTop = ({ type }: Toast) => type === ToastType.Notification;
  const boxes = toasts
    .filter(({ isVisible }) => isVisible)
    .map((toast) => ({
      id: toast.id,
      height: heights[toast.id] ?? TOAST_HEIGHT,
      isAtTop: isAtTop(toast),
      mustBeSeen: toast.mustBeSeen,
    }));
  const edges = ground && placeToasts(boxes, ground, places.current);
  places.current =
    edges &&
    new Map(
      [...edges].map(([id, edge]) => {
        const known = places.current?.get(id);
        return [id, { edge, isSettled: ground.isAtRest || (known?.isSettled && known.edge === edge) }];
      }),
    );
  return (
    <View ref={area} style={styles.area}>
      {ground &&
        toasts.map((toast) => {
          const edge = edges?.get(toast.id) ?? ground.room.bottom;
          return (
            <ToastAnimation
              key={toast.id}
              isVisible={toast.isVisible}
              isAtTop={isAtTop(toast)}
              offset={isAtTop(toast) ? edge - ground.area.top : ground.area.bottom - edge}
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
        })}
    </View>
  );
};

const styles = StyleSheet.create({ area: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
