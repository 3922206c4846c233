/*
 * Breaks or stalls the line under an open instrument, and checks that an order waits for a new
 * price and that a refusal is told. open prepares a client with a pinned price, a book and one
 * generation of screens, and adds readOrders, which gives the volumes in the server's ledger. The
 * tests set a fault, act in the app, and compare the ledger with what they ordered.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const get = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

const open = async (flags: 'newest' | 'production') => {
  const app = await startApp({ path: '/instrument/EURUSD', user: 'ann', world: { flags } });
  app.page.setDefaultTimeout(30_000);
  await app.pinPrice('EURUSD', 1.1, 1.1002);
  await app.setBook({ balance: 5000, positions: [{ symbol: 'EURUSD', side: 'buy', volume: 0.1 }] });
  // The old price has to be on screen first, so that 1.20020 is known to be a new one later.
  await get(app.page, 'instrumentScreen.buySellButtons.buyPrice').getByText('1.10020').waitFor();
  return { ...app, readOrders: async () => (await app.readBook()).ledger.map(({ fields }) => fields.volume) };
};

it('a line that falls silent is replaced, and no order goes out on the price from before', async () => {
  const { page, readOrders, ...app } = await open('newest');
  await app.setFaults({ silence: true });
  // Balance and price change while the line is silent, so $996.00 and 1.20020 on screen show that
  // the app has caught up on both.
  await app.setBook({ balance: 996 });
  await app.pinPrice('EURUSD', 1.2, 1.2002);
  const buy = get(page, 'instrumentScreen.buySellButtons.buy');
  await get(page, 'instrumentScreen.buySellButtons.spread').getByText('Reconnecting…').waitFor();
  expect(await buy.getAttribute('aria-disabled')).toBe('true');

  await app.setFaults({ silence: false });
  await page.getByText('$996.00').first().waitFor();
  await buy.getByText('1.20020').waitFor();
  await buy.click();
  await get(page, 'instrumentScreen.quickTradeModal.placeOrderButton').click();
  await expect.poll(readOrders).toEqual([0.01]);
  await app.close();
});

it('in the older screens, a ticket waits for a new price as well', async () => {
  const { page, readOrders, ...app } = await open('production');
  await get(page, 'instrumentScreen.lotInput.settingsButton').click();
  const place = get(page, 'orderEntryScreen.placeOrderButton');
  await place.getByText('Buy at market price').waitFor();
  // Open sockets are dropped and new ones refused, so the app stays cut off until the refusal
  // ends. The price changes in between.
  await app.setFaults({ refuseSockets: true, dropSockets: true });
  await place.getByText('Reconnecting…').waitFor();
  await app.pinPrice('EURUSD', 1.2, 1.2002);
  await app.setFaults({ refuseSockets: false });
  await place.getByText('Buy at market price').click();
  await get(page, 'instrumentScreen.buySellButtons.buyPrice').getByText('1.20020').first().waitFor();
  await expect.poll(readOrders).toEqual([0.01]);
  await app.close();
});

/**
 * The keys are the values that open takes as flags, so one parameter picks both the screens and
 * the way through them.
 */
const PLACE = {
  newest: async (page: Page) => {
    await get(page, 'instrumentScreen.buySellButtons.buy').click();
    await get(page, 'instrumentScreen.quickTradeModal.placeOrderButton').click();
  },
  production: async (page: Page) => {
    await get(page, 'instrumentScreen.lotInput.settingsButton').click();
    await get(page, 'orderEntryScreen.placeOrderButton').getByText('Buy at market price').click();
  },
};

it.each(['newest', 'production'] as const)(
  'an order that is rejected while nobody can hear of it still ends in that word (%s)',
  async (flags) => {
    const { page, readOrders, ...app } = await open(flags);
    // The sockets stall before the order is placed, so the app has to learn of the refusal some
    // other way or later.
    await app.setFaults({ stallSockets: true, rejectNextOrder: { rejectReason: 'Error code: 104' } });
    await PLACE[flags](page);
    await expect.poll(readOrders).toEqual([0.01]);
    await page.getByText(/^Your request for \w+ order #\d+ was refused$/).waitFor();
    await app.close();
  },
);
