import { TradingSDKError } from '#/network/connector/TradingSDKError';

export type OrderSubmissionFailedReason = { reason_code: string | null; reason_message: string };

/** Why an order was not taken, for analytics. */
export const readOrderSubmissionFailedReason = (error: unknown): OrderSubmissionFailedReason => {
  if (error instanceof TradingSDKError) {
    const { description, errorCode, message } = error;
    return { reason_code: String(errorCode), reason_message: description || message || 'unknown' };
  }
  return { reason_code: null, reason_message: error instanceof Error ? error.message : String(error) };
};
