/*
 * Lets the user pick an account type and records the choice in the local state. A trader's choice
 * goes straight on, while the professional one first opens a confirmation and proceeds when that
 * is confirmed. Both end in the same private method, which locks the step, hands the type to the
 * onboarding context and unlocks it when that settles. The flags written by applyOutput are the
 * ones that later make the step count as completed.
 */
import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import type { OnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';

export type SetUpAccountType = 'trader' | 'zelvarinPro';

type Dependencies = {
  readonly context: Pick<OnboardingStepDeps['context'], 'onDone'>;
  readonly verificationStore: Pick<OnboardingStepDeps['verificationStore'], 'updateLocalState'>;
};

type Self = InternalSetUpAccountStepStore;

/** Whether the user trades as a professional, on which the questions after this one depend. */
export class InternalSetUpAccountStepStore implements OnboardingStep<Self, SetUpAccountType> {
  readonly Component: OnboardingStep<Self>['Component'];
  /** The type that has been chosen, until the next step shows. */
  pendingType: SetUpAccountType | null = null;
  /** What a professional gives up must have been read before. */
  showProConfirmModal = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies, { Component }: Pick<OnboardingStep<Self>, 'Component'>) {
    this.dependencies = dependencies;
    this.Component = Component;
    makeObservable(this, {
      pendingType: observable,
      showProConfirmModal: observable,
      isInteractionLocked: computed,
      onPressAccountType: actionBound,
      onPressConfirm: actionBound,
      onCloseConfirmModal: actionBound,
    });
  }

  get input(): Self {
    return this;
  }

  get isInteractionLocked(): boolean {
    return this.pendingType !== null;
  }

  /**
   * One of the four is enough, so a user whose certification or employment is already verified is
   * not asked again, even if the local state has no record of a choice.
   */
  isCompleted(info: OnboardingVerificationInfo): boolean {
    const { isSetupAccountCompleted, skippedOnboardingWithDemoAccount } = info.localState;
    return Boolean(
      isSetupAccountCompleted ||
        info.isProCertificationPassed ||
        info.isEmploymentAndIncomeVerified ||
        skippedOnboardingWithDemoAccount,
    );
  }

  async onBeforeStepShow(): Promise<void> {}

  onPressAccountType(type: SetUpAccountType): void {
    if (type === 'zelvarinPro') this.showProConfirmModal = true;
    else this.choose(type);
  }

  onPressConfirm(): void {
    this.showProConfirmModal = false;
    this.choose('zelvarinPro');
  }

  onCloseConfirmModal(): void {
    this.showProConfirmModal = false;
  }

  /**
   * Also takes back an earlier skip with a demo account, so completion now rests on a choice that
   * was really made.
   */
  applyOutput(type: SetUpAccountType): Promise<void> {
    return this.dependencies.verificationStore.updateLocalState({
      isProAccountFlowSelected: type === 'zelvarinPro',
      isSetupAccountCompleted: true,
      skippedOnboardingWithDemoAccount: false,
    });
  }

  private async choose(type: SetUpAccountType): Promise<void> {
    // The first choice wins: a press while it is still under way changes nothing.
    if (this.pendingType) return;
    runInAction(() => {
      this.pendingType = type;
    });
    try {
      await this.dependencies.context.onDone(type);
    } finally {
      // Runs after a rejection too, or the step would stay locked. Past the await the code is
      // outside the calling action, hence one of its own.
      runInAction(() => {
        this.pendingType = null;
      });
    }
  }
}
