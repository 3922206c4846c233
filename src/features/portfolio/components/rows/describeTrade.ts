import type { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { TradeDetails } from './TradeDetailRowView';

type Strings = LocaleStore['strings'];

export const getSideName = (strings: Strings, side: ProtoOrvoTradeSide): string | undefined => {
  const { buy, sell } = strings.portfolioScreen.orders.modifyOrderModal.stats.side;
  if (side === ProtoOrvoTradeSide.TRADE_SIDE_BUY) return buy;
  return side === ProtoOrvoTradeSide.TRADE_SIDE_SELL ? sell : undefined;
};

/** A trade in words, for screen readers. While its figures are hidden, its number tells it from the others. */
export const describeTrade = (
  strings: Strings,
  { id, side, type, symbol, volume, price, isMasked }: TradeDetails,
): string =>
  [getSideName(strings, side), type, isMasked ? `${symbol} #${id}` : `${volume} ${symbol} @ ${price}`]
    .filter(Boolean)
    .join(' ');
