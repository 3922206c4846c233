import { Rect } from '#/platform/drawing/vectorShapes';
import { MARK_ON_BLUE } from '../colors';
import { usePaints } from '../paints';
import { Badge } from './Badge';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

/** A bank card, and which way the money goes. */
export const PaymentCard = ({ mark }: { mark: string }) => (
  <>
    <Slab x={7} y={16} width={62} height={44} />
    <Rect x={7} y={27} width={62} height={9} fill={usePaints().blue.edge} />
    <Stroke d="M17 48h10" color={MARK_ON_BLUE} />
    <Badge x={59} y={55} radius={14} mark={mark} />
  </>
);
