/*
 * Writes the views of react-native-svg as SVG markup. `paintDrawing` makes the outer `svg`, and
 * `paintShape` goes down through the children, finding each element and its geometry in `ELEMENTS`
 * by the view's name. Fill and stroke are written just where a shape sets them itself, so that
 * SVG's own inheritance from groups does the rest. Gradients and the shapes that use them meet by
 * name: one writes it as `id`, the other as `url(#…)`.
 */
import { drawnProps, type Props, type ShadowNode } from '../View.ts';
import { type Css, toColour, writeAttributes } from './styles.ts';

/** The elements of SVG that the app draws with. Polygons reach the native side as paths. */
const ELEMENTS: { readonly [Name in string]?: readonly [element: string, ...attributes: string[]] } = {
  RNSVGGroup: ['g'],
  RNSVGPath: ['path', 'd'],
  RNSVGCircle: ['circle', 'cx', 'cy', 'r'],
  RNSVGEllipse: ['ellipse', 'cx', 'cy', 'rx', 'ry'],
  RNSVGRect: ['rect', 'x', 'y', 'width', 'height', 'rx', 'ry'],
  RNSVGLine: ['line', 'x1', 'y1', 'x2', 'y2'],
  RNSVGDefs: ['defs'],
  RNSVGLinearGradient: ['linearGradient', 'x1', 'y1', 'x2', 'y2'],
  RNSVGRadialGradient: ['radialGradient', 'cx', 'cy', 'fx', 'fy'],
};

/**
 * The native props carry caps and joins as numbers, which are places in these lists: a cap of 1 is
 * `round`, a join of 2 is `bevel`. The order therefore matters.
 */
const CAPS = ['butt', 'round', 'square'];
const JOINS = ['miter', 'round', 'bevel'];

/** What fills a shape: nothing, a colour, a gradient by its name, or the colour of the text around. */
const toBrush = (brush: unknown): string => {
  const { type, payload, brushRef } = (brush ?? {}) as {
    type?: number;
    payload?: unknown;
    brushRef?: string;
  };
  // `brushRef` must equal the `name` of a gradient, which `paintShape` writes as its `id`.
  if (type === 1) return `url(#${brushRef})`;
  // `currentColor` resolves to the `color` that `paintDrawing` sets on the `svg`. A brush without
  // a colour gives `none`, which differs from leaving the attribute out: `none` stops the group's
  // fill from coming through.
  return type === 2 ? 'currentColor' : (toColour(payload) ?? 'none');
};

/** How a shape is filled and stroked. What `propList` lacks comes from the group. */
const readPresentation = (props: Props, animated: Props = {}): Css => {
  // Props may hold values that the shape did not set itself. `propList` names those it did set,
  // and animated props count as set too, even if the list lacks them.
  const own = new Set([...(Array.isArray(props.propList) ? props.propList : []), ...Object.keys(animated)]);
  const take = (name: string, read: (value: unknown) => string = String) =>
    own.has(name) ? read(props[name]) : undefined;
  // Dashes, opacity and the matrix are taken whenever the props have them, without asking `own`.
  const dashes = props.strokeDasharray;
  return {
    fill: take('fill', toBrush),
    'fill-opacity': take('fillOpacity'),
    'fill-rule': take('fillRule', (rule) => (rule === 0 ? 'evenodd' : 'nonzero')),
    stroke: take('stroke', toBrush),
    'stroke-width': take('strokeWidth'),
    'stroke-opacity': take('strokeOpacity'),
    'stroke-linecap': take('strokeLinecap', (cap) => CAPS[Number(cap)] ?? 'butt'),
    'stroke-linejoin': take('strokeLinejoin', (join) => JOINS[Number(join)] ?? 'miter'),
    'stroke-miterlimit': take('strokeMiterlimit'),
    'stroke-dasharray': Array.isArray(dashes) ? dashes.join(' ') : undefined,
    'stroke-dashoffset': take('strokeDashoffset'),
    opacity: props.opacity === undefined ? undefined : Number(props.opacity),
    transform: Array.isArray(props.matrix) ? `matrix(${props.matrix.join(' ')})` : undefined,
  };
};

/** The stops follow each other as place, colour, place, colour. */
export const paintStops = (stops: readonly number[]): string =>
  stops
    .map((colour, index) =>
      index % 2
        ? `<stop${writeAttributes({ offset: stops[index - 1], 'stop-color': toColour(colour) })}/>`
        : '',
    )
    .join('');

const paintShape = (node: ShadowNode): string => {
  const { view, children } = node;
  const props = drawnProps(node);
  const [element, ...names] = ELEMENTS[view.name] ?? [];
  // The children are painted further down, so a view that is not in the table disappears with all
  // that lies in it.
  if (!element) return '';
  const attributes = Object.fromEntries(
    names.filter((name) => props[name] !== undefined).map((name) => [name, String(props[name])]),
  );
  // A gradient's stops lie in its props, not in child views. `[0, red, 1, blue]`, with colours as
  // numbers, becomes two `stop` elements. The radius of a radial gradient comes from `rx`, because
  // SVG knows a single `r` there.
  if (Array.isArray(props.gradient)) {
    const gradient = {
      ...attributes,
      id: String(props.name),
      r: element === 'radialGradient' ? String(props.rx) : undefined,
      gradientUnits: props.gradientUnits === 1 ? 'userSpaceOnUse' : undefined,
      gradientTransform: Array.isArray(props.gradientTransform)
        ? `matrix(${props.gradientTransform.join(' ')})`
        : undefined,
    };
    return `<${element}${writeAttributes(gradient)}>${paintStops(props.gradient)}</${element}>`;
  }
  // `data-tag` lets an element in the page be traced back to its view, as with the boxes around
  // the drawing.
  const all = { ...attributes, ...readPresentation(props, view.animated), 'data-tag': view.tag };
  return `<${element}${writeAttributes(all)}>${children.map(paintShape).join('')}</${element}>`;
};

/** What lies in a view of react-native-svg, as SVG. */
export const paintDrawing = ({ props, children }: ShadowNode): string => {
  // Without a `vbWidth`, or with one of 0, no `viewBox` is written, and the shapes are measured in
  // pixels. With `0 0 24 24` they are scaled to the view's size. A `meetOrSlice` other than 1
  // leaves SVG's default, `meet`.
  const { minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice } = props;
  const attributes = {
    viewBox: vbWidth ? `${minX} ${minY} ${vbWidth} ${vbHeight}` : undefined,
    preserveAspectRatio: align ? `${align}${meetOrSlice === 1 ? ' slice' : ''}` : undefined,
    width: '100%',
    height: '100%',
    style: `position:absolute;left:0;top:0;color:${toColour(props.color) ?? 'black'}`,
  };
  return `<svg${writeAttributes(attributes)}>${children.map(paintShape).join('')}</svg>`;
};
