import { Path } from '#/platform/drawing/vectorShapes';
import { PANEL } from '../colors';
import { usePaints } from '../paints';
import { Badge } from './Badge';
import { EDGE } from './measures';
import { Stroke } from './Stroke';

type PriceLimitProps = {
  level: number;
  /** The side of the level that the trade never sees. */
  beyond: string;
  /** The price until it reaches the level, and what it does then. */
  before: string;
  after: string;
  mark: string;
};

/** A chart on which a trade ends by itself. */
export const PriceLimit = ({ level, beyond, before, after, mark }: PriceLimitProps) => {
  const { amber, blue, trace } = usePaints();
  return (
    <>
      <Path d={beyond} fill={PANEL} />
      <Stroke d={after} color={trace} />
      <Stroke d={`M14 ${level}H202`} color={amber.shade} />
      <Stroke d={before} color={blue.edge} transform={`translate(0 ${EDGE})`} />
      <Stroke d={before} color={blue.light} />
      <Badge x={140} y={level} radius={13} mark={mark} />
    </>
  );
};
