/*
 * Draws brand marks in three ways. Marks in one colour are areas that take the icon's fill, the
 * Google logo is a picture with fixed colours, and the two kinds of the app's own mark share the
 * shapes in `LOGO` and differ in where their colours come from.
 */
import { LOGO } from '#/../assets/logo';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { drawArea, drawPicture, type IconDrawing } from './IconDrawing';

export const AppleLogo = drawArea(
  'M16.4 12.7c0-2.4 2-3.6 2.1-3.7-1.1-1.7-2.9-1.9-3.5-1.9-1.5-.2-2.9.9-3.7.9s-1.9-.9-3.2-.8c-1.6 0-3.1.9-4 2.4-1.7 2.9-.4 7.3 1.2 9.7.8 1.2 1.8 2.5 3 2.4 1.2 0 1.7-.8 3.1-.8s1.9.8 3.2.8c1.3 0 2.1-1.2 2.9-2.4.9-1.3 1.3-2.6 1.3-2.7 0 0-2.4-.9-2.4-3.9ZM14 5.7c.7-.8 1.1-1.9 1-3-1 0-2.1.6-2.8 1.4-.6.7-1.2 1.8-1 2.9 1.1.1 2.2-.5 2.8-1.3Z',
);

/**
 * Each path has its own fill, which overrides the 'none' on the svg around it. A tint has no
 * effect.
 */
export const GoogleLogo = drawPicture(
  <>
    <Path
      d="M21.6 12.2c0-.7-.1-1.4-.2-2H12v3.9h5.4a4.6 4.6 0 0 1-2 3v2.5h3.2c1.9-1.7 3-4.3 3-7.4Z"
      fill="#4285F4"
    />
    <Path d="M12 22c2.7 0 5-.9 6.6-2.4l-3.2-2.5a6 6 0 0 1-9-3.2H3.1v2.6A10 10 0 0 0 12 22Z" fill="#34A853" />
    <Path d="M6.4 13.9a6 6 0 0 1 0-3.8V7.5H3.1a10 10 0 0 0 0 9Z" fill="#FBBC05" />
    <Path d="M12 6c1.5 0 2.8.5 3.8 1.5l2.9-2.9A10 10 0 0 0 3.1 7.5l3.3 2.6A6 6 0 0 1 12 6Z" fill="#EA4335" />
  </>,
);

export const Facebook = drawArea(
  'M12 2a10 10 0 0 0-1.6 19.9v-7H7.9V12h2.5V9.8c0-2.5 1.5-3.9 3.8-3.9 1.1 0 2.2.2 2.2.2v2.5h-1.2c-1.3 0-1.6.8-1.6 1.6V12h2.8l-.4 2.9h-2.4v7A10 10 0 0 0 12 2Z',
);

/**
 * The inner outlines lie within the square, and the even-odd rule of `drawArea` leaves them empty,
 * so the background shows through.
 */
export const LinkedIn = drawArea(
  'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2Zm1.2 7v8h2.6v-8Zm1.3-4a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3Zm3 4v8h2.6v-4.3c0-1 .5-1.7 1.5-1.7s1.4.7 1.4 1.7V18H18.6v-4.8c0-2.2-1.1-3.4-2.9-3.4-1.3 0-2.1.7-2.6 1.4V10Z',
);

export const Twitter = drawArea(
  'M3 3h5.8l4.1 5.5L17.7 3h2.6l-6.2 7.1L21.5 21h-5.8l-4.5-6.1L5.9 21H3.3l6.7-7.6Zm3.7 1.9 10 14.2h1.4L8.1 4.9Z',
);

/**
 * The triangle at the end of the path is a hole, again by the even-odd rule, and not a second
 * colour.
 */
export const YouTube = drawArea(
  'M21.6 7.2a2.5 2.5 0 0 0-1.8-1.8C18.2 5 12 5 12 5s-6.2 0-7.8.4a2.5 2.5 0 0 0-1.8 1.8A26 26 0 0 0 2 12a26 26 0 0 0 .4 4.8 2.5 2.5 0 0 0 1.8 1.8c1.6.4 7.8.4 7.8.4s6.2 0 7.8-.4a2.5 2.5 0 0 0 1.8-1.8A26 26 0 0 0 22 12a26 26 0 0 0-.4-4.8ZM10 15V9l5.2 3Z',
);

/**
 * Taken by position: the order in `LOGO.shapes` decides which shape gets which colour, and further
 * shapes would not be drawn.
 */
const [upper, lower] = LOGO.shapes;

/**
 * Makes a drawing of both shapes and asks `getColors` for their colours at each render, so that a
 * changed fill shows. The view box runs from -2 to 46 across and from -4 to 44 down, which keeps
 * it square: at a size of 24, one unit is half a pixel, and the shapes' origin lies 1 pixel in and
 * 2 down.
 */
const drawMark =
  (getColors: (fill?: string) => [upper: string | undefined, lower: string | undefined]): IconDrawing =>
  ({ width, height, fill }) => {
    const [upperColor, lowerColor] = getColors(fill);
    return (
      <Svg width={width} height={height} viewBox="-2 -4 48 48" fill="none">
        <Path d={upper!.d} fill={upperColor} />
        <Path d={lower!.d} fill={lowerColor} />
      </Svg>
    );
  };

/**
 * Leaves the fill unused, so a tint can't change these colours.
 */
export const Zelvarin = drawMark(() => [upper!.fill, lower!.fill]);
/**
 * Both shapes take the fill, which `getIconColorProps` sets to the tint for this icon.
 */
export const ZelvarinWhite = drawMark((fill) => [fill, fill]);
