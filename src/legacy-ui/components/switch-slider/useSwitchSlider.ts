import { useEffect, useState } from 'react';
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
  getFirstOffset,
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
  const firstOffset = getFirstOffset(geometry, initialValue);
  /** From the start edge of the track. */
  const offset = useSharedValue(firstOffset);
  /** The same in segments, with a fraction while the thumb moves. */
  const value = useSharedValue(initialValue);
  const [chosen, setChosen] = useState(initialValue);

  useEffect(() => {
    offset.set(firstOffset);
    value.set(initialValue);
    setChosen(initialValue);
  }, [offset, value, firstOffset, initialValue]);

  const report = (index: number) => {
    setChosen(index);
    onSelect(index);
  };
  const glideTo = (index: number) => {
    'worklet';
    offset.set(withTiming(getRestingOffset(geometry, index)));
    value.set(withTiming(index));
  };
  const select = (index: number) => {
    'worklet';
    glideTo(index);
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
      offset.set(getDraggedOffset(geometry, offset.get() + (isRTL ? -changeX : changeX)));
      value.set(offset.get() / geometry.thumb);
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      // Something took the finger's drag away, as a slider does that is disabled meanwhile.
      if (canceled) glideTo(chosen);
      else select(getNearestIndex(geometry, offset.get()));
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
  return { offset, value, chosen, select, gesture: useCompetingGestures(pan, tap) };
};
