/*
 * Offers a top-up of the active demo account and formats the amounts to choose from. The active
 * account is read from its store on every access, so the button, the currency in the labels and
 * the press follow a switch of account. One deposit view model is built in the constructor and is
 * handed the account on a press.
 */
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import {
  DEMO_DEPOSIT_AMOUNTS,
  DemoDepositViewModel,
} from '#/features/funding/view-models/DemoDepositViewModel';

type Dependencies = ConstructorParameters<typeof DemoDepositViewModel>[0] & {
  readonly activeTradingAccountStore: { readonly activeAccount: TradingAccount | undefined };
};

/** Lets the user top up the demo account in use from the profile menu. */
export class ProfileMenuDemoTopUpViewModel {
  readonly demoDepositVm: DemoDepositViewModel;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.demoDepositVm = new DemoDepositViewModel(dependencies, { analyticsLocation: 'Profile Overview' });
  }

  get canShowFooterCta(): boolean {
    // The strict comparison also gives false while no account is active.
    return this.activeAccount?.isDemo === true;
  }

  get amountOptions(): { amount: number; label: string }[] {
    const { formatCurrency } = this.dependencies.numericFormatterStore;
    const currencyCode = this.activeAccount?.currency;
    return DEMO_DEPOSIT_AMOUNTS.map((amount) => ({
      amount,
      label: formatCurrency({
        value: String(amount),
        currencyCode,
        shouldShowFixedDecimal: false,
        isMasking: false,
      }),
    }));
  }

  readonly onFooterPress = (): void => {
    // Checked again at the press, so one that arrives after a switch to a live account does
    // nothing.
    if (this.activeAccount && this.canShowFooterCta) {
      this.demoDepositVm.onTradingAccountSelected(this.activeAccount);
    }
  };

  private get activeAccount(): TradingAccount | undefined {
    return this.dependencies.activeTradingAccountStore.activeAccount;
  }
}
