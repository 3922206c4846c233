import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Solid } from '../shapes/Solid';

/** Time is up. */
export const Hourglass = () => (
  <>
    <Solid d="M23 14H57v8c0 9-11 12-11 18s11 9 11 18v6H23V58c0-9 11-12 11-18s-11-9-11-18Z" of="paper" />
    <Path
      d="M30.5 27H49.5C47 32 41 34.5 40 39c-1-4.5-7-7-9.5-12ZM28 61c1-7 7-10 12-10s11 3 12 10Z"
      fill={usePaints().amber.shade}
    />
    <Slab x={16} y={8} width={48} height={10} radius={5} />
    <Slab x={16} y={59} width={48} height={10} radius={5} />
  </>
);
