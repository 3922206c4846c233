/*
 * Measures a long watchlist in a browser: idle time under a stream of prices, the time to switch
 * lists, and the longest frame while scrolling. The list is created by a request of its own that
 * borrows the address and headers of one the app has sent. The steps share one page and depend on
 * their order, since the scrolling uses the list that the last switch leaves open.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { envelope } from '../../sandbox/connector/envelope.ts';
import { World } from '../../sandbox/world/World.ts';
import { ProtoOrvoNewWatchlistReq } from '../../src/protocol/generated/watchlists.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle } from './measureIdle.ts';
import { median } from './median.ts';
import { fling, measureLongestFrame } from './scrolling.ts';
import { type Texts, timeToFrame } from './timeToFrame.ts';

const INSTRUMENTS = 200;
const PRICES_PER_SECOND = 100;
const SWITCHES = 10;
const ROW = '[data-testid="watchlistScreen.marketData.symbolRow.rowView"]';

/**
 * No name fits both patterns, so rows left from the previous list cannot pass for the new one:
 * EURUSD fits the first and fails the second.
 */
const CURRENCIES: Texts = [[ROW, /^(AUD|EUR|GBP|NZD|USD)/]];
const SHARES: Texts = [[ROW, /^(?!AUD|EUR|GBP|NZD|USD)/]];

/**
 * Shares whose names begin like a currency are left out, because a single such row would keep
 * SHARES from ever matching. The world has 600 instruments, as the app's has.
 */
const pickShares = (): string[] =>
  [...new World({ instruments: 600, seed: 1, now: () => TEST_MOMENT }).instruments.values()]
    .filter(({ name, terms }) => terms.category === 'Shares' && !/^(AUD|EUR|GBP|NZD|USD)/.test(name))
    .map(({ name }) => name)
    .slice(0, INSTRUMENTS);

/**
 * A watchlist of 200 instruments: how idle the page is while 100 prices a second come in, its longest frame while a
 * finger goes through all of it, and how long a tap on a chip takes to the rows of another list.
 */
export const measureWatchlist = async () => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then, so every row moves.
  const shift = TEST_MOMENT - Date.now();
  const { page, setFaults, close } = await startApp({
    browser,
    user: 'ann',
    world: { instruments: 600, now: () => Date.now() + shift },
  });
  // Only a request that carries authorization will do, as its headers are used again below to act
  // for the same user.
  const request = await page.waitForRequest((sent) => {
    return sent.url().endsWith('/connector') && sent.headers().authorization !== undefined;
  });
  const body = envelope('PAYLOAD_TYPE_NEW_WATCHLIST_REQ', ProtoOrvoNewWatchlistReq, {
    name: 'Two hundred',
    description: '',
    symbols: pickShares(),
  });
  const { authorization, 'content-type': type } = request.headers();
  await fetch(request.url(), {
    method: 'POST',
    headers: { authorization: authorization!, 'content-type': type! },
    body: new Uint8Array(body),
  });

  await page.getByTestId('bottomNavigation.buttons.watchLists').click();
  await page.getByRole('tab', { name: 'Two hundred', selected: true }).waitFor();
  await setFaults({ pricesPerSecond: PRICES_PER_SECOND });
  await wait(2000);
  const idlePercent = await measureIdle(page.locator(ROW));

  const switches: number[] = [];
  // The new list is selected at first, so even rounds go to FX and odd ones come back, and each
  // tap changes the list. Round 9, the last, ends on the 200 shares, which the scrolling below
  // needs.
  for (let round = 0; round < SWITCHES; round += 1) {
    const [name, texts] =
      round % 2 === 0 ? (['FX', CURRENCIES] as const) : (['Two hundred', SHARES] as const);
    const chip = page.getByRole('tab', { name, exact: true });
    await chip.scrollIntoViewIfNeeded();
    await wait(500);
    const { milliseconds } = await timeToFrame(page, 'pointerup', texts, () => chip.click());
    switches.push(milliseconds);
  }
  const longestFrame = await measureLongestFrame(page.getByTestId('watchlistScreen.marketData'), fling);
  await close();
  await browser.close();
  return { idlePercent, longestFrame, switching: median(switches), slowestSwitching: Math.max(...switches) };
};
