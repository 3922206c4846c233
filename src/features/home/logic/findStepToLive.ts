import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { deriveIdentityState } from '#/features/onboarding/logic/deriveIdentityState';
import { AccountStatusSCA } from '#/network/client-area/clientAreaReplies';

type StepToLive = 'goLive' | 'knowledgeCheck' | 'documentsPending' | 'completeVerification';

/** What comes next for somebody who has only demo accounts. */
export const findStepToLive = ({
  userProfile,
  verification,
}: Pick<UserProfileStore, 'userProfile' | 'verification'>): StepToLive | undefined => {
  const identityState = verification && deriveIdentityState(verification, userProfile?.status);
  if (identityState === 'approved' || userProfile?.status === AccountStatusSCA.CLIENT) return 'goLive';
  const quiz = verification?.quiz;
  if (quiz === 'uninitialized' || quiz === 'pending') return 'knowledgeCheck';
  if (identityState === 'pending-review') return 'documentsPending';
  return quiz === 'verified' || identityState === 'required' ? 'completeVerification' : undefined;
};
