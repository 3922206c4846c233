import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CHART_HEIGHT } from '../components/chartHeight';

/** From the app bar to the app's tabs, with quick trade between them. */
const HEIGHT_AROUND_CHART = 408;
/** Where not even this much is left, Buy and Sell have to be scrolled to. */
const LEAST_HEIGHT = 300;

/** Leaves room for Buy and Sell, which phones with tall bars would cut off. */
export const useChartHeight = (): number => {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // Asked once: the keyboard of a browser makes the window lower, and should not move the chart.
  const [room] = useState(height - top - bottom - HEIGHT_AROUND_CHART);
  return Math.min(Math.max(room, LEAST_HEIGHT), CHART_HEIGHT);
};
