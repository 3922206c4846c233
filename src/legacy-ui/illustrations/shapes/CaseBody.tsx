/*
 * Layers the case from back to front: the handle's ends reach down to y 24, where the slab
 * starting at y 21 hides them, and the curved band lies on top.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

/** A briefcase without its lock. */
export const CaseBody = () => {
  const { edge } = usePaints().blue;
  return (
    <>
      <Stroke d="M30 24v-5a6 6 0 0 1 6-6h8a6 6 0 0 1 6 6v5" color={edge} />
      <Slab x={11} y={21} width={58} height={43} radius={9} />
      <Path d="M11 35c8 5 18 8 29 8s21-3 29-8v4c-8 5-18 8-29 8s-21-3-29-8Z" fill={edge} />
    </>
  );
};
