/*
 * Backs the developers' drawer: it logs out, opens the component catalogue, steers the native
 * onboarding and launches the identity check by hand. Simple state such as the token and the
 * launch message lives here, while the rest is derived from the stores on reading. Handlers that
 * call other parts of the app catch their failures and log them, and the identity check also turns
 * its failure into the message on screen.
 */
import { action, actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { OnboardingManagerStore } from '#/features/onboarding/stores/OnboardingManagerStore';
import type { OnboardingStore } from '#/features/onboarding/stores/OnboardingStore';
import { SumsubMobileSdkService } from '#/features/onboarding/stores/SumsubMobileSdkService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { isNativeOnboardingEnabled } from '#/network/feature-flags/isNativeOnboardingEnabled';
import { identityCheck } from '#/platform/services/identityCheck';
import { createLocalVerifyIdentityBackendClient } from '../logic/createLocalVerifyIdentityBackendClient';

type Dependencies = {
  readonly authStore: Pick<MobileAuthStore, 'logout' | 'userId'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get' | 'getStable'>;
  readonly localeStore: Pick<LocaleStore, 'locale'>;
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName' | 'goBack' | 'navigate'>;
  readonly onboardingManagerStore: Pick<OnboardingManagerStore, 'open'>;
};

const TAG = '[DebugSettingsDrawerViewModel]';

/** What the developers' drawer does to the rest of the app. */
export class DebugSettingsDrawerViewModel {
  /** Whether its section of the drawer is open. */
  isNativeOnboardingEnabled = false;
  sumsubAccessToken = '';
  isLaunchingSumsubSdk = false;
  sumsubLaunchMessage = '';

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    makeObservable(this, {
      isNativeOnboardingEnabled: observable,
      sumsubAccessToken: observable,
      isLaunchingSumsubSdk: observable,
      sumsubLaunchMessage: observable,
      isOnboardingScreenAvailable: computed,
      onPressNativeOnboardingToggle: actionBound,
      onChangeSumsubAccessToken: actionBound,
      onPressLaunchSumsubSdk: action,
    });
  }

  /** The catalogue has other ways out than the switch, so what is on screen counts. */
  get isStorybookEnabled(): boolean {
    return this.stores.navigationStore.currentScreenName === 'Storybook';
  }

  get isLoggedIn(): boolean {
    return Boolean(this.stores.authStore.userId);
  }

  /** The screens hang together as the flags were at the start. Those that the service sends later lead nowhere. */
  get isOnboardingScreenAvailable(): boolean {
    // Both reads must agree. The second passes an object whose `get` answers with the value from
    // the start, so the same check runs on both sets of flags. On now but off at the start gives
    // false.
    const { featureFlagsStore: flags } = this.stores;
    return (
      this.isLoggedIn &&
      isNativeOnboardingEnabled(flags) &&
      isNativeOnboardingEnabled({ get: (key) => flags.getStable(key) })
    );
  }

  readonly onPressLogout = async (): Promise<void> => {
    // Without a user there is no session to end, so the press does nothing.
    if (!this.isLoggedIn) return;
    try {
      await this.stores.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    } catch (error) {
      logger.warn(`${TAG} Logout failed`, error);
    }
  };

  /**
   * The position of the switch is not stored: it follows the current screen through
   * `isStorybookEnabled`, so this only has to navigate.
   */
  readonly onToggleStorybook = (isEnabled: boolean): void => {
    const { navigationStore } = this.stores;
    if (isEnabled) navigationStore.navigate('Root', { screen: 'Storybook' });
    else navigationStore.goBack();
  };

  /**
   * Only opens or closes the drawer section. The imported function of the same name, which reads
   * the feature flags, is not affected.
   */
  onPressNativeOnboardingToggle(): void {
    this.isNativeOnboardingEnabled = !this.isNativeOnboardingEnabled;
  }

  readonly onPressResumeNativeOnboarding = (): Promise<void> =>
    this.runNativeOnboardingDebugNavigation('resume', (run) => run.prepareRouterForDebugNavigation());

  readonly onPressStartOverNativeOnboarding = (): Promise<void> =>
    this.runNativeOnboardingDebugNavigation('start over', (run) => run.restartOnboardingForDebugNavigation());

  /**
   * A message belongs to the token it was produced with, so any edit removes it.
   */
  onChangeSumsubAccessToken(text: string): void {
    this.sumsubAccessToken = text;
    this.sumsubLaunchMessage = '';
  }

  readonly onPressLaunchSumsubSdk = async (): Promise<void> => {
    // Tokens are pasted by hand, so surrounding spaces are cut: " token " is sent as "token". The
    // field itself keeps what was typed.
    const accessToken = this.sumsubAccessToken.trim();
    if (!accessToken) {
      this.sumsubLaunchMessage = 'Enter a Sumsub access token before launching the SDK.';
      return;
    }
    this.isLaunchingSumsubSdk = true;
    this.sumsubLaunchMessage = '';
    // The MobX action covers the method only up to this await, which is why the changes after it
    // need their own runInAction. A failed launch comes back as text and does not throw, so the
    // flag is lowered then as well.
    const message = await this.launchSumsubSdk(accessToken);
    runInAction(() => {
      this.sumsubLaunchMessage = message;
      this.isLaunchingSumsubSdk = false;
    });
  };

  private async runNativeOnboardingDebugNavigation(
    label: string,
    navigate: (run: OnboardingStore) => Promise<void>,
  ): Promise<void> {
    try {
      // Opening the run and navigating share one try, so a failure of either ends in the log and
      // the button's handler does not reject. The label appears only in that log line.
      await navigate(await this.stores.onboardingManagerStore.open());
    } catch (error) {
      logger.warn(`${TAG} Failed to ${label} native onboarding`, error);
    }
  }

  /** Gives what to tell of its end. */
  private async launchSumsubSdk(accessToken: string): Promise<string> {
    // The client answers with the token taken at the press, so typing another one during the
    // launch does not change the one in use.
    const bffHttpClient = createLocalVerifyIdentityBackendClient({ getAccessToken: () => accessToken });
    const service = new SumsubMobileSdkService({
      localeStore: this.stores.localeStore,
      networkStore: { bffHttpClient },
      themeStore: { isDark: false },
    });
    try {
      // Thrown inside the try on purpose: the catch below turns it into the message that the
      // drawer shows.
      if (!identityCheck) throw new Error('This platform has no Sumsub SDK.');
      // Empty texts must fall through, hence || and not ??. Success with an empty status reads
      // "completed: success"; a failure without an error type shows its status, and with neither
      // it shows "unknown".
      const { success, status, errorType } = await service.launch(identityCheck, undefined);
      return success
        ? `Sumsub SDK completed: ${status || 'success'}`
        : `Sumsub SDK finished without success: ${errorType || status || 'unknown'}`;
    } catch (error) {
      logger.warn(`${TAG} Sumsub SDK launch failed`, error);
      return error instanceof Error ? error.message : 'Sumsub SDK launch failed.';
    }
  }
}
