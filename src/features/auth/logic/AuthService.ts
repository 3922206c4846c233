import type { SocialUserProfile } from './socialUserProfile';

/** One entry of e-mail and password, or what stands for it, and how often its tokens have been renewed since. */
export type LogIn = { readonly id: string; readonly renewals: number };

/** The tokens of one session. */
export type AuthCredentials = {
  readonly idToken: string;
  readonly accessToken: string;
  readonly refreshToken?: string;
  /** Both in milliseconds since 1970, by the phone's clock as it was when the tokens came. */
  readonly expiresAt: number;
  readonly receivedAt: number;
  /** Absent in what earlier versions have kept. */
  readonly logIn?: LogIn;
};

export type RefreshOptions = {
  forceRefresh?: boolean;
  /** An access token that a server would not take. It is renewed, unless it was refused when it was new. */
  refusedToken?: string;
};

export type AuthorizeParameters = Readonly<Record<string, string>>;

export type SocialProvider = 'google-oauth2' | 'apple';

export type ScaRegistration = { userId?: number | string; email?: string };

/** Takes its bearer to the page on which the client area registers a signed-in person. */
export type SocialRegistrationHandoff = { handoff: string };

/** What the session needs of the identity provider and of the phone's vault. */
export interface AuthService {
  /** Whether credentials are kept that are valid or can be renewed. */
  hasValidCredentials(): Promise<boolean>;
  /** The kept credentials as they are, even when they have expired. */
  getKeptCredentials(): Promise<AuthCredentials | undefined>;
  /** The kept credentials while they are valid; else, or when forced, renewed ones. */
  refreshTokens(options: RefreshOptions): Promise<AuthCredentials | undefined>;
  /** Whether it helps to try again later. */
  isRefreshErrorRecoverable?(error: unknown): boolean;
  saveCredentials(credentials: AuthCredentials): Promise<void>;
  authorizeThroughWeb(options: { additionalParameters?: AuthorizeParameters }): Promise<AuthCredentials>;
  authorizeWithSocial(options: {
    connection: SocialProvider;
    additionalParameters?: AuthorizeParameters;
  }): Promise<AuthCredentials>;
  exchangeGoogleIdToken(options: { idToken: string }): Promise<AuthCredentials>;
  exchangeAppleAuthCode(options: {
    authorizationCode: string;
    userProfile?: SocialUserProfile;
  }): Promise<AuthCredentials>;
  authenticate(email: string, password: string): Promise<AuthCredentials>;
  loginWithOtp(otp: string, mfaToken: string): Promise<AuthCredentials>;
  logout(options: { endsOtherTabs: boolean }): Promise<void>;
  /** The user has logged out in another tab that has this session. */
  onLogoutElsewhere?(listener: () => void): void;
  registerWithSca(form: object): Promise<ScaRegistration>;
  registerSocialWithSca(accessToken: string, form: object): Promise<unknown>;
  createSocialRegistrationHandoff(accessToken: string): Promise<SocialRegistrationHandoff>;
  signUp(email: string, password: string): Promise<void>;
  clearBrowserSession?(): Promise<void>;
}
