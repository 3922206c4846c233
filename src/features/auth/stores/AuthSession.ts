import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import type { AuthCredentials, AuthService, RefreshOptions } from '../logic/AuthService';
import { isSignedIn } from '../logic/isSignedIn';
import { isWanted, type LogoutArguments, LogoutReason } from '../logic/LogoutReason';
import { NoCredentialsError } from '../logic/NoCredentialsError';
import { readTokenClaims } from '../logic/readTokenClaims';

type Parameters = {
  /** Ends what else the app does for the user. */
  onLogout: (args: LogoutArguments) => Promise<void>;
};

const isSameUser = (token: string, otherToken: string): boolean =>
  readTokenClaims(token)?.sub === readTokenClaims(otherToken)?.sub;

/**
 * The session with the identity provider: how it is restored, renewed and ended. Every renewal goes through one
 * request, so that any number of callers causes one.
 */
export class AuthSession {
  readonly credentialsRequest: RequestStore<AuthCredentials, RefreshOptions>;
  readonly logoutRequest: RequestStore<void, LogoutArguments>;
  /** A renewal is under way that must not end the session when it fails. */
  credentialsRefreshSkipsLogout = false;
  /** A renewal that the session needs has failed, and a later one may succeed. */
  isRenewalOwed = false;

  protected readonly authService: AuthService;
  /** Whose session the app has found at its start. */
  private keptIdToken: string | undefined = undefined;
  private isRunningRefreshForced = false;

  constructor({ authService }: { authService: AuthService }, { onLogout }: Parameters) {
    this.authService = authService;
    this.credentialsRequest = new RequestStore((options, { signal }) => this.refresh(options, signal), {
      initial: { isLoading: true },
      makeAutoObservable: { value: observableRef },
    });
    this.logoutRequest = new RequestStore(async (args) => {
      await this.clearCredentials({ endsOtherTabs: isWanted(args.reason) });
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
    const idToken = this.hasPendingSessionRecovery ? this.keptIdToken : this.credentials?.idToken;
    const sub = readTokenClaims(idToken)?.sub;
    return typeof sub === 'string' && sub ? sub : null;
  }

  /** Somebody is signed in, but the tokens cannot be renewed for now. */
  get hasPendingSessionRecovery(): boolean {
    // The last failure, not the present state: a renewal that is under way decides nothing yet.
    return !this.isAuthorized && this.isRecoverable(this.credentialsRequest.stickyError);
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

  /** Another tab may have newer tokens, and finds out by itself when the session is over for it, too. */
  async clearCredentials({ endsOtherTabs } = { endsOtherTabs: true }): Promise<void> {
    const emptying = this.authService.logout({ endsOtherTabs });
    // Before the wait: a request that finds somebody signed in without credentials would log out.
    this.credentialsRequest.clear();
    this.setRenewalOwed(false);
    try {
      await emptying;
    } catch (error) {
      logger.warn('[AuthStore - clearCredentials] Failed to clear Auth0 credentials', error);
    }
  }

  private async refreshOrLogOut(options: RefreshOptions): Promise<AuthCredentials | undefined> {
    if (options.forceRefresh || options.refusedToken) await this.waitForUnforcedRefreshes();
    const isJoining = this.isJoiningBestEffortRefresh();
    const wasSignedIn = isSignedIn(this);
    try {
      return await this.credentialsRequest.fetch(options);
    } catch (error) {
      // Somebody signed in or out meanwhile, and other credentials count.
      if (error instanceof RequestCancelledError) return this.refreshOrLogOut(options);
      if (this.isRecoverable(error) || (error instanceof NoCredentialsError && !wasSignedIn)) throw error;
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
      this.keptIdToken = (await this.authService.getKeptCredentials())?.idToken;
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
