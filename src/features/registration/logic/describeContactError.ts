import type { OnboardingTranslation } from '#/features/onboarding/logic/resolveTranslation';
import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import { ALREADY_REGISTERED } from './registrationErrorConstants';
import { urls } from './urls';

type Texts = { alreadyRegistered: string; notAccepted: string };

/** Why the client area refuses an address or a number. For what it does not say in a text, the app has its own. */
export const describeContactError = (
  error: string,
  { alreadyRegistered, notAccepted }: Texts,
  { explain, get }: Pick<OnboardingTranslationService, 'explain' | 'get'>,
): OnboardingTranslation => {
  const reason = explain([error]);
  const text =
    !reason && ALREADY_REGISTERED.test(error)
      ? alreadyRegistered
      : [notAccepted, reason].filter(Boolean).join('\n');
  return get(error, text, { contactUs: urls.tempAccountErrorUrl });
};
