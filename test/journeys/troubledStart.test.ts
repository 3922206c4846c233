/*
 * Breaks the start of the app in various ways and checks that the page recovers or says what to
 * do. The faults are put in place in `prepare`, before the first visit, mostly by answering for
 * `FIRST_SCRIPT`. `skipPauses` and `waitLong` shorten the waiting, and `countVisits` tells how
 * often the page has started. A test then takes the fault away and waits for a price on a market
 * card, which shows that the app runs after all.
 */
import type { Page, Route } from 'playwright-core';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

const FIRST_SCRIPT = '**/index-*.0.js';
const HELP = 'The app hasn’t loaded yet.';

const waitForPrice = (page: Pick<Page, 'getByTestId'>) =>
  page.getByTestId(MARKET_CARD).getByText('%').first().waitFor();

/** What the page waits for before it tries again passes at once. */
const skipPauses = (page: Page) =>
  page.addInitScript(() => {
    // While the splash is in the document, a delay is cut to 10 ms at most: 3000 becomes 10, and 5
    // stays 5. Once the splash has gone, the app's own timers run at full length. The original
    // function is kept, or the replacement would call itself.
    const set = window.setTimeout;
    Object.assign(window, {
      setTimeout: (run: TimerHandler, ms = 0, ...rest: unknown[]) =>
        set(run, document.getElementById('splash') ? Math.min(ms, 10) : ms, ...rest),
    });
  });

/**
 * Navigations of frames count too, not just those of the page itself.
 */
const countVisits = (page: Page): (() => number) => {
  let visits = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) visits += 1;
  });
  return () => visits;
};

/** Half a minute passes for the page's own styles, which show what to do. */
const waitLong = (page: Page) =>
  page.evaluate(() => {
    // `finish` jumps to the end state of an animation. It throws for one that repeats without end,
    // so none may be running here.
    for (const animation of document.getAnimations()) animation.finish();
  });

const fail = (route: Route) => route.fulfill({ status: 404 });
const runOldCode = (route: Route) =>
  route.fulfill({ contentType: 'text/javascript', body: 'throw Error("This browser is too old")' });

it.each([
  ['has gone', fail, 390, 'en-US', HELP, 'Try again'],
  [
    'throws, in the frame of a wide window',
    runOldCode,
    1200,
    'de-AT',
    'Die App wurde noch',
    'Erneut versuchen',
  ],
])(
  'a script %s: after four starts the page says what to do',
  async (_, answer, width, locale, text, button) => {
    // The page exists only once `prepare` is called, so the counter is put in there and this one
    // holds the place until then.
    let readVisits = () => 0;
    const { page, address } = await startApp({
      path: '/discover#news',
      device: { viewport: { width, height: 844 }, locale },
      prepare: async (page) => {
        readVisits = countVisits(page);
        await skipPauses(page);
        await page.route(FIRST_SCRIPT, answer);
      },
    });
    // In a wide window the app runs inside a frame, so its texts and buttons have to be looked up
    // there.
    const app = width > 600 ? page.frameLocator('iframe') : page;
    await app.getByRole('alert').getByText(text).waitFor();
    // Nothing follows by itself.
    await page.waitForTimeout(500);
    // Four starts in either case; the wide window adds one visit for the outer page around the
    // frame, which makes 5.
    expect(readVisits()).toBe(width > 600 ? 5 : 4);
    expect(page.url()).toBe(`${address}/discover#news`);

    await page.unroute(FIRST_SCRIPT);
    await app.getByRole('button', { name: button }).click();
    await waitForPrice(app);
    expect(await app.getByText(text).count()).toBe(0);
    // The next trouble is a new one.
    expect(await page.frames().at(-1)!.evaluate('history.state')).toEqual({ id: expect.any(String) });
    await page.context().close();
  },
);

it('without a network the page says so at once, and starts again when there is one', async () => {
  const { page } = await startApp({
    prepare: async (page) => {
      await skipPauses(page);
      await page.route(FIRST_SCRIPT, async (route) => {
        // The network goes before the script fails, so that the page finds itself offline when it
        // handles the failure.
        await page.context().setOffline(true);
        await route.abort();
      });
    },
  });
  await page.getByText(HELP).waitFor();
  // Must come before the network does: the page starts again by itself, and the route would take
  // it offline once more.
  await page.unroute(FIRST_SCRIPT);
  await page.context().setOffline(false);
  await waitForPrice(page);
  await page.context().close();
});

it.each([
  ['cannot be reached', (route: Route) => route.abort('connectionrefused')],
  ['answers with its own error', (route: Route) => route.fulfill({ status: 502, body: 'Bad Gateway' })],
])('the page stays, and says what to do, while the server %s', async (_, answer) => {
  const { page } = await startApp({
    prepare: async (page) => {
      await skipPauses(page);
      await page.route(FIRST_SCRIPT, async (route) => {
        // Set up when the script is asked for, so the first document still arrives. The pattern
        // takes the address ending in the port and `/` or `/discover`, and lets scripts through. A
        // page that reloaded now would be replaced by the error and lose its help text.
        await page.route(/:\d+\/(discover)?$/, answer);
        await answer(route);
      });
    },
  });
  await page.getByText(HELP).waitFor({ timeout: 5000 });
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try again' }).click();
  await waitForPrice(page);
  await page.context().close();
});

it('a page in the background starts again when somebody looks at it', async () => {
  let readVisits = () => 0;
  const { page } = await startApp({
    prepare: async (page) => {
      readVisits = countVisits(page);
      await skipPauses(page);
      // Hidden as long as the history holds no state, so the first visit is in the background and
      // a start that finds a state is not. It is configurable because the test redefines it on the
      // same document later.
      await page.addInitScript(() =>
        Object.defineProperty(document, 'hidden', { value: !history.state, configurable: true }),
      );
      await page.route(FIRST_SCRIPT, fail, { times: 1 });
    },
  });
  // With the pauses cut to 10 ms, half a second would be ample for another start, so a count of 1
  // shows that the page holds back.
  await page.waitForTimeout(500);
  expect(readVisits()).toBe(1);
  await page.evaluate(() => {
    Object.defineProperty(document, 'hidden', { value: false });
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  });
  await waitForPrice(page);
  await page.context().close();
});

it('a script that is late is waited for, and meanwhile the page says what to do', async () => {
  const { promise, resolve } = Promise.withResolvers<void>();
  let readVisits = () => 0;
  // Not awaited yet: the script is held until `resolve`, which is called in the listener for
  // `domcontentloaded`, after the help text has been checked.
  const starting = startApp({
    prepare: async (page) => {
      readVisits = countVisits(page);
      await page.route(FIRST_SCRIPT, (route) => promise.then(() => route.continue()));
      page.once('domcontentloaded', async () => {
        expect(await page.getByText(HELP).isVisible()).toBe(false);
        await waitLong(page);
        await page.getByText(HELP).waitFor();
        resolve();
      });
    },
  });
  const { page, close } = await starting;
  await waitForPrice(page);
  expect(await page.getByText(HELP).count()).toBe(0);
  // One visit: the late script was used, and the page did not start again to get it.
  expect(readVisits()).toBe(1);
  await close();
});

it('a browser that does not understand the page, or may not run it, says so', async () => {
  const old = await startApp({
    // A small phone on its side, between the browser's own bars.
    device: { viewport: { width: 568, height: 200 } },
    prepare: (page) =>
      page.route('**/discover', async (route) => {
        const response = await route.fetch();
        // Spoils the inline script so that it cannot be parsed and none of it runs. The help text
        // then has to come from markup and styles alone.
        const body = (await response.text()).replace('const isFirstVisit =', 'new syntax');
        await route.fulfill({ response, body });
      }),
  });
  await waitLong(old.page);
  await old.page.getByText(HELP).waitFor();
  await old.page.unroute('**/discover');
  await old.page.getByRole('button', { name: 'Try again' }).click();
  await old.page.getByTestId('discoverScreen.searchInput').waitFor();
  await old.page.context().close();

  const { page } = await startApp({ device: { javaScriptEnabled: false } });
  const { x, y, width, height } = (await page.locator('noscript').boundingBox())!;
  // The middle of the message. `elementFromPoint` gives the topmost element there, so anything
  // covering the text would be found instead.
  const place = [x + width / 2, y + height / 2] as const;
  // The splash must not lie over it.
  expect(await page.evaluate((at) => document.elementFromPoint(...at)?.textContent, place)).toBe(
    'This app needs JavaScript.',
  );
  await page.context().close();
});

it('the app starts in a browser that reports no timings', async () => {
  const { page, close } = await startApp({
    prepare: (page) =>
      page.addInitScript(() => {
        // Observers can still be created, but their callbacks are not called.
        PerformanceObserver.prototype.observe = () => {};
      }),
  });
  await waitForPrice(page);
  await close();
});

it('a client who is signed in gets to the other tabs when a script of Home does not come', async () => {
  const { page, address, close } = await startApp({ user: 'ann' });
  await waitForPrice(page);
  // The string is evaluated in the page as an expression, so this reads its global `home` and
  // takes the first entry.
  const [script] = await page.evaluate<string[]>('home');
  // The handler neither answers nor aborts, so the request stays open and the page sees no error.
  // That is why the next line waits for `commit` and not for the load event.
  await page.route(`**${script}`, () => {});
  await page.goto(`${address}/`, { waitUntil: 'commit' });
  await page.getByRole('tab', { name: 'Discover' }).click();
  await waitForPrice(page);
  await close();
});

it('a storage that does not answer keeps nobody from registering, and keeps what it has', async () => {
  const { page, close } = await startApp({
    opensAccount: true,
    prepare: (page) =>
      page.addInitScript(() => {
        // `window.name` outlives a reload, so it tells the next document which storage to have.
        // The empty object stands for a request whose events do not come.
        if (window.name === 'silent') IDBFactory.prototype.open = () => ({}) as IDBOpenDBRequest;
      }),
  });
  const openRegistration = async (name: string) => {
    await page.evaluate((next) => {
      window.name = next;
    }, name);
    await page.reload();
    await page.getByRole('button', { name: 'Sign up', exact: true }).click();
  };
  const country = (name: string) =>
    page.getByRole('button', { name: `Country of residence, ${name}`, exact: true });
  const choose = async (name: string) => {
    await page.getByTestId('registerCorScreen.countryInput').click();
    await page.getByPlaceholder('Search for a country').fill(name);
    await page.getByRole('radio', { name, exact: true }).click();
    await page.getByRole('button', { name: 'Confirm', exact: true }).click();
    await country(name).waitFor();
  };
  await openRegistration('silent');
  await choose('Japan');
  await openRegistration('');
  await country('United Kingdom').waitFor();
  await choose('South Africa');
  // South Africa was stored just before, but a silent storage cannot say so, and the form falls
  // back to the United Kingdom. Japan, chosen now, is not stored either, so the last start finds
  // South Africa again.
  await openRegistration('silent');
  await country('United Kingdom').waitFor();
  await choose('Japan');
  await openRegistration('');
  await country('South Africa').waitFor();
  await close();
});
