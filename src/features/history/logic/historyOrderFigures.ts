import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import type { History } from '../stores/HistoryPager';

/** Limit and stop orders carry their price in a field of its own, and not always in `price`. */
export const resolveOrderPrice = ({ type, price, limitPrice, stopPrice }: ProtoOrvoHistoryOrder): number => {
  if (type === ProtoOrvoOrderType.ORDER_TYPE_LIMIT) return limitPrice;
  return type === ProtoOrvoOrderType.ORDER_TYPE_STOP ? stopPrice : price;
};

const parentVolumes = new WeakMap<History, Map<number, number>>();

const getParentVolumes = (history: History): Map<number, number> => {
  let volumes = parentVolumes.get(history);
  if (!volumes) {
    volumes = new Map();
    // A part of a position may have been closed since its order. So the position comes last.
    for (const { volume, stopLoss, takeProfit } of [...history.order, ...history.position]) {
      if (stopLoss) volumes.set(stopLoss.orderId, volume);
      if (takeProfit) volumes.set(takeProfit.orderId, volume);
    }
    parentVolumes.set(history, volumes);
  }
  return volumes;
};

/** A stop loss or take profit has no volume of its own. It closes what it protects, and 0 stands for unknown. */
export const resolveHistoryOrderVolume = (
  { orderId, volume }: ProtoOrvoHistoryOrder,
  history: History,
): number => (volume > 0 ? volume : (getParentVolumes(history).get(orderId) ?? 0));
