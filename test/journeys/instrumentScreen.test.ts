/*
 * Drives the instrument screen in a browser, from opening it by a market tile, a search result or
 * a direct address to leaving it again. Each test starts an app of its own through open and ends
 * it with close, so the tests share helpers but no state. The helpers find parts by test ID under
 * one prefix. expectInstrument and expectMarkets check both what is shown and the address, so a
 * screen and an address that drift apart fail. Faults, pinned prices and intercepted requests are
 * set before the step that depends on them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { findMarketTile } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

/**
 * Vitest's expect.poll gives up after one second by default, which is short for a page that still
 * loads.
 */
const SOON = { timeout: 10_000 };

/**
 * The flags are merged again after the spread, because options.flags would otherwise replace the
 * whole object. The caller's flags come last and win over the default here.
 */
const open = (options: Parameters<typeof startApp>[0] = {}) =>
  startApp({
    ...options,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...options.flags },
  });

const getPart = (page: Page, id: string) => page.getByTestId(`instrumentScreen.${id}`);
const getSymbol = (page: Page) => getPart(page, 'header.leftSide.symbol');
const goBack = (page: Page) => getPart(page, 'header.leftSide.backButton').click();

/**
 * Scheme, host and port are cut off, since they depend on where the app was started. A query would
 * stay in the text, so '/discover?a=1' does not pass for '/discover'.
 */
const expectAddress = (page: Page, path: string) =>
  expect.poll(() => page.url().replace(/^http:\/\/[^/]+/, ''), SOON).toBe(path);

/** The screen shows the instrument with a price, at the address of that name. */
const expectInstrument = async (page: Page, name: string, inAddress = name) => {
  await getSymbol(page).getByText(name, { exact: true }).waitFor();
  // Any digit will do, as prices move. Without this wait the check would pass on a name that has
  // no quote yet.
  await getPart(page, 'buySellButtons.sellPrice').getByText(/\d/).waitFor();
  await expectAddress(page, `/instrument/${inAddress}`);
};

const expectMarkets = async (page: Page) => {
  await page.getByTestId('discoverScreen.searchInput').waitFor();
  await expectAddress(page, '/discover');
};

it("a guest's double tap on a row opens one screen, with live prices and an address that lasts", async () => {
  const { page, pinPrice, close } = await open();
  const summaryBar = page
    .getByTestId(/accountSummaryBarWrapper/)
    .getByRole('button')
    .first();
  // The bar has to be seen once, or its count of 0 further down could also mean that it was not
  // drawn yet.
  await summaryBar.waitFor();
  const row = await findMarketTile(page, 'EURUSD');
  await row.getByText('%').waitFor();
  // Both reach the row, as on a phone where the screen slides in.
  await row.evaluate((link: HTMLElement) => [link.click(), link.click()]);
  await expectInstrument(page, 'EURUSD');
  // count does not wait, so this comes after the screen is known to be up. Two stacked screens
  // would give 2 here.
  expect([await getPart(page, 'screen').count(), await summaryBar.count()]).toEqual([1, 0]);

  await pinPrice('EURUSD', 2, 2.0003);
  await getPart(page, 'buySellButtons.sellPrice').getByText('2.00000').waitFor();
  expect(await getPart(page, 'buySellButtons.buyPrice').innerText()).toBe('2.00030');
  // The pattern takes a rise from 70.00 to 89.99 percent. A price of 2 gives that against a
  // reference between about 1.05 and 1.18.
  expect(await getSymbol(page).innerText()).toMatch(/\+\s*[78]\d\.\d\d%/);

  await page.goBack();
  await expectMarkets(page);
  await page.goForward();
  await expectInstrument(page, 'EURUSD');
  // A reload drops what the page held in memory, so the address alone has to bring the instrument
  // back, and the back button still has to find the markets.
  await page.reload();
  await expectInstrument(page, 'EURUSD');
  await goBack(page);
  await expectMarkets(page);
  await summaryBar.waitFor();
  await close();
});

it.each([true, false])(
  'a result opens from the search (the newer: %s), and the way back leads there',
  async (isNewer) => {
    const { page, close } = await open({
      path: '/discover/search',
      flags: { SEARCH_SCREEN_UPLIFT_2026_02: isNewer },
    });
    // Either role is accepted, so that one test body serves both values of the flag.
    await page.getByRole('textbox').or(page.getByRole('searchbox')).fill('gold');
    await page.getByText('XAUUSD', { exact: true }).filter({ visible: true }).first().click();
    await expectInstrument(page, 'XAUUSD');
    await goBack(page);
    await expectAddress(page, '/discover/search');
    await close();
  },
);

it('the quick switch changes instrument and address, and leaves the tab and the way back', async () => {
  const { page, close } = await open({ user: 'ann' });
  await (await findMarketTile(page, 'GBPUSD')).click();
  await page.getByRole('tab', { name: 'Info' }).click();
  await getPart(page, 'overview').waitFor({ state: 'detached' });

  const panel = getPart(page, 'header.expanded.container');
  await getSymbol(page).click();
  await panel.getByRole('tab', { name: 'Positions' }).click();
  // The name must hold a dollar amount after the symbol, so the click waits for a row that has its
  // figures.
  await panel.getByRole('button', { name: /^USDJPY.*\$/ }).click();
  await getSymbol(page).getByText('USDJPY', { exact: true }).waitFor();
  await expectAddress(page, '/instrument/USDJPY');
  await page.getByRole('tab', { name: 'Info', selected: true }).waitFor();

  await panel.getByRole('tab', { name: 'Recently viewed' }).click();
  const cards = panel.getByRole('button');
  // The first six letters of a card are its symbol. GBPUSD was opened first and USDJPY after it,
  // so the latest comes first.
  await expect
    .poll(async () => (await cards.allInnerTexts()).map((text) => text.slice(0, 6)), SOON)
    .toEqual(['USDJPY', 'GBPUSD']);
  expect(await cards.first().getAttribute('aria-current')).toBe('true');
  await getSymbol(page).click();
  await panel.waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: 'Overview' }).click();
  await getPart(page, 'overview').waitFor();
  // One press has to be enough: a switch that stacked a second screen would uncover GBPUSD here.
  await goBack(page);
  await expectMarkets(page);
  await close();
});

it('no row of tabs can be pushed up by the touch areas that reach out of it', async () => {
  const { page, close } = await open({ path: '/instrument/EURUSD' });
  await getSymbol(page).click();
  const rows = getPart(page, 'screen').getByRole('tablist');
  for (const name of ['Recently viewed', 'Overview']) {
    const row = rows.filter({ hasText: name });
    // A browser limits scrollTop to what can really be scrolled. Reading 0 after writing 10 means
    // that nothing overflows, while an overhang of 4 pixels would read 4.
    const shift = await row.evaluate((element) => {
      element.scrollTop = 10;
      return element.scrollTop;
    });
    expect(shift, name).toBe(0);
  }
  await close();
});

it('the open screen follows a switch to a spread-bet account, and ends with a log-out', async () => {
  const { page, close } = await open({ path: '/instrument/EURUSD', user: 'ann' });
  // The menu is reached through another tab, so the instrument stays open under Discover and can
  // be looked at again after the switch.
  const openMenu = async () => {
    await page.getByRole('tab', { name: /Portfolio/ }).click();
    await page.getByTestId('portfolio.profileButton').click();
  };
  await expectInstrument(page, 'EURUSD');
  await openMenu();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByTestId('default:5002.accountCard').getByRole('button', { name: 'Switch' }).click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('Trading account 5002 is now your active account').waitFor();
  await page.getByTestId('profileMenuScreen.backButton').click();
  await page.getByRole('tab', { name: 'Discover' }).click();
  // The symbol gets the suffix of the account, but the address keeps the plain name. The reload
  // then checks that the plain name still leads to the suffixed instrument.
  await expectInstrument(page, 'EURUSD_SB', 'EURUSD');
  await page.reload();
  await expectInstrument(page, 'EURUSD_SB', 'EURUSD');

  await openMenu();
  await page.getByTestId('profileMenuScreen.logOut').click();
  // The wait has to begin before the click, or a quick load would be over before anybody listens.
  await Promise.all([
    page.waitForEvent('load'),
    page.getByTestId('profileMenuScreen.logOutDialog.logOutButton').click(),
  ]);
  await page.getByRole('button', { name: 'Skip for now' }).waitFor();
  expect(await getPart(page, 'screen').count()).toBe(0);
  await close();
});

it("an instrument that only clients are offered survives a client's reload, however late the accounts come", async () => {
  const { page, close } = await open({ path: '/instrument/BTCUSD', user: 'ann' });
  await expectInstrument(page, 'BTCUSD');
  // Set only after the first visit, so that just the reload gets its accounts 1.5 seconds late.
  await page.route('**/accounts/all*', (call) => void setTimeout(() => call.continue(), 1500));
  const accounts = page.waitForResponse('**/accounts/all*');
  await page.reload();
  await accounts;
  await expectInstrument(page, 'BTCUSD');
  expect(await page.getByText('unavailable for trading').count()).toBe(0);
  await close();
});

it('a name that nobody knows is told as such, and one that cannot be read leads to the start', async () => {
  const { page, address, close } = await open();
  // The first name is a key that ordinary JavaScript objects answer to, so a careless lookup would
  // seem to find it. The second is markup in percent-encoding, which has to be handled as a mere
  // name.
  for (const name of ['__proto__', '%3Cimg%20src%3Dx%3E']) {
    await page.goto(`${address}/instrument/${name}`);
    await getPart(page, 'unavailable').waitFor();
    // The one of a sheet, if the list came after the screen.
    await page.getByRole('button', { name: 'Go to Markets' }).last().click();
    await expectMarkets(page);
  }
  // The last escape lacks its second digit, so decodeURIComponent throws on this path.
  await page.goto(`${address}/instrument/%E0%A4%A`);
  await expect.poll(() => page.url(), SOON).not.toContain('instrument');
  await close();
});

it('a list that fails at the start is no missing instrument, and can be asked for again', async () => {
  const { page, close } = await open({
    path: '/instrument/XAUUSD',
    prepare: (page) => page.route('**/connector', (call) => call.abort()),
  });
  const refresh = getPart(page, 'error').getByRole('button', { name: 'Refresh' });
  await refresh.waitFor();
  expect(await page.getByText('unavailable for trading').count()).toBe(0);
  // Requests must get through again before the click, or the new attempt would fail like the
  // first.
  await page.unroute('**/connector');
  // The app also tries again by itself, and may be quicker.
  await refresh.click({ timeout: 2000 }).catch(() => {});
  await expectInstrument(page, 'XAUUSD');
  await close();
});

it('the screen and its chart page are fetched ahead, but not before the first price', async () => {
  const { page, clearFaults, close } = await open({ faults: { silence: true } });
  const isScreen = (address: string) => address.includes('InstrumentScreenRefactored');
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  // This is fetched ahead just before the screens.
  await page.waitForResponse(/RateLimitOverlayView/);
  // That something does not happen cannot be awaited, so a fetch that comes too early gets a
  // second to show itself.
  await page.waitForTimeout(1000);
  expect(asked.filter(isScreen)).toEqual([]);
  await clearFaults();
  await expect.poll(() => asked.some(isScreen), SOON).toBe(true);
  await expect.poll(() => asked.some((address) => address.includes('chart.html')), SOON).toBe(true);
  await close();
});
