/*
 * Ends trades from Home and follows its rows into the Portfolio, comparing the page with what the
 * desk recorded. The open helper starts the app, fills the account with BOOK and hands back the
 * ids that the desk gave, so that expected ledger lines can be built from them. Closings go
 * through confirmTwice, whose double click would leave extra ledger lines if a request were sent
 * twice. The last test covers the older block, chosen by the flags in OLDER.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { WantedBook } from '../deskControls.ts';
import { startApp } from '../startApp.ts';

const WIDGET = 'homeScreen.portfolioWidget';
const SYMBOL_SCREEN = 'portfolioScreen.consolidatedViewSymbol.orders';
const OLDER = { HOME_SCREEN_REDESIGN_2026_04: false, HOME_PORTFOLIO_WIDGET_2026_03: false };

/**
 * The two EURUSD positions have opposite sides and BTCUSD between them, so closing by instrument
 * must pick them by symbol and not by place or side. A buy limit is filled when the price falls to
 * it, and a price of 1 keeps these orders waiting.
 */
const BOOK = {
  positions: [
    { symbol: 'EURUSD', side: 'buy', volume: 0.1 },
    { symbol: 'BTCUSD', side: 'buy', volume: 0.01 },
    { symbol: 'EURUSD', side: 'sell', volume: 0.2 },
  ],
  orders: ['XAUUSD', 'XAUUSD', 'GBPUSD'].map(
    (symbol) => ({ symbol, side: 'buy', type: 'limit', volume: 0.1, price: 1 }) as const,
  ),
} satisfies WantedBook;

/**
 * The book is set once the app is running, and the flags of a test are laid over the default one.
 * Ledger lines read as call, id and outcome; a cancelled order has no position id, so its order
 * code takes that place.
 */
const open = async (flags = {}) => {
  const app = await startApp({
    path: '/',
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  app.page.setDefaultTimeout(15_000);
  const { positions, orders } = await app.setBook(BOOK);
  return {
    ...app,
    ids: positions.map(({ positionId }) => positionId),
    codes: orders.map(({ orderCode }) => orderCode),
    /** What the desk was asked, in a fixed order: the calls of a batch race each other. */
    readLedger: async () =>
      (await app.readBook()).ledger
        .map(({ call, fields, outcome }) => `${call} ${fields.positionId ?? fields.orderCode} ${outcome}`)
        .sort(),
  };
};

/**
 * The title is awaited first, so that the press cannot land on a sheet for something else. Waiting
 * for the sheet to go means that the ledger is read after the action has ended.
 */
const confirmTwice = async (page: Page, title: string) => {
  const sheet = page.getByRole('dialog');
  await sheet.getByText(title).first().waitFor();
  await page.getByTestId('portfolioScreen.tradesView.closeSymbol.modal.primary.button').dblclick();
  await sheet.waitFor({ state: 'detached' });
};

/** A slider takes presses on its track, which lies over its tabs. */
const showOrders = (page: Page) =>
  page.getByTestId(`${WIDGET}.container`).getByRole('tab', { name: 'Orders' }).click({ force: true });

it('Home closes the positions and cancels the orders of an instrument once, and the Portfolio agrees', async () => {
  const { page, ids, codes, readLedger, readBook, setFaults, close } = await open();
  const closeButton = page.getByTestId(`${WIDGET}.positionRow.closeButton.EURUSD`);
  // Replies held back for a second keep the first request open while the second click of the
  // double click arrives, which is when a repeated request would slip through.
  await setFaults({ lateReplyMs: 1000 });
  await closeButton.click();
  await confirmTwice(page, 'Close all EURUSD positions');
  const closed = [ids[0], ids[2]].map((id) => `closePosition ${id} executed`);
  expect(await readLedger()).toEqual(closed);
  expect(await closeButton.count()).toBe(0);

  await showOrders(page);
  await page.getByTestId(`${WIDGET}.orderRow.cancelButton.XAUUSD`).click();
  await confirmTwice(page, 'Cancel all XAUUSD orders');
  const cancelled = codes.slice(0, 2).map((code) => `cancelOrder ${code} executed`);
  // The ledger keeps the earlier closings, so they are expected again beside the cancellations.
  // Both sides are sorted, because the order of calls within a batch is not fixed.
  expect(await readLedger()).toEqual([...cancelled, ...closed].sort());
  const { positions, orders } = await readBook();
  expect([...positions, ...orders].map(({ symbol }) => symbol)).toEqual(['BTCUSD', 'GBPUSD']);

  // The title leads to the list that Home was showing.
  await page.getByTestId(`${WIDGET}.header`).click();
  const rows = page.getByTestId(/^row\.\d+$/).filter({ visible: true });
  // One position is left as well, so a count of one would also fit the wrong list. The name GBPUSD
  // tells that these are the orders.
  await rows.getByText('GBPUSD').waitFor();
  expect(await rows.count()).toBe(1);
  await close();
});

it('a row of Home leads to its one trade or to the list of them, which the next screen can still end', async () => {
  const { page, ids, readLedger, close } = await open();
  await page.getByTestId(`${WIDGET}.positionRow.symbol.BTCUSD`).click();
  await page.getByTestId('managePositionScreen.screen').waitFor();
  await page.goBack();
  await page.getByTestId(`${WIDGET}.positionRow.symbol.EURUSD`).click();
  await page.getByTestId(`${SYMBOL_SCREEN}.button`).click();
  await confirmTwice(page, 'Close all EURUSD positions');
  // The trial click proves that Home is back and its row can be pressed, without leaving for
  // another screen before the ledger is read.
  await page.getByTestId(`${WIDGET}.positionRow.symbol.BTCUSD`).click({ trial: true });
  expect(await readLedger()).toEqual([ids[0], ids[2]].map((id) => `closePosition ${id} executed`));
  await close();
});

it('the older block of Home counts the trades in its tabs and leads on to them', async () => {
  const { page, setBook, close } = await open(OLDER);
  const goTo = page.getByTestId('goTo');
  // The tab counts trades and not instruments: EURUSD is held twice, which makes three.
  await page.getByRole('tab', { name: 'Positions (3)' }).waitFor();
  expect(await goTo.innerText()).toBe('All positions');
  await page.getByRole('link', { name: 'EURUSD' }).first().click();
  await page.getByTestId(`${SYMBOL_SCREEN}.screen`).getByText('EURUSD').first().waitFor();
  await page.goBack();

  await page.getByRole('tab', { name: 'Orders (3)' }).click();
  await goTo.getByText('All orders').click();
  await page
    .getByTestId(/^row\.\d+$/)
    .getByText('GBPUSD')
    .waitFor();
  await page.getByRole('tab', { name: 'Home' }).click();
  // One position and no orders: the tab chosen before stays, shows its empty text and loses the
  // link to the full list. The empty book below then removes the whole block.
  await setBook({ positions: 1 });
  await page.getByTestId('ordersList.empty').waitFor();
  expect(await goTo.count()).toBe(0);
  await setBook({});
  await page.getByTestId('container').waitFor({ state: 'detached' });
  await close();
});
