import { HttpError } from './HttpError';

/** What has kept a request from being answered. One that took too long says nothing against the user's connection. */
export const findLossCause = (error: unknown): 'network' | 'server' | 'unknown' => {
  if (error instanceof HttpError) return 'server';
  return (error as { name?: unknown } | undefined)?.name === 'AbortError' ? 'unknown' : 'network';
};
