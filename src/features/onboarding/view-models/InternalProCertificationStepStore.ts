/*
 * Asks the client area for the questions on professional status, posts the answers and keeps a
 * local flag of the completion, so that the step counts as done on either that flag or the client
 * area's own verdict. Fetching, sending and translating are hooks that the base step builds on. A
 * second way out, for users who are no professionals, runs through a command that clears the flags
 * and then navigates on. Both ways meet in the local state of the verification store.
 */
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import { type ScaQuestionnaireItem, toSelectQuestion } from '../logic/questionnaireItems';
import type { FormQuestion, QuestionAnswers, SelectQuestion } from '../logic/questions';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';
import { type QuestionnaireDeps, QuestionnaireStep } from './QuestionnaireStep';

type Dependencies = QuestionnaireDeps & {
  readonly context: Pick<OnboardingStepContext, 'navigateToFurthestStep'>;
  readonly stores: {
    readonly networkStore: {
      readonly scaHttpClient: Pick<ScaHttpClient, 'getProCertification' | 'postProCertification'>;
    };
  };
  readonly verificationStore: Pick<ScaOnboardingVerificationStore, 'updateLocalState'>;
};

type Self = InternalProCertificationStepStore;

const toQuestion = (item: ScaQuestionnaireItem): FormQuestion => {
  // The item carries at most one rule, while a question takes a list: a rule { a: '1' } becomes [{
  // a: '1' }], and an item without one gets an empty list.
  const rule = item.extra.dependency?.field;
  return { ...toSelectQuestion(item), dependency: rule ? [rule] : [] };
};

/** Whether the user can be taken as a professional client. */
export class InternalProCertificationStepStore extends QuestionnaireStep {
  private readonly dependencies: Dependencies;
  private readonly continueToRetailRequest: CommandStore<void>;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    super(dependencies, { Component, storageKey: 'pro-certification' });
    this.dependencies = dependencies;
    this.continueToRetailRequest = new CommandStore(() => this.leaveForRetail());
  }

  get isContinueToRetailLoading(): boolean {
    return this.continueToRetailRequest.isLoading;
  }

  override async applyOutput(): Promise<void> {
    // The base step has to finish first: if it rejects, the flag below is not set and the step
    // does not pass for completed.
    await super.applyOutput();
    // The client area may confirm it only later.
    await this.dependencies.verificationStore.updateLocalState({ isProCertificationCompleted: true });
  }

  /** Those who are no professionals go on with the questions for everybody else. */
  readonly continueToRetail = async (): Promise<void> => {
    // A second press while the first is still running is dropped, so the flags are not reset and
    // the navigation not started twice.
    if (this.isContinueToRetailLoading) return;
    await this.continueToRetailRequest
      .fetch()
      .catch((error) => logger.warn('[InternalProCertificationStepStore] Continue to retail failed', error));
  };

  protected isVerified({ isProCertificationPassed, localState }: OnboardingVerificationInfo): boolean {
    return isProCertificationPassed || Boolean(localState.isProCertificationCompleted);
  }

  protected async fetchQuestions(): Promise<readonly FormQuestion[]> {
    const items = await this.dependencies.stores.networkStore.scaHttpClient.getProCertification();
    return (items as ScaQuestionnaireItem[]).map(toQuestion);
  }

  protected send(answers: QuestionAnswers): Promise<void> {
    return this.dependencies.stores.networkStore.scaHttpClient.postProCertification(answers);
  }

  /** The text of a question brings its explanation along. */
  protected override translate(question: SelectQuestion): SelectQuestion {
    // The lookup takes the title as it came, since it serves as the key; the translated title then
    // replaces whatever the base method put there.
    const { title, subtext } = this.dependencies.stores.onboardingTranslationService.get(question.title);
    return { ...super.translate(question), title, description: subtext };
  }

  private async leaveForRetail(): Promise<void> {
    const { context, verificationStore } = this.dependencies;
    // Clearing the completion flag leaves isVerified to the client area's verdict alone. If this
    // update rejects, the user stays on the step, and continueToRetail logs the error.
    await verificationStore.updateLocalState({
      isProAccountFlowSelected: false,
      isProCertificationCompleted: false,
    });
    await context.navigateToFurthestStep();
    this.dismissSubmitFailure();
  }
}
