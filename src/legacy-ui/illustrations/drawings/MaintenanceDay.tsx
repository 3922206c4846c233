import { Path } from '#/platform/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** A day in the calendar, kept for repairs. */
export const MaintenanceDay = () => {
  const { blue, ink } = usePaints();
  return (
    <>
      <Slab x={12} y={15} width={50} height={49} of="paper" />
      <Path d="M12 30V23a8 8 0 0 1 8-8H54a8 8 0 0 1 8 8v7Z" fill={blue.front} />
      <Stroke d="M25 10v9M49 10v9" color={blue.edge} />
      <Stroke d="M23 41h.01M34 41h.01M23 52h.01M34 52h.01" color={ink} />
      <Solid
        d="M-5 24V1.9A12 12 0 0 1-6-19.4V-11L0-7 6-11V-19.4A12 12 0 0 1 5 1.9V24A5 5 0 0 1-5 24Z"
        x={54}
        y={48}
        turn={40}
        scale={0.85}
        of="amber"
      />
    </>
  );
};
