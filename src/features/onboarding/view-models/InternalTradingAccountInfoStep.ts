import { computed, makeObservable } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { launchDeposit } from '#/features/client-area/logic/launchDeposit';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { CommandStore } from '#/state/CommandStore';
import type { OnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';

type Dependencies = Pick<OnboardingStepDeps, 'continueWithDemoAccount' | 'exitOnboarding'> & {
  readonly stores: {
    readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
    readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
    readonly tradingAccountsStore: Pick<
      TradingAccountsStore,
      'demoTradingAccounts' | 'liveTradingAccounts' | 'refresh'
    >;
  };
  readonly verificationStore: Pick<ScaOnboardingVerificationStore, 'updateLocalState'>;
};

type Self = InternalTradingAccountInfoStep;

/** The new account, and the first money for it. It is the last step: from here the user goes on to the app. */
export class InternalTradingAccountInfoStep implements OnboardingStep<Self> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly showHeader = false;
  readonly depositRequest: CommandStore<void>;
  readonly tryDemoRequest: CommandStore<void>;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    this.dependencies = dependencies;
    this.Component = Component;
    this.depositRequest = new CommandStore(() => this.deposit());
    this.tryDemoRequest = new CommandStore(() => dependencies.continueWithDemoAccount());
    makeObservable(this, { account: computed });
  }

  get input(): Self {
    return this;
  }

  /** Absent while it is only a temporary one, for the broker still reads the application. */
  get account(): TradingAccount | undefined {
    const { liveTradingAccounts } = this.dependencies.stores.tradingAccountsStore;
    return liveTradingAccounts.find(({ isTemporary }) => !isTemporary);
  }

  get hasDemoAccount(): boolean {
    return this.dependencies.stores.tradingAccountsStore.demoTradingAccounts.length > 0;
  }

  isCompleted({ localState }: OnboardingVerificationInfo): boolean {
    return Boolean(localState.isTradingAccountInfoCompleted);
  }

  async onBeforeStepShow(): Promise<void> {
    await this.dependencies.stores.tradingAccountsStore.refresh().catch(() => {});
    this.switchToAccount();
  }

  /** There is nothing to send, and no way back to an account that is open. */
  async applyOutput(): Promise<void> {}

  onBack(): boolean {
    this.onContinue();
    return true;
  }

  async onClose(): Promise<boolean> {
    await this.onContinue();
    return true;
  }

  readonly onContinue = async (): Promise<void> => {
    const { exitOnboarding, verificationStore } = this.dependencies;
    // The list may have come late.
    this.switchToAccount();
    await verificationStore.updateLocalState({
      isCreateTradingAccountScreenCompleted: true,
      isTradingAccountInfoCompleted: true,
    });
    exitOnboarding();
  };

  /** Whoever had begun with a demo account would trade on that one. */
  private switchToAccount(): void {
    const { switchTradingAccountInteractor } = this.dependencies.stores;
    if (this.account) switchTradingAccountInteractor.ensureActiveAccount(this.account.accountId);
  }

  private async deposit(): Promise<void> {
    this.dependencies.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Deposit',
      location: 'Onboarding - Trading Account Info',
    });
    const restoreSystemBars = pushSystemBarStyle('light');
    // A screen of the app would have no place during the onboarding.
    const { hasFailed } = await launchDeposit({ inAppBrowserBehaviour: true }).finally(restoreSystemBars);
    if (!hasFailed) await this.onContinue();
  }
}
