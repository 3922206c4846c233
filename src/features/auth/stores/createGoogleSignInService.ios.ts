/*
 * Creates the native Google sign-in if both client ids are configured, and otherwise logs their
 * absence and returns undefined.
 */
import { logger } from '#/logging/logger';
import type { ConfigStore } from '#/network/config/ConfigStore';
import { NativeGoogleSignInService } from './NativeGoogleSignInService';

type ClientIds = Pick<ConfigStore, 'GOOGLE_IOS_CLIENT_ID' | 'GOOGLE_WEB_CLIENT_ID'>;

export const createGoogleSignInService = (config: ClientIds): NativeGoogleSignInService | undefined => {
  const { GOOGLE_IOS_CLIENT_ID: iosClientId, GOOGLE_WEB_CLIENT_ID: webClientId } = config;
  // An empty id counts as missing, too, as both are tested for truthiness.
  if (iosClientId && webClientId) return new NativeGoogleSignInService({ iosClientId, webClientId });
  logger.info(
    '[RootStore] Native Google Sign-In not configured (missing iOS/web client ID) — Google will use the Auth0 web flow',
  );
  return undefined;
};
