import { CaseBody } from '../shapes/CaseBody';
import { Slab } from '../shapes/Slab';

/** A portfolio. */
export const Briefcase = () => (
  <>
    <CaseBody />
    <Slab x={34} y={38} width={12} height={12} radius={4} of="amber" />
  </>
);
