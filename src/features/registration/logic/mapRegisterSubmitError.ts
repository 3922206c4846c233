/*
 * Only a refusal with an HTTP status is judged by that status; network reachability decides
 * between 'network' and 'unknown' for everything else.
 */
import { ScaRegistrationError } from './ScaRegistrationError';

type RegisterErrorCategory = 'validation' | 'rateLimit' | 'server' | 'network' | 'unknown';

export const mapRegisterSubmitError = (
  failure: unknown,
  isNetworkReachable: boolean,
): RegisterErrorCategory => {
  if (!(failure instanceof ScaRegistrationError)) return isNetworkReachable ? 'unknown' : 'network';
  // A 400 without a body falls through to 'unknown'.
  if (failure.code === 422 || (failure.code === 400 && failure.body)) return 'validation';
  if (failure.code === 429) return 'rateLimit';
  return failure.code >= 500 ? 'server' : 'unknown';
};
