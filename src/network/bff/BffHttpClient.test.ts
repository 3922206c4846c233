/*
 * Sends calls of BffHttpClient through a stubbed `fetch` and checks the address, headers and body
 * that go out and the shape of what comes back. Requests are recorded in `requests` and answered
 * with `reply`, both set anew before each test; a test that needs another reply assigns it before
 * it asks. Whether there is a user is fixed when the client is created, so the tables pair that
 * with a call and the address expected.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BffHttpClient } from './BffHttpClient';

type Request = { address: string; headers: Record<string, string>; body: unknown };
let requests: Request[];
let reply: object;

beforeEach(() => {
  requests = [];
  // One reply serves the whole table of addresses, so it holds the lists of several endpoints; the
  // economic events find none here and come out empty.
  reply = { mlInstanceId: ['m1'], newsItems: [], symbols: ['EURUSD'], results: [] };
  vi.stubGlobal('fetch', async (address: string, { headers, body }: RequestInit) => {
    // The common start of the address is cut off, so the tables leave it out, and the body is
    // parsed, so the order of its keys does not matter.
    requests.push({
      address: address.replace('https://bff/v1/', ''),
      headers: headers as Record<string, string>,
      body: body && JSON.parse(body as string),
    });
    return Response.json(reply);
  });
});
afterEach(() => vi.unstubAllGlobals());

const createClient = (hasScaUser: boolean) =>
  new BffHttpClient(
    {
      authStore: { tryToRefreshTokens: async () => ({ accessToken: 'abc' }) },
      userProfileStore: { hasScaUser },
      endpointStore: { bffHttpAddress: 'https://bff' },
    },
    {
      anonymousIdentityProvider: { anonymousId: 'anonymous' },
      appVersionProvider: { version: '1.2', getBundleId: () => 'app' },
    },
  );

const symbolNames = ['EURUSD'];
const news = { symbolNames, symbolContext: [], isPersonalized: true };

// News joins its types with a comma (`%2C`) and trends with a plus (`%2B`). An empty list of types
// leaves the parameter out. With a user, ranked events take the user's route unless told
// otherwise, the calendar the guest's.
it.each<[string, boolean, (client: BffHttpClient) => Promise<unknown>, string]>([
  [
    'personal news for a guest',
    false,
    (client) => client.getNews({ ...news, symbolTypes: ['Forex', 'Crypto'] }),
    'intelligence/guest/news?count=10&excludeHtml=true&isPersonalized=true&symbol_types=Forex%2CCrypto&allowContent=true',
  ],
  [
    'general news for a user',
    true,
    (client) => client.getNews({ ...news, isPersonalized: false }),
    'intelligence/guest/news?count=10&excludeHtml=true&isPersonalized=false&allowContent=true',
  ],
  ['events for a user', true, (client) => client.getRankedEvents(), 'intelligence/user/events/ranked'],
  [
    'general events for a user',
    true,
    (client) => client.getRankedEvents({ isPersonalized: false, top_k: 5 }),
    'intelligence/guest/events/ranked?top_k=5',
  ],
  [
    'the calendar for a user',
    true,
    (client) => client.getEventsCalendar({}),
    'intelligence/guest/events/calendar',
  ],
  [
    'trends for a user',
    true,
    (client) => client.getTrendingSymbols({ symbolNames, symbolTypes: ['Forex', 'Crypto'] }),
    'intelligence/user/trending?symbol_types=Forex%2BCrypto',
  ],
  [
    'gainers for a user',
    true,
    (client) => client.getTopGainers({ symbolNames, symbolTypes: [] }),
    'intelligence/guest/watchlist/top_gainers',
  ],
])('asks for %s', async (_, hasScaUser, ask, address) => {
  await ask(createClient(hasScaUser));
  expect(requests).toMatchObject([{ address }]);
  // The token must go with the route: a user's address carries it, a guest's does not, even when
  // there is a user.
  const isSignedIn = address.startsWith('intelligence/user/');
  expect(requests[0]?.headers.Authorization).toBe(isSignedIn ? 'Bearer abc' : undefined);
});

const device = { push_token: 'p', locale: 'en' };
const person = { userId: 1, name: 'Ann', email: 'a@b.test' };
it.each([
  [
    'a user',
    true,
    person,
    'notifications/user/subscribe',
    { sca_user: { id: 1, name: 'Ann', email: 'a@b.test' } },
  ],
  ['a user without e-mail', true, { ...person, email: undefined }, 'notifications/guest/subscribe', {}],
  ['a guest', false, person, 'notifications/guest/subscribe', {}],
])('registers the device of %s', async (_, hasScaUser, user, address, more) => {
  await createClient(hasScaUser).subscribeToNotifications({ ...device, ...user });
  expect(requests).toMatchObject([{ address, headers: { 'x-app-id': 'app', 'x-app-version': '1.2' } }]);
  // The body is parsed JSON, so a name that slipped into a guest's registration would fail this
  // comparison.
  expect(requests[0]?.body).toEqual({ segment_id: 'anonymous', ...device, ...more });
});

it.each<[string, (client: BffHttpClient) => Promise<object>, string]>([
  ['trends', (client) => client.getTrendingSymbols({ symbolNames }), 'symbols'],
  ['relevant instruments', (client) => client.getRelevantSymbols({ symbolNames }), 'symbols'],
  ['gainers', (client) => client.getTopGainers({ symbolNames }), 'results'],
  ['addresses', (client) => client.getAddressAutocomplete({} as never), 'results'],
  ['events', (client) => client.getRankedEvents(), 'recommended_events'],
])('a list of %s that is null is empty', async (_, ask, list) => {
  reply = { [list]: null };
  expect(await ask(createClient(false))).toHaveProperty(list, []);
});

it('names the instruments of a ranked watchlist as the app does', async () => {
  const ranked = { rank: 1, score: 0.9, signal: 1 };
  reply = {
    mlInstanceId: ['m1'],
    results: [{ symbol: 'EURUSD', symbol_type: 'Forex', ...ranked }],
    service: 's',
    symbol_type: 'All',
    top_k: 10,
    timestamp: 't',
  };
  // The reply's `symbol` becomes `takerSymbolName`, its snake case turns to camel case, and the
  // ids move under `uuids`.
  expect(await createClient(false).getMostSold({ symbolNames })).toEqual({
    mlInstanceId: { uuids: ['m1'] },
    results: [{ takerSymbolName: 'EURUSD', symbolType: 'Forex', ...ranked }],
    service: 's',
    symbolType: 'All',
    topK: 10,
    timestamp: 't',
  });
});

it('leaves out what cannot be read of a reply', async () => {
  const client = createClient(false);
  // Entries are judged one by one: the object and the null go, the text beside them stays.
  reply = { mlInstanceId: ['m1'], symbols: ['EURUSD', { name: 'GBPUSD' }, null] };
  expect(await client.getRelevantSymbols({ symbolNames })).toEqual({
    mlInstanceId: ['m1'],
    symbols: ['EURUSD'],
  });
  // The null day goes, the other day stays without its `impact`, and the number 5 becomes the text
  // '5'.
  reply = { days: [null, { date: '2026-03-04', impact: {} }], nextEventDate: 5 };
  expect(await client.getEventsCalendar({})).toEqual({ days: [{ date: '2026-03-04' }], nextEventDate: '5' });
});

// The default reply has neither list, and `toEqual` takes the undefined `nextEventDate` for an
// absent one.
it('takes a calendar without lists for one without events', async () => {
  const client = createClient(false);
  expect(await client.getRankedEvents()).toEqual({ recommended_events: [] });
  expect(await client.getEventsCalendar({})).toEqual({ days: [] });
});
