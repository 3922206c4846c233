import type { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import { findRefusal } from './isRefusal';

/** What the client area has against what was sent. Nothing for any other failure, or where it does not say. */
export const explainRefusal = (
  error: unknown,
  { explain }: Pick<OnboardingTranslationService, 'explain'>,
): string | undefined => {
  const refusal = findRefusal(error);
  return refusal && explain(refusal.body);
};
