/*
 * Draws a chart line with a round badge at its upper left, as vector shapes in a box of 25 by 25.
 * The one flag picks both the colour and the direction of the arrow in the badge.
 */
import { Circle, Path, Svg } from '#/platform/drawing/vectorShapes';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

/** A chart, and in the badge the way that it moves with the next press. */
export const ChartToggleIcon = ({ isChartVisible }: { isChartVisible: boolean }) => {
  const { icon, surface } = useUIKitTheme().colors;
  const color = isChartVisible ? icon.selected : surface.inverse.primary;
  // While the chart is visible, the triangle has its tip at y 4 and its base at 7.2, so it points
  // up. Otherwise the tip is at 8 and the base at 4.8, and it points down.
  return (
    <Svg width={25} height={25} viewBox="0 0 25 25" fill="none">
      <Path
        d="M4 14.5V18a3 3 0 0 0 3 3h14.5M9 16l4-4.5 3.5 3L21.5 8"
        stroke={color}
        strokeWidth={1.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Circle cx={6} cy={6} r={5.5} fill={color} stroke={surface.primary} />
      <Path d={isChartVisible ? 'M6 4 3.6 7.2h4.8Z' : 'M6 8 3.6 4.8h4.8Z'} fill={surface.primary} />
    </Svg>
  );
};
