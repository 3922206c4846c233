/*
 * Puts a drawing into a box of fixed size, over the ground of its format. The colours become
 * gradients in the SVG's definitions, and paints mixed from the same colours and id reach the
 * children through context, so a drawing gets by without colour props.
 */
import { type PropsWithChildren, useId, useMemo } from 'react';
import { View, type ViewProps } from 'react-native';
import { Defs, LinearGradient, Path, Rect, Stop, Svg } from '#/platform/drawing/vectorShapes';
import { type IllustrationColors, PANEL, PLATE } from './colors';
import { MATERIALS, mixPaints, PaintsContext } from './paints';

/**
 * Without a `height` the box is square: a width of 160 alone gives 160 by 160. A wide drawing
 * needs both.
 */
export type IllustrationProps = ViewProps & { width?: number; height?: number };

/** The units that a drawing has, and what lies behind it. */
const FORMATS = {
  square: {
    viewBox: '0 0 80 80',
    ground: (
      <Path
        d="M17.6 16.8A10 10 0 0 1 27.3 9H65a8 8 0 0 1 7.4 10.9L54.7 64.7A10 10 0 0 1 45.4 71H15.1a8 8 0 0 1-7.7-9.8Z"
        fill={PLATE}
      />
    ),
  },
  wide: { viewBox: '0 0 216 73', ground: <Rect width={216} height={73} rx={10} fill={PANEL} /> },
  bare: { viewBox: '0 0 80 80', ground: null },
};

/**
 * `colors` has to hold an entry for each name in `MATERIALS`, as the gradients read its `light`
 * and `shade`.
 */
export type FrameProps = IllustrationProps & {
  colors: IllustrationColors;
  format?: keyof typeof FORMATS;
};

/** The frame of every drawing. Its box is there before the drawing has loaded. */
export const Illustration = ({
  colors,
  format = 'square',
  width,
  height = width,
  style,
  children,
  ...props
}: PropsWithChildren<FrameProps>) => {
  // Keeps the gradient ids of several illustrations on one page apart.
  const id = useId();
  const paints = useMemo(() => mixPaints(colors, id), [colors, id]);
  const { viewBox, ground } = FORMATS[format];
  return (
    <View aria-hidden {...props} style={[{ width, height }, style]}>
      <Svg viewBox={viewBox} width="100%" height="100%" fill="none">
        <Defs>
          {MATERIALS.map((name) => (
            <LinearGradient key={name} id={`${id}${name}`} x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor={colors[name].light} />
              <Stop offset="1" stopColor={colors[name].shade} />
            </LinearGradient>
          ))}
        </Defs>
        {ground}
        <PaintsContext value={paints}>{children}</PaintsContext>
      </Svg>
    </View>
  );
};
