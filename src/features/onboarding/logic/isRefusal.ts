import { HttpError } from '#/network/http/HttpError';

const JUDGEMENTS = [400, 422];

/**
 * Whether the client area has read what was sent, and will not have it. Then it says so in JSON. Any other failure,
 * such as a firewall's page, is no word about the user.
 */
export const isRefusal = (error: unknown): error is HttpError =>
  error instanceof HttpError &&
  JUDGEMENTS.includes(error.status) &&
  typeof error.body === 'object' &&
  error.body !== null;

/** The refusal that an error is, or has been made of. */
export const findRefusal = (error: unknown): HttpError | undefined =>
  [error, error instanceof Error && error.cause].find(isRefusal);
