export enum FundTypes {
  DepositLive = 'depositLive',
  DepositDemo = 'depositDemo',
  Withdraw = 'withdraw',
  Transfer = 'transfer',
}

export enum AccountTypes {
  Demo = 'demo',
  Live = 'live',
}

export enum MenuURLTypes {
  UpgradeToLive = 'upgradeToLive',
  ViewProfile = 'viewProfile',
  ApplyProAccount = 'applyProAccount',
}

// Where the client area has its pages.

export const fundTypes: Readonly<Record<FundTypes, string>> = {
  depositLive: '/wallet/deposit/account',
  depositDemo: '/accounts/demo',
  withdraw: '/wallet/withdrawal/method',
  transfer: '/wallet/transfer',
};

export const accountTypes: Readonly<Record<AccountTypes, string>> = {
  demo: '/accounts/demo',
  live: '/accounts/live',
};

export const menuURLTypes = {
  upgradeToLive: '/verification',
  viewProfile: '/my-profile',
  applyProAccount: '/my-profile/pro',
  referFriend: '/refer-a-friend',
} as const satisfies Record<MenuURLTypes | 'referFriend', string>;

/** The live accounts with the dialog for a new one already open. */
export const createSCALiveAccountPathname = `${accountTypes.live}?modals[0]=CreateAccountModal`;

/** The account counts for the demo deposit only, which has a page for each. */
export const resolveFundScaPathname = (type: `${FundTypes}`, accountId?: string): string =>
  type === FundTypes.DepositDemo && accountId
    ? `${fundTypes.depositDemo}/${accountId.replace(/^default:/, '')}/deposit`
    : fundTypes[type];
