/*
 * Drives a NetworkStore against a local connector and checks where its calls and its socket go,
 * and with which token. `create` backs the session and the connector details with one MobX
 * observable, so a `set` in a test wakes the store's `when` and `reaction`. A test starts its
 * connector first, for the store needs the addresses from it, then makes calls or moves the
 * session, and reads the outcome from what the connector recorded. The fake refresh hands its
 * token over through that same observable.
 */
import { observable, observableRef, runInAction } from 'mobx';
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import {
  ProtoOrvoErrorCodes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoHealthCheckRes, ProtoOrvoServerTimeRes } from '#/protocol/generated/session';
import { pack, packError, startTestConnector } from '../../test/doubles/startTestConnector';
import { ConfigStore } from './config/ConfigStore';
import { type ConnectorDetails, NetworkStore } from './NetworkStore';
import { networkActions } from './status/networkState';

const refusal = { body: packError(ProtoOrvoErrorCodes.ERROR_CODES_UNAUTHORIZED, 'Log in') };
const serverTime = { body: pack('PAYLOAD_TYPE_SERVER_TIME_RES', ProtoOrvoServerTimeRes, { unixMs: 5 }) };

/** A store whose session and connector details the test moves. Only a token "expired" is renewed. */
const create = ({ isLoading = false, details }: { isLoading?: boolean; details?: ConnectorDetails } = {}) => {
  // `observableRef` tracks the details as one reference: replacing the object is noticed, changing
  // a field inside it is not.
  const session = observable({ isLoading, details }, { details: observableRef });
  const tryToRefreshTokens = vi.fn(async (_options?: { refusedToken?: string }): Promise<undefined> => {
    if (session.details?.token !== 'expired') return;
    const renewed = { ...session.details, token: 'renewed' };
    runInAction(() => {
      session.details = renewed;
    });
  });
  const store = new NetworkStore(
    {
      configStore: new ConfigStore({ getConfig: () => ({}) }),
      connectorUrlManagerStore: {
        // A getter reads the observable at the time of asking, which lets the store's reaction
        // track it; a copied value would stay as it was at construction.
        get connectorDetails() {
          return session.details;
        },
      },
      authStore: {
        get isLoading() {
          return session.isLoading;
        },
        tryToRefreshTokens,
      },
      userProfileStore: { hasScaUser: false },
      endpointStore: { scaHttpAddress: '', bffHttpAddress: '' },
      localeStore: { locale: 'en' },
      featureFlagsStore: { get: () => ({ payload: { enabled: true, backoffDurationsMs: [50] } }) },
    },
    {
      anonymousIdentityProvider: { anonymousId: undefined },
      appVersionProvider: { version: '1.2.3', getBundleId: () => 'test' },
    },
  );
  // Building the store can already open a socket, because its reaction fires at once, so even a
  // test of HTTP calls may have one to close.
  onTestFinished(() => store.connectorWebSocketClient.disconnect());
  const set = (next: Partial<typeof session>) => runInAction(() => Object.assign(session, next));
  return { store, set, tryToRefreshTokens };
};

afterEach(() => {
  vi.useRealTimers();
});

describe('calls', () => {
  it('wait for the connector details, and fail without them', async () => {
    // MobX times `when` with these two functions; the other clocks stay real for the connector's
    // traffic.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { url, wsUrl, calls } = await startTestConnector({ answer: () => serverTime });
    const { store, set } = create({ isLoading: true });
    // The expectation is attached before the clock moves, so the rejection has a handler by the
    // time it comes.
    const lost = expect(store.connectorHttpClient.getServerTime({})).rejects.toThrow(
      "[NetworkStore] Unable to determine connector details, it's a critical issue and should be addressed",
    );
    await vi.advanceTimersByTimeAsync(5000);
    const inTime = store.connectorHttpClient.getServerTime({});
    // The first call has now waited 10,000 ms and fails, while the second, begun at 5,000, has
    // half its time left when the details arrive.
    await vi.advanceTimersByTimeAsync(5000);
    await lost;
    set({ details: { url, wsUrl } });
    await expect(inTime).resolves.toEqual({ unixMs: 5 });
    expect(calls.map(({ headers }) => headers.authorization)).toEqual([undefined]);
  });

  it('carry the token as it is after a refresh, or as it was when that fails', async () => {
    const { url, wsUrl, calls } = await startTestConnector({ answer: () => serverTime });
    const details = { url, wsUrl, token: 'expired' };
    // While the session is loading no socket opens, whose own request for a token could use up the
    // one rejection set below.
    const { store, tryToRefreshTokens } = create({ isLoading: true, details });
    tryToRefreshTokens.mockRejectedValueOnce(new Error('offline'));
    await store.connectorHttpClient.getServerTime({});
    await store.connectorHttpClient.getServerTime({});
    const tokens = calls.map(({ headers }) => headers.authorization);
    expect(tokens).toEqual(['Bearer expired', 'Bearer renewed']);
  });

  it.each([
    ['the connector refuses it', refusal, 'kept', true],
    ['a gateway refuses it', { status: 401, body: '' }, 'kept', true],
    ['the call fails otherwise', { status: 502, body: '' }, 'kept', false],
    ['there is another one by then', refusal, 'next', false],
    ['the user has logged out by then', refusal, undefined, false],
  ])('know whether the token of now is refused when %s', async (_, reply, token, isRefused) => {
    const { url, wsUrl, calls } = await startTestConnector({
      answer: () => {
        // Runs while the call is under way, so the store finds this token when the refusal gets
        // back. `set` is declared further down, but exists by the time a call is answered.
        set({ details: { url, wsUrl, token } });
        return reply;
      },
    });
    const { store, set, tryToRefreshTokens } = create({ details: { url, wsUrl, token: 'kept' } });
    await expect(store.connectorHttpClient.getServerTime({})).rejects.toThrow();
    expect(calls).toHaveLength(1);
    // Refreshes made merely to get a token pass no options and drop out here, leaving those that
    // name a refused token.
    const refusals = tryToRefreshTokens.mock.calls.flatMap(([options]) => options ?? []);
    expect(refusals).toEqual(isRefused ? [{ refusedToken: 'kept' }] : []);
  });

  it('stay on the device after a refusal, until the connector is well again', async () => {
    const answer = ({ payloadType }: ProtoOrvoMessage) => {
      if (payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_HEALTH_CHECK_REQ) {
        return {
          body: pack('PAYLOAD_TYPE_HEALTH_CHECK_RES', ProtoOrvoHealthCheckRes, { isInCooldown: false }),
        };
      }
      const { ERROR_CODES_TOO_MANY_REQUESTS } = ProtoOrvoErrorCodes;
      return calls.length === 1
        ? { body: packError(ERROR_CODES_TOO_MANY_REQUESTS, 'Slow down') }
        : serverTime;
    };
    const { url, wsUrl, calls } = await startTestConnector({ answer });
    const { store } = create({ isLoading: true, details: { url, wsUrl } });
    const getTime = () => store.connectorHttpClient.getServerTime({});
    await expect(getTime()).rejects.toThrow('Slow down');
    await expect(getTime()).rejects.toThrow('Client-side lock active');
    expect(calls).toHaveLength(1);
    // The flag in `create` sets a back-off of 50 ms, after which the health check is answered with
    // no cool-down and the lock opens.
    await expect.poll(() => store.rateLimitInterceptor.isRateLimited).toBe(false);
    await expect(getTime()).resolves.toEqual({ unixMs: 5 });
  });
});

describe('the WebSocket', () => {
  it('follows the connector details once the session is known', async () => {
    const [first, second] = [await startTestConnector(), await startTestConnector()];
    const { store, set } = create({ isLoading: true, details: first });
    store.reconnectWebsocket();
    store.reopenWebsocket();
    expect(store.connectorWebSocketClient.getAddress()).toBe(first.wsUrl);
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(first.connections).toHaveLength(0);

    set({ isLoading: false });
    await expect.poll(() => store.connectorWebSocketClient.state).toBe('connected');
    networkActions.setNetworkStatus(false);
    networkActions.setNetworkStatus(true);
    await expect
      .poll(() => first.connections[0]?.received.map(({ payloadType }) => payloadType))
      .toContain(ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_REQ);
    // A new token alone is for the next connection.
    set({ details: { ...first, token: 'expired' } });
    // Follows the change above without an await, and the first connector is left with its one
    // anonymous connection.
    set({ details: { ...second, token: 'expired' } });
    await expect.poll(() => second.connections.length, { timeout: 3000 }).toBe(1);
    // Same address, other token: `reopenWebsocket` closes the socket, and the next connection
    // carries the new token.
    set({ details: { ...second, token: 'another' } });
    store.reopenWebsocket();
    await expect.poll(() => second.connections.length, { timeout: 3000 }).toBe(2);
    expect(first.connections.map(({ token }) => token)).toEqual(['']);
    expect(second.connections.map(({ token }) => token)).toEqual(['renewed', 'another']);
  });
});
