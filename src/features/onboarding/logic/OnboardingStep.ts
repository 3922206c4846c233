import type { ComponentType } from 'react';
import type { OnboardingStepId } from './onboardingFlow';
import type { OnboardingVerificationInfo } from './verificationInfo';

/** Where a step of several pages stands. */
export type ProgressBarPagerState = { currentPage: number; totalPages: number };

/** One step of the application: what it asks, what was answered, and what is sent of it. */
export interface OnboardingStep<Input = unknown, Output = unknown> {
  /** The step's screen. It is drawn with `input`. */
  readonly Component: ComponentType<{ input: Input }>;
  /** Null while there is nothing to show yet. */
  readonly input: Input | null;
  isCompleted(info: OnboardingVerificationInfo): boolean;
  /** Loads what the step shows. */
  onBeforeStepShow(info: OnboardingVerificationInfo): Promise<void>;
  /** Drops what must not outlive the step's stay on screen. */
  onBeforeStepHide?(): void;
  /** Sends what the step handed to `onDone`. A failure keeps the user on the step. */
  applyOutput(output: Output): Promise<void>;
  /** The host covers the screen while this step is sent. */
  readonly stepWithLoading?: boolean;
  /** True by default. */
  readonly showHeader?: boolean;
  /** True by default. */
  readonly showCloseButtonInHeader?: boolean;
  /** True when the step has gone back within itself, and stays. */
  onBack?(): boolean;
  /** True when the step has handled the wish to leave. */
  onClose?(): Promise<boolean>;
  /** The way back leads past it. */
  readonly isOver?: boolean;
  /** While the step moves by itself from one question to the next, nothing takes a touch. */
  readonly isInteractionLocked?: boolean;
  readonly progressBarPagerState?: ProgressBarPagerState;
}

/** By which a step moves the application on. */
export type OnboardingStepContext = {
  /** Resolves when the next step shows, and rejects with the failure of `applyOutput`. */
  onDone(output?: unknown): Promise<void>;
  /** For a change of the local state that completes several steps at once. */
  navigateToFurthestStep(): Promise<void>;
  /** False when that step was not on the way here. */
  goBackToStep(id: OnboardingStepId): Promise<boolean>;
};

// biome-ignore lint/suspicious/noExplicitAny: the router only hands a step's own input and output back to it
export type AnyOnboardingStep = OnboardingStep<any, any>;

export type OnboardingStepRegistry = Readonly<Record<OnboardingStepId, () => AnyOnboardingStep>>;
