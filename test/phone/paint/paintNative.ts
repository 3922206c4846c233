/*
 * Paints what a native view shows by itself: texts, drawings, switches, spinners, gradients,
 * blurs, images and web pages. `paintNative` picks the painter by the kind of view or by a pattern
 * in its name, and gives an empty string for a view that draws nothing. Except for texts and
 * drawings, which have files of their own, the painters build on absolutely placed shapes that
 * fill the view or lie within it.
 */
import { isDrawing, isSwitch, isText, isTextInput } from '../layout/kinds.ts';
import type { Screen } from '../layout/Screen.ts';
import { drawnProps, type Frame, type Props, type ShadowNode, type View } from '../View.ts';
import { paintDrawing, paintStops } from './paintDrawing.ts';
import { paintField, paintText } from './paintText.ts';
import { type Css, toColour, writeAttributes, writeCss } from './styles.ts';

/**
 * The caller's style is spread last, so it could replace `position`. The shape has no `data-tag`,
 * as it belongs to the view around it.
 */
const writeShape = (style: Css): string =>
  `<div${writeAttributes({ style: writeCss({ position: 'absolute', ...style }) })}></div>`;

const paintSwitch = (props: Props, { height }: Frame, { platform }: Screen): string => {
  // The two names come from different native switches. `??` keeps a `value` of `false`, where `||`
  // would go on to `on`.
  const isOn = props.value ?? props.on;
  const colour = isOn
    ? (props.onTintColor ?? props.trackColorForTrue)
    : (props.tintColor ?? props.trackColorForFalse);
  // These are the distances of track and thumb from the upper and lower edge. On iOS, in a frame
  // 31 high, the thumb is 31 - 2 * 2 = 27px high and, by its ratio of 1.5, 40.5px wide.
  const [track, thumb] = platform === 'ios' ? [0, 2] : [6, 3];
  // The track comes first, so that the thumb lies on it. `auto` on one side lets the thumb keep
  // its width and sit 3px from the other: right when on, left when off.
  return [
    writeShape({ inset: `${track}px 1px`, 'border-radius': '99px', background: toColour(colour) ?? '#8886' }),
    writeShape({
      inset: isOn ? `${thumb}px 3px ${thumb}px auto` : `${thumb}px auto ${thumb}px 3px`,
      'aspect-ratio': platform === 'ios' ? 1.5 : 1,
      height: `${height - 2 * thumb}px`,
      'border-radius': '99px',
      background: toColour(props.thumbTintColor) ?? 'white',
      'box-shadow': '0 1px 3px #0006',
    }),
  ].join('');
};

const paintSpinner = ({ color }: Props): string =>
  writeShape({
    inset: '10%',
    'border-radius': '50%',
    border: `2px solid ${toColour(color) ?? 'gray'}`,
    'border-top-color': 'transparent',
  });

/** `expo-linear-gradient`. Its ends are parts of the view's size. */
const paintGradient = (props: Props, { width, height }: Frame, tag: number): string => {
  const colours: readonly number[] = Array.isArray(props.colors) ? props.colors : [];
  const places: readonly number[] = Array.isArray(props.locations) ? props.locations : [];
  // Place and colour alternate, as `paintStops` expects. Without `locations` the colours are
  // spread evenly: three of them lie at 0, 0.5 and 1.
  const stops = colours.flatMap((colour, index) => [places[index] ?? index / (colours.length - 1), colour]);
  // Without points the gradient runs down the middle, from the upper edge to the lower.
  const [x1 = 0.5, y1 = 0] = Array.isArray(props.startPoint) ? props.startPoint : [];
  const [x2 = 0.5, y2 = 1] = Array.isArray(props.endPoint) ? props.endPoint : [];
  // `userSpaceOnUse` wants pixels: an `x` of 0.5 in a view 200 wide is 100. Parts of the box would
  // skew a slanted gradient in a view that is not square.
  const ends = { x1: x1 * width, y1: y1 * height, x2: x2 * width, y2: y2 * height };
  // Ids are shared by the whole page, so the tag keeps one view's gradient from being used by
  // another.
  const gradient = writeAttributes({ id: `gradient-${tag}`, gradientUnits: 'userSpaceOnUse', ...ends });
  return [
    '<svg width="100%" height="100%" style="position:absolute;border-radius:inherit">',
    `<linearGradient${gradient}>${paintStops(stops)}</linearGradient>`,
    `<rect width="100%" height="100%" fill="url(#gradient-${tag})"/></svg>`,
  ].join('');
};

/** `expo-blur`, in the mask that lies around it. */
const paintBlur = ({ tint, intensity }: Props): string => {
  const ground = tint === 'dark' ? '0 0 0' : '255 255 255';
  // `--fade` is inherited from the masked view around, where `readMask` sets it. Without it the
  // blur has no mask. An intensity of 50 gives a ground of 50% and a blur of 10px.
  return writeShape({
    inset: 0,
    background: `rgb(${ground} / ${intensity}%)`,
    'backdrop-filter': `blur(${Number(intensity) / 5}px)`,
    mask: 'var(--fade)',
  });
};

/**
 * Names that are not listed, such as `cover` and `contain`, are passed on as they are, since CSS
 * knows them as background sizes.
 */
const FITS: { readonly [Name in string]?: string } = {
  stretch: '100% 100%',
  fill: '100% 100%',
  none: 'auto',
};

const paintImage = (props: Props): string => {
  // A source may be one object or a list. `flat` makes both a list, and the first entry is used.
  // If that has no `uri`, nothing is painted.
  const [source] = [props.source ?? props.src].flat() as { uri?: string }[];
  if (!source?.uri) return '';
  const fit = String(props.contentFit ?? props.resizeMode ?? 'cover');
  return writeShape({
    inset: 0,
    'border-radius': 'inherit',
    background: `url('${encodeURI(source.uri)}') center / ${FITS[fit] ?? fit} no-repeat`,
  });
};

/** A grey area, as long as nobody has taken a picture of the page. */
const paintPage = ({ picture }: View): string =>
  picture
    ? `<img${writeAttributes({ src: picture, alt: '', decoding: 'sync', width: '100%', height: '100%' })}>`
    : writeShape({ inset: 0, background: '#8882', outline: '1px dashed #888' });

/** What the phone itself draws in a view, below the views in it. */
export const paintNative = (node: ShadowNode, frame: Frame, screen: Screen): string => {
  const { view } = node;
  const props = drawnProps(node);
  // The first match wins, so the order counts: the kinds are asked before the looser patterns in
  // names.
  if (isText(view)) return paintText(node, screen);
  if (isTextInput(view)) return paintField(node, screen);
  if (isDrawing(view)) return paintDrawing(node);
  if (isSwitch(view)) return paintSwitch(props, frame, screen);
  if (/ActivityIndicator|ProgressBar/.test(view.name)) return paintSpinner(props);
  if (view.name.endsWith('LinearGradient')) return paintGradient(props, frame, view.tag);
  if (view.name.endsWith('BlurView')) return paintBlur(props);
  if (view.name.includes('Image')) return paintImage(props);
  if (view.name.includes('WebView')) return paintPage(view);
  return '';
};
