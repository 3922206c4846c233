import { getEstimatedRiskReward } from '#/features/trading/logic/ratios';
import { getSide } from '#/features/trading/logic/tradeSide';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';

type Protection = {
  type: 'risk' | 'reward';
  lotSize: number;
  conversionRate: number | undefined;
  side: ProtoOrvoTradeSide;
  openPrice: number;
  volume: number;
  price: number;
};

/**
 * What a position has lost or gained when the price reaches a protection. A stop loss that locks in profit risks
 * nothing, and a take profit on the losing side gains nothing.
 */
export const getRiskReward = ({ type, side, openPrice, volume, price, ...contract }: Protection): number => {
  const isGain = getSide(side).isBuy === price > openPrice;
  if (isGain !== (type === 'reward')) return 0;
  return getEstimatedRiskReward(
    { protectionType: type, protectionPrice: price, entryPrice: openPrice, volume },
    contract,
  );
};
