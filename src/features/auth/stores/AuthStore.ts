import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import type {
  AuthCredentials,
  AuthorizeParameters,
  AuthService,
  RefreshOptions,
  SocialProvider,
} from '../logic/AuthService';
import { getScaUserIdClaim } from '../logic/getScaUserIdClaim';
import { type LogoutArguments, LogoutReason } from '../logic/LogoutReason';
import { NoCredentialsError } from '../logic/NoCredentialsError';
import { PostScaAuth0Error } from '../logic/PostScaAuth0Error';
import { readTokenClaims } from '../logic/readTokenClaims';
import type { SocialUserProfile } from '../logic/socialUserProfile';

/** The identity provider's answer when it asks for a second factor. */
export type MfaChallenge = { mfa_token: string };

export type CredentialsExchangeResult =
  { type: 'success'; credentials: AuthCredentials } | { type: 'mfa-required'; payload: MfaChallenge };

export type AuthenticateResult =
  { type: 'success'; payload: null } | { type: 'mfa-required'; payload: MfaChallenge };

type Parameters = {
  /** Ends what else the app does for the user. */
  onLogout: (args: LogoutArguments) => Promise<void>;
};

const findMfaChallenge = (error: unknown): MfaChallenge | undefined => {
  const json = (error as { json?: Partial<MfaChallenge> } | undefined)?.json;
  return typeof json?.mfa_token === 'string' && json.mfa_token ? (json as MfaChallenge) : undefined;
};

const isSameUser = (token: string, otherToken: string): boolean =>
  readTokenClaims(token)?.sub === readTokenClaims(otherToken)?.sub;

/**
 * The session with the identity provider. Every renewal goes through one request, so that any number of
 * callers causes one.
 */
export class AuthStore {
  readonly credentialsRequest: RequestStore<AuthCredentials, RefreshOptions>;
  readonly logoutRequest: RequestStore<void, LogoutArguments>;
  /** A renewal is under way that must not end the session when it fails. */
  credentialsRefreshSkipsLogout = false;
  /** A renewal that the session needs has failed, and a later one may succeed. */
  isRenewalOwed = false;

  private readonly authService: AuthService;
  private isRunningRefreshForced = false;

  constructor({ authService }: { authService: AuthService }, { onLogout }: Parameters) {
    this.authService = authService;
    this.credentialsRequest = new RequestStore((options, { signal }) => this.refresh(options, signal), {
      initial: { isLoading: true },
      makeAutoObservable: { value: observableRef },
    });
    this.logoutRequest = new RequestStore(async (args) => {
      await this.clearCredentials();
      await onLogout(args);
    });
    makeObservable(this, {
      isRenewalOwed: observable,
      credentials: computed,
      isAuthorized: computed,
      isInitialized: computed,
      isLoading: computed,
      isLoggingOut: computed,
      userId: computed,
      hasPendingSessionRecovery: computed,
      loginWithAuth0Webview: actionBound,
      loginWithNativeGoogle: actionBound,
      loginWithSocialViaWeb: actionBound,
      loginWithNativeApple: actionBound,
      authenticate: actionBound,
      loginWithOtp: actionBound,
      registerWithSca: actionBound,
      registerSocialWithSca: actionBound,
      tryToRefreshTokens: actionBound,
      refreshTokensWithoutLogout: actionBound,
      clearSession: actionBound,
      clearCredentials: actionBound,
      logout: actionBound,
    });
  }

  readonly initializer = new InitializerStore(() => this.restoreSession(), { name: 'AuthStore' });

  get credentials(): AuthCredentials | undefined {
    return this.credentialsRequest.value;
  }

  get isAuthorized(): boolean {
    return this.credentials !== undefined;
  }

  get isInitialized(): boolean {
    return this.initializer.isInited;
  }

  get isLoading(): boolean {
    return !this.isInitialized;
  }

  get isLoggingOut(): boolean {
    return this.logoutRequest.isLoading;
  }

  get userId(): string | null {
    const sub = readTokenClaims(this.credentials?.idToken)?.sub;
    return typeof sub === 'string' && sub ? sub : null;
  }

  /** Somebody is signed in, but the tokens cannot be renewed for now. */
  get hasPendingSessionRecovery(): boolean {
    // The last failure, not the present state: a renewal that is under way decides nothing yet.
    return !this.isAuthorized && this.isRecoverable(this.credentialsRequest.stickyError);
  }

  // Signing in

  loginWithAuth0Webview(options: { additionalParameters?: AuthorizeParameters }): Promise<AuthCredentials> {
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
      const previousUserId = getScaUserIdClaim((await this.authService.getKeptCredentials())?.accessToken);
      // Everybody sees the last user leave before another one comes, and forgets what was theirs.
      if (previousUserId && previousUserId !== getScaUserIdClaim(credentials.accessToken)) {
        this.credentialsRequest.clear();
      }
      await this.authService.saveCredentials(credentials);
      await this.reloadCredentials();
      return { type: 'success', credentials };
    } catch (error) {
      const payload = findMfaChallenge(error);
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
    throw new Error(`Unexpected mfa_required challenge: ${label}`);
  }

  // Registering with the client area

  async registerWithSca(form: { password?: string }): Promise<void> {
    try {
      const { userId, email } = await this.authService.registerWithSca(form);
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
    try {
      await this.fetchFreshCredentials({ forceRefresh: true });
    } catch (error) {
      logger.warn(
        '[AuthStore - registerSocialWithSca] Token refresh failed after SCA registration; registration stays pending until the next refresh',
        error,
      );
    }
  }

  // Renewing the tokens

  /** Credentials for a request. Ends the session when they are gone for good. */
  async tryToRefreshTokens(options: RefreshOptions = {}): Promise<AuthCredentials | undefined> {
    const ownToken = options.refusedToken ?? this.credentials?.accessToken;
    const credentials = await this.refreshOrLogOut(options);
    // A request that began in one user's name is neither sent nor repeated in another's.
    return credentials && (!ownToken || isSameUser(ownToken, credentials.accessToken))
      ? credentials
      : undefined;
  }

  /** Never fails and never ends the session. */
  async refreshTokensWithoutLogout(options: RefreshOptions = {}): Promise<AuthCredentials | undefined> {
    try {
      return await this.fetchFreshCredentials(options, { skipLogoutOnJoin: true });
    } catch (error) {
      logger.warn('[AuthStore - refreshTokensWithoutLogout] Credential refresh failed', error);
      return undefined;
    }
  }

  /** Starts a renewal of its own, which a forced one needs. */
  async fetchFreshCredentials(
    options: RefreshOptions,
    { skipLogoutOnJoin = false }: { skipLogoutOnJoin?: boolean } = {},
  ): Promise<AuthCredentials> {
    await this.waitForRunningRefresh();
    if (options.forceRefresh) await this.waitForUnforcedRefreshes();
    if (skipLogoutOnJoin) this.credentialsRefreshSkipsLogout = true;
    try {
      return await this.credentialsRequest.fetch(options);
    } finally {
      if (skipLogoutOnJoin) this.credentialsRefreshSkipsLogout = false;
    }
  }

  isJoiningBestEffortRefresh(): boolean {
    return this.credentialsRefreshSkipsLogout && this.credentialsRequest.isRunning;
  }

  // Ending the session

  logout(args: LogoutArguments): Promise<void> {
    return this.logoutRequest.fetch(args);
  }

  /** Without anything else that belongs to a log-out. */
  clearSession(): Promise<void> {
    return this.clearCredentials();
  }

  async clearCredentials(): Promise<void> {
    try {
      await this.authService.logout();
    } catch (error) {
      logger.warn('[AuthStore - clearCredentials] Failed to clear Auth0 credentials', error);
    }
    this.credentialsRequest.clear();
    this.setRenewalOwed(false);
  }

  private async refreshOrLogOut(options: RefreshOptions): Promise<AuthCredentials | undefined> {
    if (options.forceRefresh || options.refusedToken) await this.waitForUnforcedRefreshes();
    const isJoining = this.isJoiningBestEffortRefresh();
    const isSignedIn = this.isAuthorized || this.hasPendingSessionRecovery;
    try {
      return await this.credentialsRequest.fetch(options);
    } catch (error) {
      // Somebody signed in or out meanwhile, and other credentials count.
      if (error instanceof RequestCancelledError) return this.refreshOrLogOut(options);
      if (this.isRecoverable(error) || (error instanceof NoCredentialsError && !isSignedIn)) throw error;
      if (isJoining) {
        logger.warn(
          '[AuthStore - tryToRefreshTokens] Joined a best-effort refresh that failed; not logging out',
          error,
        );
        return undefined;
      }
      logger.warn('[AuthStore - tryToRefreshTokens] Non-recoverable refresh failure; logging out', error);
    }
    await this.logout({ reason: LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER });
    return undefined;
  }

  private async refresh(options: RefreshOptions, signal: AbortSignal): Promise<AuthCredentials> {
    this.isRunningRefreshForced = options.forceRefresh === true;
    const isBestEffort = this.credentialsRefreshSkipsLogout;
    try {
      const credentials = await this.authService.refreshTokens(options);
      if (!credentials) throw new Error('[AuthStore] Credential refresh returned no credentials');
      // Handing out the tokens of before does not make up for a forced renewal that has failed.
      if (credentials !== this.credentials) this.setRenewalOwed(false);
      return credentials;
    } catch (error) {
      if (!signal.aborted && !isBestEffort && this.isRecoverable(error)) this.setRenewalOwed(true);
      throw error;
    }
  }

  private setRenewalOwed(isOwed: boolean): void {
    runInAction(() => {
      this.isRenewalOwed = isOwed;
    });
  }

  private async restoreSession(): Promise<void> {
    try {
      if (!(await this.authService.hasValidCredentials())) {
        this.credentialsRequest.clear();
        logger.info('[AuthStore - Initializer] Unauthenticated state');
        return;
      }
      await this.credentialsRequest.fetch({});
      logger.info('[AuthStore - Initializer] Credentials refreshed successfully');
    } catch (error) {
      logger.warn('[AuthStore - Initializer] Failed to initialize auth state', error);
      if (this.isRecoverable(error)) return;
      // The app waits for this check and would stay dark if it failed.
      await this.logout({ reason: LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER }).catch((failure) =>
        logger.error('[AuthStore - Initializer] Failed to log out', failure),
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
      throw new PostScaAuth0Error(error);
    }
  }

  private async waitForRunningRefresh(): Promise<void> {
    if (this.credentialsRequest.isRunning) await this.credentialsRequest.fetch({}).catch(() => {});
  }

  /** More than one, for whoever else has waited may have begun the next. */
  private async waitForUnforcedRefreshes(): Promise<void> {
    while (this.credentialsRequest.isRunning && !this.isRunningRefreshForced) {
      await this.waitForRunningRefresh();
    }
  }

  private isRecoverable(error: unknown): boolean {
    return error !== undefined && (this.authService.isRefreshErrorRecoverable?.(error) ?? false);
  }
}
