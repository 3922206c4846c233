/*
 * Builds the test ids of the order options under one shared prefix.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const orderOptionsTestIds = buildTestIds('instrumentScreen.orderOptions', {
  modal: true,
  buyOrSellLimit: true,
  buyOrSellStop: true,
  createNewOrder: true,
});
