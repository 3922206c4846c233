import { usePaints } from '../paints';
import { PhoneBody } from '../shapes/PhoneBody';
import { Stroke } from '../shapes/Stroke';

/** A phone that starts again. */
export const RenewedPhone = () => (
  <>
    <PhoneBody />
    <Stroke d="M49.5 39a9.5 9.5 0 1 1-2.8-6.7l2.8 2.8M49.5 28.5v6.6h-6.6" color={usePaints().amber.shade} />
  </>
);
