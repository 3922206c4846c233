import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import type { ScaKycAdditionalInformationStore } from '../stores/ScaKycAdditionalInformationStore';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';
import type { OnboardingStepContext } from './OnboardingStep';

/** The app-wide stores that the onboarding works with. */
export type OnboardingStores = {
  readonly analyticsStore: AnalyticsStore;
  /** Replaced with the account, so read it when it is needed. */
  readonly appNavigationStore: AppNavigationStore;
  readonly featureFlagsStore: FeatureFlagsStore;
  readonly getKelvoDomain: () => string | undefined;
  readonly localeStore: LocaleStore;
  readonly networkStore: { readonly bffHttpClient: BffHttpClient; readonly scaHttpClient: ScaHttpClient };
  readonly onboardingTranslationService: OnboardingTranslationService;
  readonly switchTradingAccountInteractor: SwitchTradingAccountInteractor;
  readonly themeStore: ThemeStore;
  readonly toastStore: ToastStore;
  readonly tradingAccountsStore: TradingAccountsStore;
};

/** What every step is built with. Each names the few of them that it uses. */
export type OnboardingStepDeps = {
  readonly stores: OnboardingStores;
  readonly context: OnboardingStepContext;
  readonly verificationStore: ScaOnboardingVerificationStore;
  readonly kycAdditionalInformationStore: ScaKycAdditionalInformationStore;
  /** For what the user has typed and not sent yet. Encrypted, and kept for this user. */
  readonly createStorage: <Value>(key: string) => PersistStorage<Value>;
  readonly exitOnboarding: () => void;
  readonly continueWithDemoAccount: () => Promise<void>;
  readonly onContactSupportPress: () => void;
};
