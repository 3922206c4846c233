/*
 * Gets tokens from the identity provider, keeps and renews them, and passes registrations on to
 * the client area. Each way of signing in ends in signIn, which returns credentials without
 * keeping them; they count only once the caller hands them to saveCredentials. A renewal runs from
 * refreshTokens through the shared turn into renew, which stores the result itself. Three fields
 * guard these paths: the session number rejects late sign-ins, the token age tells when to renew,
 * and the postponement holds back requests that the provider has put off.
 */
import { toScaRegistrationError } from '#/features/registration/logic/ScaRegistrationError';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { createEvent } from '#/platform/events/createEvent';
import { hashCodeVerifier } from '#/platform/security/hashCodeVerifier';
import { randomUuid } from '#/platform/security/randomUuid';
import { inAppBrowser } from '#/platform/web-pages/inAppBrowser';
import type {
  AuthCredentials,
  AuthorizeParameters,
  AuthService,
  RefreshOptions,
  ScaRegistration,
  SocialProvider,
  SocialRegistrationHandoff,
} from '../logic/AuthService';
import { IdentityProviderError, IdentityProviderUnreachableError } from '../logic/IdentityProviderError';
import { isConnectionFailure } from '../logic/isConnectionFailure';
import { NoCredentialsError } from '../logic/NoCredentialsError';
import { postToIdentityProvider } from '../logic/postToIdentityProvider';
import type { SocialUserProfile } from '../logic/socialUserProfile';
import { TokenAge } from '../logic/TokenAge';
import { CredentialsVault } from './CredentialsVault';
import { SharedLogIn } from './SharedLogIn';

const SCOPE = 'openid profile email offline_access';
const PASSWORD_CONNECTION = 'Username-Password-Authentication';
/** For a reply that does not say how long its token counts. */
const ASSUMED_LIFETIME_SECONDS = 300;
const TOO_MANY_REQUESTS = 429;
/** From one tab to another. */
const LONGEST_WAY_MS = 1000;

type Dependencies = {
  configStore: Pick<ConfigStore, 'AUTH0_DOMAIN' | 'AUTH0_CLIENT_ID' | 'AUTH0_AUDIENCE'>;
  networkStore: {
    scaHttpClient: Pick<ScaHttpClient, 'registerUser' | 'registerSocialUser' | 'createRegistrationHandoff'>;
  };
};

type Form = Readonly<Record<string, string>>;

/**
 * An empty string counts as missing, so that a renewal falls back to the earlier token instead of
 * storing nothing.
 */
const toText = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined;

/**
 * Typed as never, it can stand as a rejection handler without widening the type of the promise.
 */
const refuse = (error: unknown): never => {
  throw toScaRegistrationError(error);
};

/** The app's side of the identity provider. */
export class Auth0Service implements AuthService {
  private readonly dependencies: Dependencies;
  private readonly vault = new CredentialsVault();
  private readonly logoutElsewhere = createEvent();
  private readonly sharedLogIn = new SharedLogIn({
    onNewer: (credentials) => {
      // The postponement concerned the older credentials.
      this.postponement = undefined;
      // Straight from the provider, they are as well known as one's own. A tab that has slept gets older ones.
      const isRestored = Date.now() - credentials.receivedAt > LONGEST_WAY_MS;
      // Credentials received 400 ms ago count as fresh, those received 5000 ms ago as restored.
      this.tokenAge = new TokenAge(credentials, { isRestored });
      this.vault.set(credentials);
    },
    onEnd: this.logoutElsewhere.report,
  });
  /** One for each session, so that a log-in that outlives the one before it is not kept. */
  private session = 0;
  /**
   * Belongs to one access token. ageOf replaces it as soon as it is asked about another.
   */
  private tokenAge: TokenAge | undefined = undefined;
  /** How the provider has put off the last renewal. Until a forced one succeeds, requests do not ask it again. */
  private postponement: unknown = undefined;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  // The kept credentials

  async hasValidCredentials(): Promise<boolean> {
    const credentials = await this.vault.get();
    this.sharedLogIn.follow(credentials);
    // With a refresh token even an overdue access token will do, since refreshTokens can replace
    // it. Without one, the access token itself must still have time left.
    return (
      credentials !== undefined && (credentials.refreshToken !== undefined || !this.ageOf(credentials).isDue)
    );
  }

  getKeptCredentials(): Promise<AuthCredentials | undefined> {
    return this.vault.get();
  }

  /**
   * Returns the kept credentials while they look good, and renews them when they are due, when the
   * caller forces it, or when the current token was refused and its age allows a try. A refusal of
   * an older token causes no renewal: the caller simply gets the newer one.
   */
  async refreshTokens(options: RefreshOptions): Promise<AuthCredentials> {
    const { forceRefresh = false, refusedToken } = options;
    const credentials = await this.vault.get();
    if (!credentials) throw new NoCredentialsError();
    const age = this.ageOf(credentials);
    // The comparison comes first, so that a refusal of another token is not noted against this
    // one.
    const isWorthTrying = refusedToken === credentials.accessToken && age.noteRefusal();
    const looksGood = !forceRefresh && !age.isDue;
    if (looksGood && !isWorthTrying) return credentials;
    // Spares the provider a request that it has just put off. A forced call passes, and its
    // success clears the postponement.
    if (!looksGood && !forceRefresh && this.postponement) throw this.postponement;
    const renewal = this.sharedLogIn.inTurn(() => this.renew(credentials));
    // One call may have been refused for a reason of its own. The token serves the others where it cannot be renewed.
    const renewed = await (looksGood ? renewal.catch(() => credentials) : renewal);
    // Nothing came back because the kept credentials have changed, so the same options are weighed
    // against the new ones. After a log-out this ends in NoCredentialsError.
    return renewed ?? this.refreshTokens(options);
  }

  /** Only a plain refusal of the provider means that the session is over. One without a reason is not its own. */
  isRefreshErrorRecoverable(error: unknown): boolean {
    // For example, a 429 is recoverable even with a reason, and so is a 500 without one, but a 403
    // with a reason is not.
    return (
      error instanceof IdentityProviderUnreachableError ||
      (error instanceof IdentityProviderError && (error.status === TOO_MANY_REQUESTS || !error.hasReason))
    );
  }

  saveCredentials(credentials: AuthCredentials): Promise<void> {
    // Raised before anything is stored, so that a sign-in still waiting for its tokens fails in
    // signIn.
    this.session += 1;
    return this.keep(credentials);
  }

  logout({ endsOtherTabs }: { endsOtherTabs: boolean }): Promise<void> {
    this.session += 1;
    if (endsOtherTabs) this.sharedLogIn.end();
    else this.sharedLogIn.follow(undefined);
    // A renewal under way then no longer finds its credentials in the vault and drops its result.
    return this.vault.clear();
  }

  onLogoutElsewhere(listener: () => void): void {
    this.logoutElsewhere.subscribe(listener);
  }

  // Signing in

  authorizeThroughWeb({ additionalParameters = {} }: { additionalParameters?: AuthorizeParameters }) {
    return this.authorize(additionalParameters);
  }

  authorizeWithSocial({
    connection,
    additionalParameters = {},
  }: {
    connection: SocialProvider;
    additionalParameters?: AuthorizeParameters;
  }) {
    // The caller's parameters come last, so a connection among them would win over this one.
    return this.authorize({ connection, ...additionalParameters });
  }

  authenticate(email: string, password: string): Promise<AuthCredentials> {
    return this.signIn({
      grant_type: 'password',
      username: email,
      password,
      scope: SCOPE,
      audience: this.audience,
    });
  }

  loginWithOtp(otp: string, mfaToken: string): Promise<AuthCredentials> {
    // Sends neither scope nor audience, unlike the password grant. The mfa_token ties the code to
    // the log-in that asked for it.
    return this.signIn({
      grant_type: 'http://auth0.com/oauth/grant-type/mfa-otp',
      mfa_token: mfaToken,
      otp,
    });
  }

  exchangeGoogleIdToken({ idToken }: { idToken: string }): Promise<AuthCredentials> {
    return this.exchangeToken('google-id-token', { subject_token: idToken });
  }

  exchangeAppleAuthCode({
    authorizationCode,
    userProfile,
  }: {
    authorizationCode: string;
    userProfile?: SocialUserProfile;
  }): Promise<AuthCredentials> {
    const { email, firstName, lastName } = userProfile ?? {};
    // JSON.stringify leaves out undefined names, so a profile with only a first name sends just
    // that. Without a profile the whole field is absent.
    return this.exchangeToken('apple-authz-code', {
      subject_token: authorizationCode,
      ...(userProfile && { user_profile: JSON.stringify({ email, name: { firstName, lastName } }) }),
    });
  }

  /**
   * Creates the account but brings no tokens. Signing in takes a separate call.
   */
  async signUp(email: string, password: string): Promise<void> {
    await this.post('dbconnections/signup', { email, password, connection: PASSWORD_CONNECTION });
  }

  /**
   * Ends the session in the browser only. The kept credentials stay until logout.
   */
  async clearBrowserSession(): Promise<void> {
    const { signInReturn } = inAppBrowser;
    const address = this.addressOf('v2/logout', { returnTo: signInReturn });
    await inAppBrowser.openAuthSession(address, signInReturn);
  }

  // Registering with the client area

  registerWithSca(form: object): Promise<ScaRegistration> {
    return this.scaHttpClient.registerUser(form).then((reply) => (reply ?? {}) as ScaRegistration, refuse);
  }

  registerSocialWithSca(accessToken: string, form: object): Promise<unknown> {
    return this.scaHttpClient.registerSocialUser(accessToken, form).catch(refuse);
  }

  createSocialRegistrationHandoff(accessToken: string): Promise<SocialRegistrationHandoff> {
    return this.scaHttpClient.createRegistrationHandoff(accessToken).catch(refuse);
  }

  /** Nothing when others count by now: somebody has signed in or out, or another tab was faster. */
  private async renew(credentials: AuthCredentials): Promise<AuthCredentials | undefined> {
    // Compares objects, not tokens. The check belongs inside the turn, because the credentials may
    // have changed while this call waited for it.
    if ((await this.vault.get()) !== credentials) return undefined;
    const form = { grant_type: 'refresh_token', refresh_token: credentials.refreshToken ?? '' };
    // allSettled turns a failure into a value, so that the check below comes before either outcome
    // is used.
    const [renewal] = await Promise.allSettled([this.requestTokens(form, credentials)]);
    // Not even a refusal says anything about the credentials of now.
    if ((await this.vault.get()) !== credentials) return undefined;
    if (renewal.status === 'rejected') {
      const { reason } = renewal;
      const isPutOff = this.isRefreshErrorRecoverable(reason) && !isConnectionFailure(reason);
      // Remembered only if the provider itself has answered and the token is due. After a lost
      // connection the next request may try again at once.
      this.postponement = isPutOff && this.ageOf(credentials).isDue ? reason : undefined;
      throw reason;
    }
    await this.keep(renewal.value);
    return renewal.value;
  }

  /**
   * The age and the postponement change before the first wait, so no other call sees new
   * credentials with old state. Sharing does not wait for the vault to finish either.
   */
  private async keep(credentials: AuthCredentials): Promise<void> {
    this.tokenAge = new TokenAge(credentials, { isRestored: false });
    this.postponement = undefined;
    const keeping = this.vault.set(credentials);
    this.sharedLogIn.share(credentials);
    await keeping;
  }

  private ageOf(credentials: AuthCredentials): TokenAge {
    if (this.tokenAge?.accessToken !== credentials.accessToken) {
      // These credentials did not come through keep or another tab, as after a start of the app,
      // so their age counts as restored.
      this.tokenAge = new TokenAge(credentials, { isRestored: true });
    }
    return this.tokenAge;
  }

  private get scaHttpClient() {
    return this.dependencies.networkStore.scaHttpClient;
  }

  private get audience(): string {
    return this.dependencies.configStore.AUTH0_AUDIENCE ?? '';
  }

  private get clientId(): string {
    return this.dependencies.configStore.AUTH0_CLIENT_ID ?? '';
  }

  /**
   * A query also gets the client ID, while post puts it into the form instead.
   */
  private addressOf(path: string, query?: Form): string {
    const { AUTH0_DOMAIN: domain = '' } = this.dependencies.configStore;
    // Only a development build names a whole address.
    const base = /^https?:\/\//.test(domain) ? domain : `https://${domain}`;
    if (!query) return `${base}/${path}`;
    return `${base}/${path}?${new URLSearchParams({ client_id: this.clientId, ...query })}`;
  }

  private post(path: string, form: Form) {
    return postToIdentityProvider(this.addressOf(path), { client_id: this.clientId, ...form });
  }

  /** Opens the provider's own page, which leads back with a code that only this call can turn into tokens. */
  private async authorize(parameters: Form): Promise<AuthCredentials> {
    const { signInReturn } = inAppBrowser;
    // PKCE asks for at least 43 characters. A UUID in its usual form has 36, and two make 72.
    const verifier = `${randomUuid()}${randomUuid()}`;
    const state = randomUuid();
    // Only the hash of the verifier travels through the browser. The verifier itself follows in
    // the token request.
    const address = this.addressOf('authorize', {
      response_type: 'code',
      redirect_uri: signInReturn,
      scope: SCOPE,
      audience: this.audience,
      code_challenge: await hashCodeVerifier(verifier),
      code_challenge_method: 'S256',
      state,
      ...parameters,
    });
    const { type, url = '' } = await inAppBrowser.openAuthSession(address, signInReturn);
    if (type !== 'success') throw new Error('a0.session.user_cancelled');
    // Cuts off the fragment, then takes what follows the question mark. An address without a query
    // gives no parameters, and the state check below fails.
    const answer = new URLSearchParams(url.split('#')[0]!.split('?')[1]);
    if (answer.get('state') !== state) throw new Error('a0.state.not_expected');
    const code = answer.get('code');
    // An answer with error=access_denied becomes a0.session.access_denied.
    if (!code) throw new Error(`a0.session.${answer.get('error') ?? 'no_code'}`);
    // OAuth wants the same redirect_uri here as in the request for the code.
    return this.signIn({
      grant_type: 'authorization_code',
      code,
      code_verifier: verifier,
      redirect_uri: signInReturn,
    });
  }

  private exchangeToken(kind: string, form: Form): Promise<AuthCredentials> {
    return this.signIn({
      grant_type: 'urn:ietf:params:oauth:grant-type:token-exchange',
      subject_token_type: `http://auth0.com/oauth/token-type/${kind}`,
      scope: SCOPE,
      audience: this.audience,
      ...form,
    });
  }

  private async signIn(form: Form): Promise<AuthCredentials> {
    // Read before the wait. If it is 3 now and a log-out makes it 4 meanwhile, the new tokens are
    // thrown away.
    const { session } = this;
    const credentials = await this.requestTokens(form);
    // A slow answer must not take the session from whoever has begun one since.
    if (session !== this.session) throw new Error('[Auth0Service] Somebody signed in or out meanwhile');
    return credentials;
  }

  /** A renewal may leave out what stays as it was. */
  private async requestTokens(form: Form, previous?: AuthCredentials): Promise<AuthCredentials> {
    const reply = await this.post('oauth/token', form);
    const idToken = toText(reply.id_token) ?? previous?.idToken;
    // Has no fallback, unlike the ID token: the old access token must not pass for a renewed one.
    const accessToken = toText(reply.access_token);
    if (!idToken || !accessToken) {
      throw new IdentityProviderUnreachableError('[Auth0Service] The reply holds no tokens');
    }
    // A new log-in starts from −1 and so is stored with 0 renewals. A renewal keeps the id and
    // turns 2 into 3.
    const { id = randomUuid(), renewals = -1 } = previous?.logIn ?? {};
    const receivedAt = Date.now();
    // A missing or unreadable value becomes NaN and gives way to the assumed 300 seconds. A reply
    // with 3600 sets the expiry 3,600,000 ms after its receipt.
    const seconds = Number(reply.expires_in ?? Number.NaN);
    return {
      idToken,
      accessToken,
      refreshToken: toText(reply.refresh_token) ?? previous?.refreshToken,
      expiresAt: receivedAt + (Number.isFinite(seconds) ? seconds : ASSUMED_LIFETIME_SECONDS) * 1000,
      receivedAt,
      logIn: { id, renewals: renewals + 1 },
    };
  }
}
