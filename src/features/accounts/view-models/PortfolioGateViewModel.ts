/*
 * Connects the buttons of a blocked portfolio to the stores and view models that do the work, and
 * passes the account status through unchanged. It tracks the log-in and sign-up clicks itself and
 * leaves the deposit click to the action button model. Gate errors are logged by a reaction that
 * exists only once `initializer` has been started.
 */
import { reaction } from 'mobx';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { openCompleteSocialRegistration } from '#/features/client-area/logic/socialRegistration';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import { triggerLogin } from '#/navigation/triggerLogin';
import { InitializerStore } from '#/state/InitializerStore';
import type { PortfolioBlockedStatus } from '../logic/portfolioBlockedStatus';
import type { AccountStatusViewModel } from './AccountStatusViewModel';
import type { SCAViewModel } from './SCAViewModel';

/**
 * Begins with what `openCompleteSocialRegistration` takes, because `onAddTradingAccount` hands it
 * the whole object.
 */
type Dependencies = Parameters<typeof openCompleteSocialRegistration>[0] & {
  readonly accountStatusViewModel: Pick<
    AccountStatusViewModel,
    'gateErrorType' | 'isTemporaryAccount' | 'portfolioState'
  >;
  readonly analyticsStore: Pick<AnalyticsStore, 'track' | 'flush'>;
  readonly appNavigationStore: {
    navigateToLoginScreen: () => void;
    navigateToSwitchAccountModal: (location: string) => void;
  };
  readonly authStore: Pick<MobileAuthStore, 'loginWithAuth0Webview'>;
  readonly portfolioActionButtonViewModel: { onDepositPress: (linkText: string, location: string) => void };
  readonly scaViewModel: Pick<
    SCAViewModel,
    'onCompleteApplicationPress' | 'onOpenSCADemo' | 'onPromptCreateAccount'
  >;
};

/**
 * Shared by the tracked clicks, the deposit and the account switch, so that all three name the
 * same place.
 */
const LOCATION = 'Portfolio';

/** What the portfolio offers while the account cannot be used. */
export class PortfolioGateViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /**
   * Field initialisers run before the constructor body, when `dependencies` is not yet assigned.
   * The nested arrows put off reading it until the store is started.
   */
  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () => this.dependencies.accountStatusViewModel.gateErrorType,
        (gateErrorType) => {
          // A change back to undefined triggers the effect too, but is not worth a line in the
          // log.
          if (gateErrorType) logger.warn(`[PortfolioGateViewModel] error ${gateErrorType}`);
        },
      ),
    { name: 'PortfolioGateViewModel' },
  );

  get tradingAccountPortfolioState(): PortfolioBlockedStatus | undefined {
    return this.dependencies.accountStatusViewModel.portfolioState;
  }

  get isTemporaryAccount(): boolean {
    return this.dependencies.accountStatusViewModel.isTemporaryAccount;
  }

  readonly onLoginPress = (): void => {
    // The click is tracked and flushed before the log-in takes over the screen.
    this.onTrackClickEvent({ linkText: 'Login', shouldFlush: true });
    triggerLogin(this.dependencies);
  };

  /**
   * Records the click and does no navigation of its own.
   */
  readonly onSignUpPress = (): void => this.onTrackClickEvent({ linkText: 'Join now', shouldFlush: true });

  readonly onCompleteApplication = (): Promise<void> =>
    this.dependencies.scaViewModel.onCompleteApplicationPress();

  /**
   * The page is deliberately not awaited: the returned promise settles at once and a failure is
   * only logged. `onCompleteApplication` differs, as it passes a failure on to its caller.
   */
  readonly onOpenSCADemo = async (): Promise<void> => {
    this.dependencies.scaViewModel
      .onOpenSCADemo()
      .catch((error) => logger.warn('[PortfolioGateViewModel] The demo account page failed', error));
  };

  /**
   * The receiving method tracks the click with this text and place, so tracking it here as well
   * would count it twice.
   */
  readonly onDepositPress = (): void =>
    this.dependencies.portfolioActionButtonViewModel.onDepositPress('Deposit', LOCATION);

  readonly onSwitchAccountPress = (): void =>
    this.dependencies.appNavigationStore.navigateToSwitchAccountModal(LOCATION);

  /**
   * The prompt for a new account is handed over as a callback and is not started from here.
   */
  readonly onAddTradingAccount = (): Promise<void> =>
    openCompleteSocialRegistration(this.dependencies, () =>
      this.dependencies.scaViewModel.onPromptCreateAccount(
        '[PortfolioGateViewModel] add trading account from portfolio noTradingAccount screen',
      ),
    );

  onTrackClickEvent({ linkText, shouldFlush = false }: { linkText: string; shouldFlush?: boolean }): void {
    const { analyticsStore } = this.dependencies;
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: linkText, location: LOCATION });
    // Off unless asked for; the two callers in this class both ask for it.
    if (shouldFlush) analyticsStore.flush();
  }
}
