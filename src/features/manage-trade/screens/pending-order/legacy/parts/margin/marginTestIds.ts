/*
 * Builds the test IDs of the margin block and strips the outer levels, so that components name
 * only the last part.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const marginTestIds = buildTestIds('tradingScreen', {
  orderEntry: {
    marginRequired: {
      header: true,
      marginContainer: true,
      value: true,
      noConversionText: true,
      progressBar: true,
      freeMargin: true,
      lowMargin: true,
      marginRequiredModal: { name: true },
    },
  },
}).orderEntry.marginRequired;
