/*
 * Loads the questions on trading experience, turns them into form questions with their dependency
 * rules, and puts the answers back to the client area. The base step drives the flow through the
 * hooks below and keeps its data under its own storage key. Completion is read from the
 * verification info alone, with no local flag.
 */
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { AnyOnboardingStep } from '../logic/OnboardingStep';
import { type ScaQuestionnaireItem, toSelectQuestion } from '../logic/questionnaireItems';
import type { DependencyRule, FormQuestion, QuestionAnswers } from '../logic/questions';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import { type QuestionnaireDeps, QuestionnaireStep } from './QuestionnaireStep';

type Dependencies = QuestionnaireDeps & {
  readonly stores: {
    readonly networkStore: {
      readonly scaHttpClient: Pick<ScaHttpClient, 'getTradingExperience' | 'putTradingExperience'>;
    };
  };
};

/**
 * A skipped step counts as done as well. The type admits undefined so that a missing status can be
 * looked up, which gives false.
 */
const DONE: readonly (string | undefined)[] = ['verified', 'skipped'];

/**
 * Values become text: { a: 1, b: true } turns into { a: '1', b: 'true' }, to compare with answers
 * held as strings.
 */
const toRule = (fields: Readonly<Record<string, unknown>>): DependencyRule =>
  Object.fromEntries(Object.entries(fields).map(([id, value]) => [id, String(value)]));

/**
 * Several rules may come with an item, and each is converted by itself; without any, the
 * dependency stays undefined.
 */
const toQuestion = (item: ScaQuestionnaireItem): FormQuestion => ({
  ...toSelectQuestion(item),
  dependency: item.extra.dependency?.fields?.map(toRule),
});

/** What the user has traded before. */
export class InternalTradingExperienceStepStore extends QuestionnaireStep {
  private readonly scaHttpClient: Dependencies['stores']['networkStore']['scaHttpClient'];

  constructor(dependencies: Dependencies, { Component }: Pick<AnyOnboardingStep, 'Component'>) {
    super(dependencies, { Component, storageKey: 'trading-experience' });
    this.scaHttpClient = dependencies.stores.networkStore.scaHttpClient;
  }

  protected isVerified({ tradingExperience }: OnboardingVerificationInfo): boolean {
    return DONE.includes(tradingExperience);
  }

  protected async fetchQuestions(): Promise<FormQuestion[]> {
    const items = (await this.scaHttpClient.getTradingExperience()) as ScaQuestionnaireItem[];
    return items.map(toQuestion);
  }

  protected send(answers: QuestionAnswers): Promise<void> {
    return this.scaHttpClient.putTradingExperience(answers);
  }
}
