import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** A form to be filled in. */
export const ApplicationForm = () => (
  <>
    <Slab x={19} y={12} width={42} height={53} of="paper" />
    <Stroke d="M29 26h22M29 38h12M29 50h4" color={usePaints().ink} />
    <Solid
      d="M-5-20a4 4 0 0 1 4-4h2a4 4 0 0 1 4 4V13L1 20a1.2 1.2 0 0 1-2 0L-5 13Z"
      x={57}
      y={44}
      turn={45}
      of="amber"
    />
  </>
);
