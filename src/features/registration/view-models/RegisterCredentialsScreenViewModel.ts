/*
 * Takes an address and a password, has the client area check the address, then creates the account
 * and leads on to the next step. Typed text goes through the handlers into the registration form
 * store, and a press on continue runs check and sign-up as one command. What comes back is kept in
 * flags that the getters turn into texts beside the fields, or is shown as a toast. The sign-up
 * mark in the status store is set before the account is requested and stays after a success.
 * Answers may arrive after the user has left, so navigation asks isOnScreen first.
 */
import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { ScaSignUpOptions } from '#/features/client-area/logic/scaSignUp';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { isOffline } from '#/network/status/isOffline';
import type { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { CommandStore } from '#/state/CommandStore';
import { InitializerStore } from '#/state/InitializerStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { ValidationRule } from '#/ui-kit/components/inputs/inputStyles';
import { describeContactError } from '../logic/describeContactError';
import { EmailValidator } from '../logic/EmailValidator';
import { extractAuth0ErrorCode } from '../logic/extractAuth0ErrorCode';
import { mapSignUpError } from '../logic/mapSignUpError';
import type { RegistrationErrorContent } from '../logic/RegistrationErrorContent';
import { readProbeContext } from '../logic/readProbeContext';
import { LINKED_REGISTRATION_ERROR_KEYS, REQUIRES_VERIFICATION } from '../logic/registrationErrorConstants';
import { toLocalCouldNotRegisterContent } from '../logic/toLocalCouldNotRegisterContent';
import { trackAuthError } from '../logic/trackAuthError';
import type { RegisterNavigation } from '../screens/register/useRegisterNavigation';
import type { RegisterFormStore } from '../stores/RegisterFormStore';
import type { RegistrationStatusStore } from '../stores/RegistrationStatusStore';
import type { ScaRegistrationValidationService } from '../stores/ScaRegistrationValidationService';

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToLoginScreen'>;
  readonly authStore: Pick<MobileAuthStore, 'clearSession' | 'isAuthorized'>;
  readonly configStore: Pick<ConfigStore, 'AUTH0_WEBSITE'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings' | 't'>;
  readonly networkInfoStore: Pick<NetworkInfoStore, 'isNetworkReachable'>;
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain' | 'get'>;
  /**
   * The class itself never reads licenceConfig. It is listed because the whole store is handed to
   * readProbeContext.
   */
  readonly registerFormStore: Pick<
    RegisterFormStore,
    | 'username'
    | 'password'
    | 'country'
    | 'legalEntity'
    | 'isUsernameValid'
    | 'isPasswordValid'
    | 'passwordValidationStates'
    | 'isAuth0AccountCreated'
    | 'setUsername'
    | 'setPassword'
    | 'signUpWithEmail'
  > & { readonly licenceConfig: Pick<RegisterFormStore['licenceConfig'], 'value'> };
  readonly registrationStatusStore: Pick<
    RegistrationStatusStore,
    'isPending' | 'isSignUpInProgress' | 'startSignUp' | 'finishSignUp'
  >;
  readonly scaRegistrationValidationService: Pick<ScaRegistrationValidationService, 'validateUsername'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

type Ways = {
  readonly registerNavigation: Pick<RegisterNavigation, 'replace'>;
  readonly signUpOnTheWeb: (options: ScaSignUpOptions) => Promise<void>;
};

/** Makes an account with the identity provider for a new user, and signs them in. */
export class RegisterCredentialsScreenViewModel {
  /** As typed. The form holds it as it is sent. */
  email: string;
  /**
   * Goes from false to true only, so the password field does not vanish while a valid address is
   * being edited.
   */
  isPasswordInputRevealed: boolean;
  /** Until the user has been in its field, no missing password is called wrong. */
  isPasswordVisited = false;
  isEmailValidated = false;
  isPasswordValidated = false;
  /** What the client area has against the address. */
  emailErrorKey: string | undefined = undefined;
  isEmailTaken = false;
  /** The account was made a moment ago, with another password. */
  isPasswordWrong = false;

  private readonly stores: Dependencies;
  private readonly ways: Ways;
  private readonly continueCommand: CommandStore<void>;
  /**
   * Not observable, since only the async steps read it, to decide whether their result still
   * matters.
   */
  private isOnScreen = false;

  constructor(stores: Dependencies, ways: Ways) {
    this.stores = stores;
    this.ways = ways;
    this.email = stores.registerFormStore.username;
    // Somebody who returns with a valid address in the form sees the password field at once.
    this.isPasswordInputRevealed = stores.registerFormStore.isUsernameValid;
    // Check and sign-up share one command, so its isLoading covers both without a gap in which a
    // second press could get through.
    this.continueCommand = new CommandStore(async () => {
      // An answer that comes after the user has gone leads nowhere.
      if ((await this.checkEmail()) && this.isOnScreen) await this.signUp();
    });
    // The two computed getters build an object or a list. Observers get the same one until
    // something it was built from changes. The other getters return plain values and are still
    // tracked through the observables they read. The handlers are bound, so they can be passed on
    // as callbacks.
    makeObservable(this, {
      email: observable,
      isPasswordInputRevealed: observable,
      isPasswordVisited: observable,
      isEmailValidated: observable,
      isPasswordValidated: observable,
      emailErrorKey: observable,
      isEmailTaken: observable,
      isPasswordWrong: observable,
      emailErrorContent: computed,
      validationRules: computed,
      onEmailChange: actionBound,
      onEmailBlur: actionBound,
      onPasswordFocus: actionBound,
      onPasswordChange: actionBound,
      onContinuePress: actionBound,
    });
  }

  /**
   * Until this has run, isOnScreen is false and a press would stop after the address check. The
   * function it returns takes the mark away again.
   */
  readonly initializer = new InitializerStore(
    () => {
      this.isOnScreen = true;
      return () => {
        this.isOnScreen = false;
      };
    },
    { name: 'RegisterCredentialsScreenViewModel' },
  );

  get password(): string {
    return this.stores.registerFormStore.password;
  }

  /** Also while a sign-up still runs that was started before the user went back and returned. */
  get loading(): boolean {
    const { authStore, registrationStatusStore } = this.stores;
    // The mark outlives a successful sign-up, so being authorised has to end the loading too.
    // Otherwise the button would stay busy for somebody who is already signed in.
    return (
      this.continueCommand.isLoading ||
      (registrationStatusStore.isSignUpInProgress && !authStore.isAuthorized)
    );
  }

  get isEmailValid(): boolean {
    return EmailValidator.isValidEmail(this.email);
  }

  /** Whoever has an account already can log in with it. */
  get isLoginOffered(): boolean {
    return !this.isPasswordInputRevealed || this.isEmailRefused || this.isPasswordWrong;
  }

  /** In place of the line under the field when that is not enough. */
  get emailErrorContent(): RegistrationErrorContent | undefined {
    // Only keys from the linked list get the fuller content. For any other key this is undefined
    // and emailError supplies the line.
    if (!this.emailErrorKey || !LINKED_REGISTRATION_ERROR_KEYS.includes(this.emailErrorKey)) return undefined;
    const { configStore, localeStore } = this.stores;
    return toLocalCouldNotRegisterContent(localeStore.strings.registerErrors.couldNotRegister, configStore);
  }

  get emailError(): string {
    const { localeStore, onboardingTranslationService } = this.stores;
    const { errors } = localeStore.strings.registerCredentialsScreen.email;
    // The order matters: the fuller content silences the line, then comes the answer of the client
    // area, then a taken address, and last the format, which is judged only after a blur or a
    // press.
    if (this.emailErrorContent) return '';
    if (this.emailErrorKey) {
      return describeContactError(this.emailErrorKey, errors, onboardingTranslationService).title;
    }
    if (this.isEmailTaken) return errors.alreadyRegistered;
    return this.isEmailValidated && !this.isEmailValid ? errors.email : '';
  }

  get hasEmailError(): boolean {
    // Both have to be asked, because a linked key leaves emailError empty although the address is
    // refused.
    return Boolean(this.emailErrorContent || this.emailError);
  }

  get passwordError(): string {
    return this.isPasswordWrong ? this.stores.localeStore.strings.loginScreen.errors.server.loginFailed : '';
  }

  get hasPasswordError(): boolean {
    // Wider than passwordError: a password that breaks the rules blocks the press without a text
    // of its own, as validationRules already shows what is lacking.
    return this.isPasswordWrong || !this.stores.registerFormStore.isPasswordValid;
  }

  get validationRules(): ValidationRule[] {
    const { passwordValidationStates: states } = this.stores.registerFormStore;
    // After a press with a visited but empty field all four rules turn invalid. With any text in
    // the field each rule shows its own state from the form again.
    const isMissing = this.isPasswordValidated && !this.password;
    return (
      [
        ['minimalCharacter', states.minimalCharacterHasError],
        ['lowerAndUpperCase', states.lowerAndUpperCaseHasError],
        ['number', states.numberCaseHasError],
        ['symbol', states.symbolCaseHasError],
      ] as const
    ).map(([key, state]) => ({
      key,
      label: this.stores.localeStore.t(`registerCredentialsScreen.password.validation.${key}`),
      validationState: isMissing ? 'invalid' : state,
    }));
  }

  /**
   * Every verdict on the old address is dropped, also that on the password, which may be right for
   * the new one. isEmailValidated stays, so once the field has been left the format error follows
   * each keystroke.
   */
  onEmailChange(text: string): void {
    this.email = text;
    this.emailErrorKey = undefined;
    this.isEmailTaken = false;
    this.isPasswordWrong = false;
    this.stores.registerFormStore.setUsername(text);
    // Reads the email assigned above, so that assignment has to come first.
    if (this.isEmailValid) this.isPasswordInputRevealed = true;
  }

  onEmailBlur(): void {
    this.isEmailValidated = true;
  }

  onPasswordFocus(): void {
    this.isPasswordVisited = true;
  }

  /**
   * The verdict on the address stays, as another password does not change it.
   */
  onPasswordChange(text: string): void {
    this.isPasswordWrong = false;
    this.stores.registerFormStore.setPassword(text);
  }

  /** Never fails: what goes wrong is said beside the fields or in a toast. */
  async onContinuePress(): Promise<void> {
    // Also stops a press while a sign-up from an earlier visit to this step is still running.
    if (this.loading) return;
    this.isEmailValidated = true;
    this.isPasswordValidated = this.isPasswordVisited;
    // A refused address or a wrong password therefore blocks further presses until the user edits
    // a field, which clears the flag.
    if (this.hasEmailError || this.hasPasswordError) return;
    await this.continueCommand.fetch();
  }

  private get isEmailRefused(): boolean {
    return this.isEmailTaken || this.emailErrorKey !== undefined;
  }

  /** Asks the client area. When it cannot answer, the registration itself will meet the fault. */
  private async checkEmail(): Promise<boolean> {
    const { registerFormStore, scaRegistrationValidationService } = this.stores;
    const context = readProbeContext(registerFormStore, 'RegisterCredentialsScreenViewModel');
    // Without a context there is nothing to ask with, so the address passes unchecked.
    if (!context) return true;
    const { username } = registerFormStore;
    // Only the first key counts. An empty list leaves errorKey undefined, which lets the address
    // pass and clears an older key.
    const [errorKey] = await scaRegistrationValidationService.validateUsername(username, context);
    // After an await the code is outside the action that started it, so the change needs one of
    // its own.
    runInAction(() => {
      this.emailErrorKey = errorKey;
    });
    return !errorKey;
  }

  /**
   * Runs only after checkEmail has passed. The mark is taken back when the user is sent to log in
   * or when the attempt fails without a session, but not after a success.
   */
  private async signUp(): Promise<void> {
    const { authStore, registerFormStore, registrationStatusStore } = this.stores;
    // Signed in, the user is somebody who has to register. The mark keeps the steps as they are.
    registrationStatusStore.startSignUp();
    try {
      const { type } = await registerFormStore.signUpWithEmail();
      // Awaited inside the try, so that a failure to clear the session is logged below and does
      // not escape.
      if (type === 'success') await this.goOn();
      else this.leaveForLogin();
    } catch (error) {
      logger.warn('[RegisterCredentialsScreenViewModel] Auth0 sign-up failed', error);
      // An earlier press may have signed the user in, who would lose all steps with the mark.
      if (!authStore.isAuthorized) registrationStatusStore.finishSignUp();
      // Log and mark are dealt with before this, as they matter even when nobody is left to see a
      // message.
      if (!this.isOnScreen) return;
      if (extractAuth0ErrorCode(error) === REQUIRES_VERIFICATION) await this.recoverFromVerification(error);
      else this.showSignUpError(error);
    }
  }

  private async goOn(): Promise<void> {
    const { authStore, registrationStatusStore } = this.stores;
    // The next step replaces this one instead of being stacked on it.
    if (this.isOnScreen) this.ways.registerNavigation.replace('Name');
    // One step back, the registration goes on from there. Who has left it altogether does not want it any more.
    else if (registrationStatusStore.isPending && !registrationStatusStore.isSignUpInProgress) {
      await authStore.clearSession();
    }
  }

  private leaveForLogin(): void {
    // After a failed attempt the mark may be gone already, so finishSignUp can be called twice in
    // a row.
    this.stores.registrationStatusStore.finishSignUp();
    if (this.isOnScreen) this.stores.appNavigationStore.navigateToLoginScreen();
  }

  /** The identity provider wants the address verified first, for which only the client area has pages. */
  private async recoverFromVerification(error: unknown): Promise<void> {
    const { analyticsStore, authStore, localeStore, registerFormStore } = this.stores;
    trackAuthError(analyticsStore, 'Signup', error, REQUIRES_VERIFICATION);
    // When the form has already created the account, a second registration on the web is
    // pointless, and the user goes straight to the login.
    if (!registerFormStore.isAuth0AccountCreated) {
      analyticsStore.track('Signup Web Fallback', { reason: REQUIRES_VERIFICATION });
      const { country, legalEntity } = registerFormStore;
      try {
        // An empty country is passed as undefined, so it does not count as a choice.
        await this.ways.signUpOnTheWeb({
          country: country || undefined,
          legalEntity,
          locale: localeStore.locale,
        });
      } catch (failure) {
        logger.warn('[RegisterCredentialsScreenViewModel] Registration on the web failed', failure);
        this.showSignUpError(failure);
        return;
      }
      // The web registration may have signed the user in, and then the login screen would be a
      // detour.
      if (authStore.isAuthorized) return;
    }
    this.leaveForLogin();
  }

  private showSignUpError(error: unknown): void {
    const { localeStore, networkInfoStore, registerFormStore, toastStore } = this.stores;
    const category = mapSignUpError(error, !isOffline(networkInfoStore));
    if (category === 'emailTaken') {
      runInAction(() => {
        // An address taken by the account this form has created means that the password differs
        // from the first one. Otherwise the account is somebody's from before, and the address is
        // at fault.
        if (registerFormStore.isAuth0AccountCreated) this.isPasswordWrong = true;
        else this.isEmailTaken = true;
      });
      return;
    }
    const { registerErrors } = localeStore.strings;
    // Only weakPassword has its text under another key, validation. Every other category that gets
    // here is itself the key.
    const title = registerErrors[category === 'weakPassword' ? 'validation' : category];
    toastStore.show({
      type: ToastType.Error,
      title,
      // The next step is proof that another try has succeeded.
      clearOnNavigation: true,
    });
  }
}
