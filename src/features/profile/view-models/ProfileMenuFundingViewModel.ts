/*
 * Opens and closes the funds sheet of the profile menu, and starts deposits, withdrawals and
 * transfers. The sheet's visibility is the only state held here, and MobX observes it. Deposit,
 * withdraw and transfer first go through one helper, which closes the sheet and tracks the click,
 * and then hand over to the portfolio button view model.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { PortfolioActionButtonViewModel } from '#/features/accounts/view-models/PortfolioActionButtonViewModel';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';

type Dependencies = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly portfolioActionButtonViewModel: Pick<
    PortfolioActionButtonViewModel,
    'onFundPress' | 'openDeposit'
  >;
};

/** The ways from the profile menu to move real money. */
export class ProfileMenuFundingViewModel {
  isSheetVisible = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      isSheetVisible: observable,
      onFundingPress: actionBound,
      onSheetClose: actionBound,
    });
  }

  get isLiveAccount(): boolean {
    // False for a demo account and also while there is no account, so a false here does not mean
    // that the account is a demo.
    return this.dependencies.activeTradingAccountStore.activeAccount?.isDemo === false;
  }

  onFundingPress(): void {
    this.isSheetVisible = true;
  }

  onSheetClose(): void {
    this.isSheetVisible = false;
  }

  /** In the sheet and below the menu. */
  readonly onDepositPress = (): void => {
    this.leave('Deposit');
    this.dependencies.portfolioActionButtonViewModel.openDeposit();
  };

  readonly onWithdrawPress = (): void => {
    this.leave('Withdraw');
    this.dependencies.portfolioActionButtonViewModel.onFundPress('withdraw');
  };

  readonly onTransferPress = (): void => {
    this.leave('Transfer');
    this.dependencies.portfolioActionButtonViewModel.onFundPress('transfer');
  };

  private leave(linkText: string): void {
    // A deposit pressed below the menu comes here with the sheet already closed; the flag is then
    // just set to false again.
    this.onSheetClose();
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: "User's Menu - Funds",
      screen_id: "User's Menu",
    });
  }
}
