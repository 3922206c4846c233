import type { StringTable } from '#/localisation/logic/messageTypes';
import { findLossCause } from '#/network/http/findLossCause';
import { isRefusal } from './isRefusal';
import { KycSubmitValidationError } from './KycSubmitValidationError';

/** Whether the personal details were refused or got lost, in the user's words. */
export const describeSubmitError = (error: unknown, texts: StringTable['registerErrors']): string => {
  if (error instanceof KycSubmitValidationError || isRefusal(error)) return texts.validation;
  return texts[findLossCause(error)];
};
