import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  PointerType,
  useCompetingGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { cancelAnimation, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { isRTL } from '#/platform/language/layoutDirection';
import { getPositionFromEvent, positionToValue, type SliderScale, valueToPosition } from './sliderArithmetic';

type SliderState = { value: number; width: number; scale: SliderScale };

type SliderInput = SliderState & {
  disabled: boolean;
  /** Between two values of one drag. The last one always arrives. */
  delayMs: number;
  onValueChange: (value: number) => void;
};

/** The touch area reaches so far out of the track at both ends, where the thumb does too. */
export const SIDE_MARGIN = 12;

/** How far a finger moves before it drags the thumb, and before it scrolls the page instead. */
const SLACK = { sideways: 3, upright: 8 };
/** A finger may rest on the track before it lifts. */
const LONGEST_TAP_MS = 5000;

const getRest = ({ value, width, scale }: SliderState): number => {
  'worklet';
  return valueToPosition(value, width, scale);
};

/** A function that stays the same, for gestures that go on while their owner draws again. */
const useSteadyReport = ({ delayMs, onValueChange }: Pick<SliderInput, 'delayMs' | 'onValueChange'>) => {
  const latest = useRef({ delayMs, onValueChange });
  useLayoutEffect(() => {
    latest.current = { delayMs, onValueChange };
  });
  const [report] = useState(() => {
    let reportedAt = Number.NEGATIVE_INFINITY;
    return (value: number, isFinal: boolean) => {
      const now = performance.now();
      if (!isFinal && now - reportedAt < latest.current.delayMs) return;
      reportedAt = now;
      latest.current.onValueChange(value);
    };
  });
  return report;
};

/** The thumb's way over the track. All of it happens on the animation thread, and only the chosen values leave it. */
export const useNumericSlider = ({ value, width, scale, disabled, ...reporting }: SliderInput) => {
  const report = useSteadyReport(reporting);
  const { minValue, maxValue, stepSize, stepIncrement, normalizerValue } = scale;
  const given = useMemo<SliderState>(
    () => ({ value, width, scale: { minValue, maxValue, stepSize, stepIncrement, normalizerValue } }),
    [value, width, minValue, maxValue, stepSize, stepIncrement, normalizerValue],
  );
  /** What the owner says. */
  const state = useSharedValue(given);
  /** What it said when the finger took the thumb. Prices that move the ends meanwhile do not move the thumb. */
  const held = useSharedValue<SliderState | null>(null);
  /** Of the thumb, from the start of the track. */
  const position = useSharedValue(getRest(given));
  const isGliding = useSharedValue(false);

  const {
    follow,
    pan: panConfig,
    tap: tapConfig,
  } = useMemo(() => {
    const glideTo = (target: number) => {
      'worklet';
      const clamp = { min: 0, max: state.get().width };
      isGliding.set(true);
      position.set(
        withSpring(Math.max(0, target), { clamp }, (isFinished) => {
          'worklet';
          if (!isFinished) return;
          isGliding.set(false);
          // Its owner may have chosen another value.
          position.set(getRest(state.get()));
        }),
      );
    };
    const choose = (chosen: number) => {
      'worklet';
      glideTo(getRest({ ...state.get(), value: chosen }));
      scheduleOnRN(report, chosen, true);
    };
    const locate = (x: number, { width: trackWidth }: SliderState): number => {
      'worklet';
      return getPositionFromEvent(x - SIDE_MARGIN, trackWidth, isRTL);
    };
    return {
      follow: (next: SliderState) => {
        'worklet';
        state.set(next);
        if (held.get()) return;
        if (isGliding.get()) glideTo(getRest(next));
        else position.set(getRest(next));
      },
      pan: {
        activeOffsetX: [-SLACK.sideways, SLACK.sideways] as [number, number],
        failOffsetY: [-SLACK.upright, SLACK.upright] as [number, number],
        onActivate: ({ x }: { x: number }) => {
          'worklet';
          isGliding.set(false);
          held.set(state.get());
          position.set(locate(x, state.get()));
        },
        onUpdate: ({ x }: { x: number }) => {
          'worklet';
          const start = held.get();
          if (!start) return;
          position.set(locate(x, start));
          scheduleOnRN(report, positionToValue(position.get(), start.width, start.scale), false);
        },
        onDeactivate: ({ canceled }: { canceled: boolean }) => {
          'worklet';
          const start = held.get();
          held.set(null);
          if (!start) return;
          // A browser that scrolls the page after all takes the drag away.
          choose(canceled ? start.value : positionToValue(position.get(), start.width, start.scale));
        },
      },
      tap: {
        maxDuration: LONGEST_TAP_MS,
        maxDistance: SLACK.upright,
        onActivate: ({ x, pointerType }: { x: number; pointerType: PointerType }) => {
          'worklet';
          const current = state.get();
          // Keys have their own way.
          if (pointerType === PointerType.KEY) return;
          choose(positionToValue(locate(x, current), current.width, current.scale));
        },
      },
    };
  }, [state, held, position, isGliding, report]);

  useLayoutEffect(() => scheduleOnUI(follow, given), [follow, given]);
  useEffect(
    () => () => {
      isGliding.set(false);
      cancelAnimation(position);
    },
    [isGliding, position],
  );

  const pan = usePanGesture(useMemo(() => ({ ...panConfig, enabled: !disabled }), [panConfig, disabled]));
  const tap = useTapGesture(useMemo(() => ({ ...tapConfig, enabled: !disabled }), [tapConfig, disabled]));
  return { position, held, gesture: useCompetingGestures(pan, tap) };
};
