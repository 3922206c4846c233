/*
 * Talks to a sandbox directly, by HTTP and a WebSocket, in the messages of the app's protocol.
 * `startTrader` starts the sandbox, makes an access token for one person and has the socket open
 * before it returns. Orders go through `call`, which posts an envelope and decodes the reply. What
 * the broker pushes meanwhile gathers in `received` until `takePushes` empties it. The sandbox
 * reads its time from `clock`, so a test moves it by setting `clock.now`.
 */
import { onTestFinished } from 'vitest';
import { envelope, type PayloadName } from '../sandbox/connector/envelope.ts';
import type { Push } from '../sandbox/desk/Feed.ts';
import { createPeople } from '../sandbox/people/createPeople.ts';
import { createToken } from '../sandbox/people/tokens.ts';
import { startSandbox } from '../sandbox/startSandbox.ts';
import {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoPortfolioChangeSubscribeReq,
} from '../src/protocol/generated/account-events.ts';
import {
  type MessageFns,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../src/protocol/generated/envelope.ts';
import { protoOrvoErrorCodesToJSON } from '../src/protocol/generated/json/envelope.ts';
import {
  ProtoOrvoCancelOrderReq,
  ProtoOrvoClosePositionReq,
  ProtoOrvoClosePositionRes,
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrderGroupRes,
  ProtoOrvoOrderRes,
  ProtoOrvoProtectOrderReq,
} from '../src/protocol/generated/orders.ts';
import { deskControls } from './deskControls.ts';
import { TEST_MOMENT } from './testClock.ts';

export type Received = Push | { kind: 'error'; message: ProtoOrvoErrorRes };

/**
 * Tells how to decode a frame from the socket and which kind to file it under. A type that is
 * missing here is not recorded. Margin call and stop out share a message, so only the kind tells
 * them apart.
 */
const PUSHES: Partial<
  Record<number, readonly [Received['kind'], { decode: (bytes: Uint8Array) => unknown }]>
> = {
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_PORTFOLIO_EVENT]: ['portfolio', ProtoOrvoPortfolioChangeEvent],
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT]: ['metrics', ProtoOrvoAccountMetricsEvent],
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_EVENT]: ['order', ProtoOrvoOrderEvent],
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_MARGIN_CALL]: ['marginCall', ProtoOrvoMarginCallEvent],
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_STOP_OUT]: ['stopOut', ProtoOrvoMarginCallEvent],
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES]: ['error', ProtoOrvoErrorRes],
};

/**
 * The middle of the request names that `follow` builds, such as
 * PAYLOAD_TYPE_ACCOUNT_METRICS_SUBSCRIBE_REQ.
 */
const STREAMS = ['PORTFOLIO_EVENTS', 'ACCOUNT_METRICS', 'ACCOUNT_EVENTS', 'ACCOUNT_ORDER_EVENTS'] as const;

/** A sandbox whose clock stands until it is set, and a client that speaks to it without any of the app. */
export const startTrader = async ({ name = 'ann', login = '5001', time = TEST_MOMENT } = {}) => {
  const clock = { now: time };
  const sandbox = await startSandbox({ now: () => clock.now });
  // Registered at once, so the sandbox also closes when a later step of the start fails.
  onTestFinished(sandbox.close);
  const accountId = `default:${login}`;
  // The @ keeps `ann` from matching a longer name such as anna@. A name that nobody has raises no
  // error here but leaves `sub` empty.
  const sub = createPeople().find(({ email }) => email.startsWith(`${name}@`))?.identity ?? '';
  // An hour ahead in seconds, by the date of the process and not by `clock`. Setting `clock.now`
  // leaves the token as it is.
  const token = createToken({ kind: 'access', sub, exp: Date.now() / 1000 + 3600 });

  const request = (method: string, path: string, body?: object) =>
    fetch(`${sandbox.address}${path}`, {
      method,
      body: body && JSON.stringify(body),
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` },
    });
  const post = (message: Uint8Array, signal?: AbortSignal) =>
    fetch(`${sandbox.address}/connector`, {
      method: 'POST',
      body: new Uint8Array(message),
      headers: { 'Content-Type': 'application/x-protobuf', Authorization: `Bearer ${token}` },
      signal,
    });
  /** Rejects with the name of the error's code. */
  const call =
    <Request, Response>(type: PayloadName, codec: MessageFns<Request>, response: MessageFns<Response>) =>
    async (fields: Parameters<MessageFns<Request>['fromPartial']>[0], id: string = crypto.randomUUID()) => {
      // The given fields come last, so a test can name another account than its own. With an `id`
      // of its own it can also send the same request twice.
      const reply = await post(
        envelope(type, codec, codec.fromPartial(Object.assign({ accountId }, fields)), id),
      );
      const { payloadType, payload } = ProtoOrvoMessage.decode(new Uint8Array(await reply.arrayBuffer()));
      // The payload type decides between result and error; the HTTP status is not looked at.
      if (payloadType !== ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES) return response.decode(payload);
      throw new Error(protoOrvoErrorCodesToJSON(ProtoOrvoErrorRes.decode(payload).errorCode));
    };

  const socket = new WebSocket(`ws://localhost:${sandbox.port}/connector/ws/`, token);
  socket.binaryType = 'arraybuffer';
  // Tests hold this same array, so it is emptied in place and never replaced.
  const received: Received[] = [];
  // Holds one waiter. `takePushes` must have resolved before it is called again, or the second
  // call takes the place of the first, which then waits forever.
  let onEcho = () => {};
  socket.addEventListener('message', ({ data }) => {
    const { payloadType, payload } = ProtoOrvoMessage.decode(new Uint8Array(data));
    const [kind, codec] = PUSHES[payloadType] ?? [];
    if (codec) received.push({ kind, message: codec.decode(payload) } as Received);
    if (payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_RES) onEcho();
  });
  // Sending on a socket that is still connecting throws, so nothing is sent before this.
  await new Promise((resolve) => socket.addEventListener('open', resolve));
  // All of these requests have the same one field.
  const send = (type: PayloadName, account = accountId) =>
    socket.send(new Uint8Array(envelope(type, ProtoOrvoPortfolioChangeSubscribeReq, { accountId: account })));
  /** All that was pushed since the last time. Frames keep their order, so an echo comes after the last of them. */
  const takePushes = async (): Promise<Received[]> => {
    // `onEcho` is set before the request goes out, so the echo finds its waiter. If three pushes
    // were sent ahead of the echo, all three are in `received` by the time this resolves.
    await new Promise<void>((resolve) => {
      onEcho = resolve;
      send('PAYLOAD_TYPE_TOKEN_UPDATE_REQ', '');
    });
    return received.splice(0);
  };
  // Sends one request per stream, for the trader's own account unless another is given. The result
  // holds what has arrived up to the echo, including earlier pushes that were not yet taken; call
  // `takePushes` first to leave those out.
  const follow = (verb: 'SUBSCRIBE' | 'UNSUBSCRIBE') => (account?: string) => {
    for (const stream of STREAMS) send(`PAYLOAD_TYPE_${stream}_${verb}_REQ`, account);
    return takePushes();
  };

  return {
    ...deskControls(() => sandbox.address),
    address: sandbox.address,
    accountId,
    clock,
    socket,
    received,
    request,
    post,
    call,
    takePushes,
    subscribe: follow('SUBSCRIBE'),
    unsubscribe: follow('UNSUBSCRIBE'),
    setFaults: (faults: object) => request('POST', '/sandbox/faults', faults),
    place: call('PAYLOAD_TYPE_NEW_ORDER_REQ', ProtoOrvoNewOrderReq, ProtoOrvoOrderGroupRes),
    modify: call('PAYLOAD_TYPE_MODIFY_ORDER_REQ', ProtoOrvoModifyOrderReq, ProtoOrvoOrderRes),
    protect: call('PAYLOAD_TYPE_PROTECT_ORDER_REQ', ProtoOrvoProtectOrderReq, ProtoOrvoOrderGroupRes),
    cancel: call('PAYLOAD_TYPE_CANCEL_ORDER_REQ', ProtoOrvoCancelOrderReq, ProtoOrvoOrderRes),
    close: call('PAYLOAD_TYPE_CLOSE_POSITION_REQ', ProtoOrvoClosePositionReq, ProtoOrvoClosePositionRes),
  };
};
