import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { WebRegistrationStores } from '#/features/client-area/logic/socialRegistration';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { RequestStore } from '#/state/RequestStore';
import { ValueStore } from '#/state/ValueStore';
import type { SocialProvider } from '../logic/AuthService';
import { mapOtpSubmitError } from '../logic/mapOtpSubmitError';
import { MFA_PIN_LENGTH, readPin } from '../logic/readPin';
import { startSocialRegistration } from '../logic/startSocialRegistration';
import { trackSocialLogin } from '../logic/trackSocialLogin';
import type { MobileAuthStore } from '../stores/MobileAuthStore';

type Dependencies = WebRegistrationStores & {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack'>;
  readonly authStore: Pick<MobileAuthStore, 'loginWithOtp'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'isPending'>;
};

export type MfaPinEntryParams = {
  mfaToken: string;
  /** Only when the first step was a social sign-in. */
  socialProvider?: SocialProvider;
};

type Attempt = { otp: string; mfaToken: string };

/** The second step of a log-in. It leads nowhere on success: the navigation follows the session. */
export class MfaPinEntryScreenViewModel {
  readonly params: MfaPinEntryParams;
  readonly loginWithOtpRequest = new RequestStore((attempt: Attempt) => this.logIn(attempt), {
    onError: (error) => logger.warn('[MfaPinEntryScreenViewModel] failed to login with otp', error),
  });
  readonly codeStore = new ValueStore<string>('', {
    validate: (code) => (code.length === MFA_PIN_LENGTH ? undefined : this.strings.errors.incompleteCode),
  });
  isCodeValidated = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies, params: MfaPinEntryParams) {
    this.dependencies = dependencies;
    this.params = params;
    makeObservable(this, {
      isCodeValidated: observable,
      codeError: computed,
      otpError: computed,
      onBackPress: actionBound,
      onCodeChange: actionBound,
      onCodeBlur: actionBound,
      onContinuePress: actionBound,
    });
  }

  get strings() {
    return this.dependencies.localeStore.strings.mfaPinEntryScreen;
  }

  get code(): string {
    return this.codeStore.value;
  }

  get codeError(): string {
    return (this.isCodeValidated && this.codeStore.error) || '';
  }

  get isLoading(): boolean {
    return this.loginWithOtpRequest.isLoading;
  }

  get otpError(): string | undefined {
    const kind = mapOtpSubmitError(this.loginWithOtpRequest.error);
    if (!kind) return undefined;
    const { rateLimit, network, unknown } = this.dependencies.localeStore.strings.registerErrors;
    const { incorrectCode, expiredSession } = this.strings.errors;
    return { lockedOut: rateLimit, invalidCode: incorrectCode, expiredSession, network, unknown }[kind];
  }

  onBackPress(): void {
    this.dependencies.appNavigationStore.navigateBack();
  }

  onCodeChange(text: string): void {
    if (this.loginWithOtpRequest.error) this.loginWithOtpRequest.clear();
    const previous = this.code;
    this.codeStore.setValue(readPin(text, previous));
    // Only the step to a whole code: each further digit would use up an attempt.
    if (previous.length < MFA_PIN_LENGTH) this.submitOtp();
  }

  onCodeBlur(): void {
    this.isCodeValidated = true;
  }

  onContinuePress(): void {
    dismissKeyboard();
    this.isCodeValidated = true;
    this.submitOtp();
  }

  submitOtp(): void {
    if (this.isLoading || this.codeStore.error) return;
    dismissKeyboard();
    this.loginWithOtpRequest.fetch({ otp: this.code, mfaToken: this.params.mfaToken });
  }

  private async logIn({ otp, mfaToken }: Attempt): Promise<void> {
    const { analyticsStore, authStore, registrationStatusStore } = this.dependencies;
    await authStore.loginWithOtp(otp, mfaToken);
    if (registrationStatusStore.isPending) await startSocialRegistration(this.dependencies);
    else if (this.params.socialProvider) trackSocialLogin(analyticsStore, this.params.socialProvider);
  }
}
