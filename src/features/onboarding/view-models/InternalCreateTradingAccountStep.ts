import { actionBound, computed, makeObservable, observableRef, runInAction } from 'mobx';
import {
  type AccountQuestion,
  type FormValues,
  type ScaAccountRequirementField,
  type SelectQuestion,
  scaAccountRequirementFieldsToFormSchema,
} from '#/features/accounts/logic/accountForm';
import {
  describeOpeningError,
  NoOfferError,
  type OpeningErrorTexts,
} from '#/features/accounts/logic/describeOpeningError';
import { toTradingAccountId } from '#/features/accounts/logic/TradingAccount';
import { DynamicFormStore } from '#/features/accounts/stores/DynamicFormStore';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import {
  type AccountKind,
  type OpenerDependencies,
  TradingAccountOpener,
} from '#/features/accounts/stores/TradingAccountOpener';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { AccountStatusSCA } from '#/network/client-area/clientAreaReplies';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import { PersistStore } from '#/state/PersistStore';
import { chooseLeverage } from '../logic/chooseLeverage';
import { listFirstAccountOptions } from '../logic/listFirstAccountOptions';
import { listLowerLeverages, refusesLeverage } from '../logic/lowerLeverage';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { toAccountRequest, ZELVARIN_PLATFORM_TYPE_ID } from '../logic/toAccountRequest';
import { isProFlow, type OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';

type Dependencies = Pick<OnboardingStepDeps, 'createStorage' | 'exitOnboarding' | 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'onDone'>;
  readonly stores: OpenerDependencies &
    OpeningErrorTexts & {
      readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToHome'>;
      readonly networkStore: {
        readonly scaHttpClient: Pick<
          ScaHttpClient,
          'getDemoAccountRequirements' | 'getLiveAccountRequirements' | 'putTradingPreferences'
        >;
      };
      readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
      readonly tradingAccountsStore: Pick<TradingAccountsStore, 'liveTradingAccounts'>;
    };
  readonly verificationStore: Pick<
    ScaOnboardingVerificationStore,
    'fetchVerificationInfo' | 'getVerificationInfoSnapshot' | 'updateLocalState'
  >;
};

type Self = InternalCreateTradingAccountStep;

/** With which leverage the next press asks for the account, in place of a refused one. */
type LowerLeverage = { kind: AccountKind; leverage: string; refused?: string };

const hasOptions = (question: AccountQuestion): boolean =>
  question.type === 'select' && Object.keys(question.options).length > 0;

/** The first trading account. The user chooses its type and, with real money, its currency. */
export class InternalCreateTradingAccountStep implements OnboardingStep<Self> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly stepWithLoading = true;
  readonly onContactSupportPress: () => void;

  private readonly dependencies: Dependencies;
  private readonly opener: TradingAccountOpener;
  /** What the user has chosen and not sent. */
  private readonly draft: PersistStore<FormValues>;
  private readonly forms: Readonly<Record<AccountKind, DynamicFormStore>>;
  private readonly continueRequest: CommandStore<void>;
  /** The logins of the accounts that this run has opened. A live one gets its own only later. */
  private readonly opened = new Map<AccountKind, string | undefined>();
  /** Which account it is to be, as it was sent last, while nobody knows whether that has arrived. */
  private sentWish: string | undefined = undefined;
  private submitError: unknown = undefined;
  /** Counts until the user wants another account. */
  private lowerLeverage: LowerLeverage | undefined = undefined;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    const { context, createStorage, onContactSupportPress, stores } = dependencies;
    const { scaHttpClient } = stores.networkStore;
    this.dependencies = dependencies;
    this.Component = Component;
    this.onContactSupportPress = onContactSupportPress;
    this.opener = new TradingAccountOpener(stores);
    const storage = createStorage<FormValues>('create-trading-account');
    this.draft = new PersistStore({ storage, initial: storage.getSync(), observability: 'ref' });
    this.forms = {
      live: this.createForm(['accountType', 'currency'], () => scaHttpClient.getLiveAccountRequirements()),
      demo: this.createForm(['accountType'], () => scaHttpClient.getDemoAccountRequirements()),
    };
    this.continueRequest = new CommandStore(() => context.onDone());
    makeObservable<this, 'lowerLeverage' | 'submitError'>(this, {
      lowerLeverage: observableRef,
      submitError: observableRef,
      setAnswer: actionBound,
      isDemo: computed,
    });
  }

  get input(): Self | null {
    return this.form.questions.length > 0 || this.hasLoadFailed ? this : null;
  }

  get hasLoadFailed(): boolean {
    return this.form.hasLoadFailed;
  }

  get isLoading(): boolean {
    return this.form.isLoading;
  }

  get isSending(): boolean {
    return this.continueRequest.isLoading;
  }

  /** The user wants a demo account first. */
  get isDemo(): boolean {
    return Boolean(this.info.localState.skippedOnboardingWithDemoAccount);
  }

  get showCloseButtonInHeader(): boolean {
    return !this.isDemo;
  }

  get accountType(): SelectQuestion | undefined {
    return this.findSelect('accountType');
  }

  /** A demo account has no choice of it. */
  get currency(): SelectQuestion | undefined {
    return this.isDemo ? undefined : this.findSelect('currency');
  }

  /** Nothing is sent that the user does not see. */
  get canContinue(): boolean {
    return [this.accountType, this.currency].every((question) => question?.value !== '');
  }

  get submitErrorMessage(): string | undefined {
    const { lowerLeverage, submitError } = this;
    const { stores } = this.dependencies;
    if (!submitError) return undefined;
    if (!lowerLeverage?.refused || !refusesLeverage(submitError)) {
      return describeOpeningError(submitError, stores);
    }
    // Nobody chooses the leverage here, so nothing else would say with which the account is opened.
    const options = this.leverage?.options ?? {};
    const name = (id: string) => stores.onboardingTranslationService.get(options[id] ?? id).title;
    const { refused, leverage } = lowerLeverage;
    return stores.localeStore.strings.sca.onboarding.createTradingAccount.lowerLeverage({
      refused: name(refused),
      leverage: name(leverage),
    });
  }

  /** The client area's own title of a question, where it has one. */
  getTitle(id: string, defaultTitle: string): string {
    const { get } = this.dependencies.stores.onboardingTranslationService;
    const key = this.form.questions.find((question) => question.id === id)?.title ?? '';
    const { title } = get(key, defaultTitle);
    return id === 'currency' ? get('form_trading_account_request.currency', title).title : title;
  }

  /** What this run has opened is there, whatever the client area says of it meanwhile. */
  isCompleted({ isCreateTradingAccountCompleted, localState }: OnboardingVerificationInfo): boolean {
    const isPast = Boolean(localState.isCreateTradingAccountScreenCompleted);
    if (localState.skippedOnboardingWithDemoAccount) return isPast;
    const isKnown = isPast || this.dependencies.stores.tradingAccountsStore.liveTradingAccounts.length > 0;
    return this.opened.has('live') || (isCreateTradingAccountCompleted && isKnown);
  }

  /** What cannot be loaded is told on the screen. */
  readonly onBeforeStepShow = async (): Promise<void> => {
    // The user can change over to a demo account on this very step.
    if (!this.isDemo) this.forms.demo.loadSchema();
    const { form } = this;
    await form.loadSchema();
    const platform = form.questions.find(({ id }) => id === 'platformType');
    if (platform?.type !== 'select' || Object.hasOwn(platform.options, ZELVARIN_PLATFORM_TYPE_ID)) return;
    logger.error('[InternalCreateTradingAccountStep] The client area offers no account for this app');
    this.dependencies.exitOnboarding();
  };

  /** Whoever goes back from a demo account goes on with the application. */
  onBeforeStepHide(): void {
    this.dependencies.verificationStore.updateLocalState({ skippedOnboardingWithDemoAccount: false });
  }

  /** What is being sent stays as it was at the press. */
  setAnswer(id: string, value: string): void {
    if (this.isSending) return;
    this.submitError = undefined;
    this.lowerLeverage = undefined;
    this.keepDraft({ ...this.draft.value, [id]: value });
    for (const form of Object.values(this.forms)) form.setValue(id, value);
  }

  readonly onContinue = async (): Promise<void> => {
    if (this.isSending || !this.canContinue) return;
    // The screen tells of a failure.
    await this.continueRequest.fetch().catch(() => {});
  };

  async applyOutput(): Promise<void> {
    const { isDemo, kind } = this;
    this.setSubmitError(undefined);
    try {
      if (!this.opened.has(kind)) this.opened.set(kind, await (isDemo ? this.openDemo() : this.openLive()));
    } catch (error) {
      logger.warn('[InternalCreateTradingAccountStep] Submit failed', error);
      if (refusesLeverage(error)) this.lowerTheLeverage();
      this.setSubmitError(error);
      throw error;
    }
    // From here on nothing is a failure: the account is there.
    this.keepDraft(undefined);
    await this.opener.reloadAccounts();
    if (isDemo) this.landOnHome(this.opened.get('demo'));
    await this.dependencies.verificationStore.updateLocalState({
      isCreateTradingAccountScreenCompleted: true,
      // Who has begun with a demo account is told of the live one, too.
      isTradingAccountInfoCompleted: isDemo,
    });
  }

  private get info(): OnboardingVerificationInfo {
    return this.dependencies.verificationStore.getVerificationInfoSnapshot();
  }

  private get kind(): AccountKind {
    return this.isDemo ? 'demo' : 'live';
  }

  private get form(): DynamicFormStore {
    return this.forms[this.kind];
  }

  private get leverage(): SelectQuestion | undefined {
    const question = this.form.questions.find(({ id }) => id === 'leverage');
    return question?.type === 'select' ? question : undefined;
  }

  private get client() {
    const { info } = this;
    return { isPro: isProFlow(info), licence: info.user?.licence };
  }

  private get request(): FormValues {
    const { client, isDemo, kind, lowerLeverage } = this;
    const request = toAccountRequest(this.form, { ...client, isDemo });
    if (lowerLeverage?.kind === kind) return { ...request, leverage: lowerLeverage.leverage };
    if (!request.leverage)
      throw new NoOfferError('[InternalCreateTradingAccountStep] No leverage is on offer');
    return request;
  }

  /** Without a lower one, it stays as it is. */
  private lowerTheLeverage(): void {
    const { client, kind, leverage: question, request } = this;
    const refused = String(request.leverage);
    const lower = question ? listLowerLeverages(question, { refused, values: this.form.values }) : [];
    const leverage = chooseLeverage(lower, client);
    runInAction(() => {
      this.lowerLeverage = leverage ? { kind, leverage, refused } : { kind, leverage: refused };
    });
  }

  private createForm(choices: readonly string[], fetchFields: () => Promise<unknown>): DynamicFormStore {
    const { stores } = this.dependencies;
    return new DynamicFormStore(stores, {
      fetchSchema: async () => {
        const fields = (await fetchFields()) as ScaAccountRequirementField[];
        // What is hidden on the client area's pages counts here as well.
        const schema = scaAccountRequirementFieldsToFormSchema(fields.map(({ type: _, ...field }) => field));
        if (schema.length === 0) throw new Error('[InternalCreateTradingAccountStep] The form is empty');
        const vain = schema.filter((question) => choices.includes(question.id) && !hasOptions(question));
        if (vain.some(({ attr }) => attr.required)) {
          throw new Error('[InternalCreateTradingAccountStep] There is nothing to choose from');
        }
        return schema.filter((question) => !vain.includes(question));
      },
      initialValues: { ...this.draft.value, platformType: ZELVARIN_PLATFORM_TYPE_ID },
      listOptions: listFirstAccountOptions,
    });
  }

  private findSelect(id: string): SelectQuestion | undefined {
    const block = this.form.visibleBlocks.find((candidate) => candidate.id === id);
    return block?.type === 'select' ? block : undefined;
  }

  private openDemo(): Promise<string | undefined> {
    return this.opener.open('demo', this.request);
  }

  /** Whoever is not verified yet only says which account it is to be, and gets it later. */
  private async openLive(): Promise<string | undefined> {
    const { stores, verificationStore } = this.dependencies;
    const { info, isFresh } = await verificationStore.fetchVerificationInfo();
    if (!isFresh) throw new Error('[InternalCreateTradingAccountStep] What is there already cannot be read');
    const { nickname } = this.form.values;
    if (info.user?.status === AccountStatusSCA.CLIENT) {
      // The broker may have opened it meanwhile, by a wish whose reply got lost.
      const accounts = await stores.tradingAccountsStore.onRefresh();
      if (accounts.some(({ isDemo }) => !isDemo)) return undefined;
      return this.opener.open('live', { ...this.request, ...(nickname && { nickname }) });
    }
    const wish = { ...this.request, ...(nickname && { whoReferred: nickname }) };
    await this.sendWish(
      Object.fromEntries(Object.entries(wish).map(([id, value]) => [id, String(value)])),
      info.isCreateTradingAccountCompleted,
    );
    return undefined;
  }

  /** A later wish takes the place of an earlier one. */
  private async sendWish(wish: Readonly<Record<string, string>>, hasWish: boolean): Promise<void> {
    const { stores, verificationStore } = this.dependencies;
    const text = JSON.stringify(wish);
    if (hasWish && text === this.sentWish) return;
    // Where there is one already, nobody can tell whether another has arrived.
    this.sentWish = hasWish ? undefined : text;
    try {
      await stores.networkStore.scaHttpClient.putTradingPreferences(wish);
    } catch (error) {
      const { info } = await verificationStore.fetchVerificationInfo();
      if (hasWish || !info.isCreateTradingAccountCompleted) throw error;
    }
  }

  private landOnHome(login: string | undefined): void {
    const { stores } = this.dependencies;
    const isFound =
      login !== undefined &&
      stores.switchTradingAccountInteractor.ensureActiveAccount(toTradingAccountId(login));
    if (!isFound) logger.warn('[InternalCreateTradingAccountStep] The new demo account is not in the list');
    stores.appNavigationStore.navigateToHome();
  }

  private keepDraft(draft: FormValues | undefined): void {
    this.draft
      .set(draft)
      .catch((error) => logger.warn('[InternalCreateTradingAccountStep] The answers are not kept', error));
  }

  private setSubmitError(error: unknown): void {
    runInAction(() => {
      this.submitError = error;
    });
  }
}
