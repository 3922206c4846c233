/*
 * Turns the phone's Apple sign-in into a result: unavailable, cancelled, or success with an
 * authorization code. Other failures are thrown to the caller.
 */
import { appleSignIn } from '#/platform/security/appleSignIn';
import { type SocialUserProfile, toSocialUserProfile } from '../logic/socialUserProfile';

export type AppleSignInResult =
  | { type: 'unavailable' }
  | { type: 'cancelled' }
  | {
      type: 'success';
      authorizationCode: string;
      identityToken?: string;
      userProfile?: SocialUserProfile;
    };

/** The phone's own sign-in with an Apple identity. */
export class ExpoAppleSignInService {
  async signIn(): Promise<AppleSignInResult> {
    if (!(await appleSignIn.isAvailable())) return { type: 'unavailable' };
    try {
      const { authorizationCode, identityToken, fullName, email } = await appleSignIn.signIn();
      // Success promises a code, so a missing one is an error. It passes through the catch below
      // and is rethrown, as it lacks the cancellation code.
      if (!authorizationCode) throw new Error('Apple Sign-In returned no authorization code');
      return {
        type: 'success',
        authorizationCode,
        identityToken: identityToken ?? undefined,
        userProfile: toSocialUserProfile(email, fullName?.givenName, fullName?.familyName),
      };
    } catch (error) {
      // Closing the dialog is a user's choice, so it becomes a result.
      if ((error as { code?: unknown } | undefined)?.code === 'ERR_REQUEST_CANCELED') {
        return { type: 'cancelled' };
      }
      throw error;
    }
  }
}
