import { type RefObject, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { usePanGesture } from 'react-native-gesture-handler';
import {
  Easing,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { SheetPosition } from '../../../../view-models/order/legacy/ModifyOrderViewModel';
import { getPositionAfterDrag, type SheetOffsets } from './sheetPositions';

type BottomSheetInput = {
  /** Until then the sheet moves without being seen to. */
  isMeasured: boolean;
  offsets: SheetOffsets;
  position: SheetPosition;
  onPositionChange: (position: SheetPosition) => void;
  /** What scrolls in the sheet. */
  scrollRef: RefObject<ScrollViewInstance | null>;
};

const SLACK = 6;
const MOTION = { duration: 300, easing: Easing.out(Easing.cubic) };

/** The way of a sheet between its positions, by hand or by itself. */
export const useBottomSheet = ({
  isMeasured,
  offsets,
  position,
  onPositionChange,
  scrollRef,
}: BottomSheetInput) => {
  const { Bottom: lowest, Middle: middle, [position]: offset } = offsets;
  const y = useSharedValue(offset);
  /** Where the sheet lay when a finger took it. */
  const heldY = useSharedValue(0);
  const [isMoving, setIsMoving] = useState(false);
  /** Where the sheet last lay still. */
  const [restedAt, setRestedAt] = useState(offset);
  const [isBelowMiddle, setIsBelowMiddle] = useState(offset > middle);

  /** A sheet that rises has room for more, and would pull down in one go what is scrolled to its end. */
  const scrollAhead = () => {
    const area = scrollRef.current;
    const content = area?.getInnerViewRef()?.getBoundingClientRect();
    if (!area || !content) return;
    const { height, top } = area.getBoundingClientRect();
    const room = height - offset + (isMoving ? 0 : restedAt);
    const end = Math.max(0, content.height - (isMoving ? restedAt : 0) - room);
    if (top - content.top > end) area.scrollTo({ y: end, animated: true });
  };

  const settle = () => {
    const rest = () => {
      setIsMoving(false);
      setRestedAt(offset);
    };
    setIsMoving(true);
    scrollAhead();
    y.set(withTiming(offset, MOTION, (isFinished) => isFinished && scheduleOnRN(rest)));
  };

  const wasMeasured = useRef(false);
  const follow = useEffectEvent(() => {
    if (wasMeasured.current) return settle();
    y.set(offset);
    setRestedAt(offset);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever the sheet belongs elsewhere
  useLayoutEffect(() => follow(), [offset]);
  useLayoutEffect(() => {
    wasMeasured.current = isMeasured;
  }, [isMeasured]);

  const release = useRef<(distance: number) => void>(undefined);
  release.current = (distance) => {
    const next = getPositionAfterDrag(position, distance, offsets);
    if (next === position) settle();
    else onPositionChange(next);
  };
  // It stays the same while its owner draws again, or a finger would lose the sheet.
  const drag = useMemo(() => {
    const begin = () => setIsMoving(true);
    const end = (distance: number) => release.current?.(distance);
    return {
      activeOffsetY: [-SLACK, SLACK] as [number, number],
      onActivate: () => {
        'worklet';
        heldY.set(y.get());
        scheduleOnRN(begin);
      },
      onUpdate: ({ translationY }: { translationY: number }) => {
        'worklet';
        y.set(Math.min(lowest, Math.max(0, heldY.get() + translationY)));
      },
      onDeactivate: ({ canceled, translationY }: { canceled: boolean; translationY: number }) => {
        'worklet';
        scheduleOnRN(end, canceled ? 0 : translationY);
      },
    };
  }, [heldY, lowest, y]);

  useAnimatedReaction(
    () => y.get() > middle + 1,
    (is, was) => {
      if (is !== was) scheduleOnRN(setIsBelowMiddle, is);
    },
  );

  return {
    isMoving,
    restedAt,
    isBelowMiddle,
    gesture: usePanGesture(drag),
    style: useAnimatedStyle(() => ({ transform: [{ translateY: y.get() }] })),
  };
};
