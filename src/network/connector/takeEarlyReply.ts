import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { type ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import type { CallContext } from './ConnectorHttpTransport';
import { decodeEnvelope } from './decodeEnvelope';
import { describeCall } from './describeCall';

const readReply = async (answer: Promise<Response | undefined>): Promise<ProtoOrvoMessage | undefined> => {
  try {
    const bytes = await (await answer)?.arrayBuffer();
    if (!bytes?.byteLength) return undefined;
    const reply = decodeEnvelope(new Uint8Array(bytes));
    return reply.payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES ? undefined : reply;
  } catch {
    return undefined;
  }
};

/**
 * The reply to this very call, if the browser's page has made it already. The page asks as a guest, so a call with
 * a token takes none. It ends with nothing after any failure: then the call is made, and reported, as always.
 */
export const takeEarlyReply = (
  { address, headers }: CallContext,
  message: ProtoOrvoMessage,
): Promise<ProtoOrvoMessage | undefined> | undefined => {
  if (Object.values(headers).some(Boolean)) return undefined;
  const answer = takeEarlyAnswer('POST', address, describeCall(message));
  return answer && readReply(answer);
};
