import { buildTestIds } from '#/test-ids/buildTestIds';

/** The cards with which the instrument screen and articles lead to other instruments. */
export const switchCardTestIds = buildTestIds('instrumentScreen', {
  header: {
    expanded: {
      cards: {
        item: { container: true, symbolName: true, price: true, priceChangePercentage: true },
        loading: { container: true },
      },
    },
  },
}).header.expanded.cards;
