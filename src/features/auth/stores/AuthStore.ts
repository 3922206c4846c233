/*
 * Runs the ways to log in or register and leaves the resulting credentials in the inherited
 * session. Each login passes a function that obtains credentials to exchangeCredentials, which
 * saves them and then reloads the session from where they are kept. A demand for a second factor
 * comes back as a result with a token for loginWithOtp, except in the flows that throw on it.
 * Registration either signs the new user in through the same path or forces a token refresh for a
 * user who already has a session.
 */
import { actionBound, makeObservable } from 'mobx';
import { PostScaAuth0Error } from '#/features/registration/logic/PostScaAuth0Error';
import { logger } from '#/logging/logger';
import type { AuthCredentials, AuthorizeParameters, SocialProvider } from '../logic/AuthService';
import { getScaUserIdClaim } from '../logic/getScaUserIdClaim';
import type { SocialUserProfile } from '../logic/socialUserProfile';
import { AuthSession } from './AuthSession';

/** The identity provider's answer when it asks for a second factor. */
type MfaChallenge = { mfa_token: string };

export type CredentialsExchangeResult =
  { type: 'success'; credentials: AuthCredentials } | { type: 'mfa-required'; payload: MfaChallenge };

/**
 * Success carries null, so callers of authenticate learn the outcome without receiving the
 * credentials.
 */
export type AuthenticateResult =
  { type: 'success'; payload: null } | { type: 'mfa-required'; payload: MfaChallenge };

/**
 * An error whose json holds a non-empty string mfa_token yields that json. A missing json, or a
 * token that is empty or no string, yields undefined, and the error then counts as a real failure.
 */
const findMfaChallenge = (error: unknown): MfaChallenge | undefined => {
  const json = (error as { json?: Partial<MfaChallenge> } | undefined)?.json;
  return typeof json?.mfa_token === 'string' && json.mfa_token ? (json as MfaChallenge) : undefined;
};

/** The session, with every way to begin one. */
export class AuthStore extends AuthSession {
  constructor(...parameters: ConstructorParameters<typeof AuthSession>) {
    super(...parameters);
    makeObservable(this, {
      loginWithAuth0Webview: actionBound,
      loginWithNativeGoogle: actionBound,
      loginWithSocialViaWeb: actionBound,
      loginWithNativeApple: actionBound,
      authenticate: actionBound,
      loginWithOtp: actionBound,
      registerWithSca: actionBound,
      registerSocialWithSca: actionBound,
    });
  }

  // Signing in

  loginWithAuth0Webview(options: { additionalParameters?: AuthorizeParameters }): Promise<AuthCredentials> {
    // This flow has no result for a second factor: a challenge rejects, like any other failure.
    return this.exchangeCredentialsOrThrow(
      'loginWithAuth0Webview: Failed to login with Auth0 ULP Webview',
      () => this.authService.authorizeThroughWeb({ additionalParameters: options.additionalParameters }),
    );
  }

  loginWithNativeGoogle({ idToken }: { idToken: string }): Promise<CredentialsExchangeResult> {
    return this.exchangeCredentials('loginWithNativeGoogle: Failed to login with native Google', () =>
      this.authService.exchangeGoogleIdToken({ idToken }),
    );
  }

  loginWithSocialViaWeb(
    connection: SocialProvider,
    { additionalParameters }: { additionalParameters?: AuthorizeParameters },
  ): Promise<CredentialsExchangeResult> {
    return this.exchangeCredentials('loginWithSocialViaWeb: Failed to login with social web flow', () =>
      this.authService.authorizeWithSocial({ connection, additionalParameters }),
    );
  }

  loginWithNativeApple(identity: {
    authorizationCode: string;
    userProfile?: SocialUserProfile;
  }): Promise<CredentialsExchangeResult> {
    return this.exchangeCredentials('loginWithNativeApple: Failed to login with native Apple', () =>
      this.authService.exchangeAppleAuthCode(identity),
    );
  }

  async authenticate(email: string, password: string): Promise<AuthenticateResult> {
    const result = await this.exchangeCredentials('authenticate: Failed to authenticate', () =>
      this.authService.authenticate(email, password),
    );
    return result.type === 'success' ? { type: 'success', payload: null } : result;
  }

  /**
   * The mfaToken is the mfa_token from the payload of an earlier mfa-required result. Another
   * challenge at this point is thrown as an error.
   */
  async loginWithOtp(otp: string, mfaToken: string): Promise<void> {
    await this.exchangeCredentialsOrThrow('loginWithOtp: Failed to login with otp', () =>
      this.authService.loginWithOtp(otp, mfaToken),
    );
  }

  /** Keeps what a log-in brings. A wanted second factor is a result, no failure. */
  async exchangeCredentials(
    label: string,
    obtain: () => Promise<AuthCredentials>,
  ): Promise<CredentialsExchangeResult> {
    try {
      const credentials = await obtain();
      // Read before saveCredentials replaces the kept credentials, as afterwards the previous user
      // could no longer be told from the new one. With nobody kept, or the same user again,
      // nothing is cleared.
      const previousUserId = getScaUserIdClaim((await this.authService.getKeptCredentials())?.accessToken);
      // Everybody sees the last user leave before another one comes, and forgets what was theirs.
      if (previousUserId && previousUserId !== getScaUserIdClaim(credentials.accessToken)) {
        this.credentialsRequest.clear();
      }
      // Saving has to come before the reload, which reads the credentials back from storage. A
      // failure in either step also lands in the catch below, so success is returned only after
      // both.
      await this.authService.saveCredentials(credentials);
      await this.reloadCredentials();
      return { type: 'success', credentials };
    } catch (error) {
      const payload = findMfaChallenge(error);
      // A challenge is neither logged nor thrown, and since obtain failed, nothing has been saved.
      if (payload) return { type: 'mfa-required', payload };
      logger.warn(`[AuthStore] ${label}`, error);
      throw error;
    }
  }

  async exchangeCredentialsOrThrow(
    label: string,
    obtain: () => Promise<AuthCredentials>,
  ): Promise<AuthCredentials> {
    const result = await this.exchangeCredentials(label, obtain);
    if (result.type === 'success') return result.credentials;
    // Reached only for a challenge, since exchangeCredentials has already thrown every other
    // failure.
    throw new Error(`Unexpected mfa_required challenge: ${label}`);
  }

  // Registering with the client area

  async registerWithSca(form: { password?: string }): Promise<void> {
    try {
      const { userId, email } = await this.authService.registerWithSca(form);
      // Signing in needs the user id, the email and the password. A form without a password skips
      // it, and a second-factor challenge makes it false; both then lead to the plain reload
      // below. A successful sign-in has already reloaded the credentials.
      const isSignedIn = userId && email && form.password && (await this.signInNewUser(email, form.password));
      if (!isSignedIn) await this.reloadCredentials();
    } catch (error) {
      logger.warn(
        error instanceof PostScaAuth0Error
          ? '[AuthStore - registerWithSca] Auth0 authenticate failed after SCA registration succeeded:'
          : '[AuthStore - registerWithSca] Failed to register with SCA:',
        error,
      );
      throw error;
    }
  }

  async registerSocialWithSca(form: object): Promise<void> {
    // Social registration needs a session already in place: the access token identifies the user,
    // and without one the call throws before any request.
    const accessToken = this.credentials?.accessToken;
    if (!accessToken) {
      throw new Error(
        '[AuthStore - registerSocialWithSca] No access token available for social registration',
      );
    }
    try {
      await this.authService.registerSocialWithSca(accessToken, form);
    } catch (error) {
      logger.warn('[AuthStore - registerSocialWithSca] Failed to register social user with SCA', error);
      throw error;
    }
    // Kept apart from the registration above, which has succeeded by now. A failed refresh is
    // therefore only logged, and the caller sees the registration as done.
    try {
      await this.fetchFreshCredentials({ forceRefresh: true });
    } catch (error) {
      logger.warn(
        '[AuthStore - registerSocialWithSca] Token refresh failed after SCA registration; registration stays pending until the next refresh',
        error,
      );
    }
  }

  /**
   * Credentials are always read back from where they are kept. Those of before count until then: whoever signs
   * in anew would otherwise be a guest for a moment, and lose the chosen account.
   */
  private async reloadCredentials(): Promise<void> {
    await this.credentialsRequest.fetch({}, { isRefresh: true });
  }

  private async signInNewUser(email: string, password: string): Promise<boolean> {
    try {
      return (await this.authenticate(email, password)).type === 'success';
    } catch (error) {
      // The wrapper lets registerWithSca log that the account exists and only the sign-in failed.
      throw new PostScaAuth0Error(error);
    }
  }
}
