/*
 * Leads a user through the identity check, by a silent lookup or by documents. Showing the step
 * either starts the poller, whose outcome sets the mode or calls onDone, or offers the launch.
 * Continue runs one launch at a time through the service, stores what has to outlast it in the
 * local state, and then awaits onDone before it asks isCompleted whether the user may go on. The
 * snapshot in the verification store is the shared state, so that order matters: before onDone it
 * may be out of date.
 */
import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { CommandStore } from '#/state/CommandStore';
import type { OnboardingStep, OnboardingStepContext } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import { type EvOutcome, EvVerificationPoller } from '../stores/EvVerificationPoller';
import type { ScaOnboardingVerificationStore } from '../stores/ScaOnboardingVerificationStore';
import {
  ScaVerifyIdentityService,
  type VerifyIdentityLaunchResult,
  type VerifyIdentityStores,
} from '../stores/ScaVerifyIdentityService';

/**
 * Picks just the members the step uses, so that a test can pass small objects.
 */
type Dependencies = Pick<OnboardingStepDeps, 'onContactSupportPress'> & {
  readonly context: Pick<OnboardingStepContext, 'onDone'>;
  readonly stores: VerifyIdentityStores & {
    readonly localeStore: Pick<LocaleStore, 'locale' | 't'>;
  };
  readonly verificationStore: Pick<
    ScaOnboardingVerificationStore,
    'fetchVerificationInfo' | 'getVerificationInfoSnapshot' | 'updateLocalState'
  >;
};

type Self = InternalVerifyIdentityStep;

/** So long the client area may take to hear of documents that were handed in. */
const IDV_PENDING_GRACE_MS = 600_000;

/** Whether the user is who he says. Where a register knows him, nobody asks for documents. */
export class InternalVerifyIdentityStep implements OnboardingStep<Self> {
  readonly Component: OnboardingStep<Self>['Component'];
  readonly stepWithLoading = true;
  readonly onContactSupportPress: () => void;
  /** "processing": the register is asked; "error": it takes too long. */
  mode: 'launch' | 'processing' | 'error' = 'launch';
  launchErrorMessage: string | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly verifyIdentityService: ScaVerifyIdentityService;
  private readonly poller: EvVerificationPoller;
  /**
   * Its isLoading doubles as the lock against a second press in onContinue.
   */
  private readonly launchRequest: CommandStore<void>;
  /** The user has been through a check whose result was not there at once. */
  private isResultOpen = false;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    const { onContactSupportPress, stores, verificationStore } = dependencies;
    this.dependencies = dependencies;
    this.Component = Component;
    this.onContactSupportPress = onContactSupportPress;
    this.verifyIdentityService = new ScaVerifyIdentityService(stores);
    this.poller = new EvVerificationPoller({
      fetchVerificationInfo: () => verificationStore.fetchVerificationInfo(),
      onOutcome: (outcome) => this.onPollOutcome(outcome),
    });
    this.launchRequest = new CommandStore(() => this.launch());
    // The type argument is needed because onPollOutcome is private, and makeObservable would not
    // accept its name otherwise.
    makeObservable<this, 'onPollOutcome'>(this, {
      mode: observable,
      launchErrorMessage: observable,
      onPollOutcome: actionBound,
    });
  }

  get input(): Self {
    return this;
  }

  get isLaunching(): boolean {
    return this.launchRequest.isLoading;
  }

  /**
   * Any state but "required" will do, so documents under review count as well. Otherwise a local
   * mark decides: a bypass, a demo account, or a recent submission. One from 9 minutes ago counts,
   * one from 11 does not. The absolute value keeps a timestamp from a clock that ran ahead from
   * counting until that time is reached.
   */
  isCompleted({ identityVerification, localState }: OnboardingVerificationInfo): boolean {
    const { idvPendingSubmittedAt, isIdvBypassed, skippedOnboardingWithDemoAccount } = localState;
    return (
      identityVerification.state !== 'required' ||
      Boolean(isIdvBypassed || skippedOnboardingWithDemoAccount) ||
      (idvPendingSubmittedAt !== undefined &&
        Math.abs(Date.now() - idvPendingSubmittedAt) < IDV_PENDING_GRACE_MS)
    );
  }

  async onBeforeStepShow(info: OnboardingVerificationInfo): Promise<void> {
    // Whoever goes back is not led on at once.
    const isAsked = info.identityVerification.isEvEligible && !this.isCompleted(info);
    // Runs before the polling starts, so that an outcome cannot be overwritten by this reset.
    runInAction(() => {
      this.launchErrorMessage = undefined;
      this.mode = isAsked ? 'processing' : 'launch';
    });
    if (isAsked) this.poller.startPolling();
  }

  onBeforeStepHide(): void {
    this.poller.stopPolling();
  }

  /** The check itself is all that is asked for. */
  async applyOutput(): Promise<void> {}

  /**
   * Shows the step anew from the snapshot: the error goes, and polling starts again if the user is
   * still eligible and not done.
   */
  readonly onTryAgainPress = (): Promise<void> => this.onBeforeStepShow(this.info);

  readonly onContinue = async (): Promise<void> => {
    if (!this.isLaunching) await this.launchRequest.fetch();
  };

  private get info(): OnboardingVerificationInfo {
    return this.dependencies.verificationStore.getVerificationInfoSnapshot();
  }

  /**
   * "verified" leaves the mode at "processing", so the launch screen does not flash up before the
   * next step. "redirect" falls back to documents, and any other outcome is an error.
   */
  private onPollOutcome(outcome: EvOutcome): void {
    if (outcome === 'verified') this.dependencies.context.onDone();
    else this.mode = outcome === 'redirect' ? 'launch' : 'error';
  }

  private async launch(): Promise<void> {
    this.setLaunchError(undefined);
    // Nobody shows a passport twice, be it that the result came later, or that the user has gone back to here.
    if ((this.isResultOpen || this.isCompleted(this.info)) && (await this.leadOn())) return;
    // Stands if the service throws, so that describe() reports an unavailable check. If storing
    // the local state throws later, the service's own result is already here and is kept.
    let result: VerifyIdentityLaunchResult = { status: 'failed' };
    try {
      const { verificationStore } = this.dependencies;
      result = await this.verifyIdentityService.launch(this.info);
      if (result.status === 'bypassed') await verificationStore.updateLocalState({ isIdvBypassed: true });
      // The time is kept even if the launch was reported as cancelled, for documents may have been
      // handed in before the screens closed.
      if (result.isProvisional) {
        await verificationStore.updateLocalState({ idvPendingSubmittedAt: Date.now() });
      }
    } catch (error) {
      logger.error('[InternalVerifyIdentityStep] The identity check failed', error);
    }
    // Whoever closes a page may have finished before.
    if (result.status === 'failed' || !(await this.leadOn())) this.setLaunchError(this.describe(result));
  }

  /** Whether the check is done, and the next step shows. */
  private async leadOn(): Promise<boolean> {
    // Must be awaited before the snapshot is read, or isCompleted would judge by the state from
    // before the check.
    await this.dependencies.context.onDone();
    const isDone = this.isCompleted(this.info);
    // Stays set while the result is missing, so the next press asks for it before it opens the
    // check again.
    this.isResultOpen = !isDone;
    return isDone;
  }

  /**
   * A message from the check comes first. Of the statuses, "failed" and "cancelled" have texts of
   * their own, and the rest, even a successful one that did not complete the step, read as
   * incomplete.
   */
  private describe({ status, message }: VerifyIdentityLaunchResult): string {
    if (message) return message;
    const { t } = this.dependencies.stores.localeStore;
    if (status === 'failed') return t('sca.onboarding.verifyIdentity.launchError.unavailable');
    return t(`sca.onboarding.verifyIdentity.launchError.${status === 'cancelled' ? status : 'incomplete'}`);
  }

  private setLaunchError(message: string | undefined): void {
    runInAction(() => {
      this.launchErrorMessage = message;
    });
  }
}
