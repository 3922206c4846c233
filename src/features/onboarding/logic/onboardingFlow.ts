/*
 * Lays out the onboarding steps as a tree and flattens it into the list that one user goes
 * through. Steps, sequences and switches are plain data, and a switch picks its branch from the
 * verification info only when listActivePath walks the tree, so changed info needs a new walk.
 * STEP_PROGRESS separately says what the bar shows at a step. The import of the progress state is
 * of a type only, as that module takes runtime values from here.
 */
import type { OnboardingProgressBarState } from './onboardingProgress';
import { isProFlow, type OnboardingVerificationInfo } from './verificationInfo';

export const JUST_BEGUN = 10;
export const FULL = 100;

/** Every step, and what the header's bar shows at it, by the number of its last segment. */
export const STEP_PROGRESS = {
  'kyc-nationality': () => ({ currentSegment: 1, currentSegmentProgress: 0 }),
  'kyc-residential-address': () => ({ currentSegment: 1, currentSegmentProgress: 50 }),
  'set-up-account': () => ({ currentSegment: 1, currentSegmentProgress: 75 }),
  'employment-and-income': () => ({ currentSegment: 2, currentSegmentProgress: JUST_BEGUN }),
  'trading-experience': () => ({ currentSegment: 3, currentSegmentProgress: JUST_BEGUN }),
  // Shares segment 3 with the trading experience, so the quiz adds no segment to the bar whether
  // it is shown or skipped.
  quiz: () => ({ currentSegment: 3, currentSegmentProgress: JUST_BEGUN }),
  'pro-quiz': () => ({ currentSegment: 4, currentSegmentProgress: JUST_BEGUN }),
  'kyc-terms-and-conditions': (last) => ({ currentSegment: last, currentSegmentProgress: 0 }),
  'verify-identity': (last) => ({ currentSegment: last, currentSegmentProgress: FULL }),
  // Beyond the last one, so that all are full.
  'create-trading-account': (last) => ({ currentSegment: last + 1, currentSegmentProgress: JUST_BEGUN }),
  'trading-account-info': () => ({ currentSegment: 0 }),
} satisfies Record<string, (last: number) => OnboardingProgressBarState>;

export type OnboardingStepId = keyof typeof STEP_PROGRESS;

type FlowState = { verificationInfo: OnboardingVerificationInfo };

export type OnboardingFlowNode =
  | { type: 'Step'; stepId: OnboardingStepId }
  | { type: 'Sequence'; children: OnboardingFlowNode[] }
  | {
      type: 'Switch';
      condition: (state: FlowState) => string;
      branches: Readonly<Record<string, OnboardingFlowNode>>;
    };

const Step = (stepId: OnboardingStepId): OnboardingFlowNode => ({ type: 'Step', stepId });

const Sequence = (...children: OnboardingFlowNode[]): OnboardingFlowNode => ({ type: 'Sequence', children });

/**
 * Branch ties the two arguments together: a result of the condition without a branch does not
 * compile. The node type widens it to string, so this check exists only for switches built here.
 */
const Switch = <Branch extends string>(
  condition: (state: FlowState) => Branch,
  branches: Record<Branch, OnboardingFlowNode>,
): OnboardingFlowNode => ({ type: 'Switch', condition, branches });

const selectUserType = ({ verificationInfo }: FlowState): 'PRO' | 'REGULAR' =>
  isProFlow(verificationInfo) ? 'PRO' : 'REGULAR';

/**
 * A missing status skips the quiz just as "verified" does; any other status shows it.
 */
const selectQuizAction = ({ verificationInfo: { quizStatus } }: FlowState): 'SHOW' | 'SKIP' =>
  quizStatus && quizStatus !== 'verified' ? 'SHOW' : 'SKIP';

/** The order of the steps. One that is missing here never shows. */
export const ONBOARDING_FLOW = Sequence(
  Step('kyc-nationality'),
  Step('kyc-residential-address'),
  Step('set-up-account'),
  Switch(selectUserType, {
    PRO: Sequence(Step('pro-quiz'), Step('employment-and-income')),
    REGULAR: Sequence(
      Step('employment-and-income'),
      Step('trading-experience'),
      Switch(selectQuizAction, { SHOW: Sequence(Step('quiz')), SKIP: Sequence() }),
    ),
  }),
  Step('kyc-terms-and-conditions'),
  Step('verify-identity'),
  Step('create-trading-account'),
  Step('trading-account-info'),
);

/** The steps that this user goes through, in their order. */
export const listActivePath = (
  node: OnboardingFlowNode,
  verificationInfo: OnboardingVerificationInfo,
): OnboardingStepId[] => {
  if (node.type === 'Step') return [node.stepId];
  // A switch becomes a list of its one chosen node, so both kinds are walked alike. The assertion
  // relies on Switch having demanded a branch for each result.
  const nodes =
    node.type === 'Sequence' ? node.children : [node.branches[node.condition({ verificationInfo })]!];
  // An empty sequence adds nothing, which is how SKIP leaves the quiz out: a regular user then has
  // 9 steps instead of 10.
  return nodes.flatMap((child) => listActivePath(child, verificationInfo));
};
