import { HttpError } from '#/network/http/HttpError';

/** The client area refused a registration. */
export class ScaRegistrationError extends Error {
  override readonly name = 'ScaRegistrationError';
  /** The HTTP status. */
  readonly code: number;
  /** What is wrong with which field. */
  readonly errors: unknown;
  /** All that it says. */
  readonly body: unknown;

  constructor(cause: HttpError) {
    super(cause.message, { cause });
    this.code = cause.status;
    const { body } = cause;
    this.body = body;
    this.errors = typeof body === 'object' && body !== null && 'errors' in body ? body.errors : undefined;
  }
}

export const toScaRegistrationError = (error: unknown): unknown =>
  error instanceof HttpError ? new ScaRegistrationError(error) : error;
