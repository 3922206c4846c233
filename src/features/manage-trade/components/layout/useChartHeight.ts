import { useWindowDimensions } from 'react-native';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';

const LEAST_HEIGHT = 180;

/** Before anything has been measured, an expanded chart takes most of the screen. */
const getExpandedHeight = (screen: number, body: number, footer: number): number =>
  body > 0 && footer > 0
    ? Math.max(LEAST_HEIGHT, Math.ceil(body) - Math.ceil(footer))
    : Math.ceil(screen * 0.6);

/** How high the chart is, of the body that it shares with the footer. */
export const useChartHeight = ({ isVisible, isExpanded }: { isVisible: boolean; isExpanded: boolean }) => {
  const windowHeight = useWindowDimensions().height;
  const [measuredScreen, onScreenLayout] = useMeasuredHeight();
  const [body, onBodyLayout] = useMeasuredHeight();
  const [footer, onFooterLayout] = useMeasuredHeight();
  // Some keyboards make the window smaller, and a chart that moved would take the field along.
  const screen = measuredScreen || windowHeight;
  const shown = isExpanded ? getExpandedHeight(screen, body, footer) : Math.ceil(screen * 0.45);
  return { height: isVisible ? shown : 0, body, onScreenLayout, onBodyLayout, onFooterLayout };
};
