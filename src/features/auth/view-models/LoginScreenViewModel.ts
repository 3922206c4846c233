import { actionBound, computed, makeObservable, observable } from 'mobx';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { EmailValidator } from '#/features/registration/logic/EmailValidator';
import { extractAuth0ErrorCode } from '#/features/registration/logic/extractAuth0ErrorCode';
import {
  REQUIRES_VERIFICATION,
  RESET_PASSWORD_PATH,
} from '#/features/registration/logic/registrationErrorConstants';
import { trackAuthError } from '#/features/registration/logic/trackAuthError';
import type { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { RequestStore } from '#/state/RequestStore';
import { ValueStore } from '#/state/ValueStore';
import { getLoginAuth0ErrorCode, serverErrorKeyByAuth0Code } from '../logic/getLoginAuth0ErrorCode';
import { isConnectionFailure } from '../logic/isConnectionFailure';
import { isRateLimited } from '../logic/isRateLimited';
import { openMailApp } from '../logic/openMailApp';
import type { AuthenticateResult } from '../stores/AuthStore';
import type { MobileAuthStore } from '../stores/MobileAuthStore';

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    'navigateBack' | 'navigateToMfaPinEntryScreen' | 'navigateToSignUpScreen'
  >;
  readonly authStore: Pick<MobileAuthStore, 'authenticate' | 'loginWithAuth0Webview'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  /** Absent until the registration has been opened. */
  readonly registerFormStore?: Pick<RegisterFormStore, 'isUsernameValid' | 'username'>;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'cancelScaRegistration'>;
};

/** The log-in with e-mail and password. It leads nowhere on success: the navigation follows the session. */
export class LoginScreenViewModel {
  /** Without a value when the log-in went on in the identity provider's page. */
  readonly authenticateRequest: RequestStore<
    AuthenticateResult | undefined,
    { email: string; password: string }
  >;
  readonly emailStore = new ValueStore<string>('', {
    validate: (text) => (EmailValidator.isValidEmail(text) ? undefined : this.errors.email),
  });
  readonly passwordStore = new ValueStore<string>('', {
    validate: (text) => (text.trim() ? undefined : this.errors.password),
  });
  isEmailValidated = false;
  isPasswordValidated = false;

  private readonly dependencies: Dependencies;
  /** An answer that comes after the user has gone opens nothing. */
  private hasLeft = false;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    const { registerFormStore } = dependencies;
    // Whoever comes from there has typed the address already.
    if (registerFormStore?.isUsernameValid) this.emailStore.setValue(registerFormStore.username);
    this.authenticateRequest = new RequestStore(
      async ({ email, password }) => {
        const result = await this.authenticateOrContinueInWeb(email, password);
        if (result?.type === 'mfa-required') {
          logger.info('[LoginScreenViewModel] mfa is required for authentication');
        }
        return result;
      },
      { onError: (error) => logger.warn('[LoginScreenViewModel] failed to authenticate', error) },
    );
    makeObservable(this, {
      isEmailValidated: observable,
      isPasswordValidated: observable,
      emailError: computed,
      passwordError: computed,
      serverError: computed,
      onEmailChange: actionBound,
      onEmailBlur: actionBound,
      onPasswordChange: actionBound,
      onPasswordBlur: actionBound,
      onDonePress: actionBound,
      onForgotPasswordPress: actionBound,
      onSignUpPress: actionBound,
      onBackPress: actionBound,
      onRouteRemoved: actionBound,
      markFieldsAsValidated: actionBound,
      clearCredentials: actionBound,
    });
  }

  get email(): string {
    return this.emailStore.value;
  }

  get password(): string {
    return this.passwordStore.value;
  }

  get emailError(): string {
    return (this.isEmailValidated && this.emailStore.error) || '';
  }

  get passwordError(): string {
    return (this.isPasswordValidated && this.passwordStore.error) || '';
  }

  get loading(): boolean {
    return this.authenticateRequest.isLoading;
  }

  /** Why the last attempt failed. It stays while the user edits. */
  get serverError(): string | undefined {
    const { error } = this.authenticateRequest;
    if (!error) return undefined;
    const code = getLoginAuth0ErrorCode(error);
    if (code) return this.errors.server[serverErrorKeyByAuth0Code[code]];
    const { network, rateLimit } = this.dependencies.localeStore.strings.registerErrors;
    if (isRateLimited(error)) return rateLimit;
    return isConnectionFailure(error) ? network : this.errors.server.unknown;
  }

  get isNativeRegisterStackEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload;
  }

  onEmailChange(text: string): void {
    this.emailStore.setValue(text);
  }

  onEmailBlur(): void {
    this.isEmailValidated = true;
  }

  onPasswordChange(text: string): void {
    this.passwordStore.setValue(text);
  }

  onPasswordBlur(): void {
    this.isPasswordValidated = true;
  }

  async onDonePress(): Promise<void> {
    if (this.loading) return;
    dismissKeyboard();
    this.markFieldsAsValidated();
    if (this.emailError || this.passwordError) return;
    const credentials = { email: EmailValidator.normalize(this.email), password: this.password };
    // The request keeps its failure for the banner.
    const result = await this.authenticateRequest.fetch(credentials).catch(() => undefined);
    if (result?.type !== 'mfa-required' || this.hasLeft) return;
    this.clearCredentials();
    this.dependencies.appNavigationStore.navigateToMfaPinEntryScreen({ mfaToken: result.payload.mfa_token });
  }

  async onForgotPasswordPress(): Promise<void> {
    const email = EmailValidator.normalize(this.email);
    const { type } = await launchSca(
      { pathname: RESET_PASSWORD_PATH, ...(email && { searchParams: { email } }) },
      { noSCARequired: true },
    );
    if (type === 'success') await openMailApp();
  }

  onSignUpPress(): void {
    this.dependencies.appNavigationStore.navigateToSignUpScreen();
  }

  onBackPress(): void {
    this.dependencies.appNavigationStore.navigateBack();
  }

  onRouteRemoved(): void {
    this.hasLeft = true;
    this.dependencies.registrationStatusStore.cancelScaRegistration();
  }

  markFieldsAsValidated(): void {
    this.isEmailValidated = true;
    this.isPasswordValidated = true;
  }

  clearCredentials(): void {
    this.emailStore.reset();
    this.passwordStore.reset();
    this.isEmailValidated = false;
    this.isPasswordValidated = false;
  }

  /** When the identity provider wants more proof than a password, only its own page can ask for it. */
  async authenticateOrContinueInWeb(
    loginHint: string,
    password: string,
  ): Promise<AuthenticateResult | undefined> {
    const { analyticsStore, authStore } = this.dependencies;
    try {
      return await authStore.authenticate(loginHint, password);
    } catch (error) {
      if (extractAuth0ErrorCode(error) !== REQUIRES_VERIFICATION || this.hasLeft) throw error;
      trackAuthError(analyticsStore, 'Login', error, REQUIRES_VERIFICATION);
      analyticsStore.track('Login Web Fallback', { reason: REQUIRES_VERIFICATION });
      await authStore.loginWithAuth0Webview({ prompt: 'login', loginHint });
      return undefined;
    }
  }

  private get errors() {
    return this.dependencies.localeStore.strings.loginScreen.errors;
  }
}
