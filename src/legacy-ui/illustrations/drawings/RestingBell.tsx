import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Solid } from '../shapes/Solid';

/** A bell by night. */
export const RestingBell = () => (
  <>
    <Solid
      d="M-3-11.6A12 12 0 1 0 11.6 3 1.1 1.1 0 0 0 10 2 9.2 9.2 0 0 1-2-10 1.1 1.1 0 0 0-3-11.6Z"
      x={61}
      y={21}
      turn={-12}
      of="amber"
    />
    <Path d="M26 59v2a8 8 0 0 0 16 0V59Z" fill={usePaints().blue.edge} />
    <Solid d="M34 16c-10 0-16.5 7.5-16.5 17v8c0 4-1.6 6.2-4 8.8-2.5 2.7-.7 6.7 2.9 6.7h35.2c3.6 0 5.4-4 2.9-6.7-2.4-2.6-4-4.8-4-8.8v-8C50.5 23.5 44 16 34 16Z" />
  </>
);
