import { computed, makeObservable } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { fundTypes } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { CommandStore } from '#/state/CommandStore';
import type { OnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';

type Dependencies = Pick<OnboardingStepDeps, 'continueWithDemoAccount' | 'exitOnboarding'> & {
  readonly stores: {
    readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
    readonly tradingAccountsStore: Pick<
      TradingAccountsStore,
      'allTradingAccounts' | 'refresh' | 'tradingAccounts'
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
    this.tryDemoRequest = new CommandStore(() => this.tryDemo());
    makeObservable(this, { account: computed });
  }

  get input(): Self {
    return this;
  }

  /** Absent while it is only a temporary one, for the broker still reads the application. */
  get account(): TradingAccount | undefined {
    const { allTradingAccounts } = this.dependencies.stores.tradingAccountsStore;
    return allTradingAccounts.find(({ isDemo, isTemporary }) => !isDemo && !isTemporary);
  }

  get hasDemoAccount(): boolean {
    return this.dependencies.stores.tradingAccountsStore.tradingAccounts.some(({ isDemo }) => isDemo);
  }

  isCompleted({ localState }: OnboardingVerificationInfo): boolean {
    return Boolean(localState.isTradingAccountInfoCompleted);
  }

  async onBeforeStepShow(): Promise<void> {
    await this.dependencies.stores.tradingAccountsStore.refresh().catch(() => {});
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
    await this.note(true);
    this.dependencies.exitOnboarding();
  };

  private async deposit(): Promise<void> {
    this.dependencies.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Deposit',
      location: 'Onboarding - Trading Account Info',
    });
    const restoreSystemBars = pushSystemBarStyle('light');
    try {
      // A screen of the app would have no place during the onboarding.
      await launchSca({ pathname: fundTypes.depositLive }, { inAppBrowserBehaviour: true });
    } finally {
      restoreSystemBars();
    }
    await this.onContinue();
  }

  private async tryDemo(): Promise<void> {
    await this.note(false);
    await this.dependencies.continueWithDemoAccount();
  }

  private async note(isCompleted: boolean): Promise<void> {
    try {
      await this.dependencies.verificationStore.updateLocalState({
        isCreateTradingAccountScreenCompleted: isCompleted,
        isTradingAccountInfoCompleted: isCompleted,
      });
    } catch (error) {
      logger.warn('[InternalTradingAccountInfoStep] The progress is not kept', error);
    }
  }
}
