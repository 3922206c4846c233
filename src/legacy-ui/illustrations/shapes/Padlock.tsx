/*
 * Places a shackle, a body and a keyhole relative to one point. The shackle ends at `y - 9`, just
 * inside the body that starts at `y - 10`, so the body must be drawn after it.
 */
import { MARK_ON_AMBER } from '../colors';
import { usePaints } from '../paints';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

/** `x` and `y` are the middle of its body. */
export const Padlock = ({ x, y }: { x: number; y: number }) => {
  const { amber } = usePaints();
  return (
    <>
      <Stroke d={`M${x - 7} ${y - 9}v-5a7 7 0 0 1 14 0v5`} color={amber.edge} />
      <Slab x={x - 13} y={y - 10} width={26} height={19} radius={6} of="amber" />
      <Stroke d={`M${x} ${y - 2}v3`} color={MARK_ON_AMBER} />
    </>
  );
};
