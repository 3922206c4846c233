import type { ConfigStore } from '#/network/config/ConfigStore';
import type { GoogleSignInResult } from './MobileAuthStore';

type ClientIds = Pick<ConfigStore, 'GOOGLE_IOS_CLIENT_ID' | 'GOOGLE_WEB_CLIENT_ID'>;
type GoogleSignInService = { signIn: () => Promise<GoogleSignInResult> };

/** Elsewhere than on iPhones, Google's sign-in goes through the login page. */
export const createGoogleSignInService = (_config: ClientIds): GoogleSignInService | undefined => undefined;
