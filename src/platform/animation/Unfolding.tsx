import { type PropsWithChildren, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type UnfoldingProps = PropsWithChildren<{
  isOpen: boolean;
  duration: number;
  /** A motion has run to its end, or another one has taken its place. */
  onMotionEnd: () => void;
}>;

/** A box that grows from nothing to the height of its children, and shrinks back. They keep their size meanwhile. */
export const Unfolding = ({ isOpen, duration, onMotionEnd, children }: UnfoldingProps) => {
  const [measured, setMeasured] = useState(0);
  const height = useSharedValue(0);
  const reportEnd = useEffectEvent(onMotionEnd);
  useEffect(() => {
    const end = () => reportEnd();
    const timing = { duration, easing: Easing.out(Easing.ease) };
    height.set(withTiming(isOpen ? measured : 0, timing, () => scheduleOnRN(end)));
  }, [duration, height, isOpen, measured]);
  const style = useAnimatedStyle(() => ({ height: height.get() }));
  return (
    <Animated.View style={[CLIPPING, style]}>
      <View style={CONTENT} onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  );
};

const CLIPPING = { overflow: 'hidden' } as const;
const CONTENT = { position: 'absolute', start: 0, end: 0, top: 0 } as const;
