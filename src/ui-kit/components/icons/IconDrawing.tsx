import type { ComponentType, ReactNode } from 'react';
import { Circle, Ellipse, Line, Path, Polygon, Polyline, Rect, Svg } from '#/platform/drawing/vectorShapes';

/** What a drawing takes. It fills a square of `width` by `height`. */
export type IconDrawingProps = {
  width: number;
  height: number;
  fill?: string;
  stroke?: string;
  /** The drawing's current colour. */
  color?: string;
  strokeWidth?: number;
  strokeOpacity?: number;
  /** For the radio mark. */
  selected?: boolean;
};

export type IconDrawing = ComponentType<IconDrawingProps>;

type Shapes = [tag: string, attributes: Record<string, string | number>][];

/** The icons' one stroke width, on a square of 24 units. */
export const STROKE_WIDTH = 1.75;

const SHAPES: Record<string, ComponentType<object> | string> = {
  circle: Circle,
  ellipse: Ellipse,
  line: Line,
  path: Path,
  polygon: Polygon,
  polyline: Polyline,
  rect: Rect,
};

const getLineColor = ({ stroke, fill, color }: IconDrawingProps) =>
  [stroke, fill, color].find((value) => value && value !== 'none');

/** A line drawing. Its lines take whichever colour the icon's rule sets. */
export const drawLines = (shapes: Shapes): IconDrawing => {
  const children = shapes.map(([tag, attributes], index) => {
    const Shape = SHAPES[tag]!;
    // biome-ignore lint/suspicious/noArrayIndexKey: the shapes of a drawing never change
    return <Shape key={index} {...attributes} />;
  });
  return (props) => (
    <Svg
      width={props.width}
      height={props.height}
      viewBox="0 0 24 24"
      fill="none"
      stroke={getLineColor(props)}
      strokeWidth={props.strokeWidth ?? STROKE_WIDTH}
      strokeOpacity={props.strokeOpacity}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </Svg>
  );
};

/** A drawing of areas in one colour. */
export const drawArea = (...paths: string[]): IconDrawing => {
  const children = paths.map((d) => <Path key={d} d={d} fillRule="evenodd" />);
  return ({ width, height, fill, color }) => (
    <Svg width={width} height={height} viewBox="0 0 24 24" fill={fill ?? color}>
      {children}
    </Svg>
  );
};

/** A drawing that keeps its own colours. */
export const drawPicture =
  (children: ReactNode): IconDrawing =>
  ({ width, height }) => (
    <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
      {children}
    </Svg>
  );
