import { usePaints } from '../paints';
import { Slab } from './Slab';
import { Stroke } from './Stroke';

type CandleProps = { x: number; y: number; width: number; height: number; of?: 'blue' | 'amber' };

/** One candle of a price chart. `x` is its middle, `y` where its body begins. */
export const Candle = ({ x, y, width, height, of = 'blue' }: CandleProps) => (
  <>
    <Stroke d={`M${x} ${y - width / 2}V${y + height + width / 2 + 3}`} color={usePaints()[of].edge} />
    <Slab x={x - width / 2} y={y} width={width} height={height} radius={width / 4} of={of} />
  </>
);
