/*
 * Draws a calendar sheet with a blue head, two rings and four days, and a wrench over its lower
 * right corner. The head repeats the sheet's left edge, top and width (15, 15 and 47), so a change
 * to one needs the other.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** A day in the calendar, kept for repairs. */
export const MaintenanceDay = () => {
  const { blue, ink } = usePaints();
  return (
    <>
      <Slab x={15} y={15} width={47} height={49} of="paper" />
      <Path d="M15 30V23a8 8 0 0 1 8-8H54a8 8 0 0 1 8 8v7Z" fill={blue.front} />
      <Stroke d="M27 10v9M50 10v9" color={blue.edge} />
      <Stroke d="M26 41h.01M36 41h.01M26 52h.01M36 52h.01" color={ink} />
      <Solid
        d="M-5 24V1.9A12 12 0 0 1-4.5-20.1V-12a4.5 4.5 0 0 0 9 0V-20.1A12 12 0 0 1 5 1.9V24A5 5 0 0 1-5 24Z"
        x={54}
        y={48}
        turn={40}
        scale={0.85}
        of="amber"
      />
    </>
  );
};
