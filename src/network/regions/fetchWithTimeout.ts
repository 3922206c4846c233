/*
 * Wraps `fetch` with an abort timer, by default 5 seconds, and logs a failure before passing it
 * on.
 */
import { logger } from '#/logging/logger';

export type Fetch = typeof globalThis.fetch;

const DEFAULT_TIMEOUT_MS = 5_000;

/** One request that is given up after a while. */
export const fetchWithTimeout = async (
  url: string,
  { timeoutMs, method }: { timeoutMs: number; method: string } = {
    timeoutMs: DEFAULT_TIMEOUT_MS,
    method: 'GET',
  },
  fetch: Fetch = globalThis.fetch,
): Promise<Response> => {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeoutMs);
  try {
    // The `await` matters: without it `finally` would clear the timer at once and a rejection
    // would bypass the `catch`.
    return await fetch(url, { method, signal: controller.signal });
  } catch (error) {
    logger.error(`[fetchWithTimeout] Failed to fetch ${url}:`, error);
    throw error;
  } finally {
    clearTimeout(timer);
  }
};
