import { actionBound, computed, makeObservable, observableRef } from 'mobx';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import { logger } from '#/logging/logger';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import type { AccountQuestion, FormOptions, FormValues } from '../logic/accountForm';
import {
  fillInQuestion,
  getFieldError,
  isAnswerTo,
  isVisible,
  type ListOptions,
} from '../logic/accountFormRules';

type Dependencies = {
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'get'>;
};

type Options = {
  fetchSchema: () => Promise<readonly AccountQuestion[]>;
  /** Count as the user's own. */
  initialValues?: FormValues;
  /** Without it, every restriction of a question's options that holds counts. */
  listOptions?: ListOptions;
};

/** A form that the client area describes: which questions it asks, with which options, and the answers. */
export class DynamicFormStore {
  /** By question, what is wrong with its answer. */
  errors: Readonly<Record<string, string>> = {};

  private readonly dependencies: Dependencies;
  private readonly initialValues: FormValues;
  private readonly listOptions: ListOptions | undefined;
  private readonly schemaRequest: RequestStore<readonly AccountQuestion[]>;
  /** What the user has answered, also in a form that is not there any more. */
  private answers: FormValues;

  constructor(dependencies: Dependencies, { fetchSchema, initialValues = {}, listOptions }: Options) {
    this.dependencies = dependencies;
    this.initialValues = initialValues;
    this.listOptions = listOptions;
    this.answers = initialValues;
    this.schemaRequest = new RequestStore(fetchSchema, {
      onError: (error) => {
        if (error instanceof RequestCancelledError) return;
        logger.warn('[DynamicFormStore] The form could not be loaded', error);
      },
      makeAutoObservable: { value: observableRef },
    });
    makeObservable<this, 'answers' | 'rawValues'>(this, {
      errors: observableRef,
      answers: observableRef,
      rawValues: computed,
      questions: computed,
      visibleBlocks: computed,
      setValue: actionBound,
      validate: actionBound,
      reset: actionBound,
    });
  }

  get isLoading(): boolean {
    return this.schemaRequest.isLoading;
  }

  /** Stays true while it is tried again. */
  get hasLoadFailed(): boolean {
    return this.schemaRequest.stickyError !== undefined;
  }

  /** All questions with their answers, those included that are not asked at present. */
  get questions(): readonly AccountQuestion[] {
    return this.schema.map((question) => fillInQuestion(question, this.rawValues, this.listOptions));
  }

  get values(): FormValues {
    return Object.fromEntries(this.questions.map(({ id, value }) => [id, value]));
  }

  /** What the user is asked, in the user's language. */
  get visibleBlocks(): readonly AccountQuestion[] {
    const blocks = this.questions.filter((question) => isVisible(question, this.rawValues));
    const names = new Map(blocks.map((block) => [block.id, this.nameAnswer(block)]));
    const translate = (text: string) =>
      this.translate(text).replace(/\{(\w+)\}/g, (placeholder, id) => names.get(id) || placeholder);
    return blocks.map((block) => ({
      ...block,
      title: translate(block.title),
      ...('placeholder' in block && { placeholder: block.placeholder && translate(block.placeholder) }),
      ...(block.type === 'select' && { options: this.translateOptions(block.options) }),
    }));
  }

  setValue(id: string, value: string | boolean): void {
    this.answers = { ...this.answers, [id]: value };
    const { [id]: _, ...others } = this.errors;
    this.errors = others;
  }

  /** Whether the form can be sent. A form that could not be loaded cannot. */
  validate(): boolean {
    const errors = this.visibleBlocks.flatMap((block) => {
      const error = getFieldError(block);
      return error ? [[block.id, error]] : [];
    });
    this.errors = Object.fromEntries(errors);
    return this.visibleBlocks.length > 0 && errors.length === 0;
  }

  /** Never fails. It takes the place of a load that is under way, which may be for another form. */
  readonly loadSchema = async (): Promise<void> => {
    await this.schemaRequest.fetch(undefined, { isRefresh: true }).catch(() => {});
  };

  reset(): void {
    this.schemaRequest.clear();
    this.answers = this.initialValues;
    this.errors = {};
  }

  /** None while another form may be on its way. */
  private get schema(): readonly AccountQuestion[] {
    return (this.schemaRequest.isSuccess && this.schemaRequest.value) || [];
  }

  /** With choices that other answers rule out at present. They count again when those change. */
  private get rawValues(): FormValues {
    return Object.fromEntries(
      this.schema.map((question) => {
        const answer = this.answers[question.id];
        return [question.id, answer !== undefined && isAnswerTo(question, answer) ? answer : question.value];
      }),
    );
  }

  private translate(text: string): string {
    return this.dependencies.onboardingTranslationService.get(text).title;
  }

  private translateOptions(options: FormOptions): FormOptions {
    return Object.fromEntries(Object.entries(options).map(([id, title]) => [id, this.translate(title)]));
  }

  /** For texts that speak of the answers to other questions. */
  private nameAnswer(question: AccountQuestion): string {
    const { type, value } = question;
    if (type === 'select') return value && this.translate(question.options[value]!);
    return type === 'switch' ? '' : value;
  }
}
