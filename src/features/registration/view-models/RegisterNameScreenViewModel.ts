/*
 * Keeps what the user types into the name fields, works out which fields the country asks for and
 * which error each one shows, and opens 'Dob' once nothing stands against the names. Every change
 * goes both to `names`, for display, and to the form store, from which the remote check reads. A
 * press on continue first marks the fields as left, then stops at a local error, and only then
 * sends the request. The request's value feeds back into `getError`, so refusals and local errors
 * block the way alike. Clearing the initializer cancels a running request.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { hasChineseName, hasSecondSurname } from '../logic/extraNames';
import { NameValidator } from '../logic/NameValidator';
import { readProbeContext } from '../logic/readProbeContext';
import type { RegisterNavigation } from '../screens/register/useRegisterNavigation';
import type { RegisterFormStore } from '../stores/RegisterFormStore';
import type { ScaRegistrationValidationService } from '../stores/ScaRegistrationValidationService';

/**
 * These names also serve as keys of the screen's texts, of the setters and of the refusals, so
 * they must match in all of them.
 */
export type NameField = 'firstName' | 'lastName' | 'secondSurname' | 'chineseName';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain' | 'get'>;
  readonly registerFormStore: Pick<
    RegisterFormStore,
    NameField | 'country' | 'setFirstName' | 'setLastName' | 'setSecondSurname' | 'setChineseName'
  > & { readonly licenceConfig: Pick<RegisterFormStore['licenceConfig'], 'value'> };
  readonly scaRegistrationValidationService: Pick<ScaRegistrationValidationService, 'validateName'>;
};

/**
 * Message keys by field. A missing or empty list means no objection, and only the first key of a
 * list is shown.
 */
type Refusals = { readonly [Name in NameField]?: readonly string[] };

const SETTERS = {
  firstName: 'setFirstName',
  lastName: 'setLastName',
  secondSurname: 'setSecondSurname',
  chineseName: 'setChineseName',
} as const;

/** A person's names as their documents show them. Which there are depends on the country. */
export class RegisterNameScreenViewModel {
  /** As typed. The form holds them as they are sent. */
  readonly names: Record<NameField, string>;

  private readonly stores: Dependencies;
  private readonly navigation: Pick<RegisterNavigation, 'navigate'>;
  /**
   * Nothing here takes a field out again: once left, a required field that is emptied reports so
   * at once.
   */
  private readonly leftFields = observable.set<NameField>();
  /** Brings what the client area has against the names. */
  private readonly validateNameRequest: RequestStore<Refusals>;

  constructor(stores: Dependencies, navigation: Pick<RegisterNavigation, 'navigate'>) {
    this.stores = stores;
    this.navigation = navigation;
    // Starts from what the form already holds, so names entered earlier show again.
    const { firstName, lastName, secondSurname, chineseName } = stores.registerFormStore;
    this.names = { firstName, lastName, secondSurname, chineseName };
    this.validateNameRequest = new RequestStore(() => this.validate());
    // `onBlur` has to be bound because `onContinuePress` hands it bare to `forEach`.
    makeObservable(this, { names: observable, onChange: actionBound, onBlur: actionBound });
  }

  /** An answer that comes after the user has gone back leads nowhere. */
  readonly initializer = new InitializerStore(() => this.validateNameRequest.cancel, {
    name: 'RegisterNameScreenViewModel',
  });

  /**
   * The order matters: `firstWrongField` takes the first match in it.
   */
  get fields(): NameField[] {
    const { country } = this.stores.registerFormStore;
    return [
      'firstName',
      'lastName',
      ...(hasSecondSurname(country) ? ['secondSurname' as const] : []),
      ...(hasChineseName(country) ? ['chineseName' as const] : []),
    ];
  }

  get loading(): boolean {
    return this.validateNameRequest.isLoading;
  }

  /** With an empty field it can be pressed, to see what is missing. */
  get isContinueEnabled(): boolean {
    // An empty required field outweighs errors elsewhere: with no first name and a last name of 31
    // letters the button stays enabled, and the press then stops at the errors.
    const isIncomplete = this.fields.some((field) => this.isRequired(field) && this.isEmpty(field));
    return isIncomplete || !this.firstWrongField;
  }

  get firstWrongField(): NameField | undefined {
    return this.fields.find((field) => this.getError(field));
  }

  getLabel(field: NameField): string {
    const { chineseName, [field]: texts } = this.texts;
    return field === 'chineseName' && !this.isRequired(field) ? chineseName.optionalLabel : texts.label;
  }

  /** A field may be empty until the user has left it. */
  getError(field: NameField): string {
    // Both are called without their object, so they must work without `this`.
    const { explain, get: translate } = this.stores.onboardingTranslationService;
    const { errors } = this.texts[field];
    // A refusal goes before the local checks. It belongs to the names as they were sent, since
    // `onChange` drops it with the first edit.
    const [refusal] = this.validateNameRequest.value?.[field] ?? [];
    if (refusal) return explain([refusal]) ?? errors.invalid;
    if (this.isEmpty(field)) {
      // Not every field has a "required" text, hence the `in` check before it is read.
      return 'required' in errors && this.isRequired(field) && this.leftFields.has(field)
        ? errors.required
        : '';
    }
    const name = this.names[field];
    if (field === 'chineseName') {
      return NameValidator.isValidChineseName(name) ? '' : errors.invalid;
    }
    if (NameValidator.isNameTooLong(name)) {
      return translate('validation.name-too-long', this.texts.nameTooLong).title;
    }
    return NameValidator.isValidLastName(name) ? '' : errors.invalid;
  }

  onChange(field: NameField, text: string): void {
    this.names[field] = text;
    this.stores.registerFormStore[SETTERS[field]](text);
    // Drops the answer for all fields, not just this one. A refusal left behind would keep
    // `firstWrongField` set and the button disabled.
    this.validateNameRequest.clear();
  }

  onBlur(field: NameField): void {
    this.leftFields.add(field);
  }

  async onContinuePress(): Promise<void> {
    if (this.loading) return;
    // Must come before the next check: only fields that were left report that they are missing.
    this.fields.forEach(this.onBlur);
    if (this.firstWrongField) return;
    // Only a user who goes back ends the check.
    const refusals = await this.validateNameRequest.fetch().catch(() => undefined);
    // An empty object counts as an answer and leads on, while a rejected request gives undefined
    // and does not. Refusals are found through `firstWrongField`, so one for a field that the
    // country doesn't show stops nobody.
    if (refusals && !this.firstWrongField) this.navigation.navigate('Dob');
  }

  private get texts() {
    return this.stores.localeStore.strings.registerNameScreen;
  }

  private isEmpty(field: NameField): boolean {
    // Spaces alone count as empty.
    return !this.names[field].trim();
  }

  private isRequired(field: NameField): boolean {
    // Hong Kong shows the Chinese name as well, but only China requires it.
    if (field === 'chineseName') return this.stores.registerFormStore.country === 'CN';
    return field !== 'secondSurname';
  }

  /** Asks the client area. When it cannot answer, the registration itself will meet the fault. */
  private async validate(): Promise<Refusals> {
    const { registerFormStore, scaRegistrationValidationService } = this.stores;
    // Read from the form, not from `names`: ' Li ' is sent as 'Li'. The second surname is not part
    // of the check. A Chinese name typed for a country without that field, such as ZA, is left
    // out.
    const { country, firstName, lastName, chineseName } = registerFormStore;
    const context = readProbeContext(registerFormStore, 'RegisterNameScreenViewModel');
    if (!context) return {};
    return scaRegistrationValidationService.validateName(
      { firstName, lastName, ...(hasChineseName(country) && { chineseName }) },
      context,
    );
  }
}
