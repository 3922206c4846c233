import { computed, makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { CommandStore } from '#/state/CommandStore';
import type {
  AnyOnboardingStep,
  OnboardingStepContext,
  OnboardingStepRegistry,
} from '../logic/OnboardingStep';
import { listActivePath, ONBOARDING_FLOW, type OnboardingStepId } from '../logic/onboardingFlow';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from './ScaOnboardingVerificationStore';

type Options = {
  createStepRegistry: (context: OnboardingStepContext) => OnboardingStepRegistry;
  verificationStore: Pick<
    ScaOnboardingVerificationStore,
    'fetchVerificationInfo' | 'getVerificationInfoSnapshot'
  >;
  /** Whether the user, who came from outside to this step, can go back from it. */
  shouldCollapseHistoryOnInit: (id: OnboardingStepId) => boolean;
  /** Nothing is left to do. */
  onFinished: () => void;
  /** A step was sent, and how far the application is now could not be read. */
  onReloadFailed: () => void;
};

/** Leads through the application: it always shows the first step that is not done. */
export class OnboardingRouter {
  history: readonly OnboardingStepId[] = [];
  /** What the current step shows could not be loaded. */
  loadError: unknown = undefined;
  /** A step is being sent. */
  readonly stepCompleteRequest: CommandStore<void, unknown>;
  readonly navigateToFurthestStepRequest: CommandStore<void>;
  readonly goBackRequest: CommandStore<void>;

  private readonly options: Options;
  private readonly steps = new Map<OnboardingStepId, AnyOnboardingStep>();
  private resetting: Promise<void> | undefined;

  constructor(options: Options) {
    this.options = options;
    this.stepCompleteRequest = new CommandStore((output) => this.complete(output));
    this.navigateToFurthestStepRequest = new CommandStore(() => this.move());
    this.goBackRequest = new CommandStore(() => this.show(this.history.slice(0, -1)));
    makeObservable(this, {
      history: observableRef,
      loadError: observableRef,
      currentStep: computed,
      canGoBack: computed,
      isTransitioning: computed,
    });
  }

  get currentStepId(): OnboardingStepId | undefined {
    return this.history.at(-1);
  }

  get currentStep(): AnyOnboardingStep | undefined {
    return this.currentStepId && this.getStep(this.currentStepId);
  }

  get canGoBack(): boolean {
    return this.history.length > 1 || (this.currentStep?.progressBarPagerState?.currentPage ?? 0) > 0;
  }

  get isTransitioning(): boolean {
    return (
      this.stepCompleteRequest.isLoading ||
      this.navigateToFurthestStepRequest.isLoading ||
      this.goBackRequest.isLoading
    );
  }

  /** Reads how far the application is, and begins there. */
  readonly reset = (): Promise<void> => {
    this.resetting ??= this.begin().finally(() => {
      this.resetting = undefined;
    });
    return this.resetting;
  };

  /** Shows the first step, whatever is done already. */
  readonly restartFromFirstStep = async (): Promise<void> => {
    const { info } = await this.options.verificationStore.fetchVerificationInfo();
    await this.show(listActivePath(ONBOARDING_FLOW, info).slice(0, 1), info);
  };

  readonly navigateToFurthestStep = (): Promise<void> => this.navigateToFurthestStepRequest.fetch();

  /** A step of several pages first goes back within itself. */
  readonly goBack = async (): Promise<void> => {
    if (this.isTransitioning || this.currentStep?.onBack?.() || this.history.length < 2) return;
    await this.goBackRequest.fetch();
  };

  /** Whether the step has handled the wish to leave. */
  readonly close = async (): Promise<boolean> => (await this.currentStep?.onClose?.()) ?? false;

  private readonly goBackToStep = async (id: OnboardingStepId): Promise<boolean> => {
    const index = this.history.indexOf(id);
    if (index < 0) return false;
    await this.show(this.history.slice(0, index + 1));
    return true;
  };

  private async begin(): Promise<void> {
    const { info } = await this.options.verificationStore.fetchVerificationInfo();
    const path = listActivePath(ONBOARDING_FLOW, info);
    const id = this.findFurthest(path, info);
    if (!id) {
      this.options.onFinished();
      return;
    }
    const isAlone = this.options.shouldCollapseHistoryOnInit(id);
    await this.show(isAlone ? [id] : this.extendHistory(id, path, path), info);
  }

  private async complete(output: unknown): Promise<void> {
    const step = this.currentStep;
    await step?.applyOutput(output);
    // A step may have led the user back while it was being sent.
    if (step === this.currentStep) await this.move();
  }

  /** On to the first step that is not done. It can be the one on screen. */
  private async move(): Promise<void> {
    const { currentStepId, options } = this;
    const { info, isFresh } = await options.verificationStore.fetchVerificationInfo();
    const path = listActivePath(ONBOARDING_FLOW, info);
    const id = this.findFurthest(path, info);
    if (!id) options.onFinished();
    else if (id !== currentStepId) await this.show(this.extendHistory(id, path), info);
    else if (!isFresh) options.onReloadFailed();
  }

  /**
   * A step that was on the way here is returned to, so that no step is there twice. Nobody goes back to one that is
   * over, or has been left for another way.
   */
  private extendHistory(
    id: OnboardingStepId,
    path: readonly OnboardingStepId[],
    before = this.history,
  ): OnboardingStepId[] {
    const history = before.filter((visited) => path.includes(visited) && !this.getStep(visited).isOver);
    const index = history.indexOf(id);
    return [...(index < 0 ? history : history.slice(0, index)), id];
  }

  /** The step shows at once, also when what it needs cannot be loaded: most say so by themselves. */
  private async show(
    history: readonly OnboardingStepId[],
    info: OnboardingVerificationInfo = this.options.verificationStore.getVerificationInfoSnapshot(),
  ): Promise<void> {
    const previous = this.currentStep;
    runInAction(() => {
      this.history = history;
      this.loadError = undefined;
    });
    const { currentStep: step } = this;
    if (previous !== step) previous?.onBeforeStepHide?.();
    try {
      await step?.onBeforeStepShow(info);
    } catch (error) {
      if (step !== this.currentStep) return;
      logger.warn(`[OnboardingRouter] ${this.currentStepId} could not be loaded`, error);
      runInAction(() => {
        this.loadError = error;
      });
    }
  }

  private findFurthest(
    path: readonly OnboardingStepId[],
    info: OnboardingVerificationInfo,
  ): OnboardingStepId | undefined {
    // Passing the quiz takes it off the path. It has to notice that, for the broker may ask anew.
    this.getStep('quiz').isCompleted(info);
    return path.find((id) => !this.getStep(id).isCompleted(info));
  }

  private getStep(id: OnboardingStepId): AnyOnboardingStep {
    const known = this.steps.get(id);
    if (known) return known;
    const step = this.options.createStepRegistry(this.createContext(id))[id]();
    this.steps.set(id, step);
    return step;
  }

  private createContext(id: OnboardingStepId): OnboardingStepContext {
    return {
      onDone: async (output) => {
        // The second half of a double press, or what ends after the user has left the step, such as a page elsewhere.
        if (this.isTransitioning || id !== this.currentStepId) return;
        await this.stepCompleteRequest.fetch(output);
      },
      navigateToFurthestStep: this.navigateToFurthestStep,
      goBackToStep: this.goBackToStep,
    };
  }
}
