import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';

type Trades = {
  readonly positions: readonly ProtoOrvoPosition[];
  readonly orders: readonly ProtoOrvoOrder[];
};

const describeOrder = (order: ProtoOrvoOrder | undefined): unknown =>
  order && [
    order.orderCode,
    order.volume,
    order.limitPrice,
    order.stopPrice,
    order.expiryDate,
    describeOrder(order.stopLoss),
    describeOrder(order.takeProfit),
  ];

/** What trading calls can change, as a text that is the same for the same trades in any order. */
export const describeTrades = ({ positions, orders }: Trades): string =>
  JSON.stringify(
    [
      ...positions.map(({ positionId, volume, stopLoss, takeProfit }) =>
        JSON.stringify([positionId, volume, describeOrder(stopLoss), describeOrder(takeProfit)]),
      ),
      ...orders.map((order) => JSON.stringify(describeOrder(order))),
    ].sort(),
  );
