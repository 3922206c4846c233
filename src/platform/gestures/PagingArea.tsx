import { useWindowDimensions, View, type ViewStyle } from 'react-native';
import {
  GestureDetector,
  useExclusiveGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

export type PagingAreaProps = {
  /** How far a finger moves sideways before it swipes. */
  slack: number;
  onSwipe: (translationX: number) => void;
  onTap: (isLeftHalf: boolean) => void;
  /** From a keyboard or a screen reader. */
  onStep: (step: 1 | -1) => void;
  /** The keyboard has come to it, or left it. */
  onKeyboardFocusChange: (hasFocus: boolean) => void;
  accessibilityLabel: string;
  accessibilityValue: { min: number; max: number; now: number; text: string };
  style?: ViewStyle;
  testID?: string;
};

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/** An empty area over pages, where taps and swipes turn them. */
export const PagingArea = ({
  slack,
  onSwipe,
  onTap,
  onStep,
  onKeyboardFocusChange,
  ...props
}: PagingAreaProps) => {
  const { width } = useWindowDimensions();
  const swipe = usePanGesture({
    activeOffsetX: [-slack, slack],
    onDeactivate: ({ canceled, translationX }) => {
      'worklet';
      if (!canceled) scheduleOnRN(onSwipe, translationX);
    },
  });
  const tap = useTapGesture({
    maxDistance: slack,
    onActivate: ({ absoluteX }) => {
      'worklet';
      scheduleOnRN(onTap, absoluteX < width / 2);
    },
  });
  return (
    <GestureDetector gesture={useExclusiveGestures(swipe, tap)}>
      <View
        {...props}
        accessible
        collapsable={false}
        accessibilityRole="adjustable"
        accessibilityActions={ACTIONS}
        onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
        onFocus={() => onKeyboardFocusChange(true)}
        onBlur={() => onKeyboardFocusChange(false)}
      />
    </GestureDetector>
  );
};
