import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';

type Trades = {
  readonly positions: readonly ProtoOrvoPosition[];
  readonly orders: readonly ProtoOrvoOrder[];
};

/** What trading calls can change, also of the protections within a trade. */
const CHANGEABLE = [
  'positionId',
  'orderCode',
  'volume',
  'limitPrice',
  'stopPrice',
  'expiryDate',
  'stopLoss',
  'takeProfit',
] satisfies (keyof ProtoOrvoPosition | keyof ProtoOrvoOrder)[];

/** A text that changes with each trading call, and not with prices or the order of the lists. */
export const describeTrades = ({ positions, orders }: Trades): string =>
  [...positions, ...orders]
    .map((trade) => JSON.stringify(trade, CHANGEABLE))
    .sort()
    .join();
