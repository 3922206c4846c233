import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { expect, it, onTestFinished } from 'vitest';
import { ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { ProtoOrvoTokenReq, ProtoOrvoTokenRes } from '#/protocol/generated/session';
import { setRootStore } from '#/root/getRootStore';
import { pack, startTestConnector } from '../../../../test/doubles/startTestConnector';
import { readLog, signIn, startStores, withSandbox } from '../../../../test/startStores';
import { TradingSDKInterceptor, type TradingSDKInterceptorEvent } from './TradingSDKInterceptor';

withSandbox();

/** Stands for the program that listens on the developer's machine. */
const startHandler = async () => {
  const heard: { path: string; record: TradingSDKInterceptorEvent }[] = [];
  const server = createServer(async (request, response) => {
    heard.push({ path: `${request.method} ${request.url}`, record: JSON.parse(await text(request)) });
    response.writeHead(500).end();
  });
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  const stop = async () => {
    server.closeAllConnections();
    server.close();
    await once(server, 'close');
  };
  onTestFinished(() => void (server.listening && stop()));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const find = (path: string) =>
    expect.poll(() => heard.findLast((one) => one.path === `POST /${path}`)?.record, { timeout: 3000 });
  return { url, heard, find, stop };
};

/** Somebody who is signed in, with a relay to this handler. */
const startRelay = async (handlerUrl: string) => {
  const app = await startStores();
  setRootStore(app);
  new TradingSDKInterceptor({ handlerUrl }).init();
  await signIn(app);
  const { connectorHttpClient: http, connectorWebSocketClient: socket } = app.networkStore;
  await expect.poll(() => socket.updateToken(), { timeout: 3000 }).toBe(true);
  return { app, http, socket };
};

it('tells the handler what the app and the connector say to each other', async () => {
  const { url, heard, find } = await startHandler();
  const { http, socket } = await startRelay(url);

  await http.getServerTime({});
  const request = { type: 'http', eventType: 'request', payload: {}, url: http.getAddress() };
  await find('http_conn/request/server_time_req').toMatchObject(request);
  await find('http_conn/response/server_time_res').toMatchObject({ payload: { unixMs: expect.any(Number) } });
  const [sent, received] = heard
    .filter(({ path }) => path.includes('server_time'))
    .map(({ record }) => record);
  expect(received?.clientMsgId).toBe(sent?.clientMsgId);
  expect([sent, received].every((record) => record?.id.startsWith(sent?.clientMsgId || '-'))).toBe(true);

  await http.healthCheck({});
  await find('http_conn/request/health_check_req').toMatchObject({
    payload: { error: 'invalid payload type, could not decode payload' },
  });
  await expect(http.cancelOrder({ accountId: 'default:5001', orderCode: 'none' })).rejects.toThrow();
  await find('http_conn/response/error:%20error_res').toMatchObject({
    id: expect.stringMatching(/^http_response_/),
    payloadType: 'PAYLOAD_TYPE_ERROR_RES',
    payload: { errorCode: expect.any(Number), description: expect.any(String) },
    clientMsgId: '',
  });

  let prices = 0;
  socket.onMarketData(() => {
    prices += 1;
  });
  socket.subscribeMarketData({ accountId: '', symbol: ['US500.247'] });
  await find('ws_conn/request/market_data_subscribe_req').toMatchObject({ type: 'websocket' });
  await expect.poll(() => prices).toBeGreaterThan(0);
  await find('ws_conn/response/token_update_res').toMatchObject({ payload: {} });
  expect(heard.map(({ path }) => path)).not.toContain('POST /ws_conn/response/market_data');
  expect(readLog()).toContain('%c[HTTP]%c[response]%c[ERROR: ERROR_RES] background: blue; color: #FFFFFF;');
});

it('tells nobody a credential', async () => {
  const { url, heard, find } = await startHandler();
  const { app, http, socket } = await startRelay(url);
  const connector = await startTestConnector({
    answer: () => ({ body: pack('PAYLOAD_TYPE_TOKEN_RES', ProtoOrvoTokenRes, { token: 'secret-reply' }) }),
  });
  const { PAYLOAD_TYPE_TOKEN_REQ } = ProtoOrvoPayloadType;
  const bytes = ProtoOrvoTokenReq.encode({ idToken: 'secret-request', expiresIn: 60 }).finish();
  await http.sendProtoMessage(
    'getToken',
    http.parseMessage(PAYLOAD_TYPE_TOKEN_REQ, bytes),
    undefined,
    connector.url,
  );
  await find('http_conn/request/token_req').toMatchObject({ payload: { idToken: '***', expiresIn: 60 } });
  await find('http_conn/response/token_res').toMatchObject({ payload: { token: '***' } });

  socket.sendMessage(PAYLOAD_TYPE_TOKEN_REQ, bytes.subarray(0, 8));
  await find('ws_conn/request/token_req').toMatchObject({ payload: { error: expect.any(String) } });

  connector.close();
  socket.connect({
    address: `${connector.wsUrl}?token=secret-query`,
    tokenProvider: { getToken: async () => app.authStore.credentials?.accessToken },
  });
  await find('ws_conn/connect_error/connection').toMatchObject({ payload: { type: 'error' } });
  await find('ws_conn/disconnect/connection').toMatchObject({ payload: { address: connector.wsUrl } });

  const log = readLog().match(/^\[TradingSDKInterceptor\].*$/gm);
  for (const told of [JSON.stringify(heard), log?.join()]) {
    expect(told).toContain('***');
    expect(told).not.toMatch(/secret-(request|reply|query)/);
    expect(told).not.toContain(app.authStore.credentials?.accessToken);
  }
});

it('disturbs nobody while no handler runs', async () => {
  const { url, heard, stop } = await startHandler();
  await stop();
  const { http } = await startRelay(url);
  expect(await http.getServerTime({})).toMatchObject({ unixMs: expect.any(Number) });
  await expect.poll(readLog).toContain('Check if TradingSDK Handler is running! ⚠️:');
  expect(heard).toEqual([]);
});
