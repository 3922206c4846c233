/*
 * Lets somebody choose a country and an account type, and sends them on to the next step in the
 * app or to a registration on the web. Confirmed choices live in the form store; what is marked in
 * an open sheet waits here as pending until confirming writes it there. Continue asks
 * willHandOffToWeb: without a hand-off it navigates, otherwise it runs handOff, which has one
 * route for people who are signed in already and one for the others. Both routes take the choices
 * first, before the form can change under them.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { scaSignUp } from '#/features/client-area/logic/scaSignUp';
import { scaSocialSignUp } from '#/features/client-area/logic/socialRegistration';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { isNativeOnboardingEnabled } from '#/network/feature-flags/isNativeOnboardingEnabled';
import { CommandStore } from '#/state/CommandStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { CountryOption } from '../logic/RegisterFormSchema';
import type { RegisterFormStore } from '../stores/RegisterFormStore';
import type { RegistrationStatusStore } from '../stores/RegistrationStatusStore';

/**
 * The type and the guard below follow from this list. An entry other than individual also needs
 * its text in accountTypeHints.
 */
const LEGAL_ENTITIES = ['individual', 'joint', 'company', 'ib'] as const;
type LegalEntity = (typeof LEGAL_ENTITIES)[number];

const isSupportedLegalEntity = (value: string): value is LegalEntity =>
  (LEGAL_ENTITIES as readonly string[]).includes(value);

/**
 * Takes in what scaSignUp asks for, because the same object is passed on to it.
 */
type Dependencies = Parameters<typeof scaSignUp>[0] & {
  readonly authStore: Pick<MobileAuthStore, 'completeSocialRegistration' | 'createSocialRegistrationHandoff'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
  readonly registerFormStore: RegisterFormStore;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'finishTriage'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

type Navigation = { navigate: (route: 'Name' | 'Credentials') => void; goBack: () => void };

/** Where somebody lives and for whom they trade. This decides whether they register here or on the web. */
export class RegisterCorScreenViewModel {
  countryPickerVisible = false;
  accountTypePickerVisible = false;
  /** What is marked in the open sheet and not yet confirmed. */
  pendingCountryIso2: string | undefined = undefined;
  pendingLegalEntity: LegalEntity | undefined = undefined;

  private readonly stores: Dependencies;
  private readonly navigation: Navigation;
  private readonly handOff: CommandStore<void>;

  constructor(stores: Dependencies, navigation: Navigation) {
    this.stores = stores;
    this.navigation = navigation;
    // The route is picked when the command runs and not when it is built, so the sign-in state at
    // the time of the press counts.
    this.handOff = new CommandStore(
      () => (this.isRegistrationRoot ? this.registerSignedInOnTheWeb() : this.registerOnTheWeb()),
      {
        onError: (error) => {
          logger.warn('[RegisterCorScreenViewModel] The registration could not go on on the web', error);
          this.showError();
        },
      },
    );
    makeObservable(this, {
      countryPickerVisible: observable,
      accountTypePickerVisible: observable,
      pendingCountryIso2: observable,
      pendingLegalEntity: observable,
      legalEntityOptions: computed,
      onBackPress: actionBound,
      onCountryPickerOpen: actionBound,
      onCountrySelected: actionBound,
      onCountryPickerConfirm: actionBound,
      onCountryPickerClose: actionBound,
      onAccountTypePickerOpen: actionBound,
      onAccountTypeSelected: actionBound,
      onAccountTypePickerConfirm: actionBound,
      onAccountTypePickerClose: actionBound,
      onTryAgainPress: actionBound,
      onContinuePress: actionBound,
    });
  }

  get strings() {
    return this.stores.localeStore.strings.registerCorScreen;
  }

  get state(): 'loading' | 'error' | 'form' {
    const { defaultsApplied, formSchema, licenceConfig, scbNativeCountries } = this.form;
    // Data alone is not enough: until the defaults are applied, the state stays at loading. An
    // empty list of native countries still gives a form, since everybody can then go on to the
    // web.
    if (formSchema.value && licenceConfig.value && defaultsApplied) {
      // Without countries nobody could go on.
      return scbNativeCountries && this.countryOptions.length > 0 ? 'form' : 'error';
    }
    // A failure counts until a later try has succeeded.
    return formSchema.stickyError || licenceConfig.stickyError ? 'error' : 'loading';
  }

  get isRetryLoading(): boolean {
    const { formSchema, licenceConfig, retryLoadRequest } = this.form;
    return retryLoadRequest.isLoading || formSchema.isLoading || licenceConfig.isLoading;
  }

  /** The person is signed in already, so there is nothing to go back to, only a way out. */
  get isRegistrationRoot(): boolean {
    return this.form.isSocialRegistration;
  }

  // The country

  get countryOptions(): CountryOption[] {
    return this.form.countryOptions;
  }

  /**
   * Undefined when the code in the form is not among the options, which also switches continue
   * off.
   */
  get selectedCountry(): CountryOption | undefined {
    return this.findCountry(this.form.country);
  }

  get pendingCountry(): CountryOption | undefined {
    return this.findCountry(this.pendingCountryIso2);
  }

  /**
   * Each opening starts from the confirmed country, so nothing is left of a mark that was closed
   * away.
   */
  onCountryPickerOpen(): void {
    this.pendingCountryIso2 = this.selectedCountry?.iso2;
    this.countryPickerVisible = true;
  }

  onCountrySelected({ iso2 }: CountryOption): void {
    this.pendingCountryIso2 = iso2;
  }

  /**
   * Writes to the form before closing, because closing empties the mark. With nothing marked it
   * just closes.
   */
  onCountryPickerConfirm(): void {
    if (this.pendingCountryIso2) {
      this.form.setCountry(this.pendingCountryIso2);
      // A number that has been typed keeps its dial code.
      if (!this.form.phone) this.form.setPhoneCountry(this.pendingCountryIso2);
    }
    this.onCountryPickerClose();
  }

  onCountryPickerClose(): void {
    this.pendingCountryIso2 = undefined;
    this.countryPickerVisible = false;
  }

  // The account type

  /** Those that the country offers and the app knows. */
  get legalEntityOptions(): LegalEntity[] {
    return this.form.legalEntityOptions.filter(isSupportedLegalEntity);
  }

  /** None when the one of before is not offered in the country that was chosen since. */
  get selectedLegalEntity(): LegalEntity | undefined {
    const { legalEntity } = this.form;
    const options = this.legalEntityOptions;
    // An empty list sets no limit, so a form without account types still accepts a known one.
    // Otherwise company falls away when the country changes to one that offers individual alone,
    // although the form still holds it.
    return isSupportedLegalEntity(legalEntity) && (options.length === 0 || options.includes(legalEntity))
      ? legalEntity
      : undefined;
  }

  get legalEntityHint(): string | undefined {
    const { selectedLegalEntity: entity } = this;
    return entity && entity !== 'individual' ? this.strings.accountTypeHints[entity] : undefined;
  }

  onAccountTypePickerOpen(): void {
    this.pendingLegalEntity = this.selectedLegalEntity;
    this.accountTypePickerVisible = true;
  }

  onAccountTypeSelected(entity: LegalEntity): void {
    this.pendingLegalEntity = entity;
  }

  onAccountTypePickerConfirm(): void {
    if (this.pendingLegalEntity) this.form.setLegalEntity(this.pendingLegalEntity);
    this.onAccountTypePickerClose();
  }

  onAccountTypePickerClose(): void {
    this.pendingLegalEntity = undefined;
    this.accountTypePickerVisible = false;
  }

  // The way on

  get willHandOffToWeb(): boolean {
    // The order counts. Without native onboarding everybody goes to the web; without an account
    // type nothing is decided yet; joint, company and ib go to the web whatever the country.
    if (!isNativeOnboardingEnabled(this.stores.featureFlagsStore)) return true;
    const { selectedCountry, selectedLegalEntity } = this;
    if (!selectedLegalEntity) return false;
    if (selectedLegalEntity !== 'individual') return true;
    // With ZA and CN as native countries, ZA gives false and FR gives true. A missing list counts
    // like a country outside it, and no country gives false.
    return selectedCountry !== undefined && !this.form.scbNativeCountries?.includes(selectedCountry.iso2);
  }

  /**
   * Asks the selected getters and not the raw form, so a value that is no longer offered blocks
   * the way on.
   */
  get isContinueEnabled(): boolean {
    return this.selectedCountry !== undefined && this.selectedLegalEntity !== undefined;
  }

  get isContinueLoading(): boolean {
    return this.handOff.isLoading;
  }

  onBackPress(): void {
    this.navigation.goBack();
  }

  async onTryAgainPress(): Promise<void> {
    await this.form.retryLoadRegisterData();
  }

  async onContinuePress(): Promise<void> {
    // A press during a running hand-off is dropped, so one hand-off is under way at a time.
    if (!this.isContinueEnabled || this.isContinueLoading) return;
    // onError has logged and shown the failure already, so the rejection ends here and does not
    // reach the caller.
    if (this.willHandOffToWeb) await this.handOff.fetch().catch(() => {});
    else this.navigation.navigate(this.isRegistrationRoot ? 'Name' : 'Credentials');
  }

  private async registerOnTheWeb(): Promise<void> {
    // Read before the registration closes, which empties its form.
    const { choices } = this;
    // Whoever is not signed in leaves the registration first, and the page then opens with the
    // choices taken above.
    this.navigation.goBack();
    await scaSignUp(this.stores, choices);
  }

  /** The client area's form then knows who comes. */
  private async registerSignedInOnTheWeb(): Promise<void> {
    // Taken before the wait, as the form may have changed by the time the hand-off arrives.
    const { choices } = this;
    const { authStore, registrationStatusStore } = this.stores;
    // A throw here goes to the error handler of handOff and skips finishTriage, so the person
    // stays on this step and can press again.
    const registration = await authStore.createSocialRegistrationHandoff();
    // Who has logged out meanwhile wants no page.
    if (!this.isRegistrationRoot) return;
    if (registration) {
      const { handoff } = registration;
      // An incomplete visit shows the error, yet triage ends all the same. It also ends when there
      // was no hand-off and so no page.
      if ((await scaSocialSignUp(this.stores, { handoff, ...choices })) === 'incomplete') this.showError();
    }
    registrationStatusStore.finishTriage();
  }

  private showError(): void {
    const { localeStore, toastStore } = this.stores;
    toastStore.show({
      type: ToastType.Error,
      title: localeStore.strings.landingScreenRedesign.socialLogin.error,
    });
  }

  /**
   * Worked out anew on each read, so a route has to take it once and keep it. A choice that does
   * not hold in the selected country goes out as undefined.
   */
  private get choices() {
    return {
      country: this.selectedCountry?.iso2,
      legalEntity: this.selectedLegalEntity,
      locale: this.stores.localeStore.locale,
    };
  }

  private get form(): RegisterFormStore {
    return this.stores.registerFormStore;
  }

  /**
   * The options are the measure: an undefined code, or one outside them, finds nothing.
   */
  private findCountry(code: string | undefined): CountryOption | undefined {
    return this.countryOptions.find(({ iso2 }) => iso2 === code);
  }
}
