import { computed, makeObservable, observableRef, runInAction } from 'mobx';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { connectorNow } from '#/network/connector/connectorTime';
import { CommandStore } from '#/state/CommandStore';
import { PersistStore } from '#/state/PersistStore';
import { getEducationUrl } from '../logic/getEducationUrl';
import type { AnyOnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { getTextKey, type ScaQuestionnaireItem, toSelectQuestion } from '../logic/questionnaireItems';
import type { FormQuestion, QuestionAnswers } from '../logic/questions';
import { canRetryQuiz, type QuizBlocked, readQuizBlockedError, readQuizResult } from '../logic/quizBlocked';
import { getQuizWaitNotice } from '../logic/quizWaitNotice';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';
import { type QuestionnaireDeps, QuestionnaireStep } from './QuestionnaireStep';

type Dependencies = QuestionnaireDeps &
  Pick<OnboardingStepDeps, 'continueWithDemoAccount' | 'exitOnboarding'> & {
    readonly stores: Pick<OnboardingStepDeps['stores'], 'getKelvoDomain'> & {
      readonly localeStore: Pick<LocaleStore, 'dateFnsLocale' | 'strings'>;
      readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'getQuiz' | 'postQuiz'> };
      readonly tradingAccountsStore: Pick<TradingAccountsStore, 'tradingAccounts'>;
    };
    readonly verificationStore: Pick<
      ScaOnboardingVerificationStore,
      'fetchVerificationInfo' | 'verificationInfo'
    >;
  };

const NO_ANSWER = '';
const FIRST_FAILURE: QuizBlocked = { failedCount: 1, blockedUntil: null };

/** Whether the client area has just these answers. It may also propose some that nobody has given. */
const hasAnswers = (items: readonly ScaQuestionnaireItem[], answers: QuestionAnswers): boolean =>
  items.length > 0 && items.every(({ key, value }) => String(value) === answers[key]);

const toQuestion = (item: ScaQuestionnaireItem): FormQuestion => ({
  ...toSelectQuestion(item, NO_ANSWER),
  description: getTextKey(item, item.extra.sub_text),
});

/** Whether the user knows enough about trading. Each attempt counts, so none is sent twice. */
export class InternalQuizStepStore extends QuestionnaireStep {
  /** The last attempt was not good enough, and the user has to decide what to do about it. */
  quizBlocked: QuizBlocked | null = null;
  readonly continueWithDemoRequest: CommandStore<void>;

  private readonly dependencies: Dependencies;
  /** The answers of an attempt while nobody knows what became of it. */
  private readonly inDoubt: PersistStore<QuestionAnswers>;
  private items: readonly ScaQuestionnaireItem[] = [];

  constructor(dependencies: Dependencies, { Component }: Pick<AnyOnboardingStep, 'Component'>) {
    super(dependencies, { Component, storageKey: 'quiz' });
    this.dependencies = dependencies;
    const storage = dependencies.createStorage<QuestionAnswers>('quiz-in-doubt');
    this.inDoubt = new PersistStore({ storage, initial: storage.getSync(), observability: 'ref' });
    this.continueWithDemoRequest = new CommandStore(() => this.continueWithDemo());
    makeObservable(this, { quizBlocked: observableRef, canRetry: computed, waitNotice: computed });
  }

  get canRetry(): boolean {
    return this.quizBlocked !== null && canRetryQuiz(this.quizBlocked, connectorNow());
  }

  /** What the user should know about the next attempt. */
  get waitNotice(): string | undefined {
    const { dateFnsLocale, strings } = this.dependencies.stores.localeStore;
    const texts = strings.sca.onboarding.quizBlocked;
    return this.quizBlocked
      ? getQuizWaitNotice(this.quizBlocked, connectorNow(), texts, dateFnsLocale)
      : undefined;
  }

  get educationUrl(): string {
    const { stores, verificationStore } = this.dependencies;
    return getEducationUrl({
      country: verificationStore.verificationInfo?.user?.country,
      getText: (key) => this.getText(key),
      getKelvoDomain: stores.getKelvoDomain,
    });
  }

  /** The view of a failed attempt has its own ways out. */
  get showCloseButtonInHeader(): boolean {
    return this.quizBlocked === null;
  }

  /** Another attempt would count. */
  get isOver(): boolean {
    return this.isAccepted;
  }

  readonly retryQuiz = (): Promise<void> => {
    runInAction(() => {
      this.quizBlocked = null;
      this.questions = undefined;
    });
    return this.onBeforeStepShow();
  };

  protected isVerified({ quizStatus }: OnboardingVerificationInfo): boolean {
    return quizStatus === 'verified';
  }

  protected async fetchQuestions(): Promise<FormQuestion[]> {
    // Another attempt begins with a press.
    if (this.canRetry) return [];
    this.items = await this.askClientArea();
    // It has got the answers and asks again, so they were not good enough.
    const hasFailed = hasAnswers(this.items, this.inDoubt.value ?? {});
    if (hasFailed) this.block(FIRST_FAILURE);
    return hasFailed ? [] : this.items.map(toQuestion);
  }

  protected async send(answers: QuestionAnswers): Promise<boolean> {
    if (!this.inDoubt.value || !(await this.findJudgement())) await this.attempt(answers);
    return this.quizBlocked === null;
  }

  /** Nothing stands for a text that the client area does not have. */
  protected override getText(key: string): string {
    return this.dependencies.stores.onboardingTranslationService.get(key, '').title;
  }

  protected override forgetAnswers(): void {
    super.forgetAnswers();
    if (this.inDoubt.value) this.setInDoubt(undefined);
  }

  private get scaHttpClient() {
    return this.dependencies.stores.networkStore.scaHttpClient;
  }

  /** It asks nothing of somebody who has to wait. */
  private async askClientArea(): Promise<ScaQuestionnaireItem[]> {
    try {
      const items = await this.scaHttpClient.getQuiz();
      runInAction(() => {
        this.quizBlocked = null;
      });
      return items as ScaQuestionnaireItem[];
    } catch (error) {
      const quizBlocked = readQuizBlockedError(error);
      if (!quizBlocked) throw error;
      this.block(quizBlocked);
      return [];
    }
  }

  private async attempt(answers: QuestionAnswers): Promise<void> {
    // What was there before says nothing about this attempt.
    this.setInDoubt(hasAnswers(this.items, answers) ? {} : answers);
    let quizBlocked: QuizBlocked | null;
    try {
      quizBlocked = readQuizResult(await this.scaHttpClient.postQuiz(answers));
    } catch (error) {
      quizBlocked = readQuizBlockedError(error);
      if (!quizBlocked) throw error;
    }
    if (quizBlocked) this.block(quizBlocked);
  }

  /** Whether the last attempt has arrived, and been judged. */
  private async findJudgement(): Promise<boolean> {
    const { info, isFresh } = await this.dependencies.verificationStore.fetchVerificationInfo();
    if (!isFresh) throw new Error('[InternalQuizStepStore] The state of the last attempt cannot be read');
    if (!this.isVerified(info)) await this.fetchQuestions();
    return this.isVerified(info) || this.quizBlocked !== null;
  }

  /** Its answers are no use for another attempt. */
  private block(quizBlocked: QuizBlocked): void {
    this.forgetAnswers();
    runInAction(() => {
      this.quizBlocked = quizBlocked;
      this.submitFailure = null;
      this.questions = [];
      this.pager.show(0);
    });
  }

  private setInDoubt(answers: QuestionAnswers | undefined): void {
    this.inDoubt
      .set(answers)
      .catch((error) => logger.warn('[InternalQuizStepStore] The attempt could not be noted', error));
  }

  private async continueWithDemo(): Promise<void> {
    const { continueWithDemoAccount, exitOnboarding, stores } = this.dependencies;
    if (stores.tradingAccountsStore.tradingAccounts.some(({ isDemo }) => isDemo)) exitOnboarding();
    else await continueWithDemoAccount();
  }
}
