/*
 * Builds the test ids of the margin figures, their label and the low margin banner.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const orderMarginTestIds = buildTestIds('orderEntryScreen', {
  marginDetails: {
    marginRequiredLabel: true,
    marginRequired: true,
    available: true,
    marginDetailsBanner: true,
    marginDetailsBannerActionButton: true,
  },
});
