/*
 * Runs the client from createHttpAPIClient against a test connector that records the calls it gets
 * and gives a prepared answer. The tests follow a call through its interceptors, the wait for a
 * token, the request and the events that report its end. Much of it concerns orders: when one must
 * not be sent, and when its outcome has to be called unknown. Fake clocks and shortened limits
 * stand in for real waiting.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ProtoOrvoErrorCodes, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import {
  ProtoOrvoClosePositionReq,
  ProtoOrvoClosePositionRes,
  ProtoOrvoNewOrderReq,
} from '#/protocol/generated/orders';
import { ProtoOrvoServerTimeRes } from '#/protocol/generated/session';
import { createDeferred } from '../../../test/doubles/createDeferred';
import { pack, packError, startTestConnector } from '../../../test/doubles/startTestConnector';
import { createHttpAPIClient } from './HttpAPIClient';

/**
 * The answer for tests that need a call to succeed; its 5 is what getServerTime then resolves to.
 */
const serverTime = pack('PAYLOAD_TYPE_SERVER_TIME_RES', ProtoOrvoServerTimeRes, { unixMs: 5 });

describe('a call', () => {
  it('carries its id and the headers that have a value', async () => {
    const { url, calls } = await startTestConnector({ answer: () => ({ body: serverTime }) });
    // Nothing is meant to answer at this address. The call arrives only because the address
    // returned by the interceptor replaces it.
    const client = createHttpAPIClient('http://elsewhere.test');
    client.setInterceptor(async (_, { headers }) => ({
      address: url,
      headers: { ...headers, Authorization: undefined, 'X-Kept': 'yes' },
    }));
    await expect(client.getServerTime({})).resolves.toEqual({ unixMs: 5 });
    // The default lets a missing call fail in the expectations below instead of in the
    // destructuring.
    const [{ message, headers } = { message: undefined, headers: {} }] = calls;
    expect(message?.payloadType).toBe(ProtoOrvoPayloadType.PAYLOAD_TYPE_SERVER_TIME_REQ);
    expect(message?.clientMsgId).toMatch(/^[0-9a-f-]{36}$/);
    expect(headers).toMatchObject({
      'x-trace-id': message?.clientMsgId,
      'content-type': 'application/x-protobuf',
      'x-kept': 'yes',
    });
    expect(headers).not.toHaveProperty('authorization');
  });

  it('goes to the connector of another account with the same credentials', async () => {
    const { url, calls } = await startTestConnector({ answer: () => ({ body: serverTime }) });
    const client = createHttpAPIClient('http://elsewhere.test');
    client.setInterceptor(async (_, context) => ({ ...context, headers: { Authorization: 'Bearer t' } }));
    // The second argument wins over the address in the interceptor's context, while the headers
    // still come from the interceptor. Only the recorded call matters here, not the reply.
    await client.getAccountPortfolio({ accountId: 'default:2' }, url);
    expect(calls[0]?.headers.authorization).toBe('Bearer t');
  });

  // Interceptors run before the part of sendProtoMessage that reports failures. A refusal
  // therefore reaches the caller as the very same error object, with no request created and no
  // error event.
  it('that an interceptor refuses is never sent, and nobody but its caller hears of it', async () => {
    const { url, calls } = await startTestConnector({ answer: () => ({ body: serverTime }) });
    const client = createHttpAPIClient(url);
    const heard = vi.fn();
    client.onBeforeRequestCreated(heard);
    client.onError(heard);
    client.interceptors.error.use(heard);
    const refusal = new Error('not now');
    const letThrough = client.interceptors.request.use(() => {
      throw refusal;
    });
    await expect(client.getServerTime({})).rejects.toBe(refusal);
    expect([calls, heard.mock.calls]).toEqual([[], []]);

    // What use returned takes the interceptor out again, so the same client can send.
    letThrough();
    await expect(client.getServerTime({})).resolves.toEqual({ unixMs: 5 });
  });
});

describe('while the token is awaited', () => {
  const start = async () => {
    const { url, calls } = await startTestConnector({ answer: () => ({ body: serverTime }) });
    const token = createDeferred();
    const client = createHttpAPIClient(url);
    client.setInterceptor(async (_, context) => {
      await token.promise;
      return context;
    });
    // Only these three are faked. Date is among them because the wait for an order is also
    // measured by the clock, and setImmediate stays real because a test below waits with it.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    onTestFinished(() => void vi.useRealTimers());
    return { client, calls, token };
  };
  type Token = Awaited<ReturnType<typeof start>>['token'];

  // The two ways to run out of time. In the first, the 5000 ms timer fires although the token
  // never came. In the second, the clock jumps 60 seconds without firing timers and the token wins
  // the race, so only the comparison of 60000 with 5000 stops the order.
  it.each<[string, (token: Token) => void]>([
    ['its price is another by now', () => vi.advanceTimersByTime(5000)],
    [
      'the phone has slept, and its timers with it',
      (token) => {
        vi.setSystemTime(Date.now() + 60_000);
        token.resolve();
      },
    ],
  ])('a new order is given up when %s', async (_, wait) => {
    const { client, calls, token } = await start();
    const placement = client.placeOrder({ ...ProtoOrvoNewOrderReq.create(), volume: 1 });
    // Follows without an await, so placeOrder must have started its timer synchronously; otherwise
    // the clock would move too early.
    wait(token);
    await expect(placement).rejects.toThrow('was not sent');
    // A token that comes after the order was given up must not send it either. The real
    // setImmediate below leaves time for such a call to show.
    token.resolve();
    await new Promise(setImmediate);
    expect(calls).toEqual([]);
  });

  it('any other call goes out late', async () => {
    const { client, token } = await start();
    const call = client.getServerTime({});
    vi.advanceTimersByTime(60_000);
    token.resolve();
    // Resolving the token only queues what follows, so the request itself is made with real timers
    // again.
    vi.useRealTimers();
    await expect(call).resolves.toEqual({ unixMs: 5 });
  });
});

describe('a failure', () => {
  const { ERROR_CODES_TOO_MANY_REQUESTS, ERROR_CODES_CLIENT_NO_CONN, UNRECOGNIZED } = ProtoOrvoErrorCodes;
  const refusal = packError(ERROR_CODES_TOO_MANY_REQUESTS, 'Too many requests');

  // The columns are the answer, the expected code, the text kept from the reply and whether the
  // outcome stays unknown. Only a readable refusal with the usual status settles the outcome;
  // after anything else here the connector may or may not have acted.
  it.each([
    ['a refusal', { body: refusal }, ERROR_CODES_TOO_MANY_REQUESTS, 'Too many requests', false],
    ['a refusal with another status', { status: 503, body: refusal }, UNRECOGNIZED, '0', true],
    ['a page of a gateway', { status: 502, body: '<html>' }, UNRECOGNIZED, /^\[http-request\] Failed/, true],
    ['an empty reply', { body: new Uint8Array() }, UNRECOGNIZED, /^$/, true],
    ['garbage', { body: Uint8Array.of(0x12, 0x7f) }, UNRECOGNIZED, /^\[http-request\] Failed/, true],
    [
      'an unreadable reply',
      { body: Uint8Array.of(0x08, 61, 0x12, 0x02, 0x08, 0xff) },
      UNRECOGNIZED,
      /Unreadable reply to getServerTime/,
      true,
    ],
  ])('by %s', async (_, body, errorCode, responseBody, isOutcomeUnknown) => {
    const { url } = await startTestConnector({ answer: () => body });
    // Turns the rejection into a value for two checks. A call that succeeded would fail the first
    // of them, as its reply has no such name.
    const error = await createHttpAPIClient(url)
      .getServerTime({})
      .catch((failure) => failure);
    expect(error).toMatchObject({ name: 'TradingSDKError', errorCode, address: url, isOutcomeUnknown });
    // A plain string matches anywhere in the text, so the empty reply needs /^$/ to prove that
    // nothing was kept.
    expect(error.responseBody).toMatch(responseBody);
  });

  // An empty address, one where no connection is expected and one that is no valid URL all end
  // with the same code, and the end is reported exactly once.
  it.each(['', 'http://127.0.0.1:1/', 'http://['])('by the address "%s"', async (address) => {
    const client = createHttpAPIClient(address);
    const settled = vi.fn();
    client.onBeforeResponseReported(({ error }) => settled(error?.errorCode));
    await expect(client.getServerTime({})).rejects.toMatchObject({ errorCode: ERROR_CODES_CLIENT_NO_CONN });
    expect(settled.mock.calls).toEqual([[ERROR_CODES_CLIENT_NO_CONN]]);
  });

  it('of the network is a timeout once the time is over', async () => {
    const client = createHttpAPIClient('http://127.0.0.1:1/');
    client.onBeforeRequestCreated(() => {
      // The connection fails just as in the test above, but the clock now says that a minute has
      // passed, and this alone turns the failure into a timeout.
      const clock = vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000);
      onTestFinished(() => clock.mockRestore());
    });
    await expect(client.getServerTime({})).rejects.toMatchObject({
      errorCode: ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_TIMEOUT,
      description: 'Exceed the maximum time to await the requested response',
    });
  });

  it('reaches those who watch the traffic', async () => {
    const { url } = await startTestConnector({ answer: () => ({ body: refusal }) });
    const client = createHttpAPIClient(url);
    const heard: unknown[] = [];
    client.interceptors.error.use((error) => heard.push(error));
    client.onError(({ method }) => heard.push(method));
    // Listening matters: the error envelope is built only if somebody observes responses.
    client.onResponse(({ payloadType, clientMsgId }) => heard.push({ payloadType, clientMsgId }));
    client.onSuccess(() => heard.push('success'));
    await expect(client.getServerTime({})).rejects.toThrow('Too many requests');
    // Also fixes the order: error interceptors first, then the error event, then a response
    // envelope with an empty id, since it answers no particular message. No success is heard.
    expect(heard).toEqual([{ errorCode: 10 }, 'getServerTime', { payloadType: 0, clientMsgId: '' }]);
  });
});

describe('trading', () => {
  it('leaves open what became of an order without a reply, and never sends it again', async () => {
    const { url, calls } = await startTestConnector();
    const client = createHttpAPIClient(url);
    // Shortens the minute that a call may take.
    client.onBeforeRequestCreated(({ xhr }) =>
      Object.defineProperty(xhr, 'timeout', { get: () => 100, set: () => {} }),
    );
    const order = ProtoOrvoNewOrderReq.create({
      accountId: 'default:1',
      symbol: 'EURUSD',
      volume: 1,
      type: ProtoOrvoOrderType.ORDER_TYPE_MARKET,
      side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
    });
    await expect(client.placeOrder(order)).rejects.toMatchObject({
      errorCode: ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_TIMEOUT,
      isOutcomeUnknown: true,
    });
    // Waits longer than the 100 ms limit set above, so that a second attempt would have reached
    // the connector before the calls are counted.
    await new Promise((resolve) => setTimeout(resolve, 150));
    expect(calls.map(({ message }) => ProtoOrvoNewOrderReq.decode(message.payload))).toEqual([order]);
  });

  it.each(['placeOrder', 'modifyOrder', 'protectOrder', 'cancelOrder', 'closePosition'] as const)(
    'does not take the reply to another call for the success of %s',
    async (method) => {
      const body = pack('PAYLOAD_TYPE_SERVER_TIME_RES', ProtoOrvoServerTimeRes, { unixMs: 0 });
      const client = createHttpAPIClient((await startTestConnector({ answer: () => ({ body }) })).url);
      const onSuccess = vi.fn();
      client.onSuccess(onSuccess);
      // One request with the fields of all five methods, so that the same object can be passed to
      // each of them.
      const request = {
        ...ProtoOrvoNewOrderReq.create(),
        volume: 1,
        positionId: '1',
        orderCode: 'OC1',
        order: undefined,
      };
      await expect(client[method](request)).rejects.toMatchObject({ isOutcomeUnknown: true });
      // Success is emitted as soon as the reply is returned to sendProtoMessage, so the wrong kind
      // of reply has to be noticed before that.
      expect(onSuccess).not.toHaveBeenCalled();
    },
  );

  // On the wire a volume of 0 stands for the whole position, as the last expectation shows. A 0
  // that came from a miscalculation would close everything, so callers must write 'whole'.
  it('closes a whole position only when told so', async () => {
    const body = pack('PAYLOAD_TYPE_CLOSE_POSITION_RES', ProtoOrvoClosePositionRes, {
      accountId: 'default:1',
      positionId: 'p',
    });
    const { url, calls } = await startTestConnector({ answer: () => ({ body }) });
    const client = createHttpAPIClient(url);
    const position = { accountId: 'default:1', positionId: 'p', symbol: 'EURUSD', side: 0 } as const;
    // The cast brings in a value that the types forbid but that may still turn up at run time.
    for (const volume of [0, -1, Number.NaN, Number.POSITIVE_INFINITY, undefined as unknown as number]) {
      await expect(client.closePosition({ ...position, volume })).rejects.toThrow('cannot be closed');
    }
    await client.closePosition({ ...position, volume: 0.5 });
    await client.closePosition({ ...position, volume: 'whole' });
    const volumes = calls.map(({ message }) => ProtoOrvoClosePositionReq.decode(message.payload).volume);
    // Two entries also prove that none of the five refused volumes was sent: 0.5 went out as it is
    // and 'whole' as 0.
    expect(volumes).toEqual([0.5, 0]);
  });
});
