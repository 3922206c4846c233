import knip from '../knip.json' with { type: 'json' };

/**
 * Tests and the catalogue do not count as use here. Members of classes are not looked at: a client has all calls of its
 * back end, also those that nobody sends yet.
 */
export default {
  ...knip,
  entry: knip.entry.filter((path) => !path.includes('test')),
  project: ['src/**/*.{ts,tsx}', '!**/*.test.{ts,tsx}', '!src/catalogue/**'],
  include: ['files', 'exports', 'types', 'enumMembers'],
  // What a module needs itself may be exported for its tests.
  ignoreExportsUsedInFile: true,
  // The app can open the catalogue, which imports both kits.
  compilers: { tsx: (text: string, path: string) => (path.includes('/src/catalogue/') ? '' : text) },
  ignoreIssues: {
    ...knip.ignoreIssues,
    // Tests put a store of their own in place.
    'src/root/getRootStore.ts': ['exports'],
  },
  /** No screen uses these yet, for the reason above them. Whatever is used has to leave the list. */
  ignoreFiles: [
    // Clients open accounts, name them and change their passwords on the client area's pages.
    'src/features/accounts/logic/tradingPassword.ts',
    'src/features/accounts/view-models/AccountManagementViewModel.ts',
    'src/features/accounts/view-models/AddTradingAccountModalViewModel.ts',
    'src/features/accounts/view-models/NewTradingAccountFormViewModel.ts',
    'src/features/funding/view-models/EditNicknameViewModel.ts',
    'src/features/funding/view-models/ResetTradingPasswordCTraderViewModel.ts',
    'src/features/funding/view-models/ResetTradingPasswordViewModel.ts',
    // Devices are registered through the BFF.
    'src/features/notifications/logic/registerDevice.ts',
    // It only holds the place of a sheet for deposits.
    'src/features/profile/components/FundAccountModal.tsx',
    // The tickets have the newer inputs beside this folder.
    'src/features/trading/view-models/protection/legacy/LegacyAmountViewModel.ts',
    'src/features/trading/view-models/protection/legacy/LegacyPipsViewModel.ts',
    'src/features/trading/view-models/protection/legacy/LegacyPriceViewModel.ts',
    'src/features/trading/view-models/protection/legacy/legacyProtection.ts',
    // All that lies over the screens so far is a sheet, or has a route of its own.
    'src/modal-host/logic/openModal.ts',
    // Parts of the kits that no screen has needed.
    'src/legacy-ui/components/bars/BarFillView.tsx',
    'src/legacy-ui/components/bars/Base2xBarChart.tsx',
    'src/legacy-ui/components/bars/BaseProgressBar.tsx',
    'src/legacy-ui/components/bars/barStyles.ts',
    'src/legacy-ui/components/inputs/FormInput.tsx',
    'src/ui-kit/components/rows/DividerView.tsx',
    'src/ui-kit/components/rows/RequirementsListView.tsx',
    // No question of the onboarding takes several answers.
    'src/ui-kit/components/rows/MultipleSelectionView.tsx',
    // The bars of the first page's steps do without the animation library.
    'src/ui-kit/components/progress/ProgressBarView.tsx',
    // The registration changes its subtitle at once.
    'src/ui-kit/components/text/AnimatableTextView.tsx',
  ],
  treatConfigHintsAsErrors: true,
};
