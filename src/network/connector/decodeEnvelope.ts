import { ProtoOrvoMessage } from '#/protocol/generated/envelope';

/** How an envelope can begin: with its payload type, its payload or its message id. */
const FIRST_BYTES = [0x08, 0x12, 0x1a];

/** Decodes one frame. Text in place of an envelope, such as a proxy's error page, fails as any garbage does. */
export const decodeEnvelope = (bytes: Uint8Array): ProtoOrvoMessage => {
  if (bytes.length > 0 && !FIRST_BYTES.includes(bytes[0]!)) throw new Error('Not an envelope');
  return ProtoOrvoMessage.decode(bytes);
};
