/*
 * Draws an open tray with three short rays above it. The dark back reaches down to 50 and the
 * front starts at 40, so the front must be painted later, and the notch after that.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';

/** Nothing in it. */
export const EmptyTray = () => {
  const { amber, blue } = usePaints();
  return (
    <>
      <Stroke d="M40 8v7M27 11l3.5 6M53 11l-3.5 6" color={amber.shade} />
      <Path d="M17 42 24 28a6 6 0 0 1 5.4-3.5H50.6A6 6 0 0 1 56 28L63 42v8H17Z" fill={blue.edge} />
      <Slab x={13} y={40} width={54} height={25} radius={9} />
      <Path d="M30 40H50a10 10 0 0 1-20 0Z" fill={blue.edge} />
    </>
  );
};
