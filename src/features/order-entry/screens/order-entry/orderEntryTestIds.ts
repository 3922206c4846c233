/*
 * Names the ticket's test handles once, for its views and its tests.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const orderEntryTestIds = buildTestIds('orderEntryScreen', {
  screen: true,
  loading: true,
  lotsSlider: true,
  limitStop: { price: true },
  calendar: true,
  placeOrderButton: true,
});
