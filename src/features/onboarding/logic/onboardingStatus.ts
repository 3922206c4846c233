/*
 * Decides from the user's status, licence and pending legal entities whether onboarding is
 * finished, and if not, whether it goes on in the app or on the web.
 */
import { AccountStatusSCA, type ScaUser } from '#/network/client-area/clientAreaReplies';

export type OnboardingStatus =
  /** Who the user is, is not known yet. */
  'determining' | 'completed' | 'shouldCompleteOnboardingOnWeb' | 'shouldCompleteOnboardingOnMobile';

/** The regulated entity whose clients apply within the app. */
export const NATIVE_ONBOARDING_LICENCE = 'scb';

const KNOWN_ENTITIES = ['individual', 'company', 'joint', 'trust', 'trust_corporate'];
const HANDED_IN: readonly string[] = [AccountStatusSCA.LEAD5, AccountStatusSCA.CLIENT];

/** Where somebody goes on with the application. */
export const getOnboardingStatus = (
  user: Pick<ScaUser, 'legal_entities' | 'licence' | 'status'> | undefined,
): OnboardingStatus => {
  if (!user) return 'determining';
  const pending = (user.legal_entities ?? [])
    .filter(({ status }) => status === 'pending')
    .map(({ legal_entity }) => legal_entity);
  // Comes before the licence is looked at: once handed in, an application never leads back to the
  // app's own steps.
  if (HANDED_IN.includes(user.status)) {
    // Also true when nothing is pending. One unknown entity, such as "ib", is enough for the web.
    const isKnown = pending.every((entity) => KNOWN_ENTITIES.includes(entity));
    return isKnown ? 'completed' : 'shouldCompleteOnboardingOnWeb';
  }
  if (pending.length === 0) return 'completed';
  // The list is not empty here, so this cannot hold merely for want of entities.
  const isNative =
    user.licence === NATIVE_ONBOARDING_LICENCE && pending.every((entity) => entity === 'individual');
  return isNative ? 'shouldCompleteOnboardingOnMobile' : 'shouldCompleteOnboardingOnWeb';
};
