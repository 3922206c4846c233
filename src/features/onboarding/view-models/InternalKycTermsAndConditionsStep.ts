/*
 * Loads the legal texts and consents a client has to agree to, keeps which boxes are ticked and
 * sends the agreement. Each showing clears the old form and loads anew; load also sets the ticks,
 * so both belong to the same form. onSubmitPress runs context.onDone once no box is missing, and
 * applyOutput tells the client area first and the local state after. The form holds only keys,
 * which getText turns into words and links for the getters.
 */
import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { toSafeLink } from '#/features/content/logic/html/toSafeLink';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { findLossCause } from '#/network/http/findLossCause';
import { CommandStore } from '#/state/CommandStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { explainRefusal } from '../logic/explainRefusal';
import { getRiskDisclosureUrlKey } from '../logic/getRiskDisclosureUrlKey';
import { type LegalForm, readLegalForm, toLegalAgreement } from '../logic/legalForm';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { TextLink } from '../logic/parseHtmlAnchorLinks';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';

type Dependencies = Pick<OnboardingStepDeps, 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'onDone'>;
  readonly stores: {
    readonly appNavigationStore: Pick<AppNavigationStore, 'onDocumentPress' | 'onEmailPress'>;
    readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
    readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'getLegal' | 'putLegal'> };
    readonly onboardingTranslationService: Pick<
      OnboardingTranslationService,
      'ensureLoaded' | 'explain' | 'get'
    >;
  };
  readonly verificationStore: Pick<ScaOnboardingVerificationStore, 'updateLocalState' | 'verificationInfo'>;
};

type Self = InternalKycTermsAndConditionsStep;

/**
 * An empty text means that there is nothing to read for its key; hasLoadFailed looks for exactly
 * that.
 */
export type LegalText = { text: string; links: readonly TextLink[] };

export type Consent = {
  id: string;
  text: LegalText;
  /** What can be read about it. */
  body: LegalText | undefined;
  isChecked: boolean;
};

const MAIL = 'mailto:';

/** What the user has to agree to before the identity is checked. */
export class InternalKycTermsAndConditionsStep implements OnboardingStep<Self> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly stepWithLoading = true;
  readonly onContactSupportPress: () => void;
  /** Continue has been pressed, so what is missing may be called so. */
  hasSubmitted = false;

  private readonly dependencies: Dependencies;
  private readonly loadRequest: RequestStore<LegalForm>;
  private readonly submitRequest: CommandStore<void>;
  /** What the user has agreed to since the step shows. Nothing is ticked for anybody. */
  private agreedIds: readonly string[] = [];
  private submitError: unknown = undefined;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    this.dependencies = dependencies;
    this.Component = Component;
    this.onContactSupportPress = dependencies.onContactSupportPress;
    this.loadRequest = new RequestStore(() => this.load(), {
      onError: (error) => {
        // A load that was cancelled has not failed, so it is not logged.
        if (error instanceof RequestCancelledError) return;
        logger.warn('[InternalKycTermsAndConditionsStep] Fetch failed', error);
      },
    });
    this.submitRequest = new CommandStore(() => dependencies.context.onDone());
    makeObservable<this, 'agreedIds' | 'submitError'>(this, {
      hasSubmitted: observable,
      agreedIds: observableRef,
      submitError: observableRef,
      documents: computed,
      statements: computed,
      consents: computed,
      onCheckboxToggle: actionBound,
    });
  }

  /**
   * Null while a fresh form is on its way. A failure gives the step too, so that it can be shown.
   */
  get input(): Self | null {
    return this.loadRequest.value || this.hasLoadFailed ? this : null;
  }

  /** A text that nobody can read is nothing to agree to. */
  get hasLoadFailed(): boolean {
    // A consent without a body is fine; one whose body has no text is not.
    const consents = this.consents.flatMap(({ text, body }) => (body ? [text, body] : [text]));
    const isUnreadable = [...this.documents, ...this.statements, ...consents].some(({ text }) => text === '');
    return isUnreadable || this.loadRequest.stickyError !== undefined;
  }

  get isLoading(): boolean {
    return this.loadRequest.isLoading;
  }

  get isSubmitting(): boolean {
    return this.submitRequest.isLoading;
  }

  /** What the client area says of a refusal, if anything. */
  get refusalReason(): string | undefined {
    return explainRefusal(this.submitError, this.dependencies.stores.onboardingTranslationService);
  }

  get documents(): readonly LegalText[] {
    return this.loadRequest.value?.documentKeys.map((key) => this.getText(key)) ?? [];
  }

  get statements(): readonly LegalText[] {
    return this.loadRequest.value?.statementKeys.map((key) => this.getText(key)) ?? [];
  }

  get consents(): readonly Consent[] {
    const { consents = [] } = this.loadRequest.value ?? {};
    return consents.map(({ id, textKey, bodyKey }) => ({
      id,
      text: this.getText(textKey),
      body: bodyKey === undefined ? undefined : this.getText(bodyKey),
      isChecked: this.agreedIds.includes(id),
    }));
  }

  get firstMissingId(): string | undefined {
    return this.consents.find(({ isChecked }) => !isChecked)?.id;
  }

  get errorMessage(): string | undefined {
    const { registerErrors } = this.dependencies.stores.localeStore.strings;
    // A failed fetch reads as having no connection, a 503 as trouble on the other end.
    // refusalReason stands beside it and may add the client area's own words.
    return this.submitError ? registerErrors[findLossCause(this.submitError)] : undefined;
  }

  isCompleted({ isLegalCompleted, localState }: OnboardingVerificationInfo): boolean {
    // From now on the client area alone says so, for the broker may ask anew.
    if (isLegalCompleted && localState.isKycTermsAndConditionsCompleted) {
      // Once written, the flag is false and this branch is not taken again. The answer below stays
      // true, since isLegalCompleted is.
      this.dependencies.verificationStore.updateLocalState({ isKycTermsAndConditionsCompleted: false });
    }
    return Boolean(
      isLegalCompleted ||
        localState.isKycTermsAndConditionsCompleted ||
        localState.skippedOnboardingWithDemoAccount,
    );
  }

  /** The documents may be others than the last time. */
  async onBeforeStepShow(): Promise<void> {
    // Without this the old documents and ticks would stay on the screen until the new ones are
    // there.
    this.loadRequest.clear();
    await this.onTryAgainPress();
  }

  /** What cannot be loaded is told on the screen. */
  readonly onTryAgainPress = async (): Promise<void> => {
    // The rejection ends here because loadRequest keeps the error for hasLoadFailed.
    await this.loadRequest.fetch().catch(() => {});
  };

  /**
   * Without the second argument the box flips; with it the box is set, however often this is
   * called. The id is taken out before it is added, so ['a', 'b'] with 'a' and true gives ['b',
   * 'a'] and no duplicate.
   */
  onCheckboxToggle(id: string, isAgreed = !this.agreedIds.includes(id)): void {
    const others = this.agreedIds.filter((agreed) => agreed !== id);
    this.agreedIds = isAgreed ? [...others, id] : others;
  }

  readonly onLinkPress = ({ label, href }: TextLink): void => {
    const { appNavigationStore } = this.dependencies.stores;
    // An email link is handed on without its mailto: part, anything else together with its label.
    if (href.startsWith(MAIL)) appNavigationStore.onEmailPress(href.slice(MAIL.length));
    else appNavigationStore.onDocumentPress(label, href);
  };

  readonly onSubmitPress = async (): Promise<void> => {
    // A second press during a submission is dropped, or the agreement would go out twice.
    if (this.isSubmitting) return;
    runInAction(() => {
      this.hasSubmitted = true;
      this.submitError = undefined;
    });
    if (this.firstMissingId !== undefined) return;
    try {
      await this.submitRequest.fetch();
    } catch (error) {
      logger.warn('[InternalKycTermsAndConditionsStep] Submit failed', error);
      runInAction(() => {
        this.submitError = error;
      });
    }
  };

  async applyOutput(): Promise<void> {
    const { stores, verificationStore } = this.dependencies;
    // What is sent comes from the form, not from agreedIds, so this relies on onSubmitPress having
    // found no box missing. A loaded form has to be there.
    await stores.networkStore.scaHttpClient.putLegal(toLegalAgreement(this.loadRequest.value!));
    // Marked only when the client area has taken the agreement; a rejected putLegal leaves the
    // step open. The flag completes the step while isLegalCompleted is not yet true.
    await verificationStore.updateLocalState({ isKycTermsAndConditionsCompleted: true });
  }

  private async load(): Promise<LegalForm> {
    const { localeStore, networkStore, onboardingTranslationService } = this.dependencies.stores;
    // Both are waited for, since a form shown before its texts would look unreadable to
    // hasLoadFailed. If either fails, the load fails.
    const [reply] = await Promise.all([
      networkStore.scaHttpClient.getLegal(),
      onboardingTranslationService.ensureLoaded(localeStore.locale),
    ]);
    const form = readLegalForm(reply);
    const { isLegalCompleted } = this.dependencies.verificationStore.verificationInfo ?? {};
    // Set before the form is returned, so that it does not appear with the ticks of an earlier
    // one. The await above makes an action of its own necessary.
    runInAction(() => {
      // Whoever comes back to the step has agreed already.
      this.agreedIds = isLegalCompleted ? form.consents.map(({ id }) => id) : [];
      this.hasSubmitted = false;
      this.submitError = undefined;
    });
    return form;
  }

  private getText(key: string): LegalText {
    // Called without the service as its this, so get must not depend on it.
    const { get } = this.dependencies.stores.onboardingTranslationService;
    const { user } = this.dependencies.verificationStore.verificationInfo ?? {};
    // The address of the risk disclosure is itself a translation, found by licence and country. An
    // empty one is not passed on as a value for the placeholder.
    const riskDiscUrl = get(getRiskDisclosureUrlKey(user), '').title;
    const { title, mainText = title, links = [] } = get(key, '', riskDiscUrl ? { riskDiscUrl } : {});
    return {
      text: mainText.trim(),
      links: links.flatMap(({ label, href }) => {
        // A link without a usable address is dropped while its words stay in the text.
        const address = toSafeLink(href);
        return address ? [{ label, href: address }] : [];
      }),
    };
  }
}
