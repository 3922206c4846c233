/**
 * Test ids for the sheet and for the account rows, which look theirs up by account type.
 */
export const setUpAccountTestIds = {
  accountType: { trader: 'account-type-Trader', zelvarinPro: 'account-type-Zelvarin Pro' },
  zelvarinProBottomSheet: 'ZelvarinProBottomSheet',
};
