import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { getChartWebViewWidth } from '../logic/getChartWebViewWidth';

export const useChartWebViewLayout = () => {
  const [measuredWidth, setMeasuredWidth] = useState(0);
  const { width } = useWindowDimensions();
  return {
    webviewWidth: getChartWebViewWidth(measuredWidth, width),
    // Without a width, the chart of a covered screen would lose its zoom.
    onChartContainerLayout: whenLaidOut(({ width }) => setMeasuredWidth(Math.ceil(width))),
  };
};
