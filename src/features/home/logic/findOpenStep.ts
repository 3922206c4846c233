import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { deriveIdentityState } from '#/features/onboarding/logic/deriveIdentityState';
import { AccountStatusSCA } from '#/network/client-area/clientAreaReplies';

type OpenStep = 'completeApplication' | 'completeVerification' | 'documentsPending';

/** Nobody with one of these has an application that is still open. */
const ACCEPTED: readonly string[] = [AccountStatusSCA.CLIENT, AccountStatusSCA.IB, AccountStatusSCA.ACTIVE];

/** The broker reads the application. Anybody else who has nothing left to do may have been refused. */
const UNDER_REVIEW: readonly string[] = [
  AccountStatusSCA.EV_CHECK,
  AccountStatusSCA.KYC,
  AccountStatusSCA.KYC_VERIFIED,
];

const QUESTIONS = ['personal', 'employmentAndIncome', 'tradingExperience', 'quiz', 'legal'] as const;
const DONE: readonly string[] = ['verified', 'skipped'];

/**
 * What comes next for an applicant whose status does not say it, such as "kyc": it follows from what is open. Nothing
 * for anybody else.
 */
export const findOpenStep = ({
  isPendingApplicationStatus,
  isPendingApprovalStatus,
  userProfile,
  verification,
}: Pick<
  UserProfileStore,
  'isPendingApplicationStatus' | 'isPendingApprovalStatus' | 'userProfile' | 'verification'
>): OpenStep | undefined => {
  const status = userProfile?.status;
  if (!status || !verification || isPendingApplicationStatus || isPendingApprovalStatus) return undefined;
  if (ACCEPTED.includes(status)) return undefined;
  // A part of which nothing is said is none of this application.
  const isOpen = QUESTIONS.some((part) => verification[part] && !DONE.includes(verification[part]));
  if (isOpen) return 'completeApplication';
  if (deriveIdentityState(verification, status) === 'required') return 'completeVerification';
  return UNDER_REVIEW.includes(status) ? 'documentsPending' : undefined;
};
