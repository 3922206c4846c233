import { actionBound, computed, makeObservable, observable, observableRef, reaction } from 'mobx';
import type { SocialUserProfile } from '#/features/auth/logic/socialUserProfile';
import type { AuthenticateResult } from '#/features/auth/stores/AuthStore';
import type { IpCountryProvider } from '#/features/auth/stores/BffIpCountryService';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { RtlRestartService } from '#/localisation/RtlRestartService';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { LicenceConfigReply } from '#/network/client-area/clientAreaReplies';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { isOffline } from '#/network/status/isOffline';
import type { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { CommandStore } from '#/state/CommandStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { EmailValidator } from '../logic/EmailValidator';
import { extractAuth0ErrorCode } from '../logic/extractAuth0ErrorCode';
import { mapRegisterSubmitError } from '../logic/mapRegisterSubmitError';
import { mapSignUpError } from '../logic/mapSignUpError';
import { NameValidator } from '../logic/NameValidator';
import { type PasswordErrors, PasswordValidator } from '../logic/PasswordValidator';
import { PostScaAuth0Error } from '../logic/PostScaAuth0Error';
import { type CountryOption, RegisterFormSchema, type ScaRegisterForm } from '../logic/RegisterFormSchema';
import { copyAnswers, RegisterFormValues } from '../logic/RegisterFormValues';
import { ScaRegistrationError } from '../logic/ScaRegistrationError';
import { RegistrationSender, type SenderDependencies } from './RegistrationSender';

type Dependencies = SenderDependencies & {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToLoginScreen'>;
  readonly authStore: Pick<MobileAuthStore, 'authenticate' | 'signUp' | 'socialUserProfile'>;
  readonly ipCountryProvider: IpCountryProvider;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
  readonly networkInfoStore: Pick<NetworkInfoStore, 'isNetworkReachable'>;
  readonly networkStore: {
    readonly scaHttpClient: Pick<ScaHttpClient, 'getRegisterForm' | 'getLicenceConfig'>;
  };
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain'>;
  /** Looks for the way to the servers anew. */
  readonly reloadNetworkConfiguration: () => Promise<void>;
  readonly rtlRestartService: Pick<RtlRestartService, 'isRestartPending'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/** What has been answered so far, and by whom. Nobody else gets to see it. */
export type RegistrationDraft = {
  userId: string | null;
  answers: Partial<RegisterFormValues>;
};

/** Where somebody is, is a first guess and not worth a long wait. */
const IP_COUNTRY_TIMEOUT_MS = 3000;

const warn = (message: string) => (error: unknown) => {
  if (!(error instanceof RequestCancelledError)) logger.warn(`[RegisterFormStore] ${message}`, error);
};

/**
 * A person's answers in the app's own registration. A guest's last for one visit of it, those of somebody who is
 * signed in until they have registered. All but the password outlive a new start of the app.
 */
export class RegisterFormStore extends RegisterFormValues {
  /** The first guesses stand in the form. */
  defaultsApplied = false;

  readonly formSchema: RequestStore<ScaRegisterForm>;
  readonly licenceConfig: RequestStore<LicenceConfigReply>;
  readonly retryLoadRequest: RequestStore<void>;

  private readonly dependencies: Dependencies;
  private readonly registerRequest: CommandStore<void>;
  private readonly sender: RegistrationSender;
  /** For which address the identity provider has made an account. It is still the own one in a later visit. */
  private createdAuth0Email: string | undefined = undefined;
  /** For which address an account may have been made, although no answer came. */
  private unansweredSignUp: string | undefined = undefined;
  /** The next visit begins with it. */
  private draft: RegistrationDraft | undefined;
  /** Holds the draft over a new start. Without it, there is none. */
  private readonly storage: PersistStorage<RegistrationDraft> | undefined;

  constructor(dependencies: Dependencies, storage?: PersistStorage<RegistrationDraft>) {
    super();
    this.dependencies = dependencies;
    this.storage = storage;
    this.draft = storage?.getSync();
    const { networkStore } = dependencies;
    this.formSchema = new RequestStore(
      async () => {
        const form = await networkStore.scaHttpClient.getRegisterForm();
        if (!Array.isArray(form)) throw new Error('[RegisterFormStore] The form is no list of fields');
        return form as ScaRegisterForm;
      },
      {
        onError: warn('Failed to fetch the form'),
        makeAutoObservable: { value: observableRef },
      },
    );
    this.licenceConfig = new RequestStore(() => networkStore.scaHttpClient.getLicenceConfig(), {
      onError: warn('Failed to fetch the licence configuration'),
    });
    this.retryLoadRequest = new RequestStore(async () => {
      await dependencies.reloadNetworkConfiguration();
      await this.loadRegisterData();
    });
    this.sender = new RegistrationSender(dependencies);
    this.registerRequest = new CommandStore(() => this.sender.send(this), { onError: this.reportFailure });
    makeObservable(this, {
      country: observable,
      phoneCountry: observable,
      legalEntity: observable,
      phone: observable,
      username: observable,
      password: observable,
      firstName: observable,
      lastName: observable,
      secondSurname: observable,
      chineseName: observable,
      dateOfBirth: observable,
      communicationConsent: observable,
      defaultsApplied: observable,
      countryOptions: computed,
      legalEntityOptions: computed,
      passwordValidationStates: computed,
      setCountry: actionBound,
      setPhoneCountry: actionBound,
      setLegalEntity: actionBound,
      setPhone: actionBound,
      setUsername: actionBound,
      setPassword: actionBound,
      setFirstName: actionBound,
      setLastName: actionBound,
      setSecondSurname: actionBound,
      setChineseName: actionBound,
      setDateOfBirth: actionBound,
      setCommunicationConsent: actionBound,
      reset: actionBound,
      prefillNameFromSocialProfile: actionBound,
      applyDefaults: actionBound,
    });
  }

  /** Runs while the registration is on screen. */
  readonly initializer = new InitializerStore(
    () => {
      const { authStore, localeStore, rtlRestartService } = this.dependencies;
      if (this.draft?.userId !== authStore.userId) this.draft = undefined;
      this.reset();
      this.loadRegisterData();
      return [
        reaction(
          () => (this.isSocialRegistration ? authStore.socialUserProfile : undefined),
          this.prefillNameFromSocialProfile,
          { fireImmediately: true },
        ),
        // The names of countries come in the user's language.
        reaction(
          () => localeStore.locale,
          () => {
            if (this.defaultsApplied) this.formSchema.fetch(undefined, { isRefresh: true }).catch(() => {});
            else this.loadRegisterData();
          },
        ),
        reaction(
          () => this.createDraft(),
          ({ userId, answers: { password: _, ...answers } }) => this.storage?.setSync({ userId, answers }),
        ),
        () => {
          // Whoever is signed in comes back to this registration, a guest perhaps as somebody else.
          const isGoneOnWith = this.isSocialRegistration || rtlRestartService.isRestartPending;
          const draft = isGoneOnWith ? this.createDraft() : undefined;
          this.reset();
          this.draft = draft;
          if (!draft) this.storage?.setSync(undefined);
        },
      ];
    },
    { name: 'RegisterFormStore' },
  );

  // The answers

  setCountry(country: string): void {
    this.country = country;
  }

  setPhoneCountry(country: string): void {
    this.phoneCountry = country;
  }

  setLegalEntity(legalEntity: string): void {
    this.legalEntity = legalEntity;
  }

  setPhone(phone: string): void {
    this.phone = phone;
  }

  setUsername(username: string): void {
    this.username = EmailValidator.normalize(username);
  }

  setPassword(password: string): void {
    this.password = password;
  }

  setFirstName(name: string): void {
    this.firstName = name.trim();
  }

  setLastName(name: string): void {
    this.lastName = name.trim();
  }

  setSecondSurname(name: string): void {
    this.secondSurname = name.trim();
  }

  setChineseName(name: string): void {
    this.chineseName = name.trim();
  }

  setDateOfBirth(date: string): void {
    this.dateOfBirth = date.trim();
  }

  setCommunicationConsent(isGiven: boolean): void {
    this.communicationConsent = isGiven;
  }

  reset(): void {
    Object.assign(this, new RegisterFormValues(), this.draft?.answers);
    this.draft = undefined;
    this.defaultsApplied = false;
    this.formSchema.clear();
    this.licenceConfig.clear();
  }

  // What the steps ask

  /** Somebody is signed in whom the client area does not know: after a social sign-in, or after the credentials. */
  get isSocialRegistration(): boolean {
    return this.dependencies.registrationStatusStore.isPending;
  }

  get isUsernameValid(): boolean {
    return EmailValidator.isValidEmail(this.username);
  }

  get passwordValidationStates(): PasswordErrors {
    return this.password.trim()
      ? PasswordValidator.getPasswordErrors(this.password)
      : PasswordValidator.getDefaultPasswordErrors();
  }

  get applePasswordRules(): string {
    return PasswordValidator.getApplePasswordRules();
  }

  get isPasswordValid(): boolean {
    return Object.values(this.passwordValidationStates).every((state) => state === 'valid');
  }

  get countryOptions(): CountryOption[] {
    return RegisterFormSchema.getCountryOptions(this.formSchema.value ?? []);
  }

  get legalEntityOptions(): string[] {
    return RegisterFormSchema.getLegalEntityOptions(this.formSchema.value ?? [], this.country);
  }

  /** Where the registration goes on in the app. */
  get scbNativeCountries(): string[] | undefined {
    const scb = this.licenceConfig.value?.scb;
    return scb?.enabled ? (scb.defaultCountries ?? []) : undefined;
  }

  get submitLoading(): boolean {
    return this.registerRequest.isLoading;
  }

  /** For the address that is in the form now. */
  get isAuth0AccountCreated(): boolean {
    return this.createdAuth0Email === this.username;
  }

  // Loading

  /** Never fails. What went wrong stands in the requests. */
  async retryLoadRegisterData(): Promise<void> {
    await this.retryLoadRequest.fetch().catch(() => {});
  }

  /** A name that the user has typed stays. */
  prefillNameFromSocialProfile(profile: SocialUserProfile | undefined): void {
    const { firstName = '', lastName = '' } = profile ?? {};
    if (!this.firstName && NameValidator.isValidFirstName(firstName)) this.setFirstName(firstName);
    if (!this.lastName && NameValidator.isValidLastName(lastName)) this.setLastName(lastName);
  }

  /** What the user has chosen stays, however late an answer comes. */
  applyDefaults(ipCountry: string | null): void {
    if (!this.formSchema.value) return;
    const country =
      this.country || (ipCountry ?? RegisterFormSchema.getServerDefaultCountry(this.formSchema.value));
    if (country && !this.phone) this.phoneCountry = country;
    const options = this.countryOptions;
    this.country = (options.find(({ iso2 }) => iso2 === country) ?? options[0])?.iso2 ?? '';
    this.defaultsApplied = true;
  }

  private createDraft(): RegistrationDraft {
    return { userId: this.dependencies.authStore.userId, answers: copyAnswers(this) };
  }

  private async loadRegisterData(): Promise<void> {
    const ipCountry = promiseWithTimeout(
      this.dependencies.ipCountryProvider.getCountryCode(),
      IP_COUNTRY_TIMEOUT_MS,
    ).catch(() => null);
    // A form that is on its way may come in the language of before.
    const form = this.formSchema.fetch(undefined, { isRefresh: true });
    await Promise.allSettled([form, this.licenceConfig.fetch(), ipCountry]);
    this.applyDefaults(await ipCountry);
  }

  // Signing up

  /** Makes an account with the identity provider, unless there is one by now, and signs in. */
  async signUpWithEmail(): Promise<AuthenticateResult> {
    const { username, password } = this;
    if (this.createdAuth0Email !== username) {
      await this.createAccount(username, password);
      this.createdAuth0Email = username;
      // Whoever has left the registration meanwhile may be signing in as somebody else.
      if (this.username !== username) throw new Error('[RegisterFormStore] The user has left');
    }
    return this.dependencies.authStore.authenticate(username, password);
  }

  /** Whether the person is registered now. Never fails: the user has been told what went wrong. */
  async register(): Promise<boolean> {
    if (this.submitLoading) return false;
    try {
      await this.registerRequest.fetch();
      return true;
    } catch {
      return false;
    }
  }

  private async createAccount(username: string, password: string): Promise<void> {
    try {
      await this.dependencies.authStore.signUp(username, password);
    } catch (error) {
      const isOwnAccount = this.unansweredSignUp === username && mapSignUpError(error, true) === 'emailTaken';
      if (isOwnAccount) return;
      if (!extractAuth0ErrorCode(error)) this.unansweredSignUp = username;
      throw error;
    }
  }

  private readonly reportFailure = (error: unknown): void => {
    if (error instanceof RequestCancelledError) return;
    const { appNavigationStore, localeStore, networkInfoStore, onboardingTranslationService, toastStore } =
      this.dependencies;
    logger.warn('[RegisterFormStore] Registration failed', error);
    if (error instanceof PostScaAuth0Error) {
      appNavigationStore.navigateToLoginScreen();
      return;
    }
    const category = mapRegisterSubmitError(error, !isOffline(networkInfoStore));
    const isRefused = category === 'validation' && error instanceof ScaRegistrationError;
    toastStore.show({
      type: ToastType.Error,
      title:
        onboardingTranslationService.explain(isRefused ? error.body : [category]) ??
        localeStore.strings.registerErrors[category],
      // The next step is proof that another try has succeeded.
      clearOnNavigation: true,
    });
  };
}
