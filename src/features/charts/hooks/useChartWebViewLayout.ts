import { useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';
import { getChartWebViewWidth } from '../logic/getChartWebViewWidth';

export const useChartWebViewLayout = () => {
  const [measuredWidth, setMeasuredWidth] = useState(0);
  const { width } = useWindowDimensions();
  return {
    webviewWidth: getChartWebViewWidth(measuredWidth, width),
    onChartContainerLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      // A browser gives a covered screen no width, and its chart would lose its zoom.
      if (layout.width > 0) setMeasuredWidth(Math.ceil(layout.width));
    },
  };
};
