/*
 * Checks when the onboarding steps count as done and when being done makes them drop what they
 * kept. A helper builds a step on stubbed stores and returns a question, whether the step is done,
 * along with a spy that hears of anything forgotten. The table then takes a step from no progress,
 * through a skip with a demo account, to the reasons that complete it.
 */
import { expect, it, vi } from 'vitest';
import type { AnyOnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { type OnboardingVerificationInfo, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { InternalEmploymentAndIncomeStepStore } from './InternalEmploymentAndIncomeStepStore';
import { InternalKycNationalityStep } from './InternalKycNationalityStep';
import { InternalKycResidentialAddressStep } from './InternalKycResidentialAddressStep';
import { InternalProCertificationStepStore } from './InternalProCertificationStepStore';
import { InternalQuizStepStore } from './InternalQuizStepStore';
import { InternalSetUpAccountStepStore } from './InternalSetUpAccountStepStore';
import { InternalTradingExperienceStepStore } from './InternalTradingExperienceStepStore';

type Step = new (
  deps: OnboardingStepDeps,
  options: Pick<AnyOnboardingStep, 'Component'>,
) => AnyOnboardingStep;
type Progress = Partial<OnboardingVerificationInfo>;

const createStep = (Step: Step, { isBeingChanged = false } = {}) => {
  const forget = vi.fn();
  // One spy stands behind both ways to forget, the storage and the store of additional
  // information, so a test need not know which of them a step uses. The storage starts with an
  // answer, so that there is something to drop.
  const deps = {
    createStorage: () => ({ getSync: () => ({ question: 'answer' }), setSync: forget }),
    kycAdditionalInformationStore: { forget, isBeingChanged: () => isBeingChanged },
    stores: { networkStore: {} },
  } as unknown as OnboardingStepDeps;
  const step = new Step(deps, { Component: () => null });
  // A localState given in the progress replaces the empty one as a whole.
  const isDone = (progress: Progress) =>
    step.isCompleted({ ...UNKNOWN_VERIFICATION, localState: {}, ...progress });
  return { isDone, forget };
};

// A row holds the step, whether the reasons make it forget, and the reasons themselves.
// Nationality takes two rows because the outcome differs: verified details clear what is kept, the
// local flag does not.
it.each<[Step, boolean, Progress[]]>([
  [InternalKycNationalityStep, true, [{ isPersonalDetailsVerified: true }]],
  [InternalKycNationalityStep, false, [{ localState: { isKycNationalityCompleted: true } }]],
  [
    InternalKycResidentialAddressStep,
    false,
    [{ isPersonalDetailsVerified: true }, { localState: { isKycResidentialAddressCompleted: true } }],
  ],
  [
    InternalSetUpAccountStepStore,
    false,
    [
      { localState: { isSetupAccountCompleted: true } },
      { isProCertificationPassed: true },
      { isEmploymentAndIncomeVerified: true },
    ],
  ],
  [
    InternalProCertificationStepStore,
    true,
    [{ isProCertificationPassed: true }, { localState: { isProCertificationCompleted: true } }],
  ],
  [InternalEmploymentAndIncomeStepStore, true, [{ isEmploymentAndIncomeVerified: true }]],
  [
    InternalTradingExperienceStepStore,
    true,
    [{ tradingExperience: 'verified' }, { tradingExperience: 'skipped' }],
  ],
  [InternalQuizStepStore, true, [{ quizStatus: 'verified' }]],
])(
  '%o is done when one of these says so, and what has been verified is forgotten',
  (Step, isForgotten, reasons) => {
    const { isDone, forget } = createStep(Step);
    expect(isDone({ quizStatus: 'pending', tradingExperience: 'pending' })).toBe(false);
    expect(isDone({ localState: { skippedOnboardingWithDemoAccount: true } })).toBe(true);
    // Checked before the reasons are tried: skipping with a demo account completes a step but must
    // leave its answers alone.
    expect(forget).not.toHaveBeenCalled();
    for (const reason of reasons) expect(isDone(reason)).toBe(true);
    expect(forget.mock.calls.length > 0).toBe(isForgotten);
  },
);

it.each([InternalKycNationalityStep, InternalKycResidentialAddressStep] as Step[])(
  'verified details that are being changed are open again: %o',
  (Step) => {
    const { isDone, forget } = createStep(Step, { isBeingChanged: true });
    // An empty list of calls means that what the user is changing has been kept.
    expect([isDone({ isPersonalDetailsVerified: true }), forget.mock.calls]).toEqual([false, []]);
  },
);
