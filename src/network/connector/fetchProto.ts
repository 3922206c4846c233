/*
 * Sends one protobuf envelope over HTTP and sorts every outcome into a reply or a described error.
 * The request is announced to the hooks before it is opened, then the handlers are set, and only
 * then is it sent. A response must be binary, decode as an envelope, have status 200, not be an
 * error and be of a type that suits the call; the first check that fails decides the error.
 * Failures without a response are told apart as unreached or late.
 */
import { createHttpRequest } from '#/platform/connection/createHttpRequest';
import {
  ProtoOrvoErrorCodes,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { decodeEnvelope } from './decodeEnvelope';
import { requestMessages, TradingSDKError } from './TradingSDKError';

const TIMEOUT_MS = 60_000;

/** Calls for which a reply of another type, which would decode without complaint, must not read as success. */
const REPLY_TYPES: Partial<Record<ProtoOrvoPayloadType, ProtoOrvoPayloadType>> = {
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ]: ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_GROUP_RES,
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_PROTECT_ORDER_REQ]: ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_GROUP_RES,
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_MODIFY_ORDER_REQ]: ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_RES,
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_CANCEL_ORDER_REQ]: ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_RES,
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_CLOSE_POSITION_REQ]:
    ProtoOrvoPayloadType.PAYLOAD_TYPE_CLOSE_POSITION_RES,
};

/**
 * onCreated runs before the request is opened, so it must not count on an address or headers being
 * set. onSettled runs just before the promise settles, with an error only on failure.
 */
type RequestHooks = {
  onCreated: (xhr: XMLHttpRequest, requestBody: string | undefined) => void;
  onSettled: (xhr: XMLHttpRequest, error?: TradingSDKError) => void;
};

type ProtoRequest = {
  address: string;
  message: ProtoOrvoMessage;
  /** Headers without a value are not sent. */
  headers: Readonly<Record<string, string | undefined>>;
  /** The request as a record, for error reports. */
  request: unknown;
  hooks: RequestHooks;
};

/** One POST of one envelope. Resolves with the envelope that answers, rejects with a `TradingSDKError`. */
export const fetchProto = ({
  address,
  message,
  headers,
  request,
  hooks,
}: ProtoRequest): Promise<ProtoOrvoMessage> =>
  new Promise((resolve, reject) => {
    const xhr = createHttpRequest();
    // Stringifying undefined gives undefined, hence the wider type.
    const requestBody: string | undefined = JSON.stringify(request);
    const startedAt = performance.now();
    hooks.onCreated(xhr, requestBody);

    // The one way to fail: it adds the address, tells the hooks and then rejects, so reports and
    // callers get the same error object.
    const fail = (details: Omit<ConstructorParameters<typeof TradingSDKError>[0], 'address'>) => {
      const error = new TradingSDKError({ ...details, address });
      hooks.onSettled(xhr, error);
      reject(error);
    };
    const failWithoutReply = (errorCode: ProtoOrvoErrorCodes, description: string) =>
      fail({ errorCode, description, requestBody, xhr: { readyState: xhr.readyState, status: xhr.status } });

    xhr.onload = () => {
      const httpStatus = xhr.status;
      const failUnrecognized = (responseBody: string) =>
        fail({
          errorCode: ProtoOrvoErrorCodes.UNRECOGNIZED,
          description: requestMessages.unrecognized,
          httpStatus,
          responseBody,
          requestBody,
        });
      // Without a binary body there is nothing to decode or quote, so the error carries an empty
      // body.
      if (!(xhr.response instanceof ArrayBuffer)) return failUnrecognized('');
      try {
        const reply = decodeEnvelope(new Uint8Array(xhr.response));
        // Checked after decoding, so a failed status with a readable envelope is reported with
        // that envelope's type, while an HTML error page ends in the catch below with the parse
        // failure as its text.
        if (httpStatus !== 200) return failUnrecognized(String(reply.payloadType));
        if (reply.payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES) {
          // An empty body reads as a refusal with the code 0, but nobody has refused anything.
          if (reply.payload.length === 0 && !reply.clientMsgId) return failUnrecognized('');
          const { errorCode, description } = ProtoOrvoErrorRes.decode(reply.payload);
          // A refusal keeps the connector's own code and description, unlike the unrecognized
          // failures, which use a fixed text.
          return fail({ errorCode, description, httpStatus, responseBody: description, requestBody });
        }
        // A call missing from the table expects whatever came, so any type but an error passes.
        // For a new order only an order group will do: a plain order reply fails as unrecognized.
        const expected = REPLY_TYPES[message.payloadType] ?? reply.payloadType;
        if (reply.payloadType !== expected) return failUnrecognized(String(reply.payloadType));
        hooks.onSettled(xhr);
        return resolve(reply);
      } catch (error) {
        return failUnrecognized(`[http-request] Failed to parse response body ${error}`);
      }
    };
    // An error event after 12,000 ms ends here; from 60,000 ms on it is treated as a timeout.
    const failUnreached = () =>
      failWithoutReply(ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_NO_CONN, requestMessages.serverNotReached);
    const failLate = () =>
      failWithoutReply(ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_TIMEOUT, requestMessages.timeout);
    // Android reports a timeout as an error.
    xhr.onerror = () => (performance.now() - startedAt < TIMEOUT_MS ? failUnreached() : failLate());
    xhr.ontimeout = failLate;

    try {
      // Opening comes first, because headers cannot be set on an unopened request.
      xhr.open('POST', address);
      xhr.setRequestHeader('Content-Type', 'application/x-protobuf');
      // An empty string is left out just like undefined.
      for (const [name, value] of Object.entries(headers)) if (value) xhr.setRequestHeader(name, value);
      // Repeats the envelope's id outside the encoded body, where it can be read without decoding.
      if (message.clientMsgId) xhr.setRequestHeader('x-trace-id', message.clientMsgId);
      xhr.responseType = 'arraybuffer';
      xhr.timeout = TIMEOUT_MS;
      xhr.send(ProtoOrvoMessage.encode(message).finish() as Uint8Array<ArrayBuffer>);
    } catch {
      // Not an address, as the platform sees it.
      failUnreached();
    }
  });
