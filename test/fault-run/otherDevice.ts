import {
  type MessageFns,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoClosePositionReq, type ProtoOrvoPosition } from '#/protocol/generated/orders';
import { envelope, type PayloadName } from '../../sandbox/connector/envelope';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { createPeople } from '../../sandbox/people/createPeople';
import { brokerNow, createToken } from '../../sandbox/people/tokens';
import { sandboxAddress } from '../startStores';

const PREFIX = 'other device ';
const HOUR_S = 3600;

/** Of a call that the app under test has not sent, and need not tell of. */
export const isOfOtherDevice = ({ clientMsgId }: Pick<LedgerEntry, 'clientMsgId'>): boolean =>
  clientMsgId.startsWith(PREFIX);

const send = async <Request>(name: PayloadName, codec: MessageFns<Request>, request: Request) => {
  const { identity: sub = '' } = createPeople().find(({ email }) => email.startsWith('ann@')) ?? {};
  const token = createToken({ kind: 'access', sub, exp: brokerNow() / 1000 + HOUR_S });
  const reply = await fetch(`${sandboxAddress()}/connector`, {
    method: 'POST',
    body: new Uint8Array(envelope(name, codec, request, PREFIX + crypto.randomUUID())),
    headers: { 'Content-Type': 'application/x-protobuf', Authorization: `Bearer ${token}` },
  });
  const { payload, payloadType } = ProtoOrvoMessage.decode(new Uint8Array(await reply.arrayBuffer()));
  if (payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES)
    throw new Error(ProtoOrvoErrorRes.decode(payload).description);
};

/** Closes all of a position where the app has no hand in it: the broker does, or the user at a desk. */
export const closeElsewhere = (
  accountId: string,
  { positionId, side, symbol }: Pick<ProtoOrvoPosition, 'positionId' | 'side' | 'symbol'>,
): Promise<void> =>
  send('PAYLOAD_TYPE_CLOSE_POSITION_REQ', ProtoOrvoClosePositionReq, {
    accountId,
    positionId,
    side,
    symbol,
    volume: 0,
  });
