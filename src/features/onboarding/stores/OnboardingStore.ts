import { actionBound, makeObservable, observable, runInAction, when } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { writeToSupport } from '#/features/registration/logic/writeToSupport';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import { logger } from '#/logging/logger';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { OnboardingStepRegistry } from '../logic/OnboardingStep';
import type { OnboardingStepDeps, OnboardingStores } from '../logic/OnboardingStepDeps';
import { getOnboardingStatus } from '../logic/onboardingStatus';
import { OnboardingRouter } from './OnboardingRouter';
import { ScaKycAdditionalInformationStore } from './ScaKycAdditionalInformationStore';
import { ScaOnboardingVerificationStore } from './ScaOnboardingVerificationStore';

export type OnboardingRunStores = OnboardingStores & {
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'isRelaunchedForLanguageChange'>;
  readonly userProfileStore: Pick<UserProfileStore, 'refresh' | 'userProfile' | 'verification'>;
};

type Options = {
  createStepRegistry: (deps: OnboardingStepDeps) => OnboardingStepRegistry;
  /** The user's own, encrypted. */
  drafts: KeyValueStore;
  /** The user's own, for what is not personal. */
  userLevelMmkv: KeyValueStore;
};

/** The steps around a new account are still to come. */
const OPENS_ACCOUNT = { isCreateTradingAccountScreenCompleted: false, isTradingAccountInfoCompleted: false };

/** One user's way through the application: whether it shows, the ways out of it and the way back. */
export class OnboardingStore {
  readonly verificationStore: ScaOnboardingVerificationStore;
  readonly router: OnboardingRouter;
  /** Undefined until it is decided. */
  isShown: boolean | undefined = undefined;
  closeOnboardingModalVisible = false;

  private readonly stores: OnboardingRunStores;

  constructor(stores: OnboardingRunStores, { createStepRegistry, drafts, userLevelMmkv }: Options) {
    this.stores = stores;
    makeObservable(this, {
      isShown: observable,
      closeOnboardingModalVisible: observable,
      showCloseOnboardingModal: actionBound,
      hideCloseOnboardingModal: actionBound,
      continueWithDemoAccount: actionBound,
      exitOnboarding: actionBound,
      onContactSupportPress: actionBound,
    });
    const createStorage = <Value>(key: string) => new MmkvStorage<Value>({ instance: drafts, key });
    this.verificationStore = new ScaOnboardingVerificationStore({
      userProfileStore: stores.userProfileStore,
      verificationLocalStorage: new MmkvStorage({
        instance: userLevelMmkv,
        key: 'verification-local-storage',
      }),
    });
    const kycAdditionalInformationStore = new ScaKycAdditionalInformationStore({
      stores,
      verificationStore: this.verificationStore,
      storage: createStorage('kyc-additional-information'),
    });
    this.router = new OnboardingRouter({
      verificationStore: this.verificationStore,
      createStepRegistry: (context) =>
        createStepRegistry({
          stores,
          context,
          verificationStore: this.verificationStore,
          kycAdditionalInformationStore,
          createStorage,
          exitOnboarding: this.exitOnboarding,
          continueWithDemoAccount: this.continueWithDemoAccount,
          onContactSupportPress: this.onContactSupportPress,
        }),
      // Whoever left at the address may want to correct the nationality before it.
      shouldCollapseHistoryOnInit: (id) => this.isResumedFromOutsideFlow && id !== 'kyc-residential-address',
      onFinished: this.exitOnboarding,
      onReloadFailed: () =>
        stores.toastStore.show({
          type: ToastType.Error,
          title: stores.localeStore.strings.registerErrors.server,
        }),
    });
  }

  /** The user has come from the app, and finds a way back to it on every step. */
  get isResumedFromOutsideFlow(): boolean {
    return Boolean(this.verificationStore.getVerificationInfoSnapshot().localState.hasBeenInApp);
  }

  /** For somebody who has just registered, or changed the language in the middle of it. */
  async begin(): Promise<void> {
    const isOpen = await this.isOpen();
    // The user may have asked for it meanwhile.
    if (this.isShown !== undefined) return;
    if (isOpen) await this.show();
    else this.setShown(false);
  }

  /** For somebody who comes back to it from the app. */
  async resumeMobileOnboarding(): Promise<void> {
    const { liveTradingAccounts } = this.stores.tradingAccountsStore;
    // The broker still reads the application of whoever has only a temporary one, and may have sent it back.
    const hasLiveAccount = liveTradingAccounts.some(({ isTemporary }) => !isTemporary);
    // Whoever has opened a demo account here comes for another one.
    await this.comeFromApp({ opensAccount: !hasLiveAccount });
    await this.show();
  }

  /** Shows a developer the step at which the user is, or the last ones again. */
  async prepareRouterForDebugNavigation(): Promise<void> {
    await this.comeFromApp({ opensAccount: true });
    await this.show();
  }

  /** Shows a developer the first step. */
  async restartOnboardingForDebugNavigation(): Promise<void> {
    // A step that is being sent leads on when it is done.
    await when(() => !this.router.isTransitioning);
    await this.comeFromApp({ opensAccount: true });
    this.setShown(true);
    await this.router.restartFromFirstStep();
  }

  showCloseOnboardingModal(): void {
    this.closeOnboardingModalVisible = true;
  }

  hideCloseOnboardingModal(): void {
    this.closeOnboardingModalVisible = false;
  }

  async continueWithDemoAccount(): Promise<void> {
    this.closeOnboardingModalVisible = false;
    await this.verificationStore.updateLocalState({
      skippedOnboardingWithDemoAccount: true,
      ...OPENS_ACCOUNT,
    });
    await this.router.navigateToFurthestStep();
  }

  /** What was typed stays for the next time. */
  exitOnboarding(): void {
    this.closeOnboardingModalVisible = false;
    this.stores.tradingAccountsStore.refresh().catch(() => {});
    this.setShown(false);
  }

  onContactSupportPress(): void {
    this.closeOnboardingModalVisible = false;
    writeToSupport(this.stores);
  }

  private async comeFromApp({ opensAccount }: { opensAccount: boolean }): Promise<void> {
    await this.verificationStore.updateLocalState({
      hasBeenInApp: true,
      skippedOnboardingWithDemoAccount: false,
      ...(opensAccount && OPENS_ACCOUNT),
    });
  }

  private async show(): Promise<void> {
    this.setShown(true);
    await this.router.reset();
  }

  private async isOpen(): Promise<boolean> {
    const { registrationStatusStore, userProfileStore } = this.stores;
    if (registrationStatusStore.isRelaunchedForLanguageChange) return true;
    const status = getOnboardingStatus(userProfileStore.userProfile);
    if (status !== 'shouldCompleteOnboardingOnMobile') return false;
    return !(await this.hasAccounts());
  }

  private async hasAccounts(): Promise<boolean> {
    try {
      const { accounts, demoAccounts } = await this.stores.networkStore.scaHttpClient.getAllAccounts();
      return Boolean(accounts?.length || demoAccounts?.length);
    } catch (error) {
      logger.warn('[OnboardingStore] Failed to fetch trading accounts', error);
      return this.stores.tradingAccountsStore.allTradingAccounts.length > 0;
    }
  }

  private setShown(isShown: boolean): void {
    runInAction(() => {
      this.isShown = isShown;
    });
  }
}
