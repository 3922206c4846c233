import type { OnboardingStepId } from './OnboardingStep';
import { isProFlow, type OnboardingVerificationInfo } from './verificationInfo';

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

const Switch = <Branch extends string>(
  condition: (state: FlowState) => Branch,
  branches: Record<Branch, OnboardingFlowNode>,
): OnboardingFlowNode => ({ type: 'Switch', condition, branches });

const selectUserType = ({ verificationInfo }: FlowState): 'PRO' | 'REGULAR' =>
  isProFlow(verificationInfo) ? 'PRO' : 'REGULAR';

const selectQuizAction = ({ verificationInfo: { quizStatus } }: FlowState): 'SHOW' | 'SKIP' =>
  quizStatus && quizStatus !== 'verified' ? 'SHOW' : 'SKIP';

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
  const nodes =
    node.type === 'Sequence' ? node.children : [node.branches[node.condition({ verificationInfo })]!];
  return nodes.flatMap((child) => listActivePath(child, verificationInfo));
};
