/*
 * Turns a trade side into two flags or a word. An undefined side sets neither flag and reads
 * 'Sell'.
 */
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';

export const getSide = (side: ProtoOrvoTradeSide | undefined): { isBuy: boolean; isSell: boolean } => ({
  isBuy: side === ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  isSell: side === ProtoOrvoTradeSide.TRADE_SIDE_SELL,
});

export const getOrderSide = (side: ProtoOrvoTradeSide | undefined): 'Buy' | 'Sell' =>
  getSide(side).isBuy ? 'Buy' : 'Sell';
