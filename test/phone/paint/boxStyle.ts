/*
 * Turns React Native's style props into CSS for the outside of a view: ground, corners, shadow,
 * transform, outline and border. `readBoxStyle` and `readBorder` give separate sets of
 * declarations, since the border is drawn in an element of its own. `readInsets` gives numbers
 * instead, for code that must place contents inside padding and border.
 */
import type { Screen } from '../layout/Screen.ts';
import type { Props } from '../View.ts';
import { readCorner, readSide } from './readSide.ts';
import { type Css, toColour, toCssLength } from './styles.ts';

/**
 * This is the order of CSS shorthands. `readBorder` joins its widths and colours in it, so a
 * change here would put them on the wrong sides.
 */
const SIDES = ['Top', 'Right', 'Bottom', 'Left'] as const;

/**
 * The steps keep their order, because transforms do not commute. `[{ scale: 2 }, { rotate: '45deg'
 * }]` becomes `scale(2) rotate(45deg)`.
 */
const readTransform = ({ transform }: Props): string | undefined =>
  Array.isArray(transform)
    ? transform
        .flatMap((step: Props) => Object.entries(step))
        .map(([name, value]) => `${name}(${name.startsWith('translate') ? toCssLength(value) : value})`)
        .join(' ')
    : undefined;

/** A shadow of `boxShadow`, as React Native hands it to the native side. */
type Shadow = {
  readonly offsetX: number;
  readonly offsetY: number;
  readonly blurRadius?: number;
  readonly spreadDistance?: number;
  readonly color?: number;
  readonly inset?: boolean;
};

/**
 * The first source that applies wins: a `boxShadow` array, then on Android `elevation`, and
 * elsewhere the `shadow…` props. An empty array still counts as the first source.
 */
const readShadow = (props: Props, { platform }: Screen): string | undefined => {
  if (Array.isArray(props.boxShadow)) {
    return props.boxShadow
      .map(({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color, inset }: Shadow) =>
        [offsetX, offsetY, blurRadius, spreadDistance]
          .map(toCssLength)
          .concat(toColour(color) ?? 'black', inset ? 'inset' : '')
          .join(' '),
      )
      .join(', ');
  }
  const colour = toColour(props.shadowColor ?? 0xff000000);
  if (platform === 'android') {
    // An elevation of 4 gives `0 2px 4px` at a quarter of full opacity. Without elevation there is
    // no shadow, whatever the other shadow props say, apart from the colour that they lend.
    const height = Number(props.elevation ?? 0);
    return height > 0 ? `0 ${height / 2}px ${height}px rgb(from ${colour} r g b / 0.25)` : undefined;
  }
  // A missing opacity counts as zero, so a colour or radius alone casts no shadow.
  if (!props.shadowOpacity) return undefined;
  const { width = 0, height = 0 } = (props.shadowOffset ?? {}) as { width?: number; height?: number };
  // A CSS blur length is twice the standard deviation of the blur, hence the doubling. The default
  // radius of 3 gives 6px.
  const blur = 2 * Number(props.shadowRadius ?? 3);
  // The opacity multiplies the colour's own alpha: half of a half-clear colour leaves 0.25.
  return `${width}px ${height}px ${blur}px rgb(from ${colour} r g b / calc(alpha * ${props.shadowOpacity}))`;
};

/** How a view looks by itself, apart from its place. */
export const readBoxStyle = (props: Props, screen: Screen): Css => ({
  background: toColour(props.backgroundColor),
  'border-radius': [
    readCorner(props, 'Top', 'Left', screen.isRTL),
    readCorner(props, 'Top', 'Right', screen.isRTL),
    readCorner(props, 'Bottom', 'Right', screen.isRTL),
    readCorner(props, 'Bottom', 'Left', screen.isRTL),
  ]
    .map((radius) => toCssLength(radius ?? 0))
    .join(' '),
  'box-shadow': readShadow(props, screen),
  opacity: props.opacity === undefined ? undefined : Number(props.opacity),
  transform: readTransform(props),
  'z-index': props.zIndex === undefined ? undefined : Number(props.zIndex),
  outline: props.outlineWidth
    ? `${props.outlineWidth}px ${props.outlineStyle ?? 'solid'} ${toColour(props.outlineColor) ?? 'black'}`
    : undefined,
  'outline-offset': props.outlineOffset ? toCssLength(props.outlineOffset) : undefined,
});

/** The border, or nothing. Its element is one of its own, because it moves nothing that lies in the view. */
export const readBorder = (props: Props, { isRTL }: Screen): Css | undefined => {
  const widths = SIDES.map((side) => Number(readSide(props, side, isRTL, 'border', 'Width') ?? 0));
  // With no width above zero the caller gets `undefined`, and so writes no element for the border.
  if (!widths.some((width) => width > 0)) return undefined;
  const colours = SIDES.map((side) => toColour(readSide(props, side, isRTL, 'border', 'Color')) ?? 'black');
  return {
    'border-width': widths.map(toCssLength).join(' '),
    'border-color': colours.join(' '),
    'border-style': String(props.borderStyle ?? 'solid'),
  };
};

/** How far a view's contents lie from its edges. */
export const readInsets = (props: Props, { isRTL }: Screen) => {
  // `|| 0` also catches `NaN`, which `Number` makes of a percentage such as `'10%'`. A padding of
  // 8 and a border of 1 give an inset of 9.
  const read = (side: (typeof SIDES)[number]) =>
    (Number(readSide(props, side, isRTL, 'padding')) || 0) +
    (Number(readSide(props, side, isRTL, 'border', 'Width')) || 0);
  return { top: read('Top'), right: read('Right'), bottom: read('Bottom'), left: read('Left') };
};
