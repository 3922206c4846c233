/*
 * Builds the one set of test ids that both bodies of the margin sheet use for their matching rows.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const marginRequiredTestIds = buildTestIds('instrumentScreen', {
  marginRequiredModal: {
    view: true,
    sideOptionSlider: true,
    side: true,
    lots: true,
    marginRequired: true,
    notional: true,
    atPrice: true,
    marginRate: true,
    conversionRate: true,
    addFundsButton: true,
  },
}).marginRequiredModal;
