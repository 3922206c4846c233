import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;

export const getOrderType = (orderType: ProtoOrvoOrderType | undefined): 'Market' | 'Limit' | 'Stop' => {
  if (orderType === ORDER_TYPE_LIMIT) return 'Limit';
  return orderType === ORDER_TYPE_STOP ? 'Stop' : 'Market';
};

/** The price fields of a request. One that is not used stays unset: a 0 would be written on the wire. */
export const getOrderTypePrice = (
  price: number | undefined,
  orderType: ProtoOrvoOrderType | undefined,
): { limitPrice: number | undefined; stopPrice: number | undefined } => ({
  limitPrice: orderType === ORDER_TYPE_LIMIT ? price : undefined,
  stopPrice: orderType === ORDER_TYPE_STOP ? price : undefined,
});

export const getPendingOrderPrice = ({
  type,
  limitPrice,
  stopPrice,
}: Pick<ProtoOrvoOrder, 'type' | 'limitPrice' | 'stopPrice'>): number =>
  ({ Stop: stopPrice, Market: 0, Limit: limitPrice })[getOrderType(type)];
