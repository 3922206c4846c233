import { HttpError } from '../http/HttpError';

/** One complaint of the client area. The key has a text in the user's language. */
export type ScaErrorItem = {
  status?: number;
  title?: string;
  translation_key?: string;
  parameters?: unknown[];
};

/** A write that the client area refused, with its reasons. */
export class ScaActionError extends Error {
  override readonly name = 'ScaActionError';
  override readonly cause: HttpError;
  readonly status: number;
  readonly errors: readonly ScaErrorItem[];

  constructor(errors: readonly ScaErrorItem[], cause: HttpError) {
    const [first] = errors;
    super(first?.translation_key || first?.title || `SCA request failed (${cause.status})`);
    this.status = cause.status;
    this.errors = errors;
    this.cause = cause;
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isErrorItem = (item: unknown): item is ScaErrorItem => {
  if (!isRecord(item)) return false;
  const { status, title, translation_key, parameters } = item;
  return (
    (status !== undefined || title !== undefined || translation_key !== undefined) &&
    (status === undefined || typeof status === 'number') &&
    (title === undefined || typeof title === 'string') &&
    (translation_key === undefined || typeof translation_key === 'string') &&
    (parameters === undefined || Array.isArray(parameters))
  );
};

/** The failure with its reasons when the client area gave any, else the failure as it came. */
export const toScaActionError = (error: unknown): unknown => {
  if (!(error instanceof HttpError)) return error;
  const items = isRecord(error.body) ? error.body.errors : error.body;
  const errors = Array.isArray(items) ? items.filter(isErrorItem) : [];
  return errors.length > 0 ? new ScaActionError(errors, error) : error;
};
