/*
 * Turns the employment and income items from the server into questions, keeps the complaints about
 * their answers and sends the answers back. A follow-up, such as the text that goes with 'Other',
 * is reached through the question that brings it, so the continue button, the test for a full
 * answer and the message for a missing one all rely on getFollowUp. Complaints lie in one map by
 * question id. A refused submission or an empty follow-up fills it, and a new answer takes its own
 * entry out.
 */
import { makeObservable, observableRef, runInAction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { isRefusal } from '../logic/isRefusal';
import type { OnboardingStep } from '../logic/OnboardingStep';
import { getTextKey, type ScaQuestionnaireItem, toSelectQuestion } from '../logic/questionnaireItems';
import type {
  DependencyRule,
  FormQuestion,
  QuestionAnswers,
  SelectQuestion,
  SwitchQuestion,
  TextQuestion,
} from '../logic/questions';
import { readFieldErrors } from '../logic/readFieldErrors';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import { type QuestionnaireDeps, QuestionnaireStep } from './QuestionnaireStep';

type Dependencies = QuestionnaireDeps & {
  readonly stores: {
    readonly localeStore: Pick<LocaleStore, 'strings'>;
    readonly networkStore: {
      readonly scaHttpClient: Pick<ScaHttpClient, 'getEmploymentAndIncome' | 'putEmploymentAndIncome'>;
    };
  };
};

type Self = InternalEmploymentAndIncomeStepStore;

const RISK = 'degreeOfRisk';

/** Questions that stand on the page of another one, and the answer that calls for them. */
const FOLLOW_UPS: Readonly<Record<string, DependencyRule>> = {
  otherWorkPosition: { workPosition: 'Other' },
  otherWorkIndustry: { workIndustry: 'Other' },
  confirm: { [RISK]: 'Low' },
};

/** By question, what is wrong with its answer, in the language in use. */
type Errors = Readonly<Record<string, () => string>>;

type FollowUp = TextQuestion | SwitchQuestion;

/**
 * Text of nothing but spaces counts as empty, and a switch has to be on.
 */
const isFilledIn = ({ value }: FollowUp): boolean =>
  typeof value === 'string' ? value.trim() !== '' : value;

/**
 * Compared by value, since '0' and 'false' are truthy strings and a plain Boolean() would turn the
 * switch on for them.
 */
const OFF: readonly unknown[] = [undefined, null, false, 0, '', '0', 'false'];

/** Any of the answers to any of the questions will do. */
const toRules = ({ key, extra }: ScaQuestionnaireItem): DependencyRule[] => {
  const { field, fields } = extra.dependency ?? {};
  // A field of { a: ['x', 'y'], b: 'z' } gives [{ a: 'x' }, { a: 'y' }, { b: 'z' }], and no
  // dependency at all gives an empty list.
  const rules = (fields ?? [field ?? {}])
    .flatMap((rule) => Object.entries(rule))
    .flatMap(([id, values]) => [values].flat().map((value) => ({ [id]: value })));
  const followUp = FOLLOW_UPS[key];
  if (!followUp) return rules;
  // The follow-up's answer is added to each alternative, as one more rule in the list would be an
  // alternative by itself. It is spread last, so it wins over another value for the same question.
  return rules.length > 0 ? rules.map((rule) => ({ ...rule, ...followUp })) : [followUp];
};

const toQuestion = (item: ScaQuestionnaireItem): FormQuestion => {
  const { key: id, type, value, extra } = item;
  const common = { id, dependency: toRules(item) };
  const text = String(value ?? '');
  const title = getTextKey(item, extra.placeholder);
  if (type === 'text') return { ...common, type: 'text', label: title, value: text };
  if (type === 'checkbox') return { ...common, type: 'switch', title, value: !OFF.includes(value) };
  // The common part comes after the select's own fields, so that the rules from toRules stand.
  return { ...toSelectQuestion(item, text), ...common, description: getTextKey(item, extra.help_text) };
};

/** What the user lives on, and how much of it may be lost. */
export class InternalEmploymentAndIncomeStepStore extends QuestionnaireStep {
  /**
   * Holds functions, so that a message is worked out when it is read and follows a change of
   * language. Replace the map instead of writing into it, because MobX watches the reference
   * alone.
   */
  private errors: Errors = {};
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    super(dependencies, { Component, storageKey: 'onboarding-employment-and-income-state-key' });
    this.dependencies = dependencies;
    makeObservable<this, 'errors'>(this, { errors: observableRef });
  }

  /**
   * The risk question has its button as soon as it is answered. Another question has one while a
   * follow-up stands beside it, as when workPosition is 'Other'.
   */
  override get hasContinueButton(): boolean {
    const question = this.pages[this.currentPage];
    if (!question) return false;
    return question.id === RISK ? question.value !== '' : this.getFollowUp(question) !== undefined;
  }

  /** The question that the chosen answer brings to the same page. */
  getFollowUp({ id }: SelectQuestion): FollowUp | undefined {
    // Tells just that the follow-up belongs to this question. Whether the chosen answer calls for
    // it is left to visibleQuestions.
    const question = this.visibleQuestions.find((other) => FOLLOW_UPS[other.id]?.[id]);
    if (question?.type === 'text') return { ...question, label: this.getText(question.label) };
    if (question?.type === 'switch') return { ...question, title: this.getText(question.title) };
    return undefined;
  }

  getError(questionId: string): string | undefined {
    return this.errors[questionId]?.();
  }

  override setAnswer(questionId: string, value: string | boolean): void {
    // The complaint goes before the base class takes the answer, since isAnswered says no for as
    // long as it is there.
    const { [questionId]: _, ...others } = this.errors;
    this.errors = others;
    super.setAnswer(questionId, value);
  }

  protected isVerified({ isEmploymentAndIncomeVerified }: OnboardingVerificationInfo): boolean {
    return isEmploymentAndIncomeVerified;
  }

  protected async fetchQuestions(): Promise<readonly FormQuestion[]> {
    const items = await this.dependencies.stores.networkStore.scaHttpClient.getEmploymentAndIncome();
    return (items as ScaQuestionnaireItem[]).map(toQuestion);
  }

  protected async send(answers: QuestionAnswers): Promise<void> {
    try {
      await this.dependencies.stores.networkStore.scaHttpClient.putEmploymentAndIncome(answers);
    } catch (error) {
      if (isRefusal(error)) this.showRefusal(error.body);
      // Thrown on after a refusal too, so that the caller does not take the submission for a
      // success.
      throw error;
    }
  }

  /**
   * A complaint about either question of the page holds it back, and so does an unfilled
   * follow-up: 'Low' risk with confirm off is not yet an answer.
   */
  protected override isAnswered(question: SelectQuestion): boolean {
    const followUp = this.getFollowUp(question);
    const isWrong = [question, followUp].some((each) => each && this.errors[each.id]);
    return super.isAnswered(question) && !isWrong && (!followUp || isFilledIn(followUp));
  }

  protected override showMissing(question: SelectQuestion): void {
    const followUp = this.getFollowUp(question);
    if (!followUp || isFilledIn(followUp)) return;
    const { localeStore } = this.dependencies.stores;
    const describe = () => localeStore.strings.kycNationalityScreen.validatorMessages['validators-required'];
    // Other complaints stay, whereas a refusal replaces the whole map.
    this.showErrors({ ...this.errors, [followUp.id]: describe });
  }

  private showRefusal(body: unknown): void {
    const { localeStore, onboardingTranslationService } = this.dependencies.stores;
    const errors = Object.entries(readFieldErrors(body)).map(([id, complaints]) => {
      const describe = () =>
        onboardingTranslationService.explain(complaints) ?? localeStore.strings.registerErrors.validation;
      return [id, describe] as const;
    });
    this.showErrors(Object.fromEntries(errors));
  }

  private showErrors(errors: Errors): void {
    // A refusal arrives after an await, where an action that was open before no longer covers the
    // change.
    runInAction(() => {
      this.errors = errors;
    });
  }
}
