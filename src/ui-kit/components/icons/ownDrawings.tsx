/*
 * Holds the drawings composed by hand from basic shapes. The radio mark follows the stroke it is
 * given and changes with `selected`, while the two pictures are built once at load in fixed
 * colours and ignore any tint. Within a picture, later shapes are painted over earlier ones, so
 * their order matters.
 */
import { Circle, Path, Rect, Svg } from '#/platform/drawing/vectorShapes';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { drawPicture, type IconDrawing, STROKE_WIDTH } from './IconDrawing';

/**
 * Read from the palette and not from the theme, so these pictures look the same in every theme.
 */
const { amber, blue, neutral } = colorPalette;

/** The radio mark: a ring, filled by a dot when selected. */
export const Radio: IconDrawing = ({ width, height, stroke, strokeWidth = STROKE_WIDTH, selected }) => (
  <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
    <Circle cx={12} cy={12} r={10} stroke={stroke} strokeWidth={strokeWidth} />
    {selected && <Circle cx={12} cy={12} r={5} fill={stroke} />}
  </Svg>
);

/**
 * The two bars come after the small circle, or it would cover them. They cross at its centre, 18
 * by 6: the flat one starts at 15.5 and is 5 wide, the upright one starts at 3.5 and is 5 high.
 */
export const EmptyAlertsBell = drawPicture(
  <>
    <Path
      d="M12 2.5a6.5 6.5 0 0 0-6.5 6.5c0 3.2-.8 4.7-2 6a1.8 1.8 0 0 0 1.3 3h14.4a1.8 1.8 0 0 0 1.3-3c-1.2-1.3-2-2.8-2-6A6.5 6.5 0 0 0 12 2.5Z"
      fill={blue[300]}
    />
    <Path d="M9.2 19.5h5.6a2.8 2.8 0 0 1-5.6 0Z" fill={blue[600]} />
    <Circle cx={18} cy={6} r={4.5} fill={blue[600]} />
    <Rect x={15.5} y={5.4} width={5} height={1.2} rx={0.6} fill={neutral[0]} />
    <Rect x={17.4} y={3.5} width={1.2} height={5} rx={0.6} fill={neutral[0]} />
  </>,
);

/**
 * The bar ends at 14 and the dot starts at 15.9, which leaves a gap between them. Both are centred
 * on 12 and must follow the triangle to be seen.
 */
export const MaintenanceMode = drawPicture(
  <>
    <Path d="m21.7 18-8-14a2 2 0 0 0-3.5 0l-8 14A2 2 0 0 0 4 21h16a2 2 0 0 0 1.7-3Z" fill={amber[400]} />
    <Rect x={11} y={8.5} width={2} height={5.5} rx={1} fill={neutral[1200]} />
    <Circle cx={12} cy={17} r={1.1} fill={neutral[1200]} />
  </>,
);
