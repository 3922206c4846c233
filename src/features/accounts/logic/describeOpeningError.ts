import type { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { ScaActionError } from '#/network/client-area/ScaActionError';
import { findLossCause } from '#/network/http/findLossCause';
import { HttpError } from '#/network/http/HttpError';

export type OpeningErrorTexts = {
  readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
  readonly onboardingTranslationService: Pick<OnboardingTranslationService, 'explain' | 'get'>;
};

/** The client area's form offers no account that this app could ask for. */
export class NoOfferError extends Error {
  override readonly name = 'NoOfferError';
}

/** No answer came: the account may be there, or still be on its way. */
export class UnknownOutcomeError extends Error {
  override readonly name = 'UnknownOutcomeError';
}

/** Whether the client area has refused to open an account, and why, or the request got lost. */
export const describeOpeningError = (
  error: unknown,
  { localeStore, onboardingTranslationService }: OpeningErrorTexts,
): string => {
  const { registerErrors, sca } = localeStore.strings;
  if (error instanceof UnknownOutcomeError) return sca.onboarding.createTradingAccount.outcomeUnknown;
  const refused = localeStore.t('sca.onboarding.createTradingAccount.submitError');
  if (error instanceof NoOfferError) return refused;
  const reply = error instanceof ScaActionError ? error.cause : error;
  if (reply instanceof HttpError && reply.status < 500) {
    return onboardingTranslationService.explain(reply.body) ?? refused;
  }
  return registerErrors[findLossCause(error)];
};
