import { env } from '#/network/config/env';
import { readTokenClaims } from './readTokenClaims';

/** The claim of an access token that names the client-area user. */
const SCA_USER_ID_CLAIM = `${env.SCA_CLAIMS_ADDRESS}/userId`;

/** The client-area user that a token stands for, if it stands for one. */
export const getScaUserIdClaim = (accessToken: string | undefined): string | undefined => {
  const id = readTokenClaims(accessToken)?.[SCA_USER_ID_CLAIM];
  if (typeof id === 'number') return String(id);
  return typeof id === 'string' && id ? id : undefined;
};
