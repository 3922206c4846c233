/*
 * Sends requests through a real connector client over a stubbed `fetch`, then looks at what the
 * process writes into a monitoring event for the latest one. `reply` supplies the bytes of the
 * answer, and `requestObjects` collects the request objects that link a request to its event. The
 * process is started before each test and cleared after it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { createHttpAPIClient } from '#/network/connector/HttpAPIClient';
import { ProtoOrvoErrorRes, ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { DatadogConnectorEnrichmentProcess } from './DatadogConnectorEnrichmentProcess';

/**
 * A plain object is enough: MobX computes a getter anew when it is read outside a reaction, so a
 * change shows at the next read.
 */
const flag = { payload: true };
const reply = vi.fn<() => Uint8Array>();
const requestObjects: XMLHttpRequest[] = [];
const lines = vi.fn();

const envelope = (payloadType: ProtoOrvoPayloadType, payload = new Uint8Array(0)) =>
  ProtoOrvoMessage.encode({ payloadType, payload, clientMsgId: '' }).finish();

const connectorHttpClient = createHttpAPIClient('https://connector.test');
// Stays registered through all the tests, whereas the process adds its own listeners at each
// start.
connectorHttpClient.onBeforeRequestCreated(({ xhr }) => requestObjects.push(xhr));
const process = new DatadogConnectorEnrichmentProcess({
  networkStore: { connectorHttpClient },
  featureFlagsStore: { get: () => flag },
});

/** What monitoring makes of the latest request. */
const report = (resourceContext: unknown = requestObjects.at(-1)) =>
  process.onDatadogResourceEvent({ resourceContext, context: { error: 'earlier', own: 1 } }).context;

beforeEach(async () => {
  flag.payload = true;
  vi.stubGlobal('fetch', async () => new Response(reply() as Uint8Array<ArrayBuffer>));
  setLogTarget(lines);
  lines.mockClear();
  await process.initializer.start();
});

afterEach(() => {
  process.initializer.clear();
  vi.unstubAllGlobals();
});

it('names the request behind an event, and says how it ended', async () => {
  reply.mockReturnValue(envelope(ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_RES));
  await connectorHttpClient.cancelOrder({ accountId: 'default:1', orderCode: 'O7' });
  // `own` survives, while the earlier `error` gives way to `undefined` because the call succeeded.
  expect(report()).toEqual({
    own: 1,
    method: 'PAYLOAD_TYPE_CANCEL_ORDER_REQ',
    requestBody: '{"accountId":"default:1","orderCode":"O7"}',
    error: undefined,
  });

  const refusal = ProtoOrvoErrorRes.encode({ errorCode: 6, description: 'No such order' }).finish();
  reply.mockReturnValue(envelope(ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES, refusal));
  await expect(connectorHttpClient.getPublicWatchlists()).rejects.toThrow('No such order');
  const error = { errorCode: 6, description: 'No such order', responseBody: 'No such order' };
  expect(report()).toEqual({ own: 1, method: 'PAYLOAD_TYPE_WATCHLIST_REQ', requestBody: undefined, error });
  // The log entry has the HTTP status, which the event does not get. It is 200, since the refusal
  // came inside the answer's body.
  expect(lines).toHaveBeenCalledWith(
    'info',
    '[DatadogConnectorEnrichmentProcess] Connector HTTP request failed',
    [{ method: 'PAYLOAD_TYPE_WATCHLIST_REQ', requestBody: undefined, httpStatus: 200, ...error }],
  );
});

it('leaves alone what it has not followed from beginning to end', async () => {
  const untouched = { error: 'earlier', own: 1 };
  // First an object that was never a request of the client, then no object at all.
  expect(report({ send: () => {} })).toEqual(untouched);
  expect(report(null)).toEqual(untouched);

  // The flag goes off between request and answer, so the request is remembered but its outcome is
  // not. Switching the flag on again does not make up for the missing half.
  reply.mockImplementation(() => {
    flag.payload = false;
    return envelope(ProtoOrvoPayloadType.PAYLOAD_TYPE_HEALTH_CHECK_RES);
  });
  await connectorHttpClient.healthCheck({});
  flag.payload = true;
  expect(report()).toEqual(untouched);
});
