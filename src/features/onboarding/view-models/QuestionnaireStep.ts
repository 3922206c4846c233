import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import { explainRefusal } from '../logic/explainRefusal';
import { isRefusal } from '../logic/isRefusal';
import type {
  AnyOnboardingStep,
  OnboardingStep,
  OnboardingStepContext,
  ProgressBarPagerState,
} from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import {
  answerQuestions,
  type FormQuestion,
  isDependentQuestionVisible,
  isSelectQuestion,
  type QuestionAnswers,
  type SelectQuestion,
} from '../logic/questions';
import { isAwaitingConfirmation, type OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';
import { StepPagerStore } from './StepPagerStore';

export type QuestionnaireDeps = Pick<OnboardingStepDeps, 'createStorage' | 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'onDone'>;
  readonly stores: {
    readonly localeStore: Pick<LocaleStore, 'locale'>;
    readonly onboardingTranslationService: Pick<
      OnboardingTranslationService,
      'ensureLoaded' | 'explain' | 'get' | 'has'
    >;
  };
  readonly verificationStore: Pick<ScaOnboardingVerificationStore, 'fetchVerificationInfo'>;
};

/** "lost": whether the answers have arrived is not known. */
export type SubmitFailure = 'refused' | 'lost';

/** What the client area says of the answers. "changed": it has others by now than the user. */
type Progress = 'open' | 'verified' | 'changed';

/** Confirming them takes minutes. Later, they may have been sent back, and an applicant who is not asked could not go on. */
const LONGEST_ACCEPTANCE_MS = 3_600_000;

/** The chosen answer is seen before the next question takes its place. */
const PAUSE_MS = 250;

/** Asks the client area's questions, one a page. An answer leads on, and the last one sends them all. */
export abstract class QuestionnaireStep implements OnboardingStep<QuestionnaireStep> {
  readonly Component: AnyOnboardingStep['Component'];
  readonly onContactSupportPress: () => void;
  /** While the answers are being sent. */
  isInteractionLocked = false;
  submitFailure: SubmitFailure | null = null;
  /** What the client area says of a refusal, if anything. */
  refusalReason: string | undefined = undefined;

  protected questions: readonly FormQuestion[] | undefined = undefined;
  protected readonly pager = new StepPagerStore();

  private readonly deps: QuestionnaireDeps;
  /** What has been answered and not sent. */
  private readonly draft: PersistStore<QuestionAnswers>;
  /** When the client area took the answers, in milliseconds. It may confirm them later, and then this goes. */
  private readonly acceptedAt: PersistStore<number>;
  private readonly loadRequest = new RequestStore(() => this.load());
  private isLeavingPage = false;
  private progress: Progress = 'open';

  constructor(
    deps: QuestionnaireDeps,
    { Component, storageKey }: Pick<AnyOnboardingStep, 'Component'> & { storageKey: string },
  ) {
    this.deps = deps;
    this.Component = Component;
    this.onContactSupportPress = deps.onContactSupportPress;
    const storage = deps.createStorage<QuestionAnswers>(storageKey);
    this.draft = new PersistStore({ storage, initial: storage.getSync(), observability: 'ref' });
    const noteStorage = deps.createStorage<number>(`${storageKey}-accepted-at`);
    this.acceptedAt = new PersistStore({ storage: noteStorage, initial: noteStorage.getSync() });
    makeObservable<this, 'questions' | 'visibleQuestions'>(this, {
      isInteractionLocked: observable,
      submitFailure: observable,
      refusalReason: observable,
      questions: observableRef,
      visibleQuestions: computed,
      pages: computed,
      progressBarPagerState: computed,
      setAnswer: actionBound,
      dismissSubmitFailure: actionBound,
    });
  }

  protected abstract isVerified(info: OnboardingVerificationInfo): boolean;

  protected abstract fetchQuestions(): Promise<readonly FormQuestion[]>;

  /** False for answers that have been judged and will not do. */
  protected abstract send(answers: QuestionAnswers): Promise<unknown>;

  get input(): this | null {
    return this.questions || this.loadRequest.stickyError ? this : null;
  }

  /** The questions that are asked, in the user's language. Empty only while they could not be loaded. */
  get pages(): readonly SelectQuestion[] {
    return this.visibleQuestions.filter(isSelectQuestion).map((question) => this.translate(question));
  }

  get currentPage(): number {
    return this.pager.currentPage;
  }

  get isLoading(): boolean {
    return this.loadRequest.isLoading;
  }

  /** For a page whose answer needs a word more. */
  get hasContinueButton(): boolean {
    return false;
  }

  get progressBarPagerState(): ProgressBarPagerState | undefined {
    const totalPages = this.pages.length;
    return totalPages > 0 ? { currentPage: this.currentPage, totalPages } : undefined;
  }

  isCompleted(info: OnboardingVerificationInfo): boolean {
    if (this.progress !== 'changed') this.progress = this.isVerified(info) ? 'verified' : 'open';
    if (this.progress === 'verified') {
      // Here too, for answers that have arrived although their reply got lost.
      this.forgetAnswers();
      // From now on the client area alone says so, for the broker may ask anew.
      this.noteAcceptance(false);
    }
    return this.isHeld || Boolean(info.localState.skippedOnboardingWithDemoAccount);
  }

  /** What cannot be loaded is told on the screen. */
  readonly onBeforeStepShow = async (): Promise<void> => {
    // Until it has confirmed them, the client area may not show the answers.
    if (!this.isAccepted || !this.questions) await this.loadRequest.fetch().catch(() => {});
  };

  onBack(): boolean {
    if (this.isLeavingPage) return true;
    if (!this.submitFailure) return this.pager.onBack();
    this.dismissSubmitFailure();
    return true;
  }

  /** Everything stays answered. After a refusal the user goes through what is wrong, or through it all. */
  dismissSubmitFailure(): void {
    if (this.submitFailure === 'refused') this.pager.show(this.findOpenPage() ?? 0);
    this.submitFailure = null;
  }

  setAnswer(questionId: string, value: string | boolean): void {
    const isOther = this.questions?.some(
      (question) => question.id === questionId && question.value !== value,
    );
    if (this.isHeld && isOther) {
      this.progress = 'changed';
      this.noteAcceptance(false);
    }
    this.keepAnswers({ ...this.draft.value, [questionId]: value });
    this.takeQuestions(answerQuestions(this.questions ?? [], { [questionId]: value }));
  }

  /** A press that comes while another leads on is the second half of a double press. */
  readonly onAnswerPress = async (questionId: string, answerId: string): Promise<void> => {
    if (this.isLeavingPage) return;
    this.setAnswer(questionId, answerId);
    if (!this.hasContinueButton) await this.leavePage(PAUSE_MS);
  };

  readonly onContinue = async (): Promise<void> => {
    const question = this.pages[this.currentPage];
    if (question && !this.isAnswered(question)) this.showMissing(question);
    else if (!this.isLeavingPage) await this.leavePage(0);
  };

  async applyOutput(): Promise<void> {
    if (!this.isHeld && !(await this.hasArrived())) await this.deliver();
    this.forgetAnswers();
    runInAction(() => {
      this.submitFailure = null;
    });
  }

  protected get isAccepted(): boolean {
    return isAwaitingConfirmation(this.acceptedAt.value, LONGEST_ACCEPTANCE_MS);
  }

  protected get visibleQuestions(): readonly FormQuestion[] {
    const { questions = [] } = this;
    return questions.filter((question) => isDependentQuestionVisible(question, questions));
  }

  /** Whether the user can go on from this page. */
  protected isAnswered(question: SelectQuestion): boolean {
    return question.value !== '';
  }

  /** Says what keeps the user on this page. */
  protected showMissing(_question: SelectQuestion): void {}

  /** A text that the client area does not have shows as its key. */
  protected getText(key: string): string {
    return this.deps.stores.onboardingTranslationService.get(key).title;
  }

  protected translate(question: SelectQuestion): SelectQuestion {
    return {
      ...question,
      title: this.getText(question.title),
      description: question.description && this.getText(question.description),
      answers: question.answers.map(({ id, title }) => ({ id, title: this.getText(title) })),
    };
  }

  protected forgetAnswers(): void {
    if (this.draft.value) this.keepAnswers(undefined);
  }

  private get isHeld(): boolean {
    return this.isAccepted || this.progress === 'verified';
  }

  /** Whether the last attempt has got through, although nobody has heard of it. */
  private async hasArrived(): Promise<boolean> {
    if (this.submitFailure !== 'lost' || this.progress === 'changed') return false;
    const { info, isFresh } = await this.deps.verificationStore.fetchVerificationInfo();
    return isFresh && this.isVerified(info);
  }

  private async deliver(): Promise<void> {
    try {
      const isAccepted = (await this.send(this.listAnswers())) !== false;
      this.progress = 'open';
      this.noteAcceptance(isAccepted);
    } catch (error) {
      logger.warn('[QuestionnaireStep] Submit failed', error);
      runInAction(() => {
        this.submitFailure = isRefusal(error) ? 'refused' : 'lost';
        this.refusalReason = explainRefusal(error, this.deps.stores.onboardingTranslationService);
      });
      throw error;
    }
  }

  private noteAcceptance(isAccepted: boolean): void {
    if (!isAccepted && !this.acceptedAt.value) return;
    this.acceptedAt
      .set(isAccepted ? Date.now() : undefined)
      .catch((error) => logger.warn('[QuestionnaireStep] The acceptance could not be noted', error));
  }

  private keepAnswers(answers: QuestionAnswers | undefined): void {
    this.draft
      .set(answers)
      .catch((error) => logger.warn('[QuestionnaireStep] The answers could not be kept', error));
  }

  private async load(): Promise<void> {
    try {
      const isFirst = !this.questions;
      const questions = await this.fetchReadableQuestions();
      runInAction(() => {
        this.takeQuestions(answerQuestions(questions, this.draft.value ?? {}));
        // Answers that the client area proposes or sends back are to be read before they are sent.
        const areOwn = this.isHeld || !!this.draft.value;
        const openPage = this.findOpenPage() ?? (areOwn ? Math.max(0, this.pages.length - 1) : 0);
        // The applicant stays on her page, unless the broker asks anew and an earlier one is open.
        if (isFirst || openPage < this.currentPage) this.pager.show(openPage);
      });
    } catch (error) {
      logger.warn('[QuestionnaireStep] Fetch failed', error);
      throw error;
    }
  }

  /** Their texts come apart from them. Without any, nobody knows what is asked. Older ones will do. */
  private async fetchReadableQuestions(): Promise<readonly FormQuestion[]> {
    const { localeStore, onboardingTranslationService } = this.deps.stores;
    const texts = onboardingTranslationService.ensureLoaded(localeStore.locale);
    const questions = await this.fetchQuestions();
    const selects = questions.filter(isSelectQuestion);
    const isReadable = () =>
      selects.length === 0 || selects.some(({ title }) => onboardingTranslationService.has(title));
    if (!isReadable()) await texts;
    if (!isReadable()) throw new Error('[QuestionnaireStep] The questions have no texts');
    return questions;
  }

  private takeQuestions(questions: readonly FormQuestion[]): void {
    this.questions = questions;
    this.pager.clampCurrentPage(this.pages.length);
  }

  private findOpenPage(): number | undefined {
    const index = this.pages.findIndex((question) => !this.isAnswered(question));
    return index < 0 ? undefined : index;
  }

  private async leavePage(pauseMs: number): Promise<void> {
    this.isLeavingPage = true;
    if (pauseMs) await new Promise((resolve) => setTimeout(resolve, pauseMs));
    const isLast = this.currentPage === this.pages.length - 1;
    const next = isLast ? this.findOpenPage() : this.currentPage + 1;
    if (next === undefined) await this.finish();
    else this.pager.show(next);
    this.isLeavingPage = false;
  }

  private async finish(): Promise<void> {
    this.setLocked(true);
    // The screen tells of a failure.
    await this.deps.context.onDone().catch(() => {});
    this.setLocked(false);
  }

  private setLocked(isLocked: boolean): void {
    runInAction(() => {
      this.isInteractionLocked = isLocked;
    });
  }

  /** What is sent: all are texts, and nothing stands for a question without an answer. */
  private listAnswers(): QuestionAnswers {
    const answered = this.visibleQuestions.filter(({ value }) => value !== '');
    return Object.fromEntries(answered.map(({ id, value }) => [id, String(value)]));
  }
}
