import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import { mapSBSymbolToCFD } from '#/features/accounts/logic/spreadBetSymbols';
import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ChartOrder } from './ChartOrder';
import type { CrosshairSettings } from './ChartSettings';

/** The crosshair gives way to the line of an order, and keeps its price only on the instrument where it was set. */
export const getCrosshairMessage = (
  stored: CrosshairSettings,
  symbol: string,
  order: ChartOrder | undefined,
): MessageToPage => {
  const hasOrderLine = order?.price !== undefined && order.type !== ProtoOrvoOrderType.ORDER_TYPE_MARKET;
  const isOwn = stored.symbol === symbol || stored.symbol === mapSBSymbolToCFD(symbol);
  return { crosshair: { isOn: !hasOrderLine && stored.enabled, price: isOwn ? stored.price : undefined } };
};
