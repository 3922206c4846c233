/*
 * Gives callers a code to compare with a failure they caught; whatever is not a `TradingSDKError`
 * has none and yields `undefined`.
 */
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';

export const WatchlistErrorCode = {
  /** The user has a list of that name. */
  EXISTING_NAME: ProtoOrvoErrorCodes.ERROR_CODES_ALREADY_EXISTS,
} as const;

export const extractErrorCode = (error: unknown): ProtoOrvoErrorCodes | undefined =>
  error instanceof TradingSDKError ? error.errorCode : undefined;
