import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { ConfigStore } from '#/network/config/ConfigStore';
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
import { NoCredentialsError } from '../logic/NoCredentialsError';
import { postToIdentityProvider } from '../logic/postToIdentityProvider';
import { toScaRegistrationError } from '../logic/ScaRegistrationError';
import type { SocialUserProfile } from '../logic/socialUserProfile';
import { CredentialsVault } from './CredentialsVault';

const SCOPE = 'openid profile email offline_access';
const PASSWORD_CONNECTION = 'Username-Password-Authentication';
/** Tokens that are about to expire would not survive the way to a server. */
const EXPIRY_MARGIN_MS = 60_000;
const TOO_MANY_REQUESTS = 429;

type Dependencies = {
  configStore: Pick<ConfigStore, 'AUTH0_DOMAIN' | 'AUTH0_CLIENT_ID' | 'AUTH0_AUDIENCE'>;
  networkStore: {
    scaHttpClient: Pick<ScaHttpClient, 'registerUser' | 'registerSocialUser' | 'createRegistrationHandoff'>;
  };
};

type Form = Readonly<Record<string, string>>;

const isValid = ({ expiresAt }: AuthCredentials): boolean => expiresAt - EXPIRY_MARGIN_MS > Date.now();

const toText = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined;

const refuse = (error: unknown): never => {
  throw toScaRegistrationError(error);
};

/** The app's side of the identity provider. */
export class Auth0Service implements AuthService {
  private readonly dependencies: Dependencies;
  private readonly vault = new CredentialsVault();
  /** One for each session, so that a renewal that outlives its session is not kept. */
  private session = 0;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  // The kept credentials

  async hasValidCredentials(): Promise<boolean> {
    const credentials = await this.vault.get();
    return credentials !== undefined && (isValid(credentials) || credentials.refreshToken !== undefined);
  }

  getKeptCredentials(): Promise<AuthCredentials | undefined> {
    return this.vault.get();
  }

  async refreshTokens({ forceRefresh = false }: RefreshOptions): Promise<AuthCredentials> {
    const { session } = this;
    const credentials = await this.vault.get();
    if (!credentials) throw new NoCredentialsError();
    if (isValid(credentials) && !forceRefresh) return credentials;
    const form = { grant_type: 'refresh_token', refresh_token: credentials.refreshToken ?? '' };
    const [renewal] = await Promise.allSettled([this.requestTokens(form, credentials)]);
    // Somebody signed in or out meanwhile. Not even a refusal says anything about the session of now.
    if (session !== this.session) return this.refreshTokens({});
    if (renewal.status === 'rejected') throw renewal.reason;
    await this.vault.set(renewal.value);
    return renewal.value;
  }

  /** Only a plain refusal of the provider means that the session is over. One without a reason is not its own. */
  isRefreshErrorRecoverable(error: unknown): boolean {
    return (
      error instanceof IdentityProviderUnreachableError ||
      (error instanceof IdentityProviderError && (error.status === TOO_MANY_REQUESTS || !error.hasReason))
    );
  }

  saveCredentials(credentials: AuthCredentials): Promise<void> {
    this.session += 1;
    return this.vault.set(credentials);
  }

  logout(): Promise<void> {
    this.session += 1;
    return this.vault.clear();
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
    return this.authorize({ connection, ...additionalParameters });
  }

  authenticate(email: string, password: string): Promise<AuthCredentials> {
    return this.requestTokens({
      grant_type: 'password',
      username: email,
      password,
      scope: SCOPE,
      audience: this.audience,
    });
  }

  loginWithOtp(otp: string, mfaToken: string): Promise<AuthCredentials> {
    return this.requestTokens({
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
    return this.exchangeToken('apple-authz-code', {
      subject_token: authorizationCode,
      ...(userProfile && { user_profile: JSON.stringify({ email, name: { firstName, lastName } }) }),
    });
  }

  async signUp(email: string, password: string): Promise<void> {
    await this.post('dbconnections/signup', { email, password, connection: PASSWORD_CONNECTION });
  }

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

  private get scaHttpClient() {
    return this.dependencies.networkStore.scaHttpClient;
  }

  private get audience(): string {
    return this.dependencies.configStore.AUTH0_AUDIENCE ?? '';
  }

  private get clientId(): string {
    return this.dependencies.configStore.AUTH0_CLIENT_ID ?? '';
  }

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
    const verifier = `${randomUuid()}${randomUuid()}`;
    const state = randomUuid();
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
    const answer = new URLSearchParams(url.split('#')[0]!.split('?')[1]);
    if (answer.get('state') !== state) throw new Error('a0.state.not_expected');
    const code = answer.get('code');
    if (!code) throw new Error(`a0.session.${answer.get('error') ?? 'no_code'}`);
    return this.requestTokens({
      grant_type: 'authorization_code',
      code,
      code_verifier: verifier,
      redirect_uri: signInReturn,
    });
  }

  private exchangeToken(kind: string, form: Form): Promise<AuthCredentials> {
    return this.requestTokens({
      grant_type: 'urn:ietf:params:oauth:grant-type:token-exchange',
      subject_token_type: `http://auth0.com/oauth/token-type/${kind}`,
      scope: SCOPE,
      audience: this.audience,
      ...form,
    });
  }

  /** A renewal may leave out what stays as it was. */
  private async requestTokens(form: Form, previous?: AuthCredentials): Promise<AuthCredentials> {
    const reply = await this.post('oauth/token', form);
    const idToken = toText(reply.id_token) ?? previous?.idToken;
    const accessToken = toText(reply.access_token);
    if (!idToken || !accessToken) {
      throw new IdentityProviderUnreachableError('[Auth0Service] The reply holds no tokens');
    }
    return {
      idToken,
      accessToken,
      refreshToken: toText(reply.refresh_token) ?? previous?.refreshToken,
      expiresAt: Date.now() + Number(reply.expires_in ?? 0) * 1000,
    };
  }
}
