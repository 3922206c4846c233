/*
 * Runs the HTTP client, with and without the token wrapper, against a real server on the loopback
 * interface, so that addresses, headers and broken replies pass through the actual `fetch`. A test
 * may replace `answer` to decide how the server replies, then sends through a client of its own
 * and reads what arrived from `requests`. Both variables are shared and reset before each test, so
 * the tests must not run concurrently.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { createHttpClient } from './HttpClient';
import { HttpError } from './HttpError';
import { withAccessToken } from './withAccessToken';

let answer: (response: ServerResponse) => void;
let requests: Pick<IncomingMessage, 'method' | 'url' | 'headers'>[];
const server = createServer((request, response) => {
  requests.push(request);
  answer(response);
});
let address: string;

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so the address can be read only once the server
  // listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const log = vi.fn();
beforeEach(() => {
  requests = [];
  // An empty object, because `get` would refuse a reply with no text as no JSON.
  answer = (response) => response.end('{}');
  setLogTarget(log);
});
afterEach(() => {
  log.mockClear();
  setLogTarget(() => {});
});

it.each([
  ['api/users/me', {}, '/base/api/users/me?v=1'],
  [
    'search?q=1',
    { page: 2, none: undefined, nothing: null, all: false },
    '/base/search?q=1&v=1&page=2&all=false',
  ],
  [
    'search',
    { types: 'Forex+Crypto', name: 'a&b=c' },
    '/base/search?v=1&types=Forex%2BCrypto&name=a%26b%3Dc',
  ],
])('asks for %s with %o', async (path, queryParams, expected) => {
  // Both trailing slashes are stripped before the client adds its own. A query already in the path
  // comes first, then the client's `v=1`, then the request's parameters; in the second row
  // undefined and null vanish while `false` is sent.
  const client = createHttpClient({ baseURL: `${address}/base//`, queryParams: { v: 1 } });
  await client.get(path, { queryParams });
  expect(requests[0]?.url).toBe(expected);
});

it('follows a base address that moves', async () => {
  let baseURL = `${address}/old`;
  const client = createHttpClient({ baseURL: () => baseURL });
  // Changed after the client was built, so only a `baseURL` read at request time leads to
  // `/new/x`.
  baseURL = `${address}/new`;
  await client.get('x');
  expect(requests[0]?.url).toBe('/new/x');
});

it('names every request by an id of its own, unless the caller has one', async () => {
  const client = createHttpClient({ baseURL: address });
  await client.get('a');
  await client.get('b');
  await client.get('c', { headers: { 'X-Correlation-Id': 'mine' } });
  const [first, second, third] = requests.map(({ headers }) => headers['x-correlation-id']);
  // The form of a version 4 UUID: the third group starts with 4, the fourth with 8, 9, a or b.
  expect(first).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(second).not.toBe(first);
  expect(third).toBe('mine');
});

it.each([
  [200, 'OK', '{"a":1}', { data: { a: 1 } }],
  [204, 'No Content', '', { data: undefined }],
  [
    200,
    'OK',
    '<p>secret</p>',
    { message: expect.stringMatching(/^\[HttpClient\] The reply of .*\/x is no JSON$/) },
  ],
  [400, 'Bad Request', '{"message":"Too young"}', { message: 'Too young', body: { message: 'Too young' } }],
  [400, 'Bad Request', '{"message":7}', { message: 'HTTP 400' }],
  [422, 'Refused', '["a"]', { message: 'Refused', body: ['a'] }],
  [502, 'Bad Gateway', '<p>', { message: 'Bad Gateway', status: 502, body: undefined }],
])('takes a reply of %i %s with %s', async (status, reason, body, expected) => {
  answer = (response) => response.writeHead(status, reason).end(body);
  const outcome = await createHttpClient({ baseURL: address })
    .get('x?token=1')
    .catch((error: unknown) => error);
  expect(outcome).toMatchObject(expected);
  // The 200 and 204 rows end in a response or a plain `Error`. For the failed statuses the raw
  // text must survive even where it is no JSON, as with `<p>`.
  if (outcome instanceof HttpError) {
    expect(outcome.endpoint).toBe(`${address}/x`);
    expect(await outcome.getResponseBody()).toBe(body);
  }
});

it.each([
  ['', true],
  // Of whoever stands between the app and the server.
  ['<p>Log in to this network</p>', false],
])('what was done may be answered with nothing, but not with %j', async (body, isDone) => {
  answer = (response) => response.end(body);
  const client = createHttpClient({ baseURL: address });
  const put = client.put('x', {}, { mayBeSilent: true });
  expect(
    await put.then(
      () => true,
      () => false,
    ),
  ).toBe(isDone);
  // Without `mayBeSilent` the empty body fails as well, since it does not parse.
  await expect(client.get('x')).rejects.toThrow('no JSON');
});

it('gives up on a reply that stops halfway, but never on a request that its caller can cancel', async () => {
  // The headers and a first piece arrive but the end never does, so `fetch` resolves and the
  // client is left waiting for the body.
  answer = (response) => response.write('{"half":');
  const client = createHttpClient({ baseURL: address, timeout: 30 });
  const caller = new AbortController();
  const settled = vi.fn();
  // Bringing its own signal, this request gets no timer and no entry among the active controllers,
  // so neither the 30 ms limit nor `abortAllRequests` reaches it.
  const own = client.get('x', { signal: caller.signal }).finally(settled);
  await expect(client.get('x')).rejects.toMatchObject({ name: 'AbortError' });
  client.abortAllRequests();
  await new Promise((resolve) => setTimeout(resolve, 30));
  expect(settled).not.toHaveBeenCalled();
  caller.abort();
  await expect(own).rejects.toMatchObject({ name: 'AbortError' });
});

it('tells all error interceptors, whatever one of them does', async () => {
  answer = (response) => response.writeHead(500).end();
  const client = createHttpClient({ baseURL: address });
  const removed = vi.fn();
  const heard = vi.fn();
  // Registers and at once unregisters, for `onError` gives back the function that removes.
  client.onError(removed)();
  client.onError(() => {
    throw new Error('broken');
  });
  client.onError(heard);
  const error = await client.get('x').catch((failure: unknown) => failure);
  expect(heard.mock.calls).toEqual([[error]]);
  expect(removed).not.toHaveBeenCalled();
  expect(log).toHaveBeenCalledWith('warn', '[HttpClient] unexpected error in error interceptor', [
    new Error('broken'),
  ]);
});

const noCredentials = Object.assign(new Error('nobody'), { code: 'NO_CREDENTIALS' });
it.each([
  ['a token', async () => ({ accessToken: 'abc' }), undefined, 0],
  ['no token', async () => undefined, '[withAccessToken] Access token unavailable', 0],
  ['nobody signed in', () => Promise.reject(noCredentials), 'nobody', 0],
  ['a failed refresh', () => Promise.reject(new Error('offline')), 'offline', 1],
])('with %s', async (_, getCredentials, message, warnings) => {
  const client = withAccessToken(createHttpClient({ baseURL: address }), getCredentials);
  const failure = await client.get('x').then(
    () => undefined,
    (error: Error) => error.message,
  );
  expect(failure).toBe(message);
  // The token is asked for in a request interceptor, so when that throws nothing reaches the
  // server.
  expect(requests.map(({ headers }) => headers.authorization)).toEqual(message ? [] : ['Bearer abc']);
  expect(log.mock.calls.filter(([level]) => level === 'warn')).toHaveLength(warnings);
});

it.each([
  ['a 401 goes once more with a new token', 401, 'new', ['Bearer old', 'Bearer new']],
  ['a 401 is not repeated with the same token', 401, 'old', ['Bearer old']],
  ['a 403 is not repeated', 403, 'new', ['Bearer old']],
  ['a 502 is not repeated, for it may have been carried out', 502, 'new', ['Bearer old']],
  ['no reply is not repeated either', undefined, 'new', ['Bearer old']],
])('a write that meets %s', async (_, status, nextToken, sent) => {
  answer = (response) => (status ? response.writeHead(status).end() : response.destroy());
  // The first call names no refused token and yields `old`; after a 401 the recovery passes `old`
  // and gets `nextToken`. If that is `old` again, the header would not change and nothing is
  // resent.
  const client = withAccessToken(createHttpClient({ baseURL: address }), async (options) => ({
    accessToken: options?.refusedToken === 'old' ? nextToken : 'old',
  }));
  // Rejects even with a new token: the server answers the repeat with 401 too, and recovery is not
  // asked a second time.
  await expect(client.post('deposits', { amount: 100 })).rejects.toThrow();
  expect(requests.map(({ headers }) => headers.authorization)).toEqual(sent);
});
