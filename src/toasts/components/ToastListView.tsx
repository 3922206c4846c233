import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { hasMouse } from '#/platform/device/hasMouse';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { type Place, placeToasts } from '../logic/placeToasts';
import { getToastRank, TOAST_HEIGHT, type Toast, ToastType } from '../logic/toastOptions';
import { BaseToast } from './BaseToast';
import { ToastAnimation } from './ToastAnimation';
import { useGround } from './useGround';

type ToastListViewProps = {
  toasts: readonly Toast[];
  onHide: (id: string) => void;
  onClosePress: (id: string) => void;
  onToastPress: (id: string) => void;
};

/** The toasts above what stands at the foot of the screen. Those of the system, and those over a trading block, below its header. */
export const ToastListView = ({ toasts, onHide, onClosePress, onToastPress }: ToastListViewProps) => {
  const area = useRef<ViewInstance>(null);
  const shown = toasts.filter(({ isVisible }) => isVisible);
  const { ground, key } = useGround(area, toasts) ?? {};
  /** Where they stood when they were last drawn, and on which ground. */
  const last = useRef<{ key?: string; places?: ReadonlyMap<string, Place> }>({});
  const [heights, setHeights] = useState<Record<string, number>>({});
  const noteHeight = (id: string, height: number) =>
    setHeights((known) => ({
      ...Object.fromEntries(toasts.map((toast) => [toast.id, known[toast.id] ?? TOAST_HEIGHT])),
      [id]: height,
    }));

  const isOverTradingBlock = ground?.kept.some(({ isTradingBlock }) => isTradingBlock);
  const boxes = shown.map((toast) => ({
    id: toast.id,
    height: heights[toast.id] ?? TOAST_HEIGHT,
    isAtTop: isOverTradingBlock || toast.type === ToastType.Notification,
    rank: getToastRank(toast),
  }));
  const before = last.current.key === key ? last.current.places : undefined;
  const places = ground && placeToasts(boxes, ground.room, ground.kept, before);
  last.current = { key, places };

  return (
    <GestureArea style={styles.area}>
      <View ref={area} style={styles.area}>
        {ground &&
          shown.map((toast) => {
            const place = places?.get(toast.id);
            const { edge, isAtTop } = place ?? { edge: ground.room.bottom, isAtTop: false };
            return (
              <ToastAnimation
                key={toast.id}
                isAtTop={isAtTop}
                isInSight={!!place}
                offset={isAtTop ? edge - ground.area.top : ground.area.bottom - edge}
                onHide={() => onHide(toast.id)}
              >
                <View onLayout={({ nativeEvent }) => noteHeight(toast.id, nativeEvent.layout.height)}>
                  <FailureBoundary>
                    <BaseToast
                      {...toast.props}
                      type={toast.type}
                      title={toast.title}
                      icon={toast.icon}
                      closable={toast.closable || hasMouse()}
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
    </GestureArea>
  );
};

const styles = StyleSheet.create({ area: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
