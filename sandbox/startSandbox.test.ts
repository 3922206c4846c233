/*
 * Tests a whole sandbox from outside, over HTTP and WebSocket, in the binary protocol that the app
 * speaks. Most tests start a sandbox of their own with a shifted clock, talk to it through the
 * helpers below and poll until something arrives, because prices come in their own time. Whatever
 * is opened registers how to close it in one shared list, which is emptied after each test.
 */
import { execFile } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { afterEach, describe, expect, test } from 'vitest';
import { ProtoOrvoCandleType } from '../src/protocol/generated/enums.ts';
import {
  type MessageFns,
  ProtoOrvoErrorCodes,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../src/protocol/generated/envelope.ts';
import {
  ProtoOrvoCandlesReq,
  ProtoOrvoCandlesRes,
  ProtoOrvoConversionRateReq,
  ProtoOrvoConversionRateRes,
  type ProtoOrvoMarketDataEvent,
  ProtoOrvoMarketDataEvents,
  ProtoOrvoMarketDataSubscribeReq,
} from '../src/protocol/generated/market-data.ts';
import { ProtoOrvoHealthCheckRes } from '../src/protocol/generated/session.ts';
import type { PayloadName } from './connector/envelope.ts';
import { createToken } from './people/tokens.ts';
import { type RunningSandbox, startSandbox } from './startSandbox.ts';

/**
 * The days matter: currency markets are open on the first and closed on the second.
 */
const WEDNESDAY = Date.parse('2026-03-11T15:00:00Z');
const SATURDAY = Date.parse('2026-03-14T12:00:00Z');

const opened: (() => unknown)[] = [];
afterEach(async () => {
  // splice empties the list while handing it over, so nothing is closed twice. The order is
  // reversed because sockets are opened after their sandbox and should go before it.
  for (const close of opened.splice(0).reverse()) await close();
});

/** A sandbox whose clock starts at the moment given and runs on. */
const start = async (time = WEDNESDAY): Promise<RunningSandbox> => {
  // Only the distance to the real clock is fixed, so time goes on from the moment given: two real
  // seconds later it is 15:00:02 in the sandbox.
  const offset = time - Date.now();
  const sandbox = await startSandbox({ now: () => Date.now() + offset });
  opened.push(sandbox.close);
  return sandbox;
};

/**
 * The encoded message is copied into a new array because post takes only one that rests on a plain
 * ArrayBuffer. A call without a payload gets an empty one.
 */
const pack = (payloadType: number, payload: Uint8Array = new Uint8Array(0)) =>
  new Uint8Array(
    ProtoOrvoMessage.encode({
      payloadType: payloadType as ProtoOrvoPayloadType,
      payload,
      clientMsgId: 'm-1',
    }).finish(),
  );

/**
 * The HTTP status is not looked at, since the connector's errors are read from the message itself.
 */
const post = async ({ address }: RunningSandbox, body: Uint8Array<ArrayBuffer>) => {
  const headers = { 'Content-Type': 'application/x-protobuf' };
  const response = await fetch(`${address}/connector`, { method: 'POST', headers, body });
  return ProtoOrvoMessage.decode(new Uint8Array(await response.arrayBuffer()));
};

/**
 * Decodes the payload as the expected response without checking its type, so it suits only calls
 * that ought to succeed. Use errorOf for the others.
 */
const ask = async <Request, Response>(
  sandbox: RunningSandbox,
  [name, codec, request]: [PayloadName, MessageFns<Request>, Request],
  response: MessageFns<Response>,
): Promise<Response> => {
  const reply = await post(sandbox, pack(ProtoOrvoPayloadType[name], codec.encode(request).finish()));
  return response.decode(reply.payload);
};

/**
 * Type 0 marks an error. For any other type a text comes back, so an unexpected success is
 * readable in the failed assertion.
 */
const errorOf = async (reply: Promise<ProtoOrvoMessage>) => {
  const { payloadType, payload } = await reply;
  return payloadType === 0 ? ProtoOrvoErrorRes.decode(payload).errorCode : `payload type ${payloadType}`;
};

const setFaults = async ({ address }: RunningSandbox, faults: unknown) => {
  const headers = { 'Content-Type': 'application/json' };
  const body = JSON.stringify(faults);
  const response = await fetch(`${address}/sandbox/faults`, { method: 'POST', headers, body });
  return { status: response.status, body: await response.json() };
};

/**
 * Expiry is counted in seconds on the machine's own clock, not on the sandbox's shifted one. A
 * negative number gives a token that has already expired.
 */
const tokenFor = (seconds: number) =>
  createToken({ kind: 'access', sub: 'somebody', exp: Date.now() / 1000 + seconds });
const TOKEN = tokenFor(3600);

/** An open connection with everything it has received. */
const connect = async ({ port }: RunningSandbox, token = TOKEN) => {
  // The token travels as the subprotocol, because this constructor has no standard way to send a
  // header.
  const socket = new WebSocket(`ws://localhost:${port}/ws?appVersionCode=1.0&traceId=t`, token);
  // Without this, the data would be a Blob, whose bytes cannot be read at once in the listener.
  socket.binaryType = 'arraybuffer';
  opened.push(() => socket.close());
  const frames: Uint8Array[] = [];
  // Listens before waiting for the connection to open, so that no early frame is missed.
  socket.addEventListener('message', ({ data }) => frames.push(new Uint8Array(data)));
  await new Promise((resolve, reject) => {
    socket.addEventListener('open', resolve);
    socket.addEventListener('error', () => reject(new Error('refused')));
  });
  const subscribe = (...symbol: string[]) => {
    const request = ProtoOrvoMarketDataSubscribeReq.encode({ accountId: '', symbol }).finish();
    socket.send(pack(ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA_SUBSCRIBE_REQ, request));
  };
  // Decodes all frames anew at each call, in the order of their arrival, so polling sees whatever
  // has come in since.
  const prices = (): ProtoOrvoMarketDataEvent[] =>
    frames
      .map((frame) => ProtoOrvoMessage.decode(frame))
      .filter(({ payloadType }) => payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA)
      .flatMap(({ payload }) => ProtoOrvoMarketDataEvents.decode(payload).event);
  return { socket, frames, subscribe, prices };
};

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

describe('prices', () => {
  test('move after a subscription, and stay in step with candles and conversion rates', async () => {
    const sandbox = await start();
    const { socket, subscribe, prices } = await connect(sandbox);
    // The server has to confirm the subprotocol it was offered.
    expect(socket.protocol).toBe(TOKEN);
    await expect(connect(sandbox, tokenFor(-1))).rejects.toThrow('refused');

    subscribe('EURUSD', 'US500');
    // At least five different bids are needed, so a price that is merely repeated does not count
    // as moving.
    await expect
      .poll(() => new Set(prices().map(({ bid }) => bid)).size, { timeout: 4000 })
      .toBeGreaterThan(4);
    for (const { symbol, bid = 0, ask: offer = 0 } of prices()) {
      expect(offer).toBeGreaterThan(bid);
      // Rounding must change nothing: a EURUSD bid may have five decimals at most and a US500 bid
      // one.
      expect(bid).toBe(Number(bid.toFixed(symbol === 'EURUSD' ? 5 : 1)));
    }

    const latest = prices().findLast(({ symbol }) => symbol === 'EURUSD');
    // Lies one minute ahead of the start, so that the hour which has just begun falls within the
    // range.
    const toTime = WEDNESDAY / 1000 + 60;
    const { candle } = await ask(
      sandbox,
      [
        'PAYLOAD_TYPE_CANDLES_REQ',
        ProtoOrvoCandlesReq,
        {
          accountId: '',
          symbols: ['EURUSD'],
          fromTime: toTime - 7 * 86_400,
          toTime,
          type: ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1,
        },
      ],
      ProtoOrvoCandlesRes,
    );
    // Three digits allow a difference below 0.0005, as the price may move between the push and
    // this call.
    expect(candle.at(-1)?.close).toBeCloseTo(latest?.bid ?? 0, 3);
    expect(candle.at(-1)?.time).toBe('2026-03-11T15:00:00.000Z');
    // March 7 is the Saturday within the seven days asked for, when this market has no candles.
    expect(candle.some(({ time }) => time.startsWith('2026-03-07'))).toBe(false);
    const { rate } = await ask(
      sandbox,
      ['PAYLOAD_TYPE_CONVERSION_RATE_REQ', ProtoOrvoConversionRateReq, { from: 'eur', to: 'USD' }],
      ProtoOrvoConversionRateRes,
    );
    // The currency is asked for as "eur" in small letters, which must work too.
    expect(rate).toBeCloseTo(latest?.bid ?? 0, 3);
  });

  test('go on when the clock is set back', async () => {
    // The clock reads this variable at each call, so changing it later moves a sandbox that is
    // already running.
    let offset = WEDNESDAY - Date.now();
    const sandbox = await startSandbox({ now: () => Date.now() + offset });
    opened.push(sandbox.close);
    const { subscribe, prices } = await connect(sandbox);
    subscribe('EURUSD');
    await expect.poll(() => prices().length).toBeGreaterThan(0);
    // Goes back one whole day. Prices must go on with times of March 10 and not wait until the
    // clock has caught up.
    offset -= 86_400_000;
    await expect.poll(() => prices().at(-1)?.time, { timeout: 4000 }).toContain('2026-03-10');
  });

  test('stand still in a closed market, while others move at the weekend', async () => {
    const { subscribe, prices } = await connect(await start(SATURDAY));
    subscribe('EURUSD', 'BTCUSD', 'US500.247');
    // EURUSD should arrive once, so the other eight or more events have to come from the two
    // symbols that still move.
    await expect.poll(() => prices().length, { timeout: 4000 }).toBeGreaterThan(8);
    const closed = prices().filter(({ symbol }) => symbol === 'EURUSD');
    // Sent without waiting for a change, which would never come. New York had daylight saving by then.
    expect(closed).toMatchObject([{ time: '2026-03-13T21:00:00.000Z', bid: expect.any(Number) }]);
    expect(new Set(prices().map(({ symbol }) => symbol)).size).toBe(3);
  });
});

test('calls that cannot be answered get the error that says why', async () => {
  const sandbox = await start();
  expect(await errorOf(post(sandbox, pack(99)))).toBe(ProtoOrvoErrorCodes.ERROR_CODES_UNSUPPORTED_PAYLOAD);
  expect(await errorOf(post(sandbox, pack(ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ)))).toBe(
    ProtoOrvoErrorCodes.ERROR_CODES_UNAUTHORIZED,
  );
  // Both bytes announce that more will follow and nothing does, so this cannot be read as a
  // message.
  expect(await errorOf(post(sandbox, Uint8Array.of(0xff, 0xff)))).toBe(
    ProtoOrvoErrorCodes.ERROR_CODES_BAD_REQUEST,
  );
  // The query is left out of the message, which names only the method and the path.
  const missing = await fetch(`${sandbox.address}/bff/v1/nothing?a=1`);
  expect([missing.status, await missing.json()]).toEqual([
    404,
    { message: 'The sandbox has no GET /bff/v1/nothing' },
  ]);
});

describe('faults', () => {
  test('on sockets', async () => {
    const sandbox = await start();
    const { socket, frames, subscribe, prices } = await connect(sandbox);

    await setFaults(sandbox, { silence: true });
    subscribe('EURUSD');
    // That nothing comes can only be shown by waiting for a while.
    await pause(300);
    expect(frames).toHaveLength(0);

    await setFaults(sandbox, { silence: false, doublePush: true, latePushMs: 200 });
    // Taken before the subscription is sent, so the whole delay lies within the measured time.
    const asked = performance.now();
    subscribe('USDJPY');
    await expect.poll(() => prices().filter(({ symbol }) => symbol === 'USDJPY').length).toBeGreaterThan(1);
    // The push is 200 ms late; one millisecond is left for rounding.
    expect(performance.now() - asked).toBeGreaterThan(199);
    const [first, second] = prices().filter(({ symbol }) => symbol === 'USDJPY');
    expect(second).toEqual(first);

    await fetch(`${sandbox.address}/sandbox/faults`, { method: 'DELETE' });
    await setFaults(sandbox, { garbageFrame: true });
    // Searched for in the raw frames, since prices would try to decode the garbage as well.
    await expect.poll(() => frames.some((frame) => frame[0] === 0xff)).toBe(true);

    // The first fault ends the open connection and the second keeps a new one from being made.
    await setFaults(sandbox, { dropSockets: true, refuseSockets: true });
    await expect.poll(() => socket.readyState).toBe(WebSocket.CLOSED);
    await expect(connect(sandbox)).rejects.toThrow('refused');
  });

  test('on calls', async () => {
    const sandbox = await start();
    const getTime = () => errorOf(post(sandbox, pack(ProtoOrvoPayloadType.PAYLOAD_TYPE_SERVER_TIME_REQ)));
    const isLocked = async () => {
      const reply = await post(sandbox, pack(ProtoOrvoPayloadType.PAYLOAD_TYPE_HEALTH_CHECK_REQ));
      return ProtoOrvoHealthCheckRes.decode(reply.payload).isInCooldown;
    };

    const error = ProtoOrvoErrorCodes.ERROR_CODES_INVALID_ACCOUNT;
    await setFaults(sandbox, { nextCallError: error });
    // A reading that comes first leaves it to the trade that is meant.
    expect(await getTime()).toBe('payload type 61');
    await setFaults(sandbox, { calls: { SERVER_TIME: { error } } });
    // The calls run one after the other. The first uses up the fault and the second succeeds. This
    // error's code is 0, so a check for a truthy value would overlook it.
    expect([await getTime(), await getTime()]).toEqual([0, 'payload type 61']);

    await setFaults(sandbox, { rateLimitMs: 1000 });
    // The health check is still answered during the cooldown; otherwise nobody could learn how
    // long it lasts.
    expect([await getTime(), await isLocked()]).toEqual([10, true]);
    await expect.poll(isLocked, { timeout: 4000 }).toBe(false);
    expect(await getTime()).toBe('payload type 61');

    await setFaults(sandbox, { http502: true });
    // An ordinary back end fails, while the control address and the network check are spared.
    const statuses = ['/client-area/api/licence/config', '/sandbox', '/generate_204'].map(
      async (path) => (await fetch(`${sandbox.address}${path}`)).status,
    );
    expect(await Promise.all(statuses)).toEqual([502, 200, 204]);
  });

  test.each([
    [{ silense: true }, 'no fault "silense"'],
    [{ latePushMs: '20' }, '"latePushMs" must be a number'],
    [{ nextCallError: 11 }, '"nextCallError" must be an error code'],
    [[], 'Send a JSON object'],
  ])('%j is refused', async (faults, problem) => {
    // A refusal has to name the problem, so that a misspelt fault is noticed and not silently
    // ignored.
    const { status, body } = await setFaults(await start(), faults);
    expect([status, body.message]).toEqual([400, expect.stringContaining(problem)]);
  });
});

test('flags reach whoever listens, with every change', async () => {
  const { address } = await start();
  const headers = { 'Content-Type': 'application/json' };
  const stream = await fetch(`${address}/flags/meval`, {
    method: 'REPORT',
    headers,
    body: '{"key":"guest"}',
  });
  const reader = stream.body?.pipeThrough(new TextDecoderStream()).getReader();
  // Expects one chunk to hold exactly one event. The pattern is anchored at both ends, so two
  // events in a chunk would fail to match.
  const read = async () =>
    JSON.parse(/^event: put\ndata: (.+)\n\n$/.exec((await reader?.read())?.value ?? '')![1]!);
  // Guests would have no tabs.
  expect(await read()).not.toHaveProperty('NATIVE_ONBOARDING_02_2026');
  await fetch(`${address}/flags`, { method: 'POST', headers, body: '{"SOME_FLAG":{"ms":500}}' });
  // The change is pushed on the stream that is already open, together with the flags that were
  // there before.
  expect(await read()).toMatchObject({
    LOGIN_FROM_MOBILE_2026_02: { value: true },
    SOME_FLAG: { value: { ms: 500 }, version: 2 },
  });
});

test('a taken port is named, with the way out', async () => {
  // The first sandbox holds the port, and main.ts is then started as a process of its own on the
  // same one.
  const { port } = await start();
  const main = fileURLToPath(new URL('./main.ts', import.meta.url));
  const env = { ...process.env, SANDBOX_PORT: String(port) };
  // Always resolves, because the failure is what is wanted: the exit code and the error output are
  // compared below.
  const result = await new Promise((resolve) => {
    execFile(process.execPath, [main], { env }, (error, _output, problem) => resolve([error?.code, problem]));
  });
  expect(result).toEqual([1, expect.stringContaining(`Port ${port} is taken`)]);
});
