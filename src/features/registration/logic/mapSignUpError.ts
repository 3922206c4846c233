/*
 * Sorts a failed sign-up by the code read from the error; reachability is asked first, so without
 * a network even 'user_exists' counts as 'network'.
 */
import { extractAuth0ErrorCode } from './extractAuth0ErrorCode';

export type SignUpErrorCategory = 'network' | 'emailTaken' | 'weakPassword' | 'rateLimit' | 'unknown';

/**
 * A Map finds no inherited keys, so the code 'constructor' gives undefined here and ends as
 * 'unknown'.
 */
const CATEGORIES = new Map<string | undefined, SignUpErrorCategory>([
  ['user_exists', 'emailTaken'],
  ['invalid_signup', 'emailTaken'],
  // Of the sign-in that follows: the address has an account with another password.
  ['invalid_grant', 'emailTaken'],
  ['invalid_user_password', 'emailTaken'],
  ['invalid_password', 'weakPassword'],
  ['password_dictionary_error', 'weakPassword'],
  ['password_no_user_info_error', 'weakPassword'],
  ['password_strength_error', 'weakPassword'],
  ['too_many_attempts', 'rateLimit'],
]);

export const mapSignUpError = (error: unknown, isNetworkReachable: boolean): SignUpErrorCategory =>
  isNetworkReachable ? (CATEGORIES.get(extractAuth0ErrorCode(error)) ?? 'unknown') : 'network';
