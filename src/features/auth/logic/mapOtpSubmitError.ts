/*
 * Sorts the error of a submitted code into a kind, or into nothing when there is no error.
 */
import { IdentityProviderError } from './IdentityProviderError';
import { isConnectionFailure } from './isConnectionFailure';
import { isRateLimited } from './isRateLimited';

const FORBIDDEN = 403;

export type OtpSubmitErrorKind = 'lockedOut' | 'invalidCode' | 'expiredSession' | 'network' | 'unknown';

export const mapOtpSubmitError = (error: unknown): OtpSubmitErrorKind | undefined => {
  if (!error) return undefined;
  if (isRateLimited(error)) return 'lockedOut';
  if (error instanceof IdentityProviderError && error.status === FORBIDDEN) {
    if (error.code === 'invalid_grant') return 'invalidCode';
    if (error.code === 'expired_token') return 'expiredSession';
  }
  // A 403 with another code ends as 'unknown', and so does a server error such as 502, which
  // carries no cause.
  return isConnectionFailure(error) ? 'network' : 'unknown';
};
