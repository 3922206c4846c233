import { Badge } from './Badge';
import { Solid } from './Solid';

/** Head and shoulders. `x` is the middle, `y` the crown. */
export const Person = ({ x, y, scale = 1 }: { x: number; y: number; scale?: number }) => (
  <>
    <Badge x={x} y={y + 12 * scale} radius={12 * scale} of="blue" />
    <Solid
      d="M-23 47c0-12 9-19 23-19s23 7 23 19a3 3 0 0 1-3 3h-40a3 3 0 0 1-3-3Z"
      x={x}
      y={y}
      scale={scale}
    />
  </>
);
