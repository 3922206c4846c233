/*
 * Picks out the identity provider's refusals with status 429 among errors of any type.
 */
import { IdentityProviderError } from './IdentityProviderError';

const TOO_MANY_REQUESTS = 429;

export const isRateLimited = (error: unknown): boolean =>
  error instanceof IdentityProviderError && error.status === TOO_MANY_REQUESTS;
