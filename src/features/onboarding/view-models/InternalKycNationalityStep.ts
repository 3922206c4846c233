/*
 * Runs the step that asks for nationality and what goes with it, from loading the form to handing
 * on the answers. The fields are computed from the answers and from a separate check, by
 * nationality, of whether a number is required; messages and output are in turn read from those
 * fields. A change of nationality starts that check anew, and continuing waits for it before
 * validating, so that the answers are judged by the rule for the last choice. The answers are also
 * kept in the shared store, from which each load takes them back.
 */
import { actionBound, computed, makeObservable, observableRef, runInAction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { describeSubmitError } from '../logic/describeSubmitError';
import { explainRefusal } from '../logic/explainRefusal';
import {
  type KycNationalityAnswers,
  type KycNationalityBlock,
  readNationalityAnswers,
} from '../logic/kycNationalityFields';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { resolveValidatorMessage } from '../logic/resolveValidatorMessage';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import type { ScaKycAdditionalInformationStore } from '../stores/ScaKycAdditionalInformationStore';

type Dependencies = Pick<OnboardingStepDeps, 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'onDone'>;
  readonly kycAdditionalInformationStore: Pick<
    ScaKycAdditionalInformationStore,
    | 'fetch'
    | 'forget'
    | 'forgetNationalityFieldError'
    | 'isBeingChanged'
    | 'keep'
    | 'listNationalityFields'
    | 'nationalityAnswers'
    | 'nationalityFieldErrors'
    | 'submit'
  >;
  readonly stores: {
    readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
    readonly networkStore: {
      readonly scaHttpClient: Pick<ScaHttpClient, 'getNationalIdRequirement'>;
    };
    readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain'>;
  };
};

type Self = InternalKycNationalityStep;

/** Nationality, place of birth, and the documents that go with them. */
export class InternalKycNationalityStep implements OnboardingStep<Self, KycNationalityAnswers> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly stepWithLoading = true;
  readonly showCloseButtonInHeader = false;
  readonly onContactSupportPress: () => void;

  private readonly dependencies: Dependencies;
  private readonly loadRequest: RequestStore<void>;
  /** Whether the chosen nationality needs a number, which the form does not know. */
  private readonly requirementRequest: RequestStore<{ required: boolean }, string>;
  private readonly continueRequest: CommandStore<void>;
  private answers: KycNationalityAnswers = {};
  /** The fields that the user has left, so that they may be called wrong. */
  private visitedIds: readonly string[] = [];
  /**
   * Kept as it was thrown and put into words when read, so that the text follows the language.
   */
  private submitError: unknown = undefined;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    const { onContactSupportPress, stores } = dependencies;
    this.dependencies = dependencies;
    this.Component = Component;
    this.onContactSupportPress = onContactSupportPress;
    this.loadRequest = new RequestStore(() => this.load(), {
      onError: (error) => logger.warn('[InternalKycNationalityStep] The form could not be loaded', error),
    });
    this.requirementRequest = new RequestStore(
      (nationality) => stores.networkStore.scaHttpClient.getNationalIdRequirement(nationality),
      {
        onError: (error) => {
          // A check dropped for a newer one, or because the step was left, is no failure to
          // report.
          if (error instanceof RequestCancelledError) return;
          logger.warn('[InternalKycNationalityStep] Whether a number is required is not known', error);
        },
      },
    );
    this.continueRequest = new CommandStore(() => this.leadOn());
    // The three fields are watched by reference, so each change has to assign a new object or
    // array.
    makeObservable<this, 'answers' | 'submitError' | 'visitedIds'>(this, {
      answers: observableRef,
      visitedIds: observableRef,
      submitError: observableRef,
      fields: computed,
      onAnswerSelect: actionBound,
      onTextChange: actionBound,
      onTextBlur: actionBound,
      onBeforeStepHide: actionBound,
    });
  }

  get input(): Self | null {
    // A failed load gives the step itself as well, since the screen needs it to tell of the
    // failure. Null means that there is nothing to show yet.
    return this.fields.length > 0 || this.hasLoadFailed ? this : null;
  }

  get hasLoadFailed(): boolean {
    return this.loadRequest.stickyError !== undefined;
  }

  get fields(): readonly KycNationalityBlock[] {
    const { kycAdditionalInformationStore } = this.dependencies;
    // Undefined while the check runs, after it failed and when there is no nationality. It must
    // stay distinct from false, which says that no number is required.
    const isRequired = this.requirementRequest.value?.required;
    return kycAdditionalInformationStore.listNationalityFields(this.answers, isRequired);
  }

  get isLoading(): boolean {
    return this.loadRequest.isLoading;
  }

  get isSending(): boolean {
    return this.continueRequest.isLoading;
  }

  get firstWrongFieldId(): string | undefined {
    // Goes in the order of the form. Being based on getError, it passes over mistakes in fields
    // not yet visited.
    return this.fields.find(({ id }) => this.getError(id))?.id;
  }

  /** Says of a submission whether it was refused or got lost, unless that stands at the fields. */
  get submitErrorMessage(): string | undefined {
    // A message at a field says it already, so the general one gives way.
    if (!this.submitError || this.firstWrongFieldId) return undefined;
    const { localeStore, onboardingTranslationService } = this.dependencies.stores;
    return (
      explainRefusal(this.submitError, onboardingTranslationService) ??
      describeSubmitError(this.submitError, localeStore.strings.registerErrors)
    );
  }

  /**
   * A complaint held by the store comes first and shows at once. The field's own validation waits
   * until the field has been visited.
   */
  readonly getError = (id: string): string | undefined => {
    const { kycAdditionalInformationStore, stores } = this.dependencies;
    const field = this.fields.find((candidate) => candidate.id === id);
    const own = this.visitedIds.includes(id) ? field?.validate(field.value) : undefined;
    return resolveValidatorMessage(
      kycAdditionalInformationStore.nationalityFieldErrors[id] ?? own,
      stores.localeStore.t,
    );
  };

  /**
   * Not a mere question: for verified details that are not being changed, each call also has the
   * store forget what it holds.
   */
  isCompleted({ isPersonalDetailsVerified, localState }: OnboardingVerificationInfo): boolean {
    const { kycAdditionalInformationStore } = this.dependencies;
    const isVerified =
      isPersonalDetailsVerified && !kycAdditionalInformationStore.isBeingChanged('nationality');
    // Here too, for details that have arrived although the reply got lost.
    if (isVerified) kycAdditionalInformationStore.forget();
    return Boolean(
      isVerified || localState.isKycNationalityCompleted || localState.skippedOnboardingWithDemoAccount,
    );
  }

  /** What cannot be loaded is told on the screen. */
  readonly onBeforeStepShow = async (): Promise<void> => {
    await this.loadRequest.fetch().catch(() => {});
  };

  /**
   * The answers stay, but everything said about them goes. As one action, it lets observers see a
   * single change. The next load starts the requirement check again.
   */
  onBeforeStepHide(): void {
    this.requirementRequest.clear();
    this.visitedIds = [];
    this.submitError = undefined;
  }

  onAnswerSelect(id: string, answer: string): void {
    // Compared before onTextChange stores the answer, after which the two would always be equal.
    // Choosing GR again while it is GR starts no new check.
    const isNewNationality = id === 'nationality' && answer !== this.answers.nationality;
    this.onTextChange(id, answer);
    // Choosing from a list completes the field, so it counts as visited straight away.
    this.onTextBlur(id);
    if (isNewNationality) this.checkNationalIdRequirement();
  }

  onTextChange(id: string, text: string): void {
    const { kycAdditionalInformationStore } = this.dependencies;
    this.submitError = undefined;
    this.answers = { ...this.answers, [id]: text };
    // Kept at each change, so that a later load finds the answers as they were last typed.
    kycAdditionalInformationStore.keep({ nationality: this.answers });
    kycAdditionalInformationStore.forgetNationalityFieldError(id);
  }

  onTextBlur(id: string): void {
    // An id may be added more than once, which does no harm as the list is just searched for it.
    this.visitedIds = [...this.visitedIds, id];
  }

  readonly onContinue = async (): Promise<void> => {
    // A second press returns at once and does not wait for the first. The command also covers the
    // wait for the requirement check, so presses during that time are caught too.
    if (this.isSending) return;
    try {
      await this.continueRequest.fetch();
    } catch (error) {
      // After the await this is outside any action, so the change needs one of its own.
      runInAction(() => {
        this.submitError = error;
      });
    }
  };

  applyOutput(nationality: KycNationalityAnswers): Promise<void> {
    return this.dependencies.kycAdditionalInformationStore.submit({ nationality });
  }

  private async load(): Promise<void> {
    const { kycAdditionalInformationStore } = this.dependencies;
    await kycAdditionalInformationStore.fetch();
    runInAction(() => {
      this.answers = kycAdditionalInformationStore.nationalityAnswers;
    });
    // Turns an empty form into a failed load, so that hasLoadFailed reports it and input does not
    // stay null.
    if (this.fields.length === 0) throw new Error('[InternalKycNationalityStep] The form asks for nothing');
    // Needs the answers set above. It is not awaited, so the form can show before the reply comes.
    this.checkNationalIdRequirement();
  }

  /** If it cannot be said, the form's own rule holds. */
  private checkNationalIdRequirement(): void {
    const { nationality } = this.answers;
    // Cleared first, so that the reply for the former nationality does not rule the fields while
    // the new check runs, or when no nationality is left.
    this.requirementRequest.clear();
    if (nationality) this.requirementRequest.fetch(nationality);
  }

  private async leadOn(): Promise<void> {
    const { requirementRequest } = this;
    // This joins the check that is under way. Another one may have taken its place by the end.
    while (requirementRequest.isRunning) await requirementRequest.fetch('').catch(() => {});
    // Done after the wait, because the check can change which fields there are. Marking them all
    // as visited brings out mistakes in fields the user never touched.
    runInAction(() => {
      this.submitError = undefined;
      this.visitedIds = this.fields.map(({ id }) => id);
    });
    // Ends without an error, since the messages now stand at the fields. Only the fields' own
    // validation counts here, so an earlier complaint in the store does not block another try.
    if (this.fields.some(({ value, validate }) => validate(value))) return;
    await this.dependencies.context.onDone(this.output);
  }

  private get output(): KycNationalityAnswers {
    // Read from the fields instead of this.answers, so an answer whose field is no longer listed
    // is not handed on.
    const answers = readNationalityAnswers(this.fields);
    // Choosing a document to be checked by agrees to the check, unless the form asks for that by itself.
    const agrees = answers.evChoice && !this.fields.some(({ id }) => id === 'evConsent');
    // With evChoice 'licence' and no evConsent field, evConsent '1' is added. If the form has that
    // field, the user's own answer stands, even when it is missing.
    return agrees ? { ...answers, evConsent: '1' } : answers;
  }
}
