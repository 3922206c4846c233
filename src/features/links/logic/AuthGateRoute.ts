/*
 * Holds back a link by awaiting a MobX condition over three stores, then answers false so that the
 * next route gets it.
 */
import { when } from 'mobx';
import type { LinkContext, LinkRoute } from './LinkRoute';

export type AuthGateRouteStores = {
  readonly userProfileStore: { readonly hasScaUser: boolean };
  readonly tradingAccountsStore: { readonly hasInitialized: boolean };
  readonly activeTradingAccountStore: { readonly activeAccount: object | undefined };
};

/** Holds a link until somebody is logged in and has an account. */
export class AuthGateRoute implements LinkRoute {
  private readonly stores: AuthGateRouteStores;

  constructor(stores: AuthGateRouteStores) {
    this.stores = stores;
  }

  async handle({ signal }: LinkContext): Promise<boolean> {
    const { activeTradingAccountStore, tradingAccountsStore, userProfileStore } = this.stores;
    // There is no timeout: the link waits until all three hold at once, or until the signal aborts
    // and the promise rejects.
    await when(
      () =>
        userProfileStore.hasScaUser &&
        tradingAccountsStore.hasInitialized &&
        activeTradingAccountStore.activeAccount !== undefined,
      { signal },
    );
    return false;
  }
}
