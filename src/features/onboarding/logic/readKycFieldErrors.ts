/*
 * Turns a refused submission into one error that sorts the refused fields into nationality and
 * residential address. The body is narrowed step by step, and whatever does not fit becomes an
 * empty list, so a malformed reply gives undefined. Each field contributes its first message,
 * under the id that the UI uses.
 */
import { HttpError } from '#/network/http/HttpError';
import { KycSubmitValidationError } from './KycSubmitValidationError';
import { apiKeyToUiId, isKnownResidentialAddressFieldId } from './kycAddressFields';
import { isRecord } from './kycFields';
import { isNationalityFieldId } from './kycNationalityFields';

const UNPROCESSABLE = 422;

/** What the client area has against single fields; nothing when it failed otherwise. */
export const readKycFieldErrors = (failure: unknown): KycSubmitValidationError | undefined => {
  const body = failure instanceof HttpError && failure.status === UNPROCESSABLE ? failure.body : undefined;
  const errors = isRecord(body) && isRecord(body.errors) ? body.errors.children : undefined;
  const messages = Object.entries(isRecord(errors) ? errors : {}).flatMap(([key, field]) => {
    const [message] = isRecord(field) && Array.isArray(field.errors) ? field.errors : [];
    return typeof message === 'string' ? [[apiKeyToUiId(key), message] as const] : [];
  });
  // Counted before the split: a message for a field of neither group still yields an error, with
  // both parts empty.
  if (messages.length === 0) return undefined;
  const pick = (isWanted: (id: string) => boolean) =>
    Object.fromEntries(messages.filter(([id]) => isWanted(id)));
  return new KycSubmitValidationError(pick(isNationalityFieldId), pick(isKnownResidentialAddressFieldId), {
    cause: failure,
  });
};
