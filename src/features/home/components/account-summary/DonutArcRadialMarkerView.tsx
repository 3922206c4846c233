import { Line } from '#/platform/drawing/vectorShapes';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radialTickEndpoints } from '../../logic/donutGeometry';

type DonutArcRadialMarkerViewProps = {
  cx: number;
  cy: number;
  r: number;
  /** In percent of the circle, clockwise from its top. */
  anchorPercent: number;
};

/** Marks a place on the ring of a gauge. */
export const DonutArcRadialMarkerView = ({ cx, cy, r, anchorPercent }: DonutArcRadialMarkerViewProps) => {
  const { colors } = useUIKitTheme();
  if (anchorPercent <= 0) return null;
  return (
    <Line {...radialTickEndpoints(cx, cy, r, anchorPercent)} stroke={colors.text.primary} strokeWidth={1.5} />
  );
};
