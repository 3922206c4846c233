/*
 * Divides the visible toasts between two stacks and ties each one to the owner's callbacks by its
 * id. `useStackPlaces` measures the area and gives the span of each stack within it.
 * `ToastAnimation` moves a toast and notices a swipe, and `BaseToast` draws it inside a failure
 * boundary. Nothing is hidden here: the owner is told, and passes other toasts.
 */
import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { hasMouse } from '#/platform/device/hasMouse';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { getToastRank, type Toast, ToastType } from '../logic/toastOptions';
import { BaseToast } from './BaseToast';
import { ToastAnimation } from './ToastAnimation';
import { useStackPlaces } from './useStackPlaces';

type ToastListViewProps = {
  /**
   * A new array makes `useStackPlaces` measure at once. Hidden toasts count there too: while the
   * array has an entry, changes on the screen are followed.
   */
  toasts: readonly Toast[];
  onHide: (id: string) => void;
  onClosePress: (id: string) => void;
  onToastPress: (id: string) => void;
  /**
   * `isInSight` is false for a toast that has wrapped into the column beside the screen.
   */
  onPlaced: (id: string, isInSight: boolean) => void;
};

/** Stacks toasts above the foot of the screen. Those of the system, and all over a trading block, stand below its header. */
export const ToastListView = ({
  toasts,
  onHide,
  onClosePress,
  onToastPress,
  onPlaced,
}: ToastListViewProps) => {
  const area = useRef<ViewInstance>(null);
  const places = useStackPlaces(area, toasts);
  // Highest rank first, which is nearest to the edge in both stacks, since the lower one runs
  // upwards. The lowest ranks are thus the first to wrap out of sight. Equal ranks keep their
  // order.
  const ranked = toasts
    .filter(({ isVisible }) => isVisible)
    .toSorted((one, other) => getToastRank(other) - getToastRank(one));

  // A key counts only among siblings, so a toast that changes stacks is mounted anew and enters
  // again from the other edge.
  const drawStack = (isAtTop: boolean) => {
    // There are no places until the area has been measured, so the area below is drawn even
    // without stacks.
    if (!places) return null;
    const { top, bottom } = isAtTop ? places.belowHeader : places.aboveFoot;
    // An error toast gives false and belongs to the lower stack; over a trading block it gives
    // true, as all do, and the lower stack is empty.
    const isHere = ({ type }: Toast) =>
      (places.isOverTradingBlock || type === ToastType.Notification) === isAtTop;
    return (
      <View style={[styles.stack, !isAtTop && styles.fromFoot, { top, height: bottom - top }]}>
        {ranked.filter(isHere).map((toast) => (
          <ToastAnimation
            key={toast.id}
            isAtTop={isAtTop}
            onHide={() => onHide(toast.id)}
            onPlaced={(isInSight) => onPlaced(toast.id, isInSight)}
          >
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
          </ToastAnimation>
        ))}
      </View>
    );
  };

  return (
    <GestureArea style={styles.area}>
      <View ref={area} style={styles.area}>
        {drawStack(true)}
        {drawStack(false)}
      </View>
    </GestureArea>
  );
};

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  // What finds no room goes on in a second column, beside the screen, and comes in when there is some.
  stack: {
    position: 'absolute',
    start: 0,
    end: 0,
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    rowGap: 8,
    pointerEvents: 'box-none',
  },
  fromFoot: { flexDirection: 'column-reverse' },
});
