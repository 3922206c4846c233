/*
 * Surrounds an `AuthStore`, which holds the credentials and renews them, with what the app needs
 * besides: analytics, the in-app browser, social profiles and the clean-up at log-out. Sign-ins
 * pass down to `authStore` and the getters read the outcome back from it, so the session has one
 * owner. A log-out goes through `logoutRequest` to `authStore.logout`, which has been handed
 * `runLogoutEffects` as its callback. A session that ends against the user's will leaves a note in
 * the `last-session` store, which the next run of `initializer` reads and removes.
 */
import {
  actionBound,
  computed,
  makeObservable,
  observable,
  observableRef,
  reaction,
  runInAction,
} from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { cleanupSegmentState } from '#/features/diagnostics/stores/cleanupSegmentState';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { ScaRegistrationError } from '#/features/registration/logic/ScaRegistrationError';
import { trackAuthError } from '#/features/registration/logic/trackAuthError';
import { logger } from '#/logging/logger';
import type { ConfigStore } from '#/network/config/ConfigStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { configActions } from '#/network/regions/configActions';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { monitoring } from '#/platform/services/monitoring';
import { emptyEncryptedStores } from '#/platform/storage/openEncryptedStore';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { clearSessionStores } from '#/platform/storage/openSessionStore';
import { inAppBrowser } from '#/platform/web-pages/inAppBrowser';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import type {
  AuthCredentials,
  AuthorizeParameters,
  AuthService,
  RefreshOptions,
  SocialProvider,
  SocialRegistrationHandoff,
} from '../logic/AuthService';
import { isApplicationStore, nameApplicationStore } from '../logic/applicationStore';
import { getScaUserIdClaim } from '../logic/getScaUserIdClaim';
import { isSignedIn } from '../logic/isSignedIn';
import { isWanted, type LogoutArguments, LogoutReason } from '../logic/LogoutReason';
import {
  getSocialUserProfileFromToken,
  mergeSocialUserProfiles,
  type SocialUserProfile,
} from '../logic/socialUserProfile';
import { isCancelledByUser, isUnsupportedBrowser } from '../logic/webSignInErrors';
import { type AuthenticateResult, AuthStore, type CredentialsExchangeResult } from './AuthStore';
import type { ExpoAppleSignInService } from './ExpoAppleSignInService';

/**
 * Compared with the `code` of a `ScaRegistrationError`; it equals the HTTP status for a conflict.
 */
const CONFLICT = 409;
/** Lets what the last effects have written reach the disk. */
const RELOAD_DELAY_MS = 200;

/** What the next start is to know of the last session. */
const lastSession = openKeyValueStore('last-session');
/**
 * The presence of this key is the message: its value is never looked at, only compared with
 * `undefined`.
 */
const LOST = 'isLost';

/**
 * The expected ends of a social sign-in. With `mfa-required` the caller passes `mfaToken` on to
 * `loginWithOtp`; failures not listed here reject instead.
 */
export type SocialLoginResult =
  | { type: 'success' }
  | { type: 'mfa-required'; mfaToken: string }
  | { type: 'cancelled' }
  | { type: 'unavailable' };

export type GoogleSignInResult = { type: 'cancelled' } | { type: 'success'; idToken: string };

export type LoginPageOptions = { prompt?: 'login' | 'none'; loginHint?: string };

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly biometricsStore: { resetStatus: () => Promise<void> };
  readonly configStore: Pick<ConfigStore, 'AUTH0_WEBSITE'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/**
 * The whole object is handed on to `AuthStore` as well. A native sign-in service that is left out
 * sends that provider's users to the web page.
 */
type Parameters = {
  authService: AuthService;
  appleSignInService?: Pick<ExpoAppleSignInService, 'signIn'>;
  googleSignInService?: { signIn: () => Promise<GoogleSignInResult> };
  reloadApp: () => void;
};

/**
 * May be asynchronous: the log-out waits for the result and then ignores it.
 */
type LogoutListener = () => unknown;

/** The session as the app sees it: who is signed in, every way to sign in, and all that a log-out ends. */
export class MobileAuthStore {
  readonly authStore: AuthStore;
  readonly logoutRequest: RequestStore<void, LogoutArguments>;
  /**
   * Gathered while signing in and kept beside the token's profile, because the native Apple
   * sign-in delivers its profile next to the authorization code and not in the session's token.
   */
  socialUserProfileOverride: SocialUserProfile | undefined = undefined;
  /** The last session has ended without the user's doing. Says so until the next start. */
  hasLostSession = false;

  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;
  private readonly logoutSuccessListeners = new Set<LogoutListener>();
  /** A social sign-in waits for its one-time PIN. */
  private socialAuthenticationPending = false;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    // `this.authStore` is looked up when a log-out runs, so it may be assigned further down.
    this.logoutRequest = new RequestStore((args) => this.authStore.logout(args), {
      onError: (error) => logger.error('[MobileAuthStore] logoutRequest failed', error),
    });
    makeObservable(this, {
      hasLostSession: observable,
      socialUserProfileOverride: observableRef,
      socialUserProfile: computed,
      loginWithAuth0Webview: actionBound,
      authenticate: actionBound,
      signUp: actionBound,
      loginWithOtp: actionBound,
      loginWithSocial: actionBound,
      registerWithSca: actionBound,
      registerSocialWithSca: actionBound,
      createSocialRegistrationHandoff: actionBound,
      completeSocialRegistration: actionBound,
      clearSession: actionBound,
      tryToRefreshTokens: actionBound,
      refreshTokensWithoutLogout: actionBound,
      logout: actionBound,
      clearBrowserSession: actionBound,
      runLogoutEffects: actionBound,
    });
    // Has to follow `makeObservable`, which binds `runLogoutEffects` to this store. Handed over
    // unbound, the method would lose `this` when `AuthStore` calls it.
    this.authStore = new AuthStore(parameters, { onLogout: this.runLogoutEffects });
    // A log-out reported from elsewhere counts as wanted by the user, so this copy empties its
    // stores just as thoroughly. Services that know of no other copies leave the hook out.
    parameters.authService.onLogoutElsewhere?.(() => this.logout({ reason: LogoutReason.USER_INITIATED }));
  }

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      runInAction(() => {
        // Read before the note is deleted, so the message shows during this run and is gone at the
        // next, unless another session is lost meanwhile.
        this.hasLostSession = lastSession.get(LOST) !== undefined;
      });
      // Deleted before the session is restored. That step can itself end in a log-out which writes
      // a new note, and a later delete would wipe it.
      lastSession.delete(LOST);
      await this.authStore.initializer.start();
      // `fireImmediately` covers a user who was restored from the vault, for whom the id does not
      // change any more. The disposer goes to `onClear`, so the reaction ends with the
      // initializer.
      onClear(
        reaction(
          () => this.userId,
          (userId) => {
            // A guest has no id and causes no emptying: an application outlasts the time between
            // two sessions and goes only when somebody else signs in.
            if (userId) this.forgetOtherApplications(userId);
          },
          { name: '[MobileAuthStore] applications of others', fireImmediately: true },
        ),
      );
      // Comes after the restoring, since only then is it known whether there is a user.
      if (!this.isSignedIn) await segmentClient.becomeGuest();
    },
    { name: 'MobileAuthStore' },
  );

  get userId(): string | null {
    return this.authStore.userId;
  }

  get isAuthorized(): boolean {
    return this.authStore.isAuthorized;
  }

  get isSignedIn(): boolean {
    return isSignedIn(this);
  }

  get credentials(): AuthCredentials | undefined {
    return this.authStore.credentials;
  }

  get isLoading(): boolean {
    return this.authStore.isLoading;
  }

  get hasPendingSessionRecovery(): boolean {
    return this.authStore.hasPendingSessionRecovery;
  }

  get isRenewalOwed(): boolean {
    return this.authStore.isRenewalOwed;
  }

  /** Whoever has asked for it. */
  get isLoggingOut(): boolean {
    return this.authStore.isLoggingOut;
  }

  /** What is known of a person who signed in with a social identity, to fill in the registration. */
  get socialUserProfile(): SocialUserProfile | undefined {
    return mergeSocialUserProfiles(this.tokenProfile, this.socialUserProfileOverride);
  }

  // Signing in

  /** The identity provider's own page. Never rejects: what goes wrong is reported and the user stays a guest. */
  async loginWithAuth0Webview({ prompt = 'login', loginHint }: LoginPageOptions = {}): Promise<void> {
    // Checked before the bar style is pushed, so this early return has nothing to undo.
    if (!(await inAppBrowser.isAvailable())) {
      this.reportUnsupportedBrowser();
      return;
    }
    // Popped in `finally`, so a cancelled or failed page does not leave its bar style behind.
    const popSystemBarStyle = pushSystemBarStyle('light');
    try {
      // An empty or missing `loginHint` spreads to nothing, so `login_hint` is then absent and not
      // blank.
      await this.authStore.loginWithAuth0Webview({
        additionalParameters: {
          ...this.additionalParameters,
          prompt: prompt === 'none' ? 'none' : 'login',
          ...(loginHint && { login_hint: loginHint }),
        },
      });
      logger.debug('[MobileAuthStore] Authentication succeeded:');
      // A silent attempt with `prompt: 'none'` is not counted as a log-in.
      if (prompt === 'login') {
        this.dependencies.analyticsStore.track('User Logged In');
        monitoring.addAction('Login');
      }
    } catch (error) {
      // Runs before cancellations are told apart, so these are passed to `trackAuthError` too;
      // only the other failures are logged as errors.
      trackAuthError(this.dependencies.analyticsStore, 'Login', error);
      if (isCancelledByUser(error)) {
        logger.debug('[MobileAuthStore] User cancelled authentication:');
        return;
      }
      logger.error('[MobileAuthStore] Authentication failed:', error);
      if (isUnsupportedBrowser(error)) this.reportUnsupportedBrowser();
    } finally {
      popSystemBarStyle();
    }
  }

  authenticate(email: string, password: string): Promise<AuthenticateResult> {
    return this.authStore.authenticate(email, password);
  }

  /**
   * Goes straight to the service and hands back no credentials, unlike `authenticate`, which runs
   * through `authStore`.
   */
  signUp(email: string, password: string): Promise<void> {
    return this.parameters.authService.signUp(email, password);
  }

  async loginWithOtp(otp: string, mfaToken: string): Promise<void> {
    // A PIN that fails rejects here and leaves the pending flag standing, so a second try still
    // completes the social sign-in.
    await this.authStore.loginWithOtp(otp, mfaToken);
    if (!this.socialAuthenticationPending) return;
    this.socialAuthenticationPending = false;
    // Only now are there tokens to read. What a native sign-in has told before the PIN is in the
    // override already and gets merged with this.
    this.setSocialUserProfile(this.tokenProfile);
  }

  /** With the phone's own sign-in where there is one, else on the identity provider's page. */
  async loginWithSocial(provider: SocialProvider): Promise<SocialLoginResult> {
    this.socialAuthenticationPending = true;
    // Whoever gave up at the second factor has left a profile behind. Without this, Ann Lee's name
    // would be merged with the address of Bert, who signs in next.
    this.forgetSocialUserProfile();
    try {
      const native = provider === 'apple' ? await this.tryNativeApple() : await this.tryNativeGoogle();
      // `undefined` means that the phone has no sign-in of its own for this provider. A
      // cancellation is an outcome, so it does not open the web page as well.
      const outcome = native ?? (await this.loginWithSocialViaWeb(provider));
      // With `mfa-required` the flag stays up, for `loginWithOtp` has to finish the profile.
      if (outcome.type !== 'mfa-required') this.socialAuthenticationPending = false;
      if (outcome.type === 'success') this.setSocialUserProfile(this.tokenProfile);
      return outcome;
    } catch (error) {
      this.socialAuthenticationPending = false;
      this.forgetSocialUserProfile();
      trackAuthError(this.dependencies.analyticsStore, 'Login', error);
      logger.error(`[MobileAuthStore] ${provider} authentication failed`, error);
      throw error;
    }
  }

  // Registering with the client area

  registerWithSca(form: { password?: string }): Promise<void> {
    return this.authStore.registerWithSca(form);
  }

  registerSocialWithSca(form: object): Promise<void> {
    return this.authStore.registerSocialWithSca(form);
  }

  /** Nothing when the client area knows the person already. */
  async createSocialRegistrationHandoff(): Promise<SocialRegistrationHandoff | undefined> {
    // A refused renewal yields `undefined` here and does not log the user out in the middle of a
    // registration.
    const credentials = await this.authStore.refreshTokensWithoutLogout();
    if (!credentials) {
      throw new Error('[MobileAuthStore] No Auth0 credentials available for the registration handoff');
    }
    try {
      return await this.parameters.authService.createSocialRegistrationHandoff(credentials.accessToken);
    } catch (error) {
      if (!(error instanceof ScaRegistrationError) || error.code !== CONFLICT) throw error;
      // On a conflict the current token may predate the client-area user, so a new one is forced.
      // If that names the user there is nothing left to register; if not, the conflict is thrown
      // on as the cause.
      const renewed = await this.authStore.refreshTokensWithoutLogout({ forceRefresh: true });
      if (getScaUserIdClaim(renewed?.accessToken)) return undefined;
      throw new Error(
        '[MobileAuthStore] No SCA user on the session after the registration handoff conflict',
        {
          cause: error,
        },
      );
    }
  }

  /** Renewed tokens name the client-area user that a registration on the web has made. */
  async completeSocialRegistration(): Promise<void> {
    await this.authStore.refreshTokensWithoutLogout({ forceRefresh: true });
  }

  // The session

  tryToRefreshTokens(options?: RefreshOptions): Promise<AuthCredentials | undefined> {
    return this.authStore.tryToRefreshTokens(options);
  }

  refreshTokensWithoutLogout(options?: RefreshOptions): Promise<AuthCredentials | undefined> {
    return this.authStore.refreshTokensWithoutLogout(options);
  }

  /**
   * Ends the session without the effects of `logout`: no listeners are called and the app does not
   * restart.
   */
  clearSession(): Promise<void> {
    this.socialAuthenticationPending = false;
    this.forgetSocialUserProfile();
    return this.authStore.clearSession();
  }

  /** Ends with a start of the whole app. */
  logout(args: LogoutArguments): Promise<void> {
    return this.logoutRequest.fetch(args);
  }

  /**
   * The listeners form a set, so a function added twice is called once, and the first of its two
   * removers takes it out for both.
   */
  readonly onLogoutSuccess = (listener: LogoutListener): (() => void) => {
    this.logoutSuccessListeners.add(listener);
    return () => this.logoutSuccessListeners.delete(listener);
  };

  async clearBrowserSession(): Promise<void> {
    // With a truthy payload for this flag the browser session is left as it is.
    if (this.dependencies.featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload) return;
    try {
      await this.parameters.authService.clearBrowserSession?.();
    } catch (error) {
      logger.warn('[MobileAuthStore - clearBrowserSession] Failed to clear the Auth0 browser session', error);
    }
  }

  /** One after the other. Whatever fails, the rest follows: nothing of the user may stay on screen. */
  async runLogoutEffects({ reason }: LogoutArguments): Promise<void> {
    logger.info(`[MobileAuthStore] Logging out with reason: ${reason}`);
    // An application stays for whoever did not want to leave, and so does the choice of the account.
    const isKept = (name: string) => !isWanted(reason) && (isApplicationStore(name) || name === 'user-store');
    // After a wanted log-out `isKept` is false for every name and the encrypted stores go as well.
    // After an unwanted one the encrypted stores are not touched, and the session stores keep
    // applications and 'user-store'.
    const emptyStores = async () => {
      clearSessionStores(isKept);
      if (isWanted(reason)) await emptyEncryptedStores(() => true);
    };
    // Functions and not promises, so that no effect begins before its turn.
    const effects: (() => unknown)[] = [
      // First, for the app may be closed while the rest waits for the network.
      emptyStores,
      () => monitoring.addAction('Logout', { reason }),
      // Before analytics forgets who it was.
      () => this.dependencies.analyticsStore.track('User Logged Out'),
      () => this.dependencies.biometricsStore.resetStatus(),
      cleanupSegmentState,
      configActions.clearCache,
      () => this.notifyLogoutSuccess(),
      () => !isWanted(reason) && lastSession.set(LOST, 'yes'),
      () => new Promise((resolve) => setTimeout(resolve, RELOAD_DELAY_MS)),
      // And last, for what the user's stores have written meanwhile.
      emptyStores,
    ];
    for (const run of effects) {
      try {
        // There is no time limit: the next effect and the restart wait until this one settles, so
        // an effect added to the list must come to an end by itself.
        await run();
      } catch (error) {
        logger.error('[MobileAuthStore] A part of the logout failed', error);
      }
    }
    this.parameters.reloadApp();
  }

  /**
   * Spares the user's own application: when 'ann' signs in, the store named for her stays and the
   * one named for 'bert' is emptied. Failures are caught here because the reaction that calls this
   * does not wait for it.
   */
  private async forgetOtherApplications(userId: string): Promise<void> {
    const own = nameApplicationStore(userId);
    try {
      await emptyEncryptedStores((name) => isApplicationStore(name) && name !== own);
    } catch (error) {
      logger.warn("[MobileAuthStore] Another user's application could not be emptied", error);
    }
  }

  private get tokenProfile(): SocialUserProfile | undefined {
    return getSocialUserProfileFromToken(this.credentials?.idToken, true);
  }

  /**
   * Missing values become empty strings, so the authorize request names all three parameters in
   * any case.
   */
  private get additionalParameters(): AuthorizeParameters {
    return {
      sca_origin: this.dependencies.configStore.AUTH0_WEBSITE ?? '',
      native_version_name: appVersionProvider.nativeVersion ?? '',
      native_version_code: appVersionProvider.nativeBuildNumber ?? '',
    };
  }

  private async tryNativeApple(): Promise<SocialLoginResult | undefined> {
    const result = await this.parameters.appleSignInService?.signIn();
    // A missing service and one that reports 'unavailable' come to the same: the caller goes on to
    // the web page.
    if (!result || result.type === 'unavailable') return undefined;
    if (result.type === 'cancelled') return result;
    const { authorizationCode, userProfile } = result;
    const exchange = await this.authStore.loginWithNativeApple({ authorizationCode, userProfile });
    // Set after the exchange, so a rejected one stores nothing. It is kept also when a second
    // factor is due, because the session has no token to read it from until then.
    this.setSocialUserProfile(userProfile);
    return this.resolveSocialOutcome(exchange);
  }

  private async tryNativeGoogle(): Promise<SocialLoginResult | undefined> {
    const result = await this.parameters.googleSignInService?.signIn();
    // `undefined` for a missing service and the cancellation both fit the return type, so they are
    // passed on as they are.
    if (!result || result.type === 'cancelled') return result;
    const exchange = await this.authStore.loginWithNativeGoogle({ idToken: result.idToken });
    // Read from Google's own token, which is at hand even when the exchange has stopped at the
    // second factor.
    this.setSocialUserProfile(getSocialUserProfileFromToken(result.idToken, false));
    return this.resolveSocialOutcome(exchange);
  }

  private async loginWithSocialViaWeb(connection: SocialProvider): Promise<SocialLoginResult> {
    if (!(await inAppBrowser.isAvailable())) {
      this.reportUnsupportedBrowser();
      return { type: 'unavailable' };
    }
    const popSystemBarStyle = pushSystemBarStyle('light');
    try {
      const { additionalParameters } = this;
      // The `await` has to stay inside the `try`: without it a rejection would pass the `catch`
      // by, and the bar style would be popped while the page is still open.
      return this.resolveSocialOutcome(
        await this.authStore.loginWithSocialViaWeb(connection, { additionalParameters }),
      );
    } catch (error) {
      if (isCancelledByUser(error)) return { type: 'cancelled' };
      // What is neither a cancellation nor an unsupported browser goes up to `loginWithSocial`,
      // which tracks and logs it.
      if (!isUnsupportedBrowser(error)) throw error;
      this.reportUnsupportedBrowser();
      return { type: 'unavailable' };
    } finally {
      popSystemBarStyle();
    }
  }

  private resolveSocialOutcome(result: CredentialsExchangeResult): SocialLoginResult {
    return result.type === 'mfa-required'
      ? { type: 'mfa-required', mfaToken: result.payload.mfa_token }
      : { type: 'success' };
  }

  private setSocialUserProfile(profile: SocialUserProfile | undefined): void {
    // No profile leaves what is already known untouched; forgetting is left to
    // `forgetSocialUserProfile`.
    if (!profile) return;
    // Callers arrive here after an `await`, where the action they began in has ended, so the
    // change needs one of its own.
    runInAction(() => {
      this.socialUserProfileOverride = mergeSocialUserProfiles(this.socialUserProfileOverride, profile);
    });
  }

  private forgetSocialUserProfile(): void {
    runInAction(() => {
      this.socialUserProfileOverride = undefined;
    });
  }

  private reportUnsupportedBrowser(): void {
    unsupportedBrowserActions.setIsBrowserUnsupported(true);
    logger.debug('[MobileAuthStore] Unsupported browser:');
  }

  private async notifyLogoutSuccess(): Promise<void> {
    // The set is copied first, so listeners that remove themselves do not disturb the round. All
    // are started together, and each catches its own error, so `Promise.all` waits for the slowest
    // and does not reject.
    const calls = [...this.logoutSuccessListeners].map(async (listener) => {
      try {
        await listener();
      } catch (error) {
        logger.warn('[MobileAuthStore - notifyLogoutSuccess] Listener failed', error);
      }
    });
    await Promise.all(calls);
  }
}
