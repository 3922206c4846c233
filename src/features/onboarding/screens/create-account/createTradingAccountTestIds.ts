import { buildTestIds } from '#/test-ids/buildTestIds';

export const createTradingAccountTestIds = buildTestIds('sca.onboarding.createTradingAccount', {
  submitError: true,
  continueButton: true,
  /** The id of the answer follows those that end with "Item". */
  accountType: { accountTypeItem: true, tooltip: true, tooltipButton: true },
  currency: { input: true, dropdown: true, dropdownItem: true },
});
