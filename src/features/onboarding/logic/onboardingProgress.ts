import type { OnboardingStepId, ProgressBarPagerState } from './OnboardingStep';

export type OnboardingProgressBarState = {
  /** Counted from 1. None is current at 0. */
  currentSegment: number;
  /** In percent. */
  currentSegmentProgress?: number;
};

const JUST_BEGUN = 10;
const FULL = 100;

const PAGED: readonly OnboardingStepId[] = [
  'employment-and-income',
  'pro-quiz',
  'trading-experience',
  'quiz',
];

export const countSegments = (isProFlow: boolean): number => (isProFlow ? 5 : 4);

const SEGMENTS: Record<OnboardingStepId, (last: number) => OnboardingProgressBarState> = {
  'kyc-nationality': () => ({ currentSegment: 1, currentSegmentProgress: 0 }),
  'kyc-residential-address': () => ({ currentSegment: 1, currentSegmentProgress: 50 }),
  'set-up-account': () => ({ currentSegment: 1, currentSegmentProgress: 75 }),
  'employment-and-income': () => ({ currentSegment: 2, currentSegmentProgress: JUST_BEGUN }),
  'trading-experience': () => ({ currentSegment: 3, currentSegmentProgress: JUST_BEGUN }),
  quiz: () => ({ currentSegment: 3, currentSegmentProgress: JUST_BEGUN }),
  'pro-quiz': () => ({ currentSegment: 4, currentSegmentProgress: JUST_BEGUN }),
  'kyc-terms-and-conditions': (last) => ({ currentSegment: last, currentSegmentProgress: 0 }),
  'verify-identity': (last) => ({ currentSegment: last, currentSegmentProgress: FULL }),
  // Beyond the last one, so that all are full.
  'create-trading-account': (last) => ({ currentSegment: last + 1, currentSegmentProgress: JUST_BEGUN }),
  'trading-account-info': () => ({ currentSegment: 0 }),
};

const computeInSegmentProgressFromPager = ({ currentPage, totalPages }: ProgressBarPagerState): number => {
  if (totalPages <= 0) return JUST_BEGUN;
  const progress = Math.round(((currentPage + 1) / totalPages) * FULL);
  return Math.min(FULL, Math.max(JUST_BEGUN, progress));
};

/** How much of the application lies behind the user at this step. */
export const resolveOnboardingProgressBarState = (
  id: OnboardingStepId | undefined,
  pager: ProgressBarPagerState | undefined,
  isProFlow: boolean,
): OnboardingProgressBarState => {
  if (!id) return { currentSegment: 0 };
  const state = SEGMENTS[id](countSegments(isProFlow));
  if (!pager || !PAGED.includes(id)) return state;
  return { ...state, currentSegmentProgress: computeInSegmentProgressFromPager(pager) };
};
