import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * Swallows every touch until there has been none for a moment, such as the second half of a double tap and those of
 * somebody who taps on impatiently. Without a duration it stays.
 */
export const TouchShieldView = ({ durationMs }: { durationMs?: number }) => {
  const [isUp, setIsUp] = useState(true);
  const [taps, setTaps] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each tap begins the time anew
  useEffect(() => {
    if (durationMs === undefined) return undefined;
    const timer = setTimeout(() => setIsUp(false), durationMs);
    return () => clearTimeout(timer);
  }, [durationMs, taps]);
  const onTouch = () => {
    setTaps((count) => count + 1);
    return false;
  };
  // Phones leave out a view that draws nothing, unless it is told to stay.
  return isUp ? (
    <View collapsable={false} onStartShouldSetResponder={onTouch} style={StyleSheet.absoluteFill} />
  ) : null;
};
