import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';

type Orders = readonly ProtoOrvoHistoryOrder[];

/** Limit and stop orders carry their price in a field of its own, and not always in `price`. */
export const resolveOrderPrice = ({ type, price, limitPrice, stopPrice }: ProtoOrvoHistoryOrder): number => {
  if (type === ProtoOrvoOrderType.ORDER_TYPE_LIMIT) return limitPrice;
  return type === ProtoOrvoOrderType.ORDER_TYPE_STOP ? stopPrice : price;
};

const parentVolumes = new WeakMap<Orders, Map<number, number>>();

const getParentVolumes = (orders: Orders): Map<number, number> => {
  let volumes = parentVolumes.get(orders);
  if (!volumes) {
    volumes = new Map();
    for (const { volume, stopLoss, takeProfit } of orders) {
      if (stopLoss) volumes.set(stopLoss.orderId, volume);
      if (takeProfit) volumes.set(takeProfit.orderId, volume);
    }
    parentVolumes.set(orders, volumes);
  }
  return volumes;
};

/** A stop loss or take profit has no volume of its own. It closes what its parent among all `orders` opened. */
export const resolveHistoryOrderVolume = (
  { orderId, volume }: ProtoOrvoHistoryOrder,
  orders: Orders,
): number => (volume > 0 ? volume : (getParentVolumes(orders).get(orderId) ?? volume));
