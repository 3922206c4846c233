import { Path } from '#/platform/drawing/vectorShapes';
import { type MaterialName, usePaints } from '../paints';
import { EDGE, RIM } from './measures';

type SolidProps = {
  d: string;
  of?: MaterialName;
  x?: number;
  y?: number;
  turn?: number;
  scale?: number;
};

/** A thick plate of any outline. However it is turned, the light falls from above. */
export const Solid = ({ d, of = 'blue', x = 0, y = 0, turn = 0, scale = 1 }: SolidProps) => {
  const { rim, front, edge } = usePaints()[of];
  const place = (drop: number) => `translate(${x} ${y + drop}) rotate(${turn}) scale(${scale})`;
  return (
    <>
      <Path d={d} fill={edge} transform={place(RIM + EDGE)} />
      <Path d={d} fill={rim} transform={place(0)} />
      <Path d={d} fill={front} transform={place(RIM)} />
    </>
  );
};
