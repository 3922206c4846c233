import { Path } from '#/platform/vectorShapes';
import { usePaints } from '../paints';
import { Solid } from '../shapes/Solid';

/** A bell by night. */
export const RestingBell = () => (
  <>
    <Solid
      d="M-5.6-10.6A12 12 0 1 0 10.6 5.6 1.1 1.1 0 0 0 9 4.4 10.5 10.5 0 0 1-4.4-9 1.1 1.1 0 0 0-5.6-10.6Z"
      x={61}
      y={21}
      of="amber"
    />
    <Path d="M26 61H42a8 8 0 0 1-16 0Z" fill={usePaints().blue.edge} />
    <Solid d="M34 16c-10 0-16.5 7.5-16.5 17v8c0 4-1.6 6.2-4 8.8-2.5 2.7-.7 6.7 2.9 6.7h35.2c3.6 0 5.4-4 2.9-6.7-2.4-2.6-4-4.8-4-8.8v-8C50.5 23.5 44 16 34 16Z" />
  </>
);
