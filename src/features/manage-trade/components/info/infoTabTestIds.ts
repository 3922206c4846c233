/*
 * Gives the parts of the info tab their test ids, under one prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const infoTabTestIds = buildTestIds('manageTrade.infoTab', {
  margin: true,
  orderSize: true,
  leverage: true,
  exposure: true,
  overnightInterest: true,
  fees: true,
  feesLink: true,
  id: true,
});
