import { logger } from '#/logging/logger';
import type { HttpClient, HttpRequest } from './HttpClient';
import { HttpError } from './HttpError';

const UNAUTHORIZED = 401;
const BEARER = 'Bearer ';

type Credentials = { accessToken?: string } | undefined;

export type GetCredentials = (options?: { refusedToken?: string }) => Promise<Credentials>;

/** Nobody is signed in: expected, so not worth a line in the log. */
const isWithoutCredentials = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === 'NO_CREDENTIALS';

/**
 * Fits the client with the user's token, asked for before each request. Without one nothing is sent. A request that
 * was turned away for its token has done nothing, and goes once more if there is another token by then.
 */
export const withAccessToken = (client: HttpClient, getCredentials: GetCredentials): HttpClient => {
  const authorize = async (
    request: HttpRequest,
    options?: { refusedToken?: string },
  ): Promise<HttpRequest> => {
    let credentials: Credentials;
    try {
      credentials = await getCredentials(options);
    } catch (error) {
      if (!isWithoutCredentials(error)) logger.warn('[withAccessToken] Failed to get credentials', error);
      throw error;
    }
    if (!credentials?.accessToken) throw new Error('[withAccessToken] Access token unavailable');
    const headers = { ...request.headers, Authorization: `${BEARER}${credentials.accessToken}` };
    return { ...request, headers };
  };
  client.interceptors.request.use((request) => authorize(request));
  client.setRecovery(async (request, error) => {
    if (!(error instanceof HttpError) || error.status !== UNAUTHORIZED) return undefined;
    const refusedToken = request.headers.Authorization?.slice(BEARER.length);
    const second = await authorize(request, { refusedToken });
    return second.headers.Authorization === request.headers.Authorization ? undefined : second;
  });
  return client;
};
