/*
 * Packs and unpacks the messages of the protocol, which come in two layers: an inner message
 * encoded to bytes, and an outer one that adds the payload type and the client's message id.
 * Refusals travel as a thrown `ConnectorError`, which `errorEnvelope` turns into an error reply.
 */
import {
  type MessageFns,
  ProtoOrvoErrorCodes,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';

export type PayloadName = Exclude<keyof typeof ProtoOrvoPayloadType, 'UNRECOGNIZED'>;

type ErrorName = Exclude<keyof typeof ProtoOrvoErrorCodes, 'UNRECOGNIZED'>;

/** A request that the connector refuses, with what it tells the client. */
export class ConnectorError extends Error {
  readonly code: ProtoOrvoErrorCodes;

  constructor(code: ErrorName | ProtoOrvoErrorCodes, description: string) {
    super(description);
    // A name is looked up in the enum and a number is kept as it is, so `code` is numeric either
    // way.
    this.code = typeof code === 'string' ? ProtoOrvoErrorCodes[code] : code;
  }
}

export const envelope = <Message>(
  name: PayloadName,
  codec: MessageFns<Message>,
  message: Message,
  clientMsgId = '',
): Uint8Array =>
  ProtoOrvoMessage.encode({
    payloadType: ProtoOrvoPayloadType[name],
    payload: codec.encode(message).finish(),
    clientMsgId,
  }).finish();

export const errorEnvelope = (error: unknown, clientMsgId?: string): Uint8Array => {
  // A refusal is an ordinary reply and is not logged. Any other error is logged here in full,
  // while the client reads only "Internal error".
  if (!(error instanceof ConnectorError)) console.error(error);
  const { code, message } =
    error instanceof ConnectorError ? error : new ConnectorError('ERROR_CODES_INTERNAL', 'Internal error');
  return envelope(
    'PAYLOAD_TYPE_ERROR_RES',
    ProtoOrvoErrorRes,
    { errorCode: code, description: message },
    clientMsgId,
  );
};

/** The inner message of a request; one that cannot be read is the client's fault. */
export const readPayload = <Message>(codec: MessageFns<Message>, payload: Uint8Array): Message => {
  try {
    return codec.decode(payload);
  } catch (error) {
    throw new ConnectorError('ERROR_CODES_BAD_REQUEST', `Unreadable message: ${error}`);
  }
};
