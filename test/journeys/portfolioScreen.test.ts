/*
 * Checks the portfolio in a browser: what stands in its place when there is none, loading and
 * failure, sorting, recycled rows, the collapsing header and the margin warning on a small phone.
 * `open` starts the app on that screen, `setBook` and `pinPrice` fix the trades and their prices,
 * and `setFaults` breaks the feed. Lists and prices arrive with a delay, so expectations are
 * mostly polled. The readers take order and distance from positions on the screen and not from the
 * order of elements in the page.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

/**
 * Switches these parts back to their older form, for the journeys on the header and the margin
 * warning.
 */
const OLDER = {
  HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: false,
  HOME_PORTFOLIO_WIDGET_2026_03: false,
  POSITION_ORDER_SORTING_2026_06: false,
};
const SOON = { timeout: 10_000 };

/**
 * The options come after the defaults, so an explicit `user: undefined` replaces ann and opens the
 * app as a guest. The flags are merged afterwards, so that a caller who passes some does not bring
 * back the question for notifications.
 */
const open = (options: Parameters<typeof startApp>[0] = {}) =>
  startApp({
    path: '/portfolio',
    user: 'ann',
    ...options,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...options.flags },
  });

const getPart = (page: Page, id: string) => page.getByTestId(`portfolioScreen.tradesView.${id}`);
const getList = (page: Page) => getPart(page, 'scrollView');
/**
 * Anchored at both ends: "row.12" is a row, a longer id that begins like it is not.
 */
const getRows = (page: Page) => page.getByTestId(/^row\.\d+$/);
const readOffset = (page: Page) => getList(page).evaluate(({ scrollTop }) => scrollTop);
/**
 * The box is null for an element that is not visible, so callers have to make sure that it is
 * shown.
 */
const readBox = async (locator: Locator) => (await locator.boundingBox())!;

/** A slider takes presses on its track, which lies over its tabs. */
const choose = async (page: Page, name: string) => {
  const tab = page.getByRole('tab', { name });
  // `force` skips the check that the tab itself receives the press, which would fail under the
  // track. Waiting for the selected tab then proves that the press has worked.
  await tab.click({ force: true });
  await page.getByRole('tab', { name, selected: true }).waitFor();
};

/** The instruments of the list from top to bottom. Recycled rows stand in the page in any order. */
const readSymbols = (page: Page) =>
  getList(page)
    .getByText(/^[A-Z]{6}$/)
    .evaluateAll((names) =>
      names
        .toSorted((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        .map(({ textContent }) => textContent),
    );

/**
 * `day` has to be a single digit, as a zero is put before it: 3 becomes 03. `as const` keeps the
 * side a literal type.
 */
const buy = (symbol: string, volume: number, openPrice: number, day = 1) =>
  ({ symbol, side: 'buy', volume, openPrice, openTime: `2026-01-0${day}T12:00:00Z` }) as const;

it.each([
  {
    user: undefined,
    view: 'unauthorizedView',
    buttons: ['Log in', 'Join now'],
    next: 'loginScreen.continueButton',
  },
  { user: 'nora', view: 'noTradingAccountView', buttons: ['Add trading account'] },
  { user: 'tess', view: 'pendingApplicationView', buttons: ['Complete application', 'Deposit'] },
  { user: 'paul', view: 'pendingApprovalView', buttons: ['Open demo account', 'Deposit'] },
  {
    user: 'eve',
    view: 'expiredTradingAccountErrorView',
    buttons: ['Switch account'],
    next: 'portfolioScreen.overview.accountCard.switchAccounts.modal',
  },
  { user: 'ann', view: 'tradingAccountErrorView', buttons: [] },
])('the $view stands in place of a portfolio, with its ways on', async ({ user, view, buttons, next }) => {
  const { page, close } = await open({
    user,
    flags: { EXPIRED_ACCOUNT_2025_09: false },
    // Only ann has her request for accounts cut; the others reach their view through the state of
    // their own accounts.
    prepare: async (page) => user === 'ann' && page.route('**/accounts/all*', (call) => call.abort()),
  });
  const blocked = getPart(page, `errorView.${view}`);
  await blocked.waitFor();
  // Compares the whole list, so an additional button or another order fails too. For ann it has to
  // be empty.
  expect(await blocked.getByRole('button').allInnerTexts()).toEqual(buttons);
  expect(await getList(page).count()).toBe(0);
  if (next) {
    await blocked.getByRole('button').first().click();
    await page.getByTestId(next).waitFor();
  }
  await close();
});

it('a portfolio that loads or fails never looks empty, and its rows stay when the feed breaks', async () => {
  const { page, close, clearFaults, setBook, setFaults } = await open({
    faults: { silence: true },
    prepare: async (page) => {
      await page.route('**/connector', (call) => call.abort());
      // Holds the accounts back for a second, so that the loading view stays long enough to be
      // seen.
      await page.route('**/accounts/all', async (call) => {
        await wait(1000);
        await call.continue();
      });
      await page.addInitScript(() => {
        // Notes any moment at which the page claims to be empty, even one too short for a check
        // from outside. It watches the document because the body does not exist yet when the
        // script runs. The mark is an attribute, which is not observed, so setting it does not
        // call the observer again.
        new MutationObserver(() => {
          if (document.body?.textContent.includes('You have no')) document.body.dataset.wasEmpty = 'true';
        }).observe(document, { childList: true, subtree: true, characterData: true });
      });
    },
  });
  const failure = page.getByText('We couldn’t load your positions and orders');
  const badge = page.getByTestId('bottomNavigation.buttons.portfolio.badge.value');
  await page.getByTestId('portfolioScreen.loadingView').waitFor();
  await failure.waitFor();
  // While nothing is known there is neither a number on the tab nor a button for closing, as both
  // would say something about the trades.
  expect([await badge.count(), await getPart(page, 'button').count()]).toEqual([0, 0]);

  await page.unroute('**/connector');
  await clearFaults();
  // Drops the connections that were made under the faults, so that the app connects anew.
  await setFaults({ dropSockets: true });
  await getRows(page).first().waitFor();
  expect(await badge.innerText()).toBe('13');

  // Dropping alone would let the app reconnect, as it did above, so new connections are refused
  // too.
  await setFaults({ refuseSockets: true, dropSockets: true });
  // Longer than a portfolio counts as fresh.
  await page.waitForTimeout(6000);
  expect([await getRows(page).first().isVisible(), await failure.count()]).toEqual([true, 0]);
  // Has to be read before the book is emptied below, when the same words become true.
  expect(await page.locator('body').getAttribute('data-was-empty')).toBeNull();

  // The book changes while the feed is refused, so the app learns of it on reconnecting.
  await setBook({});
  await clearFaults();
  await page.getByText('You have no open positions').waitFor();
  await getPart(page, 'button').waitFor({ state: 'detached' });
  await choose(page, 'Orders');
  await page.getByText('You have no pending orders').waitFor();
  await page.getByRole('button', { name: 'Explore markets' }).click();
  await page.getByRole('tab', { name: 'Discover', selected: true }).waitFor();
  await close();
});

it('a trader sorts positions and orders apart, one by one and by instrument', async () => {
  const { page, close, pinPrice, setBook } = await open();
  await pinPrice('EURUSD', 1.1);
  await pinPrice('GBPUSD', 1.3);
  await pinPrice('AUDUSD', 0.7);
  await setBook({
    balance: 100_000,
    // Profits of 200, 300, -100 and 150.
    positions: [
      buy('EURUSD', 0.1, 1.08, 1),
      buy('GBPUSD', 0.1, 1.27, 2),
      buy('AUDUSD', 1, 0.701, 3),
      buy('EURUSD', 0.1, 1.085, 4),
    ],
    orders: [
      { symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 0.1, price: 1, time: '2026-01-01T12:00:00Z' },
      { symbol: 'GBPUSD', side: 'buy', type: 'limit', volume: 0.1, price: 1, time: '2026-01-02T12:00:00Z' },
    ],
  });
  const expectSymbols = (...symbols: string[]) => expect.poll(() => readSymbols(page), SOON).toEqual(symbols);
  // `options` is how many choices the sheet has to offer: six for positions and two for orders.
  // Exactly one is checked beforehand, and choosing closes the sheet.
  const sortBy = async (option: string, options: number) => {
    await getPart(page, 'header.sorting.button').click();
    const row = getPart(page, `header.sorting.modal.option.${option}`);
    await row.waitFor();
    expect(await page.getByRole('radio').count()).toBe(options);
    expect(await page.getByRole('radio', { checked: true }).count()).toBe(1);
    await row.click();
    await row.waitFor({ state: 'detached' });
  };

  // Newest first, before anything is chosen: the days run 4, 3, 2, 1.
  await expectSymbols('EURUSD', 'AUDUSD', 'GBPUSD', 'EURUSD');
  await sortBy('pnl.desc', 6);
  // By profit: 300, 200, 150, -100.
  await expectSymbols('GBPUSD', 'EURUSD', 'EURUSD', 'AUDUSD');
  await choose(page, 'Consolidated view');
  // One row for each instrument: EURUSD adds up to 200 + 150 = 350 and so passes GBPUSD with 300.
  await expectSymbols('EURUSD', 'GBPUSD', 'AUDUSD');
  await page
    .getByRole('link', { name: /^(Market open|Prices not updating) EURUSD 2 positions/ })
    .waitFor(SOON);
  // What sticks out of the app would let the browser shift all of it sideways.
  expect(
    await page
      .getByRole('tablist')
      .last()
      .evaluate((bar) => bar.scrollWidth - bar.clientWidth),
  ).toBe(0);
  // AUDUSD now gains 0.009 on one lot of 100,000, which is 900, and moves to the top.
  await pinPrice('AUDUSD', 0.71);
  await expectSymbols('AUDUSD', 'EURUSD', 'GBPUSD');

  await choose(page, 'Orders');
  // Orders keep their own sorting, still newest first, although positions are sorted by profit.
  await expectSymbols('GBPUSD', 'EURUSD');
  expect(await getPart(page, 'button').innerText()).toBe('Cancel all orders');
  await sortBy('openDate.asc', 2);
  await expectSymbols('EURUSD', 'GBPUSD');
  await choose(page, 'Positions');
  // The accessible name has a capital after the colon and the visible text has not. The choice
  // made for positions has survived the visit to the orders.
  const button = page.getByRole('button', { name: 'P&L: Highest first', exact: true });
  expect(await button.innerText()).toBe('P&L: highest first');
  await close();
});

it('rows keep their distance when a price changes their order, and a late measure of a row does no harm', async () => {
  const { page, close, pinPrice, setBook } = await open();
  await pinPrice('EURUSD', 1.1);
  await pinPrice('GBPUSD', 1.3);
  // The profits are 100 for EURUSD and 50 for GBPUSD. At 1.33 GBPUSD makes 350 and moves up; at
  // 1.41 it is past its take profit of 1.4 and gets closed.
  await setBook({ positions: [buy('EURUSD', 0.1, 1.09), { ...buy('GBPUSD', 0.1, 1.295), takeProfit: 1.4 }] });
  await getPart(page, 'header.sorting.button').click();
  await getPart(page, 'header.sorting.modal.option.pnl.desc').click();
  // Either row may come first in the page, whichever is on top, hence the absolute value.
  const readDistance = async () =>
    Math.abs((await readBox(getRows(page).first())).y - (await readBox(getRows(page).last())).y);
  await expect.poll(() => readSymbols(page), SOON).toEqual(['EURUSD', 'GBPUSD']);
  const distance = await readDistance();
  await pinPrice('GBPUSD', 1.33);
  await expect.poll(() => readSymbols(page), SOON).toEqual(['GBPUSD', 'EURUSD']);
  // A soft expectation is reported but does not stop the journey, so the part on late measuring
  // still runs.
  expect.soft(await readDistance()).toBe(distance);

  // As on a busy phone: the second row is measured for its new width when it has become the only one.
  await page.evaluate(() => {
    // Keeps the original function, as the replacement would otherwise call itself. Only timers of
    // 0 ms are stretched, to 1.5 seconds; others keep their time.
    const wait = setTimeout;
    Object.assign(window, { setTimeout: (act: () => void, ms?: number) => wait(act, ms === 0 ? 1500 : ms) });
  });
  const { width } = await readBox(getRows(page).first());
  await page.setViewportSize({ width: 380, height: 844 });
  await expect.poll(async () => (await readBox(getRows(page).first())).width, SOON).toBeLessThan(width);
  await page.waitForTimeout(100);
  await pinPrice('GBPUSD', 1.41);
  await expect.poll(() => readSymbols(page), SOON).toEqual(['EURUSD']);
  // Outlasts the 1.5 seconds of the stretched timers, so the late measure happens while the page
  // is still open.
  await page.waitForTimeout(2000);
  await close();
});

it('the header collapses under wheel, keys and a finger, and never rests half way', async () => {
  const { page, close, setBook } = await open({ flags: OLDER, device: { hasTouch: true } });
  // Forty rows make the list long enough to scroll 600 pixels beyond the card.
  await setBook({ positions: 40, orders: 40 });
  await page.getByRole('tab', { name: 'Positions 40' }).waitFor();
  const eye = page.getByTestId('portfolioScreen.equityCardView.equityView.eyeButton');
  await eye.waitFor();
  const title = page.getByTestId('portfolio.title');
  const compactEquity = page.getByTestId('portfolioScreen.equityCardView.equityView.equity').first();
  const tabs = getPart(page, 'header.tabs.position');
  // The height of the element around the card is the distance over which the header collapses.
  const card = await readBox(
    getList(page).getByTestId('portfolioScreen.equityCardView.container').locator('..'),
  );
  const openTabs = await readBox(tabs);
  // Near the lower edge of the card, which leaves the finger room to move up by most of its
  // height.
  const onCard = { x: 300, y: card.y + card.height - 40 };

  // Offset 0 means an open header, any other a collapsed one. The tabs then stand higher by the
  // card's height and no more, however far the list is scrolled. A precision of -0.5 allows a
  // difference below 10^0.5 / 2, about 1.6 pixels.
  const expectHeader = async (offset: number) => {
    await expect.poll(async () => Math.abs((await readOffset(page)) - offset), SOON).toBeLessThan(1);
    // Time for the end of a snap to be noticed, and for a wrong one to begin.
    await page.waitForTimeout(400);
    expect(await readOffset(page)).toBeCloseTo(offset, -0.5);
    const isOpen = offset === 0;
    const seen = [await eye.isVisible(), await title.isVisible(), await compactEquity.isVisible()];
    expect(seen).toEqual([isOpen, isOpen, !isOpen]);
    expect((await readBox(tabs)).y).toBeCloseTo(openTabs.y - (isOpen ? 0 : card.height), -0.5);
  };
  const turnWheel = async (distance: number) => {
    const scrolled = getList(page).evaluate(
      (list) =>
        new Promise<void>((resolve) => list.addEventListener('scroll', () => resolve(), { once: true })),
    );
    // A round trip to the page, which makes sure that the listener for the scroll is in place
    // before the wheel turns.
    await readOffset(page);
    await page.mouse.move(onCard.x, onCard.y);
    await page.mouse.wheel(0, distance);
    await scrolled;
  };

  // Less than half of the card springs back to open, more than half goes on to collapsed. Beyond
  // the card the list rests where it is left.
  await turnWheel(card.height * 0.3);
  await expectHeader(0);
  await turnWheel(card.height * 0.7);
  await expectHeader(card.height);
  await turnWheel(600);
  await expectHeader(card.height + 600);

  // The list is where it was after a screen has covered it.
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await getList(page).waitFor({ state: 'detached' });
  await page.goBack();
  await getList(page).waitFor();
  await expectHeader(card.height + 600);
  // Pressing the tab that is already open scrolls back to the top.
  await page.getByRole('tab', { name: 'Portfolio' }).click();
  await expectHeader(0);

  // A browser that is not drawing at the moment loses a key, and its user presses it again.
  const press = async (key: string) => {
    const before = await readOffset(page);
    const pressAndRead = async () => {
      await page.keyboard.press(key);
      await page.waitForTimeout(300);
      return readOffset(page);
    };
    // Each poll presses the key again, and stops as soon as the offset differs from the one
    // before.
    await expect.poll(pressAndRead, SOON).not.toBe(before);
  };
  // The focus is on a control that fades out.
  await eye.focus();
  // The key moves the list only part of the way; the snap has to do the rest.
  await press('ArrowDown');
  await expectHeader(card.height);
  await press('ArrowUp');
  await expectHeader(0);

  // Playwright's own touchscreen only taps, so the drag is sent through the DevTools protocol,
  // which needs a Chromium browser.
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: onCard.x, y }] });
  await touch('touchStart', onCard.y);
  for (const share of [0.2, 0.5, 0.8]) await touch('touchMove', onCard.y - card.height * share);
  await expect.poll(() => readOffset(page), SOON).toBeGreaterThan(card.height / 2);
  // The finger is still down and rests. A snap that began now would take the share out of the
  // range checked below.
  await page.waitForTimeout(600);
  const held = (await readOffset(page)) / card.height;
  expect(held > 0.5 && held < 0.9).toBe(true);
  // Lifting the finger, past the middle, is what lets the header snap shut.
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expectHeader(card.height);

  await choose(page, 'Orders');
  await expectHeader(0);
  await close();
});

it.each([
  ['newer', {}],
  ['older', OLDER],
])('two rows stand still, but are reached under the %s margin warning on a small phone', async (_, flags) => {
  const { page, close, pinPrice, setBook } = await open({ flags });
  // The price equals the opening price of both positions, so that they bring no profit of their
  // own.
  await pinPrice('EURUSD', 1.1, 1.1);
  const positions = [buy('EURUSD', 1, 1.1), buy('EURUSD', 1, 1.1)];
  await setBook({ balance: 100_000, positions });
  await page.getByRole('tab', { name: 'Positions 2' }).waitFor();
  // On the larger screen both rows fit, and the list has nothing to scroll.
  await expect
    .poll(() => getList(page).evaluate((list) => list.scrollHeight - list.clientHeight), SOON)
    .toBe(0);

  await page.setViewportSize({ width: 320, height: 480 });
  // A margin level of about 70 %.
  await setBook({ balance: 5100, positions });
  await page.getByTestId('portfolioScreen.equityCardView.riskAlertView').waitFor();
  const lastButton = page.getByTestId(/^button\.\d+$/).last();
  // Each try scrolls further, and the browser stops at the end of the list. The button counts as
  // reached when its centre hits the button or something inside it, and not something lying over
  // it.
  await expect
    .poll(async () => {
      await getList(page).evaluate((list) => list.scrollBy(0, 200));
      return lastButton.evaluate((button) => {
        const { x, y, width, height } = button.getBoundingClientRect();
        return button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      });
    }, SOON)
    .toBe(true);
  await close();
});
