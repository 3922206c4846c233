/*
 * Runs WebsocketClient against a test connector on real local sockets and looks at both ends: the
 * states and messages the client reports, and the connections, tokens and requests the connector
 * has received. The first group covers opening, moving, closing and replacing a line, the second
 * the matching of replies and the handing out of events. Long waits are cut short by recordWaits
 * or moved by fake timers, and results that cross the network are polled for. Stubbed globals are
 * put back after each test, and clients are disconnected when theirs ends.
 */
import { once } from 'node:events';
import { createServer } from 'node:net';
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import {
  ProtoOrvoErrorCodes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import { ProtoOrvoTokenUpdateRes } from '#/protocol/generated/session';
import { pack, packError, startTestConnector } from '../../../test/doubles/startTestConnector';
import { WebsocketClient } from './WebsocketClient';

/**
 * With these numbers the waits before a new attempt are 1000 + 2000 = 3000, then 5000 and 7000,
 * and then 8000 again and again, as 9000 is over the maximum. recordWaits lists the same values,
 * so the two must change together.
 */
const WAITS = { initialReconnectDelay: 1000, backoffIncrement: 2000, maximumBackoff: 8000 };

const createClient = (address: string) => {
  // Disconnecting at the end of the test keeps a client from trying to reconnect while the next
  // one runs.
  const client = new WebsocketClient(address, { appVersionCode: '1.2.3', ...WAITS });
  onTestFinished(() => client.disconnect());
  return client;
};

/**
 * Every wait of the client is over at once; how long it would have been is kept. The timers of the sockets
 * themselves are left alone.
 */
const recordWaits = (...shortened: number[]): number[] => {
  // The array is handed out at once and goes on filling, so a test can empty it and see only the
  // waits that come after.
  const waits: number[] = [];
  // The real function is taken before the stub replaces it; otherwise the stub would call itself.
  const { setTimeout } = globalThis;
  vi.stubGlobal('setTimeout', (run: () => void, wait: number) => {
    // Waits are told apart by their length alone. One that is not in the list runs in full, and a
    // test names further ones to be shortened as arguments.
    if (![3000, 5000, 7000, 8000, ...shortened].includes(wait)) return setTimeout(run, wait);
    waits.push(wait);
    return setTimeout(run, 1);
  });
  return waits;
};

afterEach(() => {
  vi.unstubAllGlobals();
});

const withToken = (token: string) => ({ getToken: async () => token });

describe('the connection', () => {
  it('comes back by itself, with waits that grow until it is open again', async () => {
    const { port, wsUrl, close } = await startTestConnector();
    // The port is known but nobody listens on it any more, so each attempt fails until a connector
    // is started there again.
    close();
    const waits = recordWaits();
    const client = createClient(wsUrl);
    const states: unknown[] = [];
    client.onConnect(({ address }) => states.push(['open', address, client.state]));
    client.onDisconnect(({ address, code }) => states.push(['closed', address, code, client.state]));

    client.connect();
    await expect.poll(() => waits.length).toBeGreaterThan(5);
    expect(waits.slice(0, 5)).toEqual([3000, 5000, 7000, 8000, 8000]);

    const connector = await startTestConnector({ port });
    await expect.poll(() => client.state).toBe('connected');
    waits.length = 0;
    states.length = 0;
    // Ends the socket without a closing handshake, which the client sees as code 1006.
    connector.connections[0]?.socket.terminate();
    await expect.poll(() => connector.connections.length).toBe(2);
    await expect.poll(() => client.state).toBe('connected');
    // One wait of 3000, not 8000: the successful opening has set the growth back to its start.
    expect(waits).toEqual([3000]);
    expect(states).toEqual([
      ['closed', wsUrl, 1006, 'disconnected'],
      ['open', wsUrl, 'connected'],
    ]);
  });

  it('moves to a new address, and stays for a new token alone', async () => {
    recordWaits();
    const [first, second] = [await startTestConnector(), await startTestConnector()];
    const client = createClient(first.wsUrl);
    client.connect({ address: first.wsUrl, tokenProvider: withToken('') });
    await expect.poll(() => client.state).toBe('connected');

    // Same address, new token: no connection is made for it, which is why the list below holds one
    // token for the first connector and one for the second.
    client.connect({ address: first.wsUrl, tokenProvider: withToken('renewed') });
    client.connect({ address: second.wsUrl, tokenProvider: withToken('renewed') });
    await expect.poll(() => second.connections.length).toBe(1);
    const all = [...first.connections, ...second.connections];
    expect(all.map(({ token }) => token)).toEqual(['', 'renewed']);
    expect(all.map(({ query }) => query.get('appVersionCode'))).toEqual(['1.2.3', '1.2.3']);
    expect(new Set(all.map(({ query }) => query.get('traceId'))).size).toBe(2);
    // Above OPEN are CLOSING and CLOSED, and either will do here.
    expect(first.connections[0]?.socket.readyState).toBeGreaterThan(WebSocket.OPEN);

    // The token does not travel on to an address that is given without one.
    client.connect({ address: first.wsUrl });
    await expect.poll(() => first.connections.map(({ token }) => token)).toEqual(['', '']);
  });

  it('drops an attempt that was overtaken by a disconnect, and starts over when asked', async () => {
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    // Keeps the resolver of each token request, so the test decides when a token arrives: the
    // first one only after the disconnect.
    const tokens: ((token: string) => void)[] = [];
    client.connect({ tokenProvider: { getToken: () => new Promise((resolve) => tokens.push(resolve)) } });
    client.disconnect();
    tokens[0]?.('late');
    // Given without a provider, and the earlier one is asked again, so the second resolver belongs
    // to this attempt.
    client.connect();
    tokens[1]?.('in-time');
    await expect.poll(() => client.state).toBe('connected');
    expect(connections.map(({ token }) => token)).toEqual(['in-time']);

    const waits = recordWaits();
    client.disconnect();
    await expect.poll(() => client.state).toBe('disconnected');
    // A close that was asked for must not start a wait for a new attempt.
    expect(waits).toEqual([]);
  });

  it('stays closed when a phone opens the socket all the same', async () => {
    // As on Android, where closing does nothing until the socket is open.
    class SlowToClose extends WebSocket {
      override close() {
        if (this.readyState !== WebSocket.CONNECTING) super.close();
      }
    }
    vi.stubGlobal('WebSocket', SlowToClose);
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    const connected = vi.fn();
    client.onConnect(connected);
    client.connect();
    // The socket is there one step later.
    await undefined;
    client.disconnect();
    // The connector did get a connection, so the client has to close it once it opens, and must do
    // so without telling its observers.
    await expect.poll(() => connections[0]?.socket.readyState).toBe(WebSocket.CLOSED);
    expect(connected).not.toHaveBeenCalled();
  });

  it('does not wait for a dead line to confirm the close before it opens the next', async () => {
    recordWaits();
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    const states: string[] = [];
    client.onConnect(() => states.push('open'));
    client.onDisconnect(() => states.push('closed'));
    client.onConnError(() => states.push('error'));
    client.connect();
    await expect.poll(() => states).toEqual(['open']);

    // A paused socket reads nothing more, so the client's closing handshake gets no answer, as on
    // a dead line.
    connections[0]?.socket.pause();
    client.disconnect();
    client.connect({ address: wsUrl });
    await expect.poll(() => states, { timeout: 2500 }).toEqual(['open', 'closed', 'open']);

    // Its end, when that comes, says nothing about the new one.
    connections[0]?.socket.terminate();
    // Real time for a late event to arrive. 100 is not among the recorded waits, so it is not cut
    // short.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(states).toEqual(['open', 'closed', 'open']);
  });

  it('gives up an attempt that nobody answers', async () => {
    // Accepts the TCP connection and never answers the WebSocket handshake, so the attempt neither
    // opens nor fails by itself.
    const server = createServer(() => {}).listen(0, '127.0.0.1');
    onTestFinished(() => void server.close());
    await once(server, 'listening');
    const { port } = server.address() as { port: number };
    const attempts = vi.fn();
    server.on('connection', attempts);
    const waits = recordWaits(15_000);
    createClient(`ws://127.0.0.1:${port}`).connect();
    await expect.poll(() => attempts.mock.calls.length).toBeGreaterThan(1);
    // The limit of 15 seconds for one attempt, the wait before the next, and the limit again.
    expect(waits.slice(0, 3)).toEqual([15_000, 3000, 15_000]);
  });

  it('keeps a line that is open, and asks it for a word when it is quiet', async () => {
    // The clock is faked along with the timers, because LineWatch measures silence with
    // performance.now(). What is not named here stays real, so the sockets go on working.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
    onTestFinished(() => void vi.useRealTimers());
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    client.connect();
    await expect.poll(() => client.state).toBe('connected');
    vi.advanceTimersByTime(10_000);
    await expect
      .poll(() => connections[0]?.received.map(({ payloadType }) => payloadType))
      .toEqual([ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_REQ]);
    // Only the silence has passed, not the time for an answer, so the line must still be in use.
    expect(client.state).toBe('connected');
  });

  it('takes nothing for news that a phone has held back until the line was closed', async () => {
    const sockets: WebSocket[] = [];
    vi.stubGlobal(
      'WebSocket',
      class extends WebSocket {
        constructor(address: string) {
          super(address);
          // Keeps the client's own socket, so that the test can dispatch events on it whatever its
          // state.
          sockets.push(this);
        }
      },
    );
    const { wsUrl } = await startTestConnector();
    const client = createClient(wsUrl);
    const said = vi.fn();
    client.onMarketData(said);
    client.connect();
    await expect.poll(() => client.state).toBe('connected');
    // Phones hand on a frame in any state of the socket.
    const push = () =>
      sockets[0]?.dispatchEvent(
        new MessageEvent('message', {
          data: pack('PAYLOAD_TYPE_MARKET_DATA', ProtoOrvoMarketDataEvents, { event: [] }),
        }),
      );
    push();
    // The event is dispatched synchronously, so the count is right without polling. After the
    // disconnect the same push must leave it at one.
    expect(said).toHaveBeenCalledOnce();
    client.disconnect();
    push();
    expect(said).toHaveBeenCalledOnce();
  });

  it('replaces a line that has fallen silent, once somebody doubts it', async () => {
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    client.connect();
    await expect.poll(() => client.state).toBe('connected');
    const said = vi.fn();
    client.onMessage(said);
    connections[0]?.socket.send(pack('PAYLOAD_TYPE_TOKEN_UPDATE_RES', ProtoOrvoTokenUpdateRes, {}));
    await expect.poll(() => said.mock.calls.length).toBe(1);

    recordWaits();
    // On an open line connect first sends a question. The test connector does not answer it, and
    // with the wait shortened the line is soon replaced.
    client.connect();
    await expect.poll(() => connections.length).toBe(2);
    expect(connections[0]?.received.map(({ payloadType }) => payloadType)).toEqual([
      ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_REQ,
    ]);
    await expect.poll(() => client.state).toBe('connected');
  });

  it('tries again when there is no usable token', async () => {
    recordWaits();
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    const getToken = vi.fn(async () => 'good');
    // The first request for a token fails. The second gives one with a space in it, which a
    // WebSocket does not accept as a sub-protocol, so the connector sees only the third.
    getToken.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce('no sub-protocol');
    client.connect({ tokenProvider: { getToken } });
    await expect.poll(() => connections.map(({ token }) => token)).toEqual(['good']);
  });
});

describe('messages', () => {
  const connect = async () => {
    const { wsUrl, connections } = await startTestConnector();
    const client = createClient(wsUrl);
    client.connect();
    await expect.poll(() => client.state).toBe('connected');
    return { client, ...connections[0]! };
  };

  const { PAYLOAD_TYPE_TOKEN_UPDATE_REQ, PAYLOAD_TYPE_TOKEN_UPDATE_RES } = ProtoOrvoPayloadType;
  const nothing = new Uint8Array(0);

  it('finds the reply of each request by its id', async () => {
    const { client, socket, received } = await connect();
    const errors = vi.fn();
    client.onError(errors);
    const requests = [0, 1, 2].map(() => client.sendRequest(PAYLOAD_TYPE_TOKEN_UPDATE_REQ, nothing, 300));
    // Collected before anything is awaited, so a request that rejects early does not count as an
    // unhandled rejection.
    const outcomes = Promise.allSettled(requests);
    await expect.poll(() => received.length).toBe(3);

    const [first, second] = received.map(({ clientMsgId }) => clientMsgId);
    const answer = (id?: string) => pack('PAYLOAD_TYPE_TOKEN_UPDATE_RES', ProtoOrvoTokenUpdateRes, {}, id);
    // Nobody waits for this id, so it must settle nothing. The second request is answered before
    // the first, which shows that order plays no part, and the third gets no reply and runs into
    // its 300 ms.
    socket.send(answer('of nobody'));
    socket.send(packError(ProtoOrvoErrorCodes.ERROR_CODES_UNAUTHORIZED, 'Log in', second));
    socket.send(answer(first));
    expect(await outcomes).toMatchObject([
      { value: { clientMsgId: first, payloadType: PAYLOAD_TYPE_TOKEN_UPDATE_RES } },
      { reason: { clientMsgId: second, payloadType: 0 } },
      { reason: { message: 'timeout' } },
    ]);
    // The error also reaches the general observers, once, besides rejecting its own request.
    expect(errors.mock.calls).toEqual([[{ errorCode: 3, description: 'Log in' }]]);

    client.disconnect();
    expect(client.updateToken()).toBe(false);
    await expect(client.sendRequest(PAYLOAD_TYPE_TOKEN_UPDATE_REQ, nothing)).rejects.toThrow('no connection');
  });

  it('reads on after frames that make no sense, and after an observer that fails', async () => {
    const { client, socket } = await connect();
    const seen: unknown[] = [];
    client.onError((error) => seen.push(error));
    // Registered before the other observer of market data, so its failure would stop that one if
    // it were not caught.
    client.onMarketData(() => {
      throw new Error('a fault in a store');
    });
    client.onMarketData(({ event }) => seen.push(event[0]?.symbol));
    client.onOrderEvent(() => seen.push('order'));
    client.onMessage(({ payloadType }: ProtoOrvoMessage) => seen.push(payloadType));

    socket.send(Uint8Array.of(0xff, 0x13, 0x37, 0xff));
    socket.send('Bad gateway');
    // An order event with half a field in it.
    socket.send(Uint8Array.of(0x08, 49, 0x12, 0x02, 0x0a, 0x7f));
    socket.send(
      pack('PAYLOAD_TYPE_MARKET_DATA', ProtoOrvoMarketDataEvents, {
        event: [{ symbol: 'EURUSD', time: '' }],
      }),
    );
    socket.send(pack('PAYLOAD_TYPE_ORDER_EVENT', ProtoOrvoOrderEvent, ProtoOrvoOrderEvent.create()));
    // The exact list shows that the broken frames gave no event, that the order observer runs
    // before the general one, and that market data does not reach onMessage.
    await expect.poll(() => seen).toEqual(['EURUSD', 'order', 49]);
  });
});
