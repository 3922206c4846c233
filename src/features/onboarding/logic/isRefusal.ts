import { HttpError } from '#/network/http/HttpError';

/** The session has ended, nobody answers there, it took too long, or too many asked. */
const NOT_JUDGED = [401, 404, 408, 429];

/** Whether the client area has read what was sent, and will not have it. Of anything else nobody knows. */
export const isRefusal = (error: unknown): error is HttpError =>
  error instanceof HttpError && error.status < 500 && !NOT_JUDGED.includes(error.status);
