import { logger } from '#/logging/logger';
import type { HttpClient } from './HttpClient';

type Credentials = { accessToken?: string } | undefined;

export type GetCredentials = () => Promise<Credentials>;

/** Nobody is signed in: expected, so not worth a line in the log. */
const isWithoutCredentials = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === 'NO_CREDENTIALS';

/** Fits the client with the user's token, asked for before each request. Without one nothing is sent. */
export const withAccessToken = (client: HttpClient, getCredentials: GetCredentials): HttpClient => {
  client.interceptors.request.use(async (request) => {
    let credentials: Credentials;
    try {
      credentials = await getCredentials();
    } catch (error) {
      if (!isWithoutCredentials(error)) logger.warn('[withAccessToken] Failed to get credentials', error);
      throw error;
    }
    if (!credentials?.accessToken) throw new Error('[withAccessToken] Access token unavailable');
    const headers = { ...request.headers, Authorization: `Bearer ${credentials.accessToken}` };
    return { ...request, headers };
  });
  return client;
};
