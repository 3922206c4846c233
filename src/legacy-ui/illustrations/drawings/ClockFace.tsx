/*
 * Draws a pale dial on a blue disc, which shows as a ring around it. Both hands meet at the dial's
 * centre, 40 by 38.5.
 */
import { Circle } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Badge } from '../shapes/Badge';
import { Stroke } from '../shapes/Stroke';

/** What has been. */
export const ClockFace = () => {
  const { amber, blue, paper } = usePaints();
  return (
    <>
      <Badge x={40} y={38} radius={29} of="blue" />
      <Circle cx={40} cy={38.5} r={21} fill={paper.front} />
      <Stroke d="M40 38.5l8 5" color={amber.shade} />
      <Stroke d="M40 26v12.5" color={blue.edge} />
    </>
  );
};
