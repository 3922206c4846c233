import { logger } from '#/logging/logger';
import { RequestCancelledError } from './RequestStore';

/** The `onError` of a request whose failures are worth a line in the log. A cancelled one has not failed. */
export const warnOfFailure =
  (message: string) =>
  (error: unknown): void => {
    if (!(error instanceof RequestCancelledError)) logger.warn(message, error);
  };
