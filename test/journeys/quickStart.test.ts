/*
 * Measures and counts what a start of the app loads: the bytes of script before the first price,
 * the requests to the back ends and the scripts of Home. Listeners and routes are put in place
 * through `prepare`, before the page opens, so that the earliest requests are seen too. Several
 * tests hold a script back with `holdScripts`, which separates what the page asks for by itself
 * from what the app asks for once it runs. Others make requests or scripts fail and expect the app
 * to start all the same.
 */
import type { Page, Request } from 'playwright-core';
import { expect, it } from 'vitest';
import { ProtoOrvoMessage } from '../../src/protocol/generated/envelope.ts';
import { protoOrvoPayloadTypeToJSON } from '../../src/protocol/generated/json/envelope.ts';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';
import { watchFirstPrice } from '../watchFirstPrice.ts';

/** With Brotli. What does not fit belongs behind a dynamic import. */
const MOST_SCRIPT_BYTES = 472_000;

/** On a busy machine, what is fetched ahead after some seconds could come before the first price. */
const dropLongTimers = (page: Page) =>
  page.addInitScript(`{
    const set = setTimeout;
    window.setTimeout = (run, ms, ...rest) => (ms >= 3000 ? 0 : set(run, ms, ...rest));
  }`);

it('the scripts that the first price needs stay within their budget', async () => {
  // Assigned inside `prepare`, which has run by the time `startApp` returns; hence the assertion.
  let watching!: Awaited<ReturnType<typeof watchFirstPrice>>;
  const app = await startApp({
    prepare: async (page) => {
      await dropLongTimers(page);
      watching = await watchFirstPrice(page);
    },
  });
  const { scriptBytes } = await watching.firstPrice;
  // A count of zero would satisfy the limit below without anything having been measured.
  expect(scriptBytes).toBeGreaterThan(0);
  expect(scriptBytes).toBeLessThanOrEqual(MOST_SCRIPT_BYTES);
  await app.close();
});

const TREE = 'POST /connector PAYLOAD_TYPE_SYMBOL_TREE_REQ';
const LIST = 'POST /connector PAYLOAD_TYPE_SYMBOL_LIST_REQ';
const CANDLES = 'POST /connector PAYLOAD_TYPE_CANDLES_REQ';
const FLAGS = 'REPORT /flags/sdk/evalx/sandbox/context';
const REGION = 'GET /regions/api/v1/config';

/**
 * Requests to /connector share one path, so the payload type from the body is added to tell them
 * apart, as in "POST /connector PAYLOAD_TYPE_CANDLES_REQ". Such a request must have a body.
 */
const describeRequest = (request: Request): string => {
  const { pathname } = new URL(request.url());
  const name = `${request.method()} ${pathname}`;
  if (pathname !== '/connector') return name;
  return `${name} ${protoOrvoPayloadTypeToJSON(ProtoOrvoMessage.decode(request.postDataBuffer()!).payloadType)}`;
};

/** Notes what is asked of the back ends. The flags' stream is kept silent, for it has them asked for again. */
const noteRequests = async (page: Page, requests: string[]) => {
  // A handler that neither answers nor continues leaves the request pending, so the stream neither
  // delivers nor fails.
  await page.route('**/flags/ping/*', () => {});
  page.on('request', (request) => {
    if (['fetch', 'xhr'].includes(request.resourceType())) requests.push(describeRequest(request));
  });
};

/** Keeps one of the app's scripts back until the function that it gives is called. */
const holdScripts = async (page: Page) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  // All matching requests wait for the same promise. Once it is resolved, later ones pass without
  // delay.
  await page.route('**/index-*.0.js', (route) => promise.then(() => route.continue()));
  return resolve;
};

const waitForPrice = (page: Page, isFramed = false) =>
  (isFramed ? page.frameLocator('iframe') : page).getByTestId(MARKET_CARD).getByText('%').first().waitFor();

/** A first visit whose page has asked for all that it asks before the app is there. */
const startAfterEarlyRequests = async (options: Parameters<typeof startApp>[0]) => {
  const requests: string[] = [];
  const app = await startApp({
    ...options,
    prepare: async (page) => {
      await noteRequests(page, requests);
      await options?.prepare?.(page);
      const release = await holdScripts(page);
      // Listeners run in the order in which they were added. The one from `noteRequests` comes
      // first, so the request that completes the four names is already in the list when this one
      // looks.
      page.on('request', () => {
        // If one of the four is never asked for, the script stays held and the test runs into its
        // time limit. Calling `release` again has no effect.
        if ([REGION, FLAGS, TREE, LIST].every((name) => requests.includes(name))) release();
      });
    },
  });
  return { ...app, requests };
};

// At 390 the market card is in the page itself, at 1200 in a frame. Requests arrive in varying
// order, so they are compared sorted, and a new entry has to go in its sorted place. Repeated
// candle requests are reduced to one, but any other name counts as often as it was asked: the
// trending one is listed twice because two are expected.
it.each([390, 1200])(
  'a guest in a window %i wide asks for each thing once, and for no more',
  async (width) => {
    const { page, requests, close } = await startAfterEarlyRequests({
      device: { viewport: { width, height: 844 } },
      prepare: dropLongTimers,
    });
    await waitForPrice(page, width > 600);
    // One request a trading session, for the instruments that share it.
    const asked = requests.filter((name, index) => name !== CANDLES || requests.indexOf(name) === index);
    // A new line here delays every start. What a later screen needs is fetched when it opens.
    expect(asked.toSorted()).toEqual([
      'GET /bff/v1/version-update/current',
      'GET /client-area/translations/en',
      REGION,
      'GET /translations/trading-client/development/en',
      'HEAD /generate_204',
      'POST /bff/v1/intelligence/guest/relevant_symbols',
      'POST /bff/v1/intelligence/guest/trending',
      'POST /bff/v1/intelligence/guest/trending',
      'POST /bff/v1/intelligence/guest/watchlist/top_gainers',
      CANDLES,
      LIST,
      TREE,
      FLAGS,
    ]);
    await close();
  },
);

// The first request of each name fails and the second goes through. Failed ones are noted as well,
// so exactly two of a name mean one early request by the page and one by the app, with no further
// repeats.
it.each([
  ['no answer', undefined],
  ['a 502', { status: 502 }],
])('the app asks by itself after the page has had %s', async (_, failure) => {
  const failed = new Set<string>();
  const { page, requests, close } = await startAfterEarlyRequests({
    prepare: (page) =>
      page.route(/\/(connector|regions\/|flags\/sdk\/)/, (route) => {
        const name = describeRequest(route.request());
        if (failed.has(name)) return route.continue();
        failed.add(name);
        // With no failure given the connection breaks off; otherwise the server seems to answer
        // with a 502.
        return failure ? route.fulfill(failure) : route.abort();
      }),
  });
  await waitForPrice(page);
  for (const name of [REGION, FLAGS, TREE, LIST]) {
    expect(requests.filter((request) => request === name)).toEqual([name, name]);
  }
  await close();
});

const PAGE = { contentType: 'text/html', body: '<!doctype html>' };

/** Fails requests for a script, so many at most, until the page is loaded anew. */
const loseScript = async (page: Page, script: string, times: number, answer?: typeof PAGE) => {
  let visits = 0;
  let failures = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) visits += 1;
  });
  await page.route(script, (route) => {
    // With `times` at 1 the first request fails and the second passes. With Infinity the count is
    // never reached, so requests fail until a second navigation raises `visits` to 2.
    if (visits > 1 || failures === times) return route.continue();
    failures += 1;
    // The page arrives with status 200, so to the network the script seems to have been delivered.
    return answer ? route.fulfill(answer) : route.abort();
  });
};

it.each([
  // The others run without it.
  ['of the stores has failed to arrive', '**/index-*.1.js', 1, undefined, /unknown module/],
  [
    'of the stores has gone, and a page comes in its place',
    '**/index-*.1.js',
    Infinity,
    PAGE,
    /unknown module/,
  ],
  ['of the screens has failed to arrive', '**/showApp-*.js', 1, undefined, undefined],
  ['of the screens has gone', '**/showApp-*.js', Infinity, undefined, undefined],
])('the app starts although a script %s', async (_, script, times, answer, error) => {
  const { page, close } = await startApp({
    prepare: (page) => loseScript(page, script, times, answer),
  });
  await waitForPrice(page);
  // For the stores the start works but leaves an error, which `close` must reject with. For the
  // screens `close` must succeed.
  await (error ? expect(close()).rejects.toThrow(error) : close());
});

it('the page asks for nothing when somebody may be signed in, nor in the window that a log-in returns to', async () => {
  const hasAsked = (page: Page) => page.evaluate(() => 'takeEarlyAnswer' in window);
  const { page, address, close } = await startApp({ user: 'ann' });
  await waitForPrice(page);
  expect(await hasAsked(page)).toBe(false);

  await page.goto(`${address}/discover`);
  expect(await hasAsked(page)).toBe(false);

  // This file shares the app's origin, and so its storage, but runs none of its code. Nothing can
  // write to the storage again between the clearing and the opening of the window.
  await page.goto(`${address}/metadata.json`);
  // The wait is set up before the window opens, or the event could pass unnoticed.
  const opening = page.waitForEvent('popup');
  await page.evaluate(() => {
    localStorage.clear();
    sessionStorage.clear();
    window.open('/signed-in');
  });
  const popup = await opening;
  await popup.waitForLoadState();
  expect(await hasAsked(popup)).toBe(false);
  await close();
});

it('the code of Home travels once, and only where somebody who is signed in begins on it', async () => {
  const scripts: string[] = [];
  const { page, address, close } = await startApp({
    path: '/',
    user: 'ann',
    prepare: async (page) => {
      page.on('request', (request) => {
        if (request.resourceType() === 'script') scripts.push(new URL(request.url()).pathname);
      });
    },
  });
  // Playwright evaluates a string as an expression, so this reads the page's global `home`, a list
  // of script paths. Its order matters below, where the last entry marks the early request and the
  // first stands for the code of Home.
  const homeScripts = await page.evaluate<string[]>('home');
  expect(homeScripts.length).toBeGreaterThan(0);
  const readHomeScripts = async (screen: string) => {
    await page.getByTestId(screen).waitFor();
    // `splice(0)` empties the list as it reads it, so each call covers just the scripts requested
    // since the call before.
    return scripts.splice(0).filter((name) => homeScripts.includes(name));
  };
  // Drops the scripts of the first visit, which would otherwise be counted with the next one.
  await readHomeScripts('home-screen-redesign');
  for (const path of ['/', '/home']) {
    const release = await holdScripts(page);
    const early = page.waitForRequest((request) => request.url().endsWith(homeScripts.at(-1)!));
    // Waiting for the load event could hang, for a script is still held back; 'commit' returns as
    // soon as the answer begins to arrive.
    await page.goto(`${address}${path}`, { waitUntil: 'commit' });
    // The page asks for it while the app cannot run yet.
    await early;
    release();
    // Equality covers order and number: a script fetched twice, or one left out, fails here.
    expect(await readHomeScripts('home-screen-redesign')).toEqual(homeScripts);
  }
  await page.goto(`${address}/discover`);
  // It may share smaller ones.
  expect(await readHomeScripts('discoverScreen.searchInput')).not.toContain(homeScripts[0]);
  await close();
});
