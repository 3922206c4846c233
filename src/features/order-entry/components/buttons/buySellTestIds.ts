import { buildTestIds } from '#/test-ids/buildTestIds';

/** The pair of trade buttons. Monitoring names a tap on a disabled one by its id. */
export const buySellTestIds = buildTestIds('instrumentScreen.buySellButtons', {
  view: true,
  sell: true,
  sellPrice: true,
  buy: true,
  buyPrice: true,
  spread: true,
  spinner: true,
});
