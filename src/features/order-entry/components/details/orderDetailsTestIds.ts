/*
 * Names the test ids of the order details button and of the sheet's rows under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const orderDetailsTestIds = buildTestIds('orderEntryScreen.orderDetails', {
  orderDetailsButton: true,
  modal: {
    root: true,
    orderSize: true,
    exposure: true,
    leverage: true,
    marginRequired: true,
    commissions: true,
    overnightInterest: true,
    tradingAccount: true,
  },
});
