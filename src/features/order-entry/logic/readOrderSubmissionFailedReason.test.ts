/*
 * Table test that pins how a failure becomes a code and a message: a TradingSDKError keeps its own
 * code, a NothingSentError gets the code for no connection, and other values have a null code.
 */
import { expect, it } from 'vitest';
import { NothingSentError, TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { readOrderSubmissionFailedReason } from './readOrderSubmissionFailedReason';

const refuse = (errorCode: ProtoOrvoErrorCodes, description: string) =>
  new TradingSDKError({ errorCode, description, address: '' });

// The bad request has neither description nor message, which leaves 'unknown'.
it.each([
  [
    refuse(ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_NO_CONN, 'Unable to reach the server'),
    '9',
    'Unable to reach the server',
  ],
  [new NothingSentError(), '9', 'Unable to reach the server'],
  [refuse(ProtoOrvoErrorCodes.ERROR_CODES_BAD_REQUEST, ''), '1', 'unknown'],
  [new Error('No account'), null, 'No account'],
  ['No account', null, 'No account'],
])('%s is counted by its cause', (error, reason_code, reason_message) => {
  expect(readOrderSubmissionFailedReason(error)).toEqual({ reason_code, reason_message });
});
