import { Circle, Path, Svg } from '#/platform/vectorShapes';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { drawPicture, type IconDrawing } from './IconDrawing';

const { amber, blue, neutral } = colorPalette;

/** The radio mark: a ring, filled by a dot when selected. */
export const Radio: IconDrawing = ({ width, height, stroke, strokeWidth = 1.75, selected }) => (
  <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
    <Circle cx={12} cy={12} r={9} stroke={stroke} strokeWidth={strokeWidth} />
    {selected && <Circle cx={12} cy={12} r={5} fill={stroke} />}
  </Svg>
);

export const EmptyAlertsBell = drawPicture(
  <>
    <Path
      d="M12 2.500a6.5 6.5 0 0 0-6.5 6.500c0 4.5-2 6-2 7.500h17c0-1.5-2-3-2-7.500A6.5 6.5 0 0 0 12 2.500Z"
      fill={blue[300]}
    />
    <Path d="M9.5 18.500a2.6 2.6 0 0 0 5 0Z" fill={blue[600]} />
    <Circle cx={18} cy={6} r={4} fill={blue[600]} />
    <Path d="M17.5 4h1v1.500H20v1h-1.500V8h-1V6.500H16v-1h1.500Z" fill={neutral[0]} />
  </>,
);

export const MaintenanceMode = drawPicture(
  <>
    <Path d="M12 3 22 20.500H2Z" fill={amber[400]} />
    <Path d="M11 9.500h2v5.500h-2ZM11 16.500h2v2h-2Z" fill={neutral[1200]} />
  </>,
);
