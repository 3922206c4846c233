/*
 * Shows the component it is given and asks nothing: it counts as completed whatever is known of
 * the user, and both of its hooks resolve without doing anything.
 */
import type { OnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';

/** Holds the place of a step that is being built. */
export class StandInStep implements OnboardingStep {
  readonly Component: OnboardingStep['Component'];
  readonly input = {};

  constructor(_deps: OnboardingStepDeps, { Component }: Pick<OnboardingStep, 'Component'>) {
    this.Component = Component;
  }

  isCompleted(): boolean {
    return true;
  }

  async onBeforeStepShow(): Promise<void> {}

  async applyOutput(): Promise<void> {}
}
