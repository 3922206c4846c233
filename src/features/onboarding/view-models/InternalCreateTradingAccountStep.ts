import { actionBound, computed, makeObservable, observableRef, runInAction } from 'mobx';
import {
  type FormValues,
  type ScaAccountRequirementField,
  type SelectQuestion,
  scaAccountRequirementFieldsToFormSchema,
} from '#/features/accounts/logic/accountForm';
import { describeOpeningError, type OpeningErrorTexts } from '#/features/accounts/logic/describeOpeningError';
import { PlatformTypes, toTradingAccountId } from '#/features/accounts/logic/TradingAccount';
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
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { OnboardingLocalState, OnboardingVerificationInfo } from '../logic/verificationInfo';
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

/** The only platform on which this app trades. */
const PLATFORM = String(PlatformTypes.Zelvarin);
const DEMO_CURRENCY = 'USD';
const DEMO_LEVERAGE = '200';

/** They go back as the client area has filled them in, while it asks for them. */
const PASSED_ON = ['amount', 'copyTradingAccount', 'userEnteredMamToken', 'leverageNotification'];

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
  private submitError: unknown = undefined;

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
      live: this.createForm(() => scaHttpClient.getLiveAccountRequirements()),
      demo: this.createForm(() => scaHttpClient.getDemoAccountRequirements()),
    };
    this.continueRequest = new CommandStore(() => context.onDone());
    makeObservable<this, 'submitError'>(this, {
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
    return this.submitError ? describeOpeningError(this.submitError, this.dependencies.stores) : undefined;
  }

  /** The client area's own title of a question, where it has one. */
  getTitle(id: string, defaultTitle: string): string {
    const key = this.form.questions.find((question) => question.id === id)?.title ?? '';
    return this.dependencies.stores.onboardingTranslationService.get(key, defaultTitle).title;
  }

  /**
   * A live account is there once the client area has its preferences, and this device knows of it: from this run, from
   * an earlier one, or from the accounts.
   */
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
    if (platform?.type !== 'select' || Object.hasOwn(platform.options, PLATFORM)) return;
    logger.error('[InternalCreateTradingAccountStep] The client area offers no account for this app');
    this.dependencies.exitOnboarding();
  };

  /** Whoever goes back from a demo account goes on with the application. */
  onBeforeStepHide(): void {
    if (this.isDemo) this.note({ skippedOnboardingWithDemoAccount: false });
  }

  setAnswer(id: string, value: string): void {
    this.submitError = undefined;
    this.keepDraft({ ...this.draft.value, [id]: value });
    for (const form of Object.values(this.forms)) form.setValue(id, value);
  }

  readonly onContinue = async (): Promise<void> => {
    if (this.isSending || !this.canContinue) return;
    // The screen tells of a failure.
    await this.continueRequest.fetch().catch(() => {});
  };

  async applyOutput(): Promise<void> {
    const { isDemo } = this;
    const kind = isDemo ? 'demo' : 'live';
    this.setSubmitError(undefined);
    try {
      if (!this.opened.has(kind)) this.opened.set(kind, await (isDemo ? this.openDemo() : this.openLive()));
    } catch (error) {
      logger.warn('[InternalCreateTradingAccountStep] Submit failed', error);
      this.setSubmitError(error);
      throw error;
    }
    // From here on nothing is a failure: the account is there.
    this.keepDraft(undefined);
    await this.opener.reloadAccounts();
    if (isDemo) this.landOnHome(this.opened.get('demo'));
    await this.note({
      isCreateTradingAccountScreenCompleted: true,
      // Who has begun with a demo account is told of the live one, too.
      isTradingAccountInfoCompleted: isDemo,
    });
  }

  private get info(): OnboardingVerificationInfo {
    return this.dependencies.verificationStore.getVerificationInfoSnapshot();
  }

  private get form(): DynamicFormStore {
    return this.forms[this.isDemo ? 'demo' : 'live'];
  }

  private get request(): FormValues {
    const { values, visibleBlocks } = this.form;
    const passedOn = visibleBlocks.filter(({ id, value }) => PASSED_ON.includes(id) && value !== '');
    return {
      ...Object.fromEntries(passedOn.map(({ id, value }) => [id, value])),
      platformType: PLATFORM,
      accountType: values.accountType ?? '',
      currency: this.isDemo ? DEMO_CURRENCY : (values.currency ?? ''),
      leverage: this.leverage,
    };
  }

  /** Nobody is asked for it. */
  private get leverage(): string {
    const question = this.findSelect('leverage');
    const offered = Object.keys(question?.options ?? {});
    if (!this.isDemo) {
      const { localState, user } = this.info;
      const isPro = Boolean(localState.isProAccountFlowSelected);
      return chooseLeverage(offered, { licence: user?.licence, isPro });
    }
    const usual = offered.includes(DEMO_LEVERAGE) ? DEMO_LEVERAGE : offered[0];
    return question?.value || usual || '';
  }

  private createForm(fetchFields: () => Promise<unknown>): DynamicFormStore {
    const { stores } = this.dependencies;
    return new DynamicFormStore(stores, {
      fetchSchema: async () => {
        const fields = (await fetchFields()) as ScaAccountRequirementField[];
        // What is hidden on the client area's pages counts here as well.
        const schema = scaAccountRequirementFieldsToFormSchema(fields.map(({ type: _, ...field }) => field));
        if (schema.length === 0) throw new Error('[InternalCreateTradingAccountStep] The form is empty');
        return schema;
      },
      initialValues: { ...this.draft.value, platformType: PLATFORM },
    });
  }

  private findSelect(id: string): SelectQuestion | undefined {
    const block = this.form.visibleBlocks.find((candidate) => candidate.id === id);
    return block?.type === 'select' ? block : undefined;
  }

  private openDemo(): Promise<string | undefined> {
    return this.opener.open('demo', this.request);
  }

  /** Whoever is not verified yet only says which account it is to be. */
  private async openLive(): Promise<string | undefined> {
    const { stores, verificationStore } = this.dependencies;
    const { info, isFresh } = await verificationStore.fetchVerificationInfo();
    if (!isFresh) throw new Error('[InternalCreateTradingAccountStep] What is there already cannot be read');
    const { nickname } = this.form.values;
    if (info.user?.status === AccountStatusSCA.CLIENT) {
      return this.opener.open('live', { ...this.request, ...(nickname && { nickname }) });
    }
    // The client area has it all: only the reply got lost.
    if (info.isCreateTradingAccountCompleted) return undefined;
    const preferences = { ...this.request, ...(nickname && { whoReferred: nickname }) };
    await stores.networkStore.scaHttpClient.putTradingPreferences(
      Object.fromEntries(Object.entries(preferences).map(([id, value]) => [id, String(value)])),
    );
    return undefined;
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

  /** It counts for this run, be it that it cannot be stored. */
  private async note(state: OnboardingLocalState): Promise<void> {
    try {
      await this.dependencies.verificationStore.updateLocalState(state);
    } catch (error) {
      logger.warn('[InternalCreateTradingAccountStep] The progress is not kept', error);
    }
  }

  private setSubmitError(error: unknown): void {
    runInAction(() => {
      this.submitError = error;
    });
  }
}
