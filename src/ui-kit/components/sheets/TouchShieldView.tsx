import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * Swallows every touch for a moment after it is drawn, such as the second half of a double tap. Without a duration it
 * stays.
 */
export const TouchShieldView = ({ durationMs }: { durationMs?: number }) => {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    if (durationMs === undefined) return undefined;
    const timer = setTimeout(() => setIsUp(false), durationMs);
    return () => clearTimeout(timer);
  }, [durationMs]);
  // Phones leave out a view that draws nothing, unless it is told to stay.
  return isUp ? <View collapsable={false} style={StyleSheet.absoluteFill} /> : null;
};
