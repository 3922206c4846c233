/*
 * Reduces the answer of the platform's Google sign-in to a cancellation or an id token, the one
 * thing the caller exchanges for a session.
 */
import { googleSignIn } from '#/platform/security/googleSignIn';
import type { GoogleSignInResult } from './MobileAuthStore';

type Options = { iosClientId: string; webClientId: string };

/** The phone's own sign-in with a Google identity. */
export class NativeGoogleSignInService {
  private readonly options: Options;

  constructor(options: Options) {
    this.options = options;
  }

  async signIn(): Promise<GoogleSignInResult> {
    const answer = await googleSignIn.signIn(this.options);
    if (answer.type === 'cancelled') return { type: 'cancelled' };
    const { idToken } = answer.data;
    // Rejects here, since the success type promises a token.
    if (!idToken) throw new Error('Google Sign-In returned no id token');
    return { type: 'success', idToken };
  }
}
