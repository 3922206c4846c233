/*
 * Works out what the onboarding progress bar shows, and holds it still while the router is busy.
 * The live state follows the current step. A reaction, which the initializer sets up, copies it
 * into lastStableState whenever no move is under way, and the public state falls back on that copy
 * during a move. If the router passes through several steps in one move, the bar shows the old
 * state and then the last one.
 */
import { compareStructural, computed, makeObservable, observableRef, reaction, runInAction } from 'mobx';
import { InitializerStore } from '#/state/InitializerStore';
import {
  countSegments,
  type OnboardingProgressBarState,
  resolveOnboardingProgressBarState,
} from '../logic/onboardingProgress';
import { isProFlow } from '../logic/verificationInfo';
import type { OnboardingStore } from '../stores/OnboardingStore';

/** The header's bar. It stands still while a step is being sent, and then moves once. */
export class OnboardingProgressBarViewModel {
  private readonly run: Pick<OnboardingStore, 'router' | 'verificationStore'>;
  private lastStableState: OnboardingProgressBarState | undefined = undefined;

  constructor(run: Pick<OnboardingStore, 'router' | 'verificationStore'>) {
    this.run = run;
    makeObservable<this, 'lastStableState' | 'liveState'>(this, {
      lastStableState: observableRef,
      liveState: computed({ equals: compareStructural }),
      state: computed,
    });
  }

  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () => (this.isMovingOn ? undefined : this.liveState),
        (state) => {
          if (!state) return;
          runInAction(() => {
            this.lastStableState = state;
          });
        },
        { fireImmediately: true },
      ),
    { name: 'OnboardingProgressBarViewModel' },
  );

  get countOfSteps(): number {
    return countSegments(this.isProFlow);
  }

  get state(): OnboardingProgressBarState {
    // Before the reaction has stored anything there is no copy, and the live state shows even
    // during a move.
    return (this.isMovingOn && this.lastStableState) || this.liveState;
  }

  /** Going back is no reason to wait. */
  private get isMovingOn(): boolean {
    const { navigateToFurthestStepRequest, stepCompleteRequest } = this.run.router;
    return stepCompleteRequest.isLoading || navigateToFurthestStepRequest.isLoading;
  }

  private get isProFlow(): boolean {
    return isProFlow(this.run.verificationStore.getVerificationInfoSnapshot());
  }

  private get liveState(): OnboardingProgressBarState {
    const { currentStep, currentStepId } = this.run.router;
    return resolveOnboardingProgressBarState(
      currentStepId,
      currentStep?.progressBarPagerState,
      this.isProFlow,
    );
  }
}
