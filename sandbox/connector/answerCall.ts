/*
 * Turns the bytes of one request into the bytes of its reply. `call` wraps a typed answer in
 * decoding and encoding, so that calls with different messages fit in one table. `answerCall`
 * opens the outer message, offers it to the trading calls first, and only then checks the rate
 * limit and looks in the table. Errors that it catches become error replies with the client's
 * message id.
 */
import { setTimeout as pause } from 'node:timers/promises';
import {
  type MessageFns,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';
import { protoOrvoPayloadTypeToJSON } from '../../src/protocol/generated/json/envelope.ts';
import type { Faults } from '../Faults.ts';
import type { Person } from '../people/Person.ts';
import type { Sandbox } from '../Sandbox.ts';
import { ConnectorError, envelope, errorEnvelope, type PayloadName, readPayload } from './envelope.ts';
import type { TradingAnswer } from './TradingCalls.ts';

export type Call = {
  payloadType: ProtoOrvoPayloadType;
  /** Gives the whole reply. `caller` is whose valid token came with the request. */
  answer: (payload: Uint8Array, clientMsgId: string, sandbox: Sandbox, caller?: Person) => Uint8Array;
};

/** One request that the connector knows, with its answer. To refuse, the answer throws a `ConnectorError`. */
export const call = <Request, Response>(
  request: readonly [PayloadName, MessageFns<Request>],
  response: readonly [PayloadName, MessageFns<Response>],
  answer: (request: Request, sandbox: Sandbox, caller?: Person) => Response,
): Call => ({
  payloadType: ProtoOrvoPayloadType[request[0]],
  // The payload is decoded in here, when the call is answered, so an unreadable one is refused
  // like any other bad request. The reply carries the request's `clientMsgId`, by which the client
  // can match the two.
  answer: (payload, clientMsgId, sandbox, caller) =>
    envelope(...response, answer(readPayload(request[1], payload), sandbox, caller), clientMsgId),
});

const { PAYLOAD_TYPE_HEALTH_CHECK_REQ } = ProtoOrvoPayloadType;

export const checkRateLimit = (faults: Faults): void => {
  if (faults.isRateLimited) throw new ConnectorError('ERROR_CODES_TOO_MANY_REQUESTS', 'Too many requests');
};

/** The reply to one request over HTTP, an error reply included, and what befalls it on its way. */
export const answerCall = async (
  calls: ReadonlyMap<ProtoOrvoPayloadType, Call>,
  body: Uint8Array,
  sandbox: Sandbox,
  caller: Person | undefined,
): Promise<TradingAnswer & { lateMs?: number }> => {
  // Declared outside the `try` so that the `catch` can still use it. It stays empty when the outer
  // message itself cannot be read.
  let clientMsgId = '';
  try {
    const message = readPayload(ProtoOrvoMessage, body);
    const { payloadType, payload } = message;
    clientMsgId = message.clientMsgId;
    const isTrade = sandbox.tradingCalls.knows(payloadType);
    // Taken only for a trade, so that other requests leave the delay for the next deal in place.
    const wayMs = isTrade ? sandbox.faults.take('dealNextAfterMs') : undefined;
    // The wait comes before the trade is carried out. With `ref: false` the timer does not keep
    // the process alive.
    if (wayMs) await pause(wayMs, undefined, { ref: false });
    const traded = sandbox.tradingCalls.answer(message, caller);
    // The trade has been answered by now. The delay for its reply is handed back to whoever
    // called, not waited for here.
    if (traded) return { ...traded, lateMs: sandbox.faults.inForce.lateReplyMs };
    // Trades have already returned above, so this check does not touch them. The health check is
    // exempt because its reply is what tells a client whether the limit is in force.
    if (payloadType !== PAYLOAD_TYPE_HEALTH_CHECK_REQ) checkRateLimit(sandbox.faults);
    const known = calls.get(payloadType);
    if (!known) {
      const name = `${payloadType} (${protoOrvoPayloadTypeToJSON(payloadType)})`;
      throw new ConnectorError('ERROR_CODES_UNSUPPORTED_PAYLOAD', `Unsupported payload type ${name}`);
    }
    // The answer is passed as a function, so `befall` decides whether and when it runs.
    return sandbox.faults.calls.befall(message, caller, () =>
      known.answer(payload, clientMsgId, sandbox, caller),
    );
  } catch (error) {
    return { reply: errorEnvelope(error, clientMsgId) };
  }
};
