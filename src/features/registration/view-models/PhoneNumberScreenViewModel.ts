/*
 * Takes the phone number that somebody types, keeps it in the registration form with its dial
 * code, and leads on to NotificationsOptIn once the number is well formed and not refused. The
 * form holds the number and its country; the national part, the mask, the validity and the texts
 * are derived from those two. Typing and confirming a country both end in setPhone, which also
 * drops the last refusal. A press on continue judges the format first and then asks the validation
 * service, whose keys feed phoneErrorContent.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { describeContactError } from '../logic/describeContactError';
import type { RegistrationErrorContent } from '../logic/RegistrationErrorContent';
import { readProbeContext } from '../logic/readProbeContext';
import { LINKED_REGISTRATION_ERROR_KEYS } from '../logic/registrationErrorConstants';
import type { SiteConfig } from '../logic/resolveRelativeZelvarinHref';
import { type PhoneCountryOption, ScaPhoneNumberService } from '../logic/ScaPhoneNumberService';
import { toLocalCouldNotRegisterContent } from '../logic/toLocalCouldNotRegisterContent';
import { toRegistrationErrorContent } from '../logic/toRegistrationErrorContent';
import type { RegisterNavigation } from '../screens/register/useRegisterNavigation';
import type { RegisterFormStore } from '../stores/RegisterFormStore';
import type {
  RegistrationProbeContext,
  ScaRegistrationValidationService,
} from '../stores/ScaRegistrationValidationService';

type Dependencies = {
  readonly configStore: SiteConfig;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings' | 't'>;
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain' | 'get'>;
  readonly registerFormStore: Pick<
    RegisterFormStore,
    'country' | 'phone' | 'phoneCountry' | 'setPhone' | 'setPhoneCountry' | 'submitLoading'
  > & { readonly licenceConfig: Pick<RegisterFormStore['licenceConfig'], 'value'> };
  readonly scaRegistrationValidationService: Pick<ScaRegistrationValidationService, 'validatePhone'>;
};

/** A key on a keyboard makes one digit new, the clipboard or a contact several. */
const countNewDigits = (before: string, after: string): number => {
  // The start and the end that both texts share are cut off, and what is left of the later text is
  // new. From 612 to 6512 the start 6 and the end 12 stay, so 4 - 1 - 2 = 1.
  let start = 0;
  while (start < before.length && before[start] === after[start]) start += 1;
  let end = 0;
  // The shared end stops where the shared start begins, or repeated digits would count twice: 11
  // to 111 gives 3 - 2 - 0 = 1. A deletion gives zero or less.
  while (end < before.length - start && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  return after.length - start - end;
};

/** The step that asks for a phone number. What is typed stands in the form at once, for those who go a step back. */
export class PhoneNumberScreenViewModel {
  pickerVisible = false;
  /** Chosen in the open sheet, and not confirmed yet. */
  pendingCountry: PhoneCountryOption | undefined = undefined;
  /** The user has left the field as it is now, so it may be called wrong. */
  isVisited = false;

  /** Brings the keys of what the client area has against the number. */
  readonly validatePhoneRequest: RequestStore<string[], RegistrationProbeContext & { phone: string }>;

  private readonly dependencies: Dependencies;
  private readonly registerNavigation: Pick<RegisterNavigation, 'navigate'>;

  constructor(dependencies: Dependencies, registerNavigation: Pick<RegisterNavigation, 'navigate'>) {
    this.dependencies = dependencies;
    this.registerNavigation = registerNavigation;
    // The phone is split off because the service takes it as an argument of its own, apart from
    // the context.
    this.validatePhoneRequest = new RequestStore(({ phone, ...context }) =>
      dependencies.scaRegistrationValidationService.validatePhone(phone, context),
    );
    // phoneNumber, phoneError and loading stay plain getters: they are worked out on each read,
    // and an observer still tracks what they read.
    makeObservable(this, {
      pickerVisible: observable,
      pendingCountry: observableRef,
      isVisited: observable,
      countryOptions: computed,
      selectedCountry: computed,
      inputMask: computed,
      isPhoneValid: computed,
      phoneErrorContent: computed,
      onCountryPrefixPress: actionBound,
      onCountrySelected: actionBound,
      onCountryPickerConfirm: actionBound,
      onCountryPickerClose: actionBound,
      onPhoneNumberBlur: actionBound,
      onPhoneNumberChange: actionBound,
      onContinuePress: actionBound,
    });
  }

  /** An answer that comes after the user has gone leads nowhere. */
  readonly initializer = new InitializerStore(() => this.validatePhoneRequest.cancel, {
    name: 'PhoneNumberScreenViewModel',
  });

  get countryOptions(): PhoneCountryOption[] {
    return ScaPhoneNumberService.getCountryList(this.dependencies.localeStore.locale);
  }

  /**
   * A country that is not in the list falls back to the first option, so the list has to hold at
   * least one.
   */
  get selectedCountry(): PhoneCountryOption {
    const { phoneCountry } = this.dependencies.registerFormStore;
    return this.countryOptions.find(({ iso2 }) => iso2 === phoneCountry) ?? this.countryOptions[0]!;
  }

  /** Without the dial code. */
  get phoneNumber(): string {
    // A number that does not begin with the selected dial code counts as empty. With +33 as the
    // dial code, +33612345678 gives 612345678.
    const { phone } = this.dependencies.registerFormStore;
    const { dialCode } = this.selectedCountry;
    return phone.startsWith(dialCode) ? phone.slice(dialCode.length) : '';
  }

  get inputMask(): string {
    return ScaPhoneNumberService.getInputMask(this.selectedCountry.iso2);
  }

  get isPhoneValid(): boolean {
    return ScaPhoneNumberService.isValidPhoneNumber(this.phoneNumber, this.selectedCountry.iso2);
  }

  /**
   * Shows the first key alone. No answer yet and an empty list both mean no error. As setPhone
   * clears the answer, a message belongs to the number as it stands.
   */
  get phoneErrorContent(): RegistrationErrorContent | undefined {
    const { configStore, localeStore, onboardingTranslationService } = this.dependencies;
    const { registerErrors, registerPhoneNumberScreen } = localeStore.strings;
    const [key] = this.validatePhoneRequest.value ?? [];
    if (!key) return undefined;
    // These keys get the fixed text of registerErrors.couldNotRegister; the others are described
    // with the errors of this screen and the onboarding translations.
    if (LINKED_REGISTRATION_ERROR_KEYS.includes(key)) {
      return toLocalCouldNotRegisterContent(registerErrors.couldNotRegister, configStore);
    }
    const translation = describeContactError(
      key,
      registerPhoneNumberScreen.errors,
      onboardingTranslationService,
    );
    return toRegistrationErrorContent(translation, configStore);
  }

  /**
   * Judges the format alone, and stays silent until the field has been left or continue has been
   * pressed. A refusal by the service comes through phoneErrorContent.
   */
  get phoneError(): string {
    if (!this.isVisited || this.isPhoneValid) return '';
    const error = this.phoneNumber ? 'invalid' : 'required';
    return this.dependencies.localeStore.t(`registerPhoneNumberScreen.errors.${error}`);
  }

  get loading(): boolean {
    return this.validatePhoneRequest.isLoading || this.dependencies.registerFormStore.submitLoading;
  }

  /**
   * The sheet starts at the current country. pickerVisible has to be true by the time the field
   * loses the focus to the sheet, or the blur would mark the number as wrong.
   */
  onCountryPrefixPress(): void {
    this.pendingCountry = this.selectedCountry;
    this.pickerVisible = true;
    this.isVisited = false;
  }

  onCountrySelected(country: PhoneCountryOption): void {
    this.pendingCountry = country;
  }

  /**
   * The number is emptied along with the choice of a country. pendingCountry may outlive the
   * closing, since the next opening sets it anew.
   */
  onCountryPickerConfirm(): void {
    if (this.pendingCountry) this.setPhone('', this.pendingCountry.iso2);
    this.onCountryPickerClose();
  }

  onCountryPickerClose(): void {
    this.pickerVisible = false;
  }

  onPhoneNumberBlur(): void {
    // The sheet takes the focus for a while.
    if (!this.pickerVisible) this.isVisited = true;
  }

  /** Gives back what the field is to show in place of what it shows, if anything. */
  onPhoneNumberChange(extracted: string, typed: string): string | undefined {
    const { iso2 } = this.selectedCountry;
    const { dropPrefix, extractPhoneNumber, parseDigits } = ScaPhoneNumberService;
    const digits = parseDigits(typed);
    const isInternational = typed.includes('+');
    // A plus or more than one new digit means that the text may be a complete number, so it is
    // parsed as one and can bring its own country. The comparison needs the number from before, so
    // it has to come ahead of setPhone.
    const isWhole = isInternational || countNewDigits(this.phoneNumber, digits) > 1;
    const number = isWhole ? extractPhoneNumber(typed, iso2) : undefined;
    // Keeps a leading plus for the last fallback below. Without it, the sign of an international
    // number that is just being started would be lost.
    const sign = extracted.startsWith('+') ? '+' : '';
    // The first result that exists wins: the number parsed as a whole, then the digits without
    // their prefix, then the extracted digits. An international text skips the second, which reads
    // the digits as a number of the selected country.
    const nationalNumber =
      number?.nationalNumber ??
      (isInternational ? undefined : dropPrefix(digits, iso2)) ??
      sign + parseDigits(extracted);
    this.setPhone(nationalNumber, number?.iso2);
    return nationalNumber === extracted ? undefined : nationalNumber;
  }

  /**
   * Marking the field as visited lets phoneError speak up about a bad number. A refused number is
   * not sent again, because phoneErrorContent stays until the number changes.
   */
  async onContinuePress(): Promise<void> {
    if (this.loading) return;
    this.isVisited = true;
    if (!this.isPhoneValid || this.phoneErrorContent) return;
    if (await this.isPhoneAvailable()) this.registerNavigation.navigate('NotificationsOptIn');
  }

  /**
   * The country goes first, because the dial code for the number is then read from
   * selectedCountry. An empty number is stored as an empty text and not as a bare dial code. The
   * answer of the last check goes too, since it was about another number.
   */
  private setPhone(nationalNumber: string, country = this.selectedCountry.iso2): void {
    const { registerFormStore } = this.dependencies;
    registerFormStore.setPhoneCountry(country);
    registerFormStore.setPhone(nationalNumber && `${this.selectedCountry.dialCode}${nationalNumber}`);
    this.isVisited = false;
    this.validatePhoneRequest.clear();
  }

  /** What cannot be checked now is judged with the registration. */
  private async isPhoneAvailable(): Promise<boolean> {
    const { registerFormStore } = this.dependencies;
    const context = readProbeContext(registerFormStore, 'PhoneNumberScreenViewModel');
    if (!context) return true;
    try {
      // The service gets the number as it is stored, dial code included. An empty list of keys
      // lets the person go on.
      const errorKeys = await this.validatePhoneRequest.fetch({ phone: registerFormStore.phone, ...context });
      return errorKeys.length === 0;
    } catch {
      return false; // Only a cancelled check fails.
    }
  }
}
