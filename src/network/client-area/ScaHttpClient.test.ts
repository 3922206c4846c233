/*
 * Runs the client area client against a stubbed `fetch` and checks which calls and headers go out,
 * what is kept of a reply and how a refusal is explained. Tests may replace `answer` before they
 * call the client, and can read what was sent from `requests`; both are reset before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HttpError } from '../http/HttpError';
import { ScaActionError } from './ScaActionError';
import { ScaHttpClient } from './ScaHttpClient';

let requests: { call: string; headers: Record<string, string> }[];
/**
 * A function and not a ready Response, because a body can be read only once and each request needs
 * a fresh one.
 */
let answer: (call: string) => Response;

beforeEach(() => {
  requests = [];
  answer = () => Response.json({});
  vi.stubGlobal('fetch', async (address: string, { method, headers }: RequestInit) => {
    const call = `${method} ${address}`;
    requests.push({ call, headers: headers as Record<string, string> });
    return answer(call);
  });
});
afterEach(() => vi.unstubAllGlobals());

const createClient = (locale?: string) =>
  new ScaHttpClient(
    {
      authStore: { tryToRefreshTokens: async () => ({ accessToken: 'abc' }) },
      endpointStore: { scaHttpAddress: 'https://area' },
    },
    { getLocale: () => locale },
  );

// The id `7/../8` must stay one path segment: with bare slashes the address would resolve to
// account 8. An undefined last column means that no token may be sent.
it.each<[string, (client: ScaHttpClient) => Promise<unknown>, string, string | undefined]>([
  ['texts', (client) => client.requestTranslations('es'), 'GET https://area/translations/es-419', undefined],
  ['own profile', (client) => client.getCurrentUser(), 'GET https://area/api/users/me', 'Bearer abc'],
  [
    'live account',
    (client) => client.updateAccount('7/../8', {}, false),
    'PATCH https://area/api/accounts/7%2F..%2F8',
    'Bearer abc',
  ],
  [
    'demo account',
    (client) => client.updateAccount(7, {}, true),
    'PATCH https://area/api/accounts/demo/7',
    'Bearer abc',
  ],
])('asks for the %s', async (_, ask, call, authorization) => {
  await ask(createClient());
  // `toMatchObject` also compares the length of arrays, so a second request would fail here.
  expect(requests).toMatchObject([{ call }]);
  expect(requests[0]?.headers.Authorization).toBe(authorization);
});

it.each([
  ['es-ES', 'es'],
  ['zh-HK', 'zh-TW'],
  ['de', 'de'],
  [undefined, undefined],
])('asks for the registration form of the locale %s in %s', async (locale, language) => {
  await createClient(locale).getRegisterForm();
  expect(requests[0]?.headers['Accept-Language']).toBe(language);
});

// In the first row the null entry and the account without a login disappear, 5001 becomes the
// string '5001' and '12.5' the number 12.5. The object in `nickname`, the list in `freeMargin` and
// the object in `demoAccounts` have the wrong shape and are left out, without costing the rest of
// the account.
it.each<[string, (client: ScaHttpClient) => Promise<unknown>, unknown, unknown]>([
  [
    'accounts, and their money as numbers',
    (client) => client.getAllAccounts(),
    {
      accounts: [
        null,
        { login: null, nickname: 'Main' },
        { login: 5001, nickname: {}, balance: '12.5', freeMargin: [] },
      ],
      demoAccounts: {},
    },
    { accounts: [{ login: '5001', balance: 12.5 }] },
  ],
  [
    'questions that have a name',
    (client) => client.getRegisterForm(),
    [null, { key: 'email', type: 'text' }, { type: 'text' }, 'email'],
    [{ key: 'email', type: 'text' }],
  ],
  [
    'the null of an account that nobody regulates',
    (client) => client.getAllAccounts(),
    { accounts: [{ login: '5001', licence: null, status: null }], demoAccounts: null },
    { accounts: [{ login: '5001', licence: null }] },
  ],
  ['the null of a client who has no way to pay', (client) => client.getFundingMethodsList(), null, null],
])('lets through only %s', async (_, ask, reply, expected) => {
  answer = () => Response.json(reply);
  expect(await ask(createClient())).toEqual(expected);
});

const limit = { status: 422, title: 'Limit reached', translation_key: 'errors.limit' };
// The third body keeps one reason of four: `{ status: 7 }` has a known field of the right type,
// while the text, the numeric title and the empty object fail. It has no key or title, so the
// message falls back to the HTTP status, 422 and not 7. In the last body no reason survives, and
// the HttpError itself comes through.
it.each([
  [{ errors: [limit] }, 'errors.limit', 1],
  [[{ title: 'Limit reached' }], 'Limit reached', 1],
  [[{ status: 7 }, 'text', { title: 1 }, {}], 'SCA request failed (422)', 1],
  [{ errors: [{ title: 1 }], message: 'No' }, 'No', undefined],
])('explains a refused account by %j', async (body, message, reasons) => {
  answer = () => Response.json(body, { status: 422 });
  const error = await createClient()
    .createLiveTradingAccount({})
    .catch((failure: unknown) => failure);
  expect(error).toMatchObject({ message, status: 422 });
  expect(error).toBeInstanceOf(reasons ? ScaActionError : HttpError);
  if (error instanceof ScaActionError) expect(error.errors).toHaveLength(reasons!);
});
