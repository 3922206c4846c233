/*
 * Holds the state of the step that asks for the home address. onBeforeStepShow loads the form and
 * copies its values; edits then go through change, which also hands them to the store to keep. A
 * chosen suggestion is looked up and merged with what was typed. onContinue checks the fields and
 * passes the values to context.onDone, while applyOutput submits them and sorts the refusals:
 * mistakes go to the fields here, those of the nationality step lead back there.
 */
import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { CommandStore } from '#/state/CommandStore';
import { RequestStore } from '#/state/RequestStore';
import { type FoundAddress, findState, getSearchedCountry, joinAddressLine } from '../logic/addressSearch';
import { describeSubmitError } from '../logic/describeSubmitError';
import { explainRefusal } from '../logic/explainRefusal';
import { KycSubmitValidationError } from '../logic/KycSubmitValidationError';
import { ADDRESS_SEARCH_FIELD_ID, type KycResidentialAddress } from '../logic/kycAddressFields';
import type { KycResidentialAddressData, KycSelectBlock, KycTextBlock } from '../logic/kycFields';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { resolveValidatorMessage } from '../logic/resolveValidatorMessage';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import type { ScaKycAdditionalInformationStore } from '../stores/ScaKycAdditionalInformationStore';
import { AddressSearch, type AddressSearchStores } from './AddressSearch';

type Dependencies = Pick<OnboardingStepDeps, 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'goBackToStep' | 'onDone'>;
  readonly kycAdditionalInformationStore: Pick<
    ScaKycAdditionalInformationStore,
    'fetch' | 'getResidentialAddressData' | 'isBeingChanged' | 'keep' | 'submit'
  >;
  readonly stores: AddressSearchStores & {
    readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
    readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain'>;
  };
};

type Self = InternalKycResidentialAddressStep;

/** By the ids of the fields. */
type Texts = Readonly<Record<string, string>>;

/** Where the user lives: looked up where the country has a search, or typed by hand. */
export class InternalKycResidentialAddressStep implements OnboardingStep<Self, KycResidentialAddress> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly stepWithLoading = true;
  readonly showCloseButtonInHeader = false;
  readonly onContactSupportPress: () => void;
  readonly search: AddressSearch;
  /**
   * Replaced as a whole and never changed in place; onAddressSuggestionSelect relies on that to
   * keep a snapshot.
   */
  values: Texts = {};
  showManualFields = false;

  private readonly dependencies: Dependencies;
  private readonly loadRequest: RequestStore<KycResidentialAddressData>;
  private readonly continueRequest: CommandStore<void>;
  /** The messages of the form's rules and of the client area. */
  private errors: Texts = {};
  private submitError: unknown = undefined;
  /** What comes from the chosen suggestion and was not typed. */
  private filledIn: FoundAddress = {};

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    const { context, kycAdditionalInformationStore, onContactSupportPress, stores } = dependencies;
    this.dependencies = dependencies;
    this.Component = Component;
    this.onContactSupportPress = onContactSupportPress;
    // The country is read when the search needs it, since there is no form yet at this point. The
    // form has to be loaded by then.
    this.search = new AddressSearch(stores, () => this.form!.countryIso2);
    this.loadRequest = new RequestStore(
      async () => {
        await kycAdditionalInformationStore.fetch();
        return kycAdditionalInformationStore.getResidentialAddressData();
      },
      { makeAutoObservable: { value: observableRef } },
    );
    this.continueRequest = new CommandStore(() => {
      const { values } = this;
      // The address line is worked out from the parts at each sending, so it cannot fall behind
      // them.
      return context.onDone({ ...values, address: joinAddressLine(values) });
    });
    makeObservable<this, 'errors' | 'submitError'>(this, {
      values: observableRef,
      showManualFields: observable,
      errors: observableRef,
      submitError: observableRef,
      firstWrongFieldId: computed,
      onAddressSearchChange: actionBound,
      onEnterManually: actionBound,
      onFieldChange: actionBound,
    });
  }

  /**
   * Null until the first load has ended. A failed one gives the step as well, so that the failure
   * can be shown.
   */
  get input(): Self | null {
    return this.form || this.loadRequest.stickyError ? this : null;
  }

  /** What is asked. Absent when it could not be loaded. */
  get form(): KycResidentialAddressData | undefined {
    return this.loadRequest.value;
  }

  get isLoading(): boolean {
    return this.loadRequest.isLoading;
  }

  get canSearch(): boolean {
    return Boolean(this.form?.addressSearch && getSearchedCountry(this.form.countryIso2));
  }

  get isSending(): boolean {
    return this.continueRequest.isLoading;
  }

  /** In the order of the screen. */
  get firstWrongFieldId(): string | undefined {
    // Fields that are not on the screen are passed over, so an error on the postcode counts only
    // once the parts are shown. An empty message is no error.
    const ids = [
      ...(this.canSearch ? [ADDRESS_SEARCH_FIELD_ID] : []),
      ...(this.showManualFields ? this.fields.map(({ id }) => id) : []),
    ];
    return ids.find((id) => this.errors[id]);
  }

  /** Says of a submission whether it was refused or got lost, unless that stands at the fields. */
  get submitErrorMessage(): string | undefined {
    if (!this.submitError || this.firstWrongFieldId) return undefined;
    const { localeStore, onboardingTranslationService } = this.dependencies.stores;
    return (
      explainRefusal(this.submitError, onboardingTranslationService) ??
      describeSubmitError(this.submitError, localeStore.strings.registerErrors)
    );
  }

  /**
   * An accepted address is open again while the store says it is being changed: accepted true and
   * open true give false. Skipping with a demo account completes the step in either case.
   */
  isCompleted({ isPersonalDetailsVerified, localState }: OnboardingVerificationInfo): boolean {
    const isAccepted = isPersonalDetailsVerified || localState.isKycResidentialAddressCompleted;
    const isOpen = this.dependencies.kycAdditionalInformationStore.isBeingChanged('residentialAddress');
    return Boolean((isAccepted && !isOpen) || localState.skippedOnboardingWithDemoAccount);
  }

  /** What cannot be loaded is told on the screen. */
  readonly onBeforeStepShow = async (): Promise<void> => {
    const form = await this.loadRequest.fetch().catch(() => undefined);
    if (!form) return;
    runInAction(() => {
      this.values = Object.fromEntries(this.fields.map(({ id, value }) => [id, value]));
      // Fields with something in them are shown at once, even where there is a search. A state
      // alone does not count, as it is held apart from residentialAddress.
      this.showManualFields = !this.canSearch || form.residentialAddress.some(({ value }) => value);
      // The errors stay: after a refusal has led to the step before, the mistakes found here are
      // still to be marked.
      this.submitError = undefined;
    });
  };

  onBeforeStepHide(): void {
    this.search.reset(this.search.text);
  }

  /**
   * Errors are kept as message keys and put into words when read, such as
   * validators.error_zip_code into 'Enter a valid postcode'.
   */
  readonly getError = (id: string): string | undefined =>
    resolveValidatorMessage(this.errors[id], this.dependencies.stores.localeStore.t);

  onAddressSearchChange(text: string): void {
    this.forgetError(ADDRESS_SEARCH_FIELD_ID);
    this.search.onTextChange(text);
  }

  /**
   * Opens the fields, empties what the last suggestion filled in, and merges the new address once
   * the look-up has answered. Without a usable answer the fields are left to the user.
   */
  readonly onAddressSuggestionSelect = async (suggestion: string): Promise<void> => {
    runInAction(() => {
      this.askForParts();
      // Or the new address would be mixed with parts of the one before.
      this.change((id, value) => (value === this.filledIn[id] ? '' : value));
    });
    this.filledIn = {};
    // The values as they are at the choice; fillIn compares with them to tell what was typed
    // during the look-up.
    const { values } = this;
    const found = await this.search.choose(suggestion);
    if (found) runInAction(() => this.fillIn(found, values));
  };

  onEnterManually(): void {
    this.askForParts();
    this.search.reset('');
  }

  onFieldChange(id: string, text: string): void {
    this.forgetError(id);
    this.change((field, value) => (field === id ? text : value));
  }

  readonly onContinue = async (): Promise<void> => {
    // A running look-up may still change the values, so nothing is sent until it is over.
    if (this.isSending || this.search.isLookingUp) return;
    if (!runInAction(() => this.validate())) return;
    try {
      await this.continueRequest.fetch();
    } catch (error) {
      // Past an await the code is outside any MobX action, so the change needs one of its own.
      runInAction(() => {
        this.submitError = error;
      });
    }
  };

  async applyOutput(residentialAddress: KycResidentialAddress): Promise<void> {
    const { context, kycAdditionalInformationStore } = this.dependencies;
    try {
      await kycAdditionalInformationStore.submit({ residentialAddress });
    } catch (error) {
      if (!(error instanceof KycSubmitValidationError)) throw error;
      const { addressFieldErrors, nationalityFieldErrors } = error;
      runInAction(() => {
        this.errors = addressFieldErrors;
      });
      // The step before this one shows what is wrong there. The way on leads through here again.
      const isElsewhere = Object.keys(nationalityFieldErrors).length > 0;
      // goBackToStep is asked only if the other step has mistakes. When it answers true the
      // refusal counts as dealt with; otherwise it is thrown on, for onContinue to keep as
      // submitError.
      if (!isElsewhere || !(await context.goBackToStep('kyc-nationality'))) throw error;
    }
  }

  private get fields(): readonly (KycTextBlock | KycSelectBlock)[] {
    const { residentialAddress = [], state } = this.form ?? {};
    return state ? [...residentialAddress, state] : residentialAddress;
  }

  /**
   * Clears the errors too, so that fields just opened are not marked before anybody could fill
   * them.
   */
  private askForParts(): void {
    this.showManualFields = true;
    this.submitError = undefined;
    this.errors = {};
  }

  private change(getValue: (id: string, value: string) => string): void {
    this.values = Object.fromEntries(
      Object.entries(this.values).map(([id, value]) => [id, getValue(id, value)]),
    );
    this.dependencies.kycAdditionalInformationStore.keep({ residentialAddress: this.values });
  }

  private forgetError(id: string): void {
    this.submitError = undefined;
    this.errors = { ...this.errors, [id]: '' };
  }

  /** What was typed since the choice stays. */
  private fillIn({ state, ...found }: FoundAddress, before: Texts): void {
    const states = this.form?.state?.answers ?? [];
    // The reply names the state while the field holds the id of an answer: 'Atlantis' has none and
    // becomes empty. Without a state in the reply, the field is left alone.
    this.filledIn = state ? { ...found, state: findState(state, states)?.id ?? '' } : found;
    // A city that was '' at the choice and still is takes the city found; typed as 'Leith'
    // meanwhile, it stays Leith.
    this.change((id, value) => (value === before[id] ? (this.filledIn[id] ?? value) : value));
  }

  /**
   * True only when the parts are shown and none of them is wrong. A search text alone is not
   * enough to send.
   */
  private validate(): boolean {
    this.submitError = undefined;
    if (this.showManualFields) {
      this.errors = Object.fromEntries(
        this.fields.map(({ id, validate }) => [id, validate(this.values[id] ?? '') ?? '']),
      );
      // Read after the errors are set; MobX works the computed value out anew even within the same
      // action.
      return !this.firstWrongFieldId;
    }
    // Whoever has typed an address and chosen none is asked for its parts.
    if (this.search.text.trim()) this.askForParts();
    else this.errors = { [ADDRESS_SEARCH_FIELD_ID]: 'validators.required' };
    return false;
  }
}
