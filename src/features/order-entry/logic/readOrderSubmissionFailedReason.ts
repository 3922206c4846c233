import { NothingSentError, requestMessages, TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';

export type OrderSubmissionFailedReason = { reason_code: string | null; reason_message: string };

/** Why an order was not taken, for analytics. */
export const readOrderSubmissionFailedReason = (error: unknown): OrderSubmissionFailedReason => {
  if (error instanceof TradingSDKError) {
    const { description, errorCode, message } = error;
    return { reason_code: String(errorCode), reason_message: description || message || 'unknown' };
  }
  // The cause is the same as when the press finds out, and has to be counted with it.
  if (error instanceof NothingSentError) {
    return {
      reason_code: String(ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_NO_CONN),
      reason_message: requestMessages.serverNotReached,
    };
  }
  return { reason_code: null, reason_message: error instanceof Error ? error.message : String(error) };
};
