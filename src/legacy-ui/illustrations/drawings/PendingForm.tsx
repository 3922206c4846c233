import { usePaints } from '../paints';
import { Badge } from '../shapes/Badge';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';

/** A form that is being read. */
export const PendingForm = () => (
  <>
    <Slab x={19} y={12} width={42} height={53} of="paper" />
    <Stroke d="M29 26h22M29 38h12" color={usePaints().ink} />
    <Badge x={58} y={53} radius={15} mark="M0-7.5V0L5 3" />
  </>
);
