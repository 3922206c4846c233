/*
 * Works out the header bar's state for a step: the step's own entry in STEP_PROGRESS gives the
 * segment, and for paged steps the pager replaces the fill.
 */
import type { ProgressBarPagerState } from './OnboardingStep';
import { FULL, JUST_BEGUN, type OnboardingStepId, STEP_PROGRESS } from './onboardingFlow';

export type OnboardingProgressBarState = {
  /** Counted from 1. None is current at 0. */
  currentSegment: number;
  /** In percent. */
  currentSegmentProgress?: number;
};

/**
 * Elsewhere a pager is ignored and the fixed fill stands.
 */
const PAGED: readonly OnboardingStepId[] = [
  'employment-and-income',
  'pro-quiz',
  'trading-experience',
  'quiz',
];

export const countSegments = (isProFlow: boolean): number => (isProFlow ? 5 : 4);

const computeInSegmentProgressFromPager = ({ currentPage, totalPages }: ProgressBarPagerState): number => {
  // Keeps the division below from running with no pages.
  if (totalPages <= 0) return JUST_BEGUN;
  // Pages count from 0, so the first of 4 gives 25 and the last 100.
  const progress = Math.round(((currentPage + 1) / totalPages) * FULL);
  // The first of 20 pages would give 5, which is raised to 10.
  return Math.min(FULL, Math.max(JUST_BEGUN, progress));
};

/** How much of the application lies behind the user at this step. */
export const resolveOnboardingProgressBarState = (
  id: OnboardingStepId | undefined,
  pager: ProgressBarPagerState | undefined,
  isProFlow: boolean,
): OnboardingProgressBarState => {
  if (!id) return { currentSegment: 0 };
  const state = STEP_PROGRESS[id](countSegments(isProFlow));
  if (!pager || !PAGED.includes(id)) return state;
  return { ...state, currentSegmentProgress: computeInSegmentProgressFromPager(pager) };
};
