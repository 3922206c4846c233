/*
 * Lays three rows on a paper slab, each a `h.01` dot, visible through round line caps, and a line
 * beside it.
 */
import { usePaints } from '../paints';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

/** A sheet with three entries. */
export const ListPaper = () => {
  const { ink } = usePaints();
  return (
    <>
      <Slab x={19} y={12} width={42} height={53} of="paper" />
      <Stroke d="M29 26h.01M37 26h14M29 38h.01M37 38h14M29 50h.01M37 50h8" color={ink} />
    </>
  );
};
