import { useEffect, useEffectEvent, useState } from 'react';
import {
  PointerType,
  useCompetingGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '#/platform/language/layoutDirection';
import {
  getDraggedOffset,
  getNearestIndex,
  getRestingOffset,
  getTappedIndex,
  type SliderGeometry,
} from './switchSliderGeometry';

const TEST_ID = 'switchSliderView.gestureHandlerRootView';
const SLACK: [number, number] = [-10, 10];

type SwitchSliderInput = {
  geometry: SliderGeometry;
  initialValue: number;
  disabled: boolean;
  onSelect: (index: number) => void;
};

/** The thumb's way over the track. */
export const useSwitchSlider = ({ geometry, initialValue, disabled, onSelect }: SwitchSliderInput) => {
  /** Where the thumb is, in segments, with a fraction while it moves. */
  const value = useSharedValue(initialValue);
  const [chosen, setChosen] = useState(initialValue);

  const follow = useEffectEvent((index: number) => {
    // Mostly this repeats what was chosen here, and the thumb is on its way.
    if (index === chosen) return;
    value.set(withTiming(index));
    setChosen(index);
  });
  useEffect(() => follow(initialValue), [initialValue]);

  const report = (index: number) => {
    setChosen(index);
    onSelect(index);
  };
  const select = (index: number) => {
    'worklet';
    value.set(withTiming(index));
    scheduleOnRN(report, index);
  };

  const pan = usePanGesture({
    testID: `${TEST_ID}.panGesture`,
    enabled: !disabled,
    // Upward and downward the page scrolls.
    activeOffsetX: SLACK,
    failOffsetY: SLACK,
    onUpdate: ({ changeX }) => {
      'worklet';
      const offset = getRestingOffset(geometry, value.get()) + (isRTL ? -changeX : changeX);
      value.set(getDraggedOffset(geometry, offset) / geometry.segment);
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      // Something took the finger's drag away, as a slider does that is disabled meanwhile.
      if (canceled) value.set(withTiming(chosen));
      else select(getNearestIndex(geometry, getRestingOffset(geometry, value.get())));
    },
  });
  const tap = useTapGesture({
    testID: `${TEST_ID}.tapGesture`,
    enabled: !disabled,
    onActivate: ({ x, pointerType }) => {
      'worklet';
      // A key presses the segment that has the focus, which selects by itself.
      if (pointerType !== PointerType.KEY) select(getTappedIndex(geometry, x, isRTL));
    },
  });
  return { value, chosen, select, gesture: useCompetingGestures(pan, tap) };
};
