/*
 * Compares what an instrument's page says with what the desk does: its terms and costs, the trades
 * in its portfolio card and the state of its prices. Tests set up a book or a fault, act on the
 * page and then read either the page or the desk's own book and ledger. The open helper starts at
 * a symbol and, without a user, as a guest. Balances, prices and replies are set by the test, so
 * the expected figures can be worked out.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { shiftDate } from '../shiftDate.ts';
import { startApp } from '../startApp.ts';

const INFO = 'instrumentScreen.infoTab';
const CARD = 'instrumentScreen.portfolio';
const SLOWLY = { timeout: 15_000 };

/**
 * Flags are taken out of the options so that they are merged with the default one instead of
 * replacing it. The path comes after the spread, so the symbol decides where the app starts.
 */
const open = async (symbol: string, { flags, ...options }: Parameters<typeof startApp>[0] = {}) => {
  const app = await startApp({
    ...options,
    path: `/instrument/${symbol}`,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  app.page.setDefaultTimeout(SLOWLY.timeout);
  return app;
};

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
const readValue = (page: Page, row: string) => page.getByTestId(`${INFO}.${row}.value`).innerText();

it('the Info tab tells a client the terms of a pair, and the costs that the desk then charges', async () => {
  const { page, setBook, readBook, passNight, close } = await open('EURUSD', { user: 'ann' });
  await page.getByTestId(`${CARD}.viewAll`).waitFor();
  await openTab(page, 'Info');
  // The order matters: each name is matched with the text at the same place in the expected list.
  // All are read again in every round, since the values need not arrive together.
  const rows = ['description', 'contractSize', 'tradeSize', 'marginRate', 'minimumChange', 'commission'];
  await expect
    .poll(() => Promise.all(rows.map((row) => readValue(page, row))), SLOWLY)
    .toEqual(['Euro vs US Dollar', '100,000', '0.01–100', '3.330% - 10.000%', '0.00001', '$3.50']);
  expect(await readValue(page, 'tradingTimes')).toContain('Saturday Closed');

  // The row is opened before the tab is left and not pressed again afterwards, so the tiers below
  // are found only if it is still open on return.
  await page.getByRole('button', { name: 'Margin rate', expanded: false }).click();
  await openTab(page, 'Overview');
  await openTab(page, 'Info');
  // The texts of the cells run together without spaces. "Tier 250.01 - 100 lots5.000%" is tier 2,
  // from 50.01 to 100 lots, at 5.000%.
  await expect
    .poll(() => page.getByTestId(/infoTab\.tier\.\d$/).allTextContents(), SLOWLY)
    .toEqual(['Tier 10.01 - 50 lots3.330%', 'Tier 250.01 - 100 lots5.000%', 'Tier 3100 + lots10.000%']);

  // Waits for a real negative number before both rates are read, because a text that is still
  // loading would turn into NaN in the sum below.
  await expect.poll(() => readValue(page, 'swapRates.1'), SLOWLY).toMatch(/^-\d/);
  const pips = [await readValue(page, 'swapRates.1'), await readValue(page, 'swapRates.2')];
  const sides = ['buy', 'sell'] as const;
  // The sides stand in the order of the two rates, buy first, as the positions are compared with
  // them by place. With one lot each, a rate of -0.5 pips has to be charged as -5 dollars, and the
  // $3.50 from the tab as -3.5.
  await setBook({ balance: 50_000, positions: sides.map((side) => ({ symbol: 'EURUSD', side, volume: 1 })) });
  await passNight();
  // A pip of one lot is worth ten dollars.
  expect((await readBook()).positions).toMatchObject(
    pips.map((text) => ({ commission: -3.5, swap: expect.closeTo(10 * Number(text)) })),
  );

  await page.getByTestId(`${INFO}.fees.feeButton`).click();
  await page
    .getByTestId(/\.modalHeader/)
    .first()
    .waitFor();
  await close();
});

it.each([true, false])(
  "a guest sees no swaps, and the commission's link opens its page once (newer sheet: %s)",
  async (isNewer) => {
    const { page, close } = await open('EURUSD', { flags: { BASE_MODAL_BOTTOMSHEET_2026_08: isNewer } });
    const pageHeader = page.getByTestId(/\.modalHeader/).filter({ visible: true });
    const sheet = page.getByRole('dialog', { name: 'Commission' });
    await openTab(page, 'Info');
    await page.getByTestId(`${INFO}.commissionButton`).click();
    // The commission button has been pressed by now, so the tab's content is there and a count of
    // zero does not merely mean that it is too early.
    expect(await page.getByTestId(`${INFO}.swapRates`).count()).toBe(0);
    await sheet.getByRole('link', { name: 'commission page' }).click();
    await sheet.waitFor({ state: 'detached' });
    await pageHeader.getByRole('button').first().click();

    await page.getByTestId(`${INFO}.commissionButton`).click();
    // Checks that the link is ready but does not follow it. The sheet is then left with Escape, so
    // a page that opens afterwards could only come from the first visit, and the last count would
    // catch it.
    await sheet.getByRole('link').click({ trial: true });
    await page.keyboard.press('Escape');
    await sheet.waitFor({ state: 'detached' });
    await openTab(page, 'Overview');
    expect(await pageHeader.count()).toBe(0);
    await close();
  },
);

it("the card closes and cancels this instrument's trades, each once, and no others", async () => {
  const { page, setBook, readBook, setFaults, close } = await open('XAUUSD', { user: 'ann' });
  // Buy limits far below the market stay pending, so the orders are still there to be cancelled.
  const limit = { side: 'buy', type: 'limit', volume: 0.1 } as const;
  const { positions, orders } = await setBook({
    positions: ['XAUUSD', 'XAUUSD', 'XAUUSD', 'EURUSD'].map((symbol) => ({
      symbol,
      side: 'buy',
      volume: 0.01,
    })),
    orders: [
      { ...limit, symbol: 'XAUUSD', price: 100 },
      { ...limit, symbol: 'XAUUSD', price: 200 },
      { ...limit, symbol: 'EURUSD', price: 0.5 },
    ],
  });
  const card = page.getByTestId(`${CARD}.container`);
  const sheet = page.getByRole('dialog');
  // The double click, together with replies that are 500 ms late, gives a second request the
  // chance to go out while the first is still open.
  const confirm = async () => {
    await sheet.getByTestId(/\.primary\.button$/).dblclick();
    await sheet.waitFor({ state: 'detached' });
  };
  await setFaults({ lateReplyMs: 500 });

  await card.getByRole('tab', { name: 'Positions (3)' }).waitFor();
  // The middle one of three equal positions is closed, so the id in the button must decide which
  // goes, not its place in the list.
  await card.getByTestId(`button.${positions[1]!.positionId}`).click();
  await confirm();
  await card.getByRole('tab', { name: 'Positions (2)' }).waitFor();
  await card.getByRole('button', { name: 'Close all positions' }).click();
  await confirm();
  await card.getByText('You have no open positions').waitFor();
  expect(await page.getByTestId(`${CARD}.viewAll`).count()).toBe(0);

  await card.getByRole('tab', { name: 'Orders (2)' }).press('Enter');
  await card.getByRole('button', { name: 'Cancel all orders' }).click();
  await confirm();
  // The number in brackets goes with the last order. The exact name keeps "Orders (2)" from
  // matching while the cancellations are still under way.
  await card.getByRole('tab', { name: 'Orders', exact: true }).waitFor();

  const book = await readBook();
  expect(book.positions.map(({ positionId }) => positionId)).toEqual([positions[3]!.positionId]);
  expect(book.orders.map(({ orderId }) => orderId)).toEqual([orders[2]!.orderId]);
  // One single closing, two from "Close all positions" and two cancellations make five. A repeated
  // request would add an entry, and a refused one would have another outcome.
  expect(book.ledger.map(({ outcome }) => outcome)).toEqual(Array(5).fill('executed'));
  await close();
});

it('the question about all positions goes with the last of them, though the account holds others', async () => {
  const { page, setBook, close } = await open('XAUUSD', { user: 'ann' });
  await page.getByRole('button', { name: 'Close all positions' }).click();
  await page.getByRole('dialog').waitFor();
  // The new book replaces the old one, so the XAUUSD positions vanish while the question is open.
  // EURUSD keeps the account from being empty, which shows that the sheet goes by this instrument
  // alone.
  await setBook({ positions: [{ symbol: 'EURUSD', side: 'buy', volume: 0.01 }] });
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await close();
});

it('the header says when prices stop and when they are back, on a device whose clock is fast', async () => {
  const { page, setFaults, clearFaults, close } = await open('BTCUSD', {
    // Shifts the clock inside the page by 90,000 ms, a minute and a half. Judging the age of
    // prices by the device's clock alone would give a wrong status here.
    prepare: (opening) => opening.addInitScript(shiftDate, 90_000),
  });
  const header = page.getByTestId('instrumentScreen.header.leftSide.symbol');
  const waitForStatus = (name: string) => header.getByLabel(name).waitFor();
  await waitForStatus('Market open');
  // Prices can stop on a connection that stays open or because the connection is lost. Each round
  // ends with the market shown as open, so the second starts from a sound state.
  for (const faults of [{ silence: true }, { refuseSockets: true, dropSockets: true }]) {
    await setFaults(faults);
    await waitForStatus('Prices not updating');
    await clearFaults();
    await waitForStatus('Market open');
  }
  await close();
});
