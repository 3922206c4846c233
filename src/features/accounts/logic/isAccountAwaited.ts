type Stores = {
  readonly activeTradingAccountStore: { readonly activeAccount: object | undefined };
  readonly tradingAccountsStore: { readonly isLoading: boolean };
};

/** Which account is in use is not known yet. A known one stays while the accounts are read again. */
export const isAccountAwaited = ({ activeTradingAccountStore, tradingAccountsStore }: Stores): boolean =>
  !activeTradingAccountStore.activeAccount && tradingAccountsStore.isLoading;
