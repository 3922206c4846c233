/*
 * Draws a phone with a round arrow on it. The arc runs clockwise around 40 by 39 and stops short
 * of a full circle, where the separate head continues it in the same colour.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { PhoneBody } from '../shapes/PhoneBody';
import { Stroke } from '../shapes/Stroke';

/** A phone that starts again. */
export const RenewedPhone = () => {
  const { shade } = usePaints().amber;
  return (
    <>
      <PhoneBody />
      <Stroke d="M49 39a9 9 0 1 1-6-8.5" color={shade} />
      <Path
        d="M43.3 24.4 50.2 31a1 1 0 0 1-.4 1.7l-9 2.9a1 1 0 0 1-1.3-1.2L41.6 25a1 1 0 0 1 1.7-.6Z"
        fill={shade}
      />
    </>
  );
};
