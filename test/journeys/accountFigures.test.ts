/*
 * Follows one account's figures through the bar, its sheet, the portfolio and the account list,
 * and checks that they agree and stay right through faults, account switches and reloads. Most
 * tests start with `startAsAnn`, replace the book with `setBook`, and move prices with `pinPrice`,
 * so that each expected amount can be reckoned by hand. As the screens follow with a delay, texts
 * are read through `pollText`. Where even a brief wrong text matters, a MutationObserver in the
 * page records what was shown.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const BAR = 'bottomNavigation.accountSummaryBar';
const BAR_FIGURE = 'tradingScreen.accountSummaryBar.rightColumnTexts.value';
const SHEET = 'tradingScreen.accountSummaryBar.modal.container';
/**
 * This and `HEADER_FIGURES` are beginnings of test ids. The figure's own name, such as `.plValue`
 * or `.equity`, is added where they are used.
 */
const SHEET_FIGURES = 'portfolioScreen.overview.portfolioSummaryCard.labels';
const PORTFOLIO = 'portfolioScreen.tradesView.scrollView';
const HEADER_FIGURES = 'homeScreen.accountSummary.value';

/**
 * Spread into a position with another `openPrice`, it gives a known profit: opened at 1.09 and
 * priced at 1.1, one lot has gained $1,000.
 */
const EURO = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.1 } as const;

/**
 * Leaves EURUSD standing at 1.1, so a test that needs it to move has to pin it again. The older
 * header is chosen by switching the newer widget's flag off.
 */
const startAsAnn = async ({ hasOlderHeader = false } = {}) => {
  const app = await startApp({
    user: 'ann',
    flags: {
      PUSH_NOTIFICATIONS_PERMISSION_2025_11: false,
      HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: !hasOlderHeader,
    },
  });
  await app.page.getByTestId(BAR_FIGURE).waitFor();
  await app.pinPrice('EURUSD', 1.1);
  return app;
};

const openTab = (page: Page, tab: 'discover' | 'portfolio') =>
  page.getByTestId(`bottomNavigation.buttons.${tab}`).click();

/**
 * The portfolio has no bar, so the way to the sheet leads over the discover tab, whatever screen
 * was open before.
 */
const openSheet = async (page: Page) => {
  await openTab(page, 'discover');
  await page.getByRole('button', { name: 'Account summary' }).click();
  return page.getByTestId(SHEET);
};

const closeSheet = async (page: Page) => {
  await page.keyboard.press('Escape');
  await page.getByTestId(SHEET).waitFor({ state: 'detached' });
};

/**
 * Does not wait for the accounts to be listed. Callers wait for the cards they need.
 */
const openAccountList = async (page: Page) => {
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  return page.getByTestId('portfolioScreen.overview.accountCard.switchAccounts.modal');
};

/**
 * Finds pending orders as well as positions, depending on the open tab. Reading the text of this
 * locator needs exactly one row, since Playwright refuses an ambiguous match.
 */
const getRows = (page: Page) => page.getByTestId(/^row\./);

/**
 * The matcher called on the result has to be awaited. Until it passes, the text is read again for
 * up to ten seconds.
 */
const pollText = (place: Locator) => expect.poll(() => place.innerText(), { timeout: 10_000 });

/** The amounts at each place, in cents, all read in one moment. */
const readCents = (page: Page, selectors: string[]) =>
  page.evaluate(
    (places) =>
      places.map((place) =>
        [...document.querySelectorAll(place)].map(({ textContent }) =>
          Number(textContent.replace(/[^-\d]/g, '')),
        ),
      ),
    selectors,
  );

const byId = (testId: string) => `[data-testid="${testId}"]`;

/**
 * A selector that matches nothing gives an empty list, which adds up to 0.
 */
const sum = (amounts: number[] = []) => amounts.reduce((total, amount) => total + amount, 0);

/** Checks every reading until the first place has shown four different sums. */
const checkWhileTicking = async (page: Page, selectors: string[], check: (sums: number[]) => void) => {
  // Asking for four different sums proves that the prices moved. With a standing price the loop
  // would go on until the test times out.
  const seen = new Set<number | undefined>();
  while (seen.size < 4) {
    const sums = (await readCents(page, selectors)).map(sum);
    check(sums);
    seen.add(sums[0]);
    await page.waitForTimeout(20);
  }
};

it('the rows add up to the header and to the bar while the prices tick', async () => {
  const { page, pinPrice, setBook, close } = await startAsAnn();
  await setBook({
    balance: 50_000,
    positions: [
      { ...EURO, openPrice: 1.09 },
      { symbol: 'BTCUSD', side: 'buy', volume: 0.1, openPrice: 100_000 },
      { symbol: 'BTCUSD', side: 'sell', volume: 0.03, openPrice: 100_000 },
      { symbol: 'XAUUSD', side: 'sell', volume: 0.1, openPrice: 3000 },
    ],
  });
  await openTab(page, 'portfolio');
  await expect.poll(() => getRows(page).count(), { timeout: 10_000 }).toBe(4);
  await pollText(page.getByTestId(`${HEADER_FIGURES}.balance`)).toBe('$50,000.00');
  const rowFigures = `[data-testid^="row."] ${byId('portfolioScreen.profitLossChipView.text.0')}`;
  // In cents: the header's profit must equal the sum of the rows, and its equity that sum on top
  // of the balance of 5,000,000.
  await checkWhileTicking(
    page,
    [rowFigures, byId(`${HEADER_FIGURES}.pl`), byId(`${HEADER_FIGURES}.equity`)],
    ([rows = 0, ...header]) => expect(header).toEqual([rows, 5_000_000 + rows]),
  );

  const sheet = await openSheet(page);
  await sheet.getByText('$50,000.00').waitFor();
  await checkWhileTicking(
    page,
    [byId(BAR_FIGURE), byId(`${SHEET_FIGURES}.plValue`), byId(`${SHEET_FIGURES}.equityValue`)],
    ([bar = 0, ...figures]) => expect(figures).toEqual([bar, 5_000_000 + bar]),
  );

  // The bar and the rows are never on one screen, so the prices stand still for the way between them.
  await pinPrice('BTCUSD', 101_000, 101_010);
  // EURUSD has stood at 1.1 since the start, so with gold the last of the three symbols comes to
  // rest.
  await pinPrice('XAUUSD', 3020, 3020.5);
  await pollText(page.getByTestId(BAR_FIGURE)).toBe('+$864.70');
  await sheet.getByRole('button', { name: 'View portfolio' }).click();
  await page.getByTestId(BAR).waitFor({ state: 'detached' });
  // Buys are valued at the first price and sells at the second. Gold loses 20.5 × 0.1 × 100 =
  // $205.00, the bitcoin sell 1,010 × 0.03 = $30.30; the bitcoin buy gains 1,000 × 0.1 = $100.00
  // and the euro $1,000.00. Together that is the $864.70 of the bar. The rows are sorted because
  // their order on the screen does not matter here.
  await expect
    .poll(async () => (await readCents(page, [rowFigures]))[0]?.toSorted((one, other) => one - other))
    .toEqual([-20_500, -3030, 10_000, 100_000]);
  await pollText(page.getByTestId(`${HEADER_FIGURES}.pl`)).toBe('+$864.70');
  await close();
});

it('a falling price leads through warning and margin call to a stop-out', async () => {
  // Each step below lowers the price further and expects the next stage, so the order of the steps
  // is part of the test.
  const { page, pinPrice, setBook, readBook, close } = await startAsAnn();
  // About $3,600 of margin, and $1,000 lost with each cent.
  const { positions } = await setBook({ balance: 8000, positions: [EURO] });
  const toasts = page.getByTestId('toast');
  const sheet = await openSheet(page);
  const level = page.getByTestId(`${SHEET_FIGURES}.marginLevelValue`);
  await pollText(level).toBe('218%');
  expect(await sheet.innerText()).not.toContain('warning');

  await pinPrice('EURUSD', 1.07);
  // Three cents down leave $5,000 of equity, against about $3,570 of margin. That is near enough
  // to the margin call for a notice in the sheet, but not for a toast.
  await pollText(level).toBe('140%');
  await pollText(sheet).toMatch(/Margin call warning\s+A margin call happens if .* falls to 100%/);
  expect(await toasts.count()).toBe(0);

  await pinPrice('EURUSD', 1.05);
  // $3,000 of equity no longer covers the margin. The sheet rounds the level to 86%, while the
  // toast gives it with decimals.
  await pollText(level).toBe('86%');
  await pollText(sheet).toMatch(/Stop out warning\s+If your margin level falls to 50%/);
  await toasts.getByText(/^Your margin level is 85\.\d+/).waitFor();
  expect(await toasts.count()).toBe(1);
  await sheet.getByRole('button', { name: 'View portfolio' }).click();
  const banner = page.getByTestId('portfolioScreen.equityCardView.riskAlertView');
  await pollText(banner).toMatch(/^Margin call/);

  await pinPrice('EURUSD', 1.04);
  // $2,000 are left, about 58% of the margin, so the position is still open and its row shows the
  // whole loss.
  await pollText(banner).toMatch(/^Close to stop out/);
  await pollText(getRows(page)).toContain('-$6,000.00');

  await pinPrice('EURUSD', 1.03);
  // At 1.03 about $1,000 remain, far below half the margin. The toast must name the id that
  // `setBook` gave to the position.
  await toasts.getByText(`Position #${positions[0]?.positionId} closed due to Stop Out`).waitFor();
  await getRows(page).waitFor({ state: 'detached' });
  await banner.waitFor({ state: 'detached' });
  // The loss of $7,000 and the commission are gone from the balance.
  expect((await readBook()).balance).toBe(996.5);
  // With no position left, equity and balance are the same amount.
  await pollText(page.getByTestId(`${HEADER_FIGURES}.equity`)).toBe('$996.50');
  await openTab(page, 'discover');
  await pollText(page.getByTestId(BAR)).toMatch(/Balance\s+\$996\.50/);
  await close();
});

it('an order that fills while the socket is down is a position once it is back', async () => {
  const { page, pinPrice, setBook, setFaults, clearFaults, close } = await startAsAnn();
  await setBook({
    balance: 10_000,
    orders: [{ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09 }],
  });
  const bar = page.getByTestId(BAR);
  await pollText(bar).toMatch(/Balance\s+\$10,000\.00/);
  await openTab(page, 'portfolio');
  await page.getByRole('tab', { name: /^Orders/ }).press('Enter');
  await pollText(getRows(page)).toContain('1.09000');

  // Dropping the sockets alone would let the app connect again at once, and it would hear of the
  // fill as it happens.
  await setFaults({ refuseSockets: true, dropSockets: true });
  await openTab(page, 'discover');
  await pollText(bar).toMatch(/^Failed to load account details\s+Reload$/);
  // The buying price touches the limit of 1.09 and then leaves it, all while the app is cut off.
  // At 1.095 the filled lot has gained 0.005 × 100,000 = $500.
  await pinPrice('EURUSD', 1.0899, 1.09);
  await pinPrice('EURUSD', 1.095);
  await clearFaults();
  // The app also tries by itself, and may have been first.
  await bar.evaluate((strip) => strip.querySelector<HTMLElement>('[aria-label="Reload"]')?.click());
  await pollText(bar).toMatch(/Profit\s+\+\$500\.00/);

  await openTab(page, 'portfolio');
  await page.getByRole('tab', { name: /^Orders/ }).press('Enter');
  await pollText(page.getByTestId(PORTFOLIO)).toContain('You have no pending orders');
  await page.getByRole('tab', { name: /^Positions/ }).press('Enter');
  await pollText(getRows(page)).toMatch(/EURUSD.*1\.09000.*\+\$500\.00/s);
  // 10,000 + 500 of profit, less 3.50 of commission for the fill.
  await pollText(page.getByTestId(`${HEADER_FIGURES}.equity`)).toBe('$10,496.50');
  await close();
});

/** Notes every text that the place has from now on, however briefly. */
const recordTexts = async (page: Page, testId: string) => {
  // The Set stays in the page and is reached through a handle, so texts go on being collected
  // between reads. Loading another document would end the recording.
  const recording = await page.evaluateHandle((place) => {
    const texts = new Set<string>();
    // The whole body is watched, because the place itself may be removed and drawn anew. While it
    // is absent, an empty text is noted.
    new MutationObserver(() => texts.add(document.querySelector(place)?.textContent ?? '')).observe(
      document.body,
      { subtree: true, childList: true, characterData: true },
    );
    return texts;
  }, byId(testId));
  // A Set keeps the order in which texts first appeared. One that comes back later is not moved to
  // the end.
  return () => recording.evaluate((texts) => [...texts]);
};

it.each([
  ['discover', BAR, openAccountList],
  ['portfolio', PORTFOLIO, (page: Page) => page.getByRole('button', { name: /Main/ }).click()],
] as const)(
  'after a switch of account with pushes on their way, %s shows nothing of the old one',
  async (tab, place, openList) => {
    const { page, pinPrice, setBook, setFaults, close } = await startAsAnn({ hasOlderHeader: true });
    await pinPrice('GBPUSD', 1.3);
    // At 1.1 this position has lost 0.00444 × 100,000 = $444, an amount that is easy to tell from
    // those of the other account.
    await setBook({ balance: 7777, positions: [{ ...EURO, openPrice: 1.10444 }] });
    await setBook(
      { balance: 3000, positions: [{ symbol: 'GBPUSD_SB', side: 'buy', volume: 1, openPrice: 1.2975 }] },
      '5002',
    );
    await openTab(page, tab);
    await pollText(page.getByTestId(place)).toContain('-$444.00');
    await openList(page);
    await page.getByTestId('default:5002.accountCard').getByRole('button', { name: 'Switch' }).click();
    const confirm = page.getByTestId(/confirmActivation\.modal\.primary\.button$/);
    // A trial click waits until the button can be pressed without pressing it. The recordings
    // below then start just before the real one.
    await confirm.click({ trial: true });
    const readTexts = await recordTexts(page, place);
    const readToasts = await recordTexts(page, 'toast');

    // New figures and a margin call for the old account are under way when it is left.
    await setFaults({ latePushMs: 3000 });
    // The loss grows to $4,444 and leaves $3,333 of equity, less than the margin needs. These are
    // the digits that the texts are searched for below.
    await pinPrice('EURUSD', 1.06);
    await confirm.click();
    // The new account's own profit, from 1.2975 to 1.3, ends the recording. The wait is well
    // beyond the three seconds by which pushes are late.
    await expect.poll(async () => (await readTexts()).at(-1), { timeout: 15_000 }).toContain('+£25.00');

    const texts = await readTexts();
    // Under the list the bar names the old account until the switch. The portfolio is drawn only after it.
    const sinceSwitch = texts.slice(texts.findIndex((text) => !text.includes('CFD5001')));
    // Guards the check below against passing on too little. If no text without the old account was
    // found, `findIndex` gives -1, the slice holds just the last text, and this fails.
    expect(sinceSwitch.filter(Boolean).length).toBeGreaterThan(1);
    // Nor does what is not known yet read as nothing.
    expect(sinceSwitch.filter((text) => /5001|Main|\$|EURUSD|444|333|£0\.00|no open/i.test(text))).toEqual(
      [],
    );
    expect((await readToasts()).join()).not.toContain('margin level');
    await close();
  },
);

it('figures that a silent connector withholds read as dashes, and are there once it speaks', async () => {
  // The silence has to be there from the first connection, and `startAsAnn` takes no faults.
  const { page, clearFaults, setFaults, close } = await startApp({
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    faults: { silence: true },
  });
  await pollText(page.getByTestId(BAR)).toMatch(/Reconnecting…\s+--$/);
  const sheet = await openSheet(page);
  await pollText(sheet).toMatch(
    /Balance\s+--.*not live.*P&L\s+-\s.*Free margin\s+-\s+Equity\s+-\s+Margin level\s+-\s/s,
  );

  await clearFaults();
  // The silence is lifted first, so that the connection which replaces the dropped one gets
  // answers.
  await setFaults({ dropSockets: true });
  await pollText(sheet).toMatch(/Balance\s+\$12,480\.35.*Margin level\s+\d+%/s);
  await close();
});

it('the eye of the older header hides every amount, also after a reload', async () => {
  const { page, address, setBook, close } = await startAsAnn({ hasOlderHeader: true });
  await setBook({ balance: 10_000, positions: [{ ...EURO, openPrice: 1.095 }] });
  // Needs a digit after the currency sign or before the percent sign, so a masked amount such as
  // `$•••` does not match.
  const AMOUNT = /[$£€]\s?\d|\d%/;
  const eye = page.getByRole('switch', { name: 'Private mode' });
  const portfolio = page.getByTestId(PORTFOLIO);
  await openTab(page, 'portfolio');
  await pollText(portfolio).toMatch(/\$10,500\.00.*EURUSD.*\+\$500\.00/s);
  await eye.click();

  // Goes through the portfolio, the sheet with the bar, and the account list, and leaves that list
  // open. At each it waits for the content first, since a screen still empty would show no amounts
  // either.
  const expectNoAmounts = async () => {
    await getRows(page).waitFor();
    await pollText(portfolio).not.toMatch(AMOUNT);
    const sheet = await openSheet(page);
    await page.getByTestId(`${SHEET_FIGURES}.marginLevelValue`).waitFor();
    expect(await sheet.innerText()).not.toMatch(AMOUNT);
    expect(await page.getByTestId(BAR).innerText()).toMatch(/P&L\s+\$•+$/);
    await closeSheet(page);
    const list = await openAccountList(page);
    for (const login of ['5001', '5002']) await list.getByTestId(`default:${login}.accountCard`).waitFor();
    expect(await list.innerText()).not.toMatch(AMOUNT);
  };
  await expectNoAmounts();

  // Not even for a moment, before the setting has been read.
  await page.addInitScript(`new MutationObserver(() => {
    window.amount ||= document.getElementById('root')?.textContent.match(/[$£€]\\s?\\d[\\d,.]*/)?.[0];
  }).observe(document, { subtree: true, childList: true, characterData: true })`);
  // The watcher was added as an init script and begins with the next document, hence a full load
  // instead of a change of tab.
  await page.goto(`${address}/portfolio`);
  await expectNoAmounts();
  expect(await page.evaluate('window.amount')).toBeUndefined();

  await page.goto(`${address}/portfolio`);
  await eye.click();
  await pollText(portfolio).toContain('$10,500.00');
  // The same watcher does catch an amount once they are shown, which proves that the undefined
  // above was not just a watcher that sees nothing.
  expect(await page.evaluate('window.amount')).toBeDefined();
  await close();
});

it('the bar leaves the last market free, gives way to the search, and leads a guest to the log-in', async () => {
  const { page, close } = await startApp();
  const bar = page.getByTestId(BAR);
  const list = page.getByTestId('discoverScreen.feed');
  const [listBox, barBox] = await Promise.all([list.boundingBox(), bar.boundingBox()]);
  // The list must end exactly where the bar begins, with neither a gap nor a covered last row.
  expect(listBox!.y + listBox!.height).toBe(barBox!.y);

  await page.getByTestId('discoverScreen.searchInput').click();
  await bar.waitFor({ state: 'detached' });
  await page.reload();
  // `count()` does not wait. Before the search is drawn it would give 0 even if the bar were about
  // to appear.
  await page.getByRole('textbox').or(page.getByRole('searchbox')).waitFor();
  expect(await bar.count()).toBe(0);
  await page.goBack();
  await bar.getByRole('button', { name: 'Log in' }).click();
  await page.getByTestId('loginScreen.emailInput.input').waitFor();
  await close();
});
