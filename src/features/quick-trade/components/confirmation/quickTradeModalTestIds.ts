/*
 * Names the confirmation sheet's elements under one prefix, so that components and tests share the
 * same ids.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const quickTradeModalTestIds = buildTestIds('instrumentScreen.quickTradeModal', {
  modal: true,
  title: true,
  symbol: true,
  tradeSize: true,
  marginRequired: true,
  leverage: true,
  commissions: true,
  overnightInterest: true,
  tradingAccount: true,
  oneTapTrading: true,
  placeOrderButton: true,
});
