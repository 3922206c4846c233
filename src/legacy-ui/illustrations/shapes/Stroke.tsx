/*
 * Draws a line of the shared width; its round caps turn a nearly empty segment such as `h.01` into
 * a dot.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { LINE } from './measures';

type StrokeProps = { d: string; color: string; transform?: string };

export const Stroke = ({ d, color, transform }: StrokeProps) => (
  <Path
    d={d}
    stroke={color}
    strokeWidth={LINE}
    strokeLinecap="round"
    strokeLinejoin="round"
    transform={transform}
  />
);
