/*
 * Trades from the instrument screen by double tap, by key and on a 320 by 568 phone, then checks
 * the orders in the ledger, the focus and what the messages cover. `open` starts a new app for a
 * client, with a pinned price and a set balance, and adds `readOrders` to the app's own tools.
 * Within a test the steps build on each other: once one-tap trading is on, the same tap on Buy
 * trades instead of asking.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { getToast } from '../getToast.ts';
import { startApp } from '../startApp.ts';

/**
 * Playwright refuses to act on a locator that matches several elements, so copies of a test id
 * that are not visible are left out.
 */
const getPart = (page: Page, id: string) =>
  page.getByTestId(`instrumentScreen.${id}`).filter({ visible: true });
const getBuyButton = (page: Page) => getPart(page, 'buySellButtons.buy');

const open = async (options: Parameters<typeof startApp>[0] = {}) => {
  // A caller can replace `path` and `user`, which stand before the spread, but not `flags`, which
  // stand after it. Flags for the screens therefore go in under `world`.
  const app = await startApp({
    path: '/instrument/EURUSD',
    user: 'ann',
    ...options,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
  });
  app.page.setDefaultTimeout(15_000);
  await app.pinPrice('EURUSD', 1.1, 1.1002);
  await app.setBook({ balance: 100_000 });
  // The pinned 1.1002 is shown with five decimals. Waiting for it keeps a test from tapping before
  // the price is there.
  await getPart(app.page, 'buySellButtons.buyPrice').getByText('1.10020').waitFor();
  return { ...app, readOrders: async () => (await app.readBook()).ledger.map(({ fields }) => fields.volume) };
};

it('a double tap asks first, then with one-tap trading trades once, and no more after it is off again', async () => {
  const { page, readOrders, close } = await open();
  await getPart(page, 'lotInput.container').getByRole('textbox').fill('0.3');
  await getBuyButton(page).dblclick();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('Buy 0.3 lots').waitFor();
  expect(await readOrders()).toEqual([]);

  await getPart(page, 'quickTradeModal.oneTapTrading').click();
  await getPart(page, 'oneTapTrading.checkbox').click();
  await getPart(page, 'oneTapTrading.confirmButton').click();
  await getPart(page, 'oneTapTrading.confirmButton').waitFor({ state: 'detached' });
  // Until then a tap is taken for the second half of one on the sheet that has just gone.
  await page.waitForTimeout(600);
  await getPart(page, 'quickTradeModal.placeOrderButton').dblclick();
  await sheet.waitFor({ state: 'detached' });
  await expect.poll(readOrders).toEqual([0.3]);

  await page.waitForTimeout(600);
  await getBuyButton(page).dblclick();
  // With one-tap trading on, the double tap trades without a sheet, and with 0.01 lots, not the
  // 0.3 typed before. The ledger grows from [0.3] to [0.3, 0.01].
  await expect.poll(readOrders).toEqual([0.3, 0.01]);
  // The poll ends at its first match, so a second order from the same double tap could still come
  // in. A second later the ledger is read again.
  await page.waitForTimeout(1000);
  expect([await readOrders(), await sheet.count()]).toEqual([[0.3, 0.01], 0]);

  await getPart(page, 'header.rightSide.settings').click();
  await getPart(page, 'tradePreferences.oneTapTrading').click();
  await getPart(page, 'tradePreferences.confirmButton').click();
  await sheet.waitFor({ state: 'detached' });
  await getBuyButton(page).click();
  await sheet.getByText('Buy 0.01 lots').waitFor();
  expect(await readOrders()).toHaveLength(2);
  await close();
});

it('by keyboard the focus stays on Buy, whose key trades once however long it is held or how often it is hit', async () => {
  const { page, readOrders, close } = await open();
  const buy = getBuyButton(page);
  const isFocused = (control: Locator) => control.evaluate((element) => element === document.activeElement);
  await buy.press('Enter');
  await getPart(page, 'quickTradeModal.oneTapTrading').click();
  await getPart(page, 'oneTapTrading.checkbox').click();
  await getPart(page, 'oneTapTrading.confirmButton').click();
  await getPart(page, 'oneTapTrading.confirmButton').waitFor({ state: 'detached' });
  await page.waitForTimeout(600);
  await getPart(page, 'quickTradeModal.placeOrderButton').press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await expect.poll(async () => (await readOrders()).length).toBe(1);
  expect(await isFocused(buy)).toBe(true);

  await page.waitForTimeout(600);
  // A key that is held begins to repeat once the order is through.
  for (let step = 0; step < 12; step++) {
    // Without an `up` in between, Playwright sends each `down` after the first as a repeat. Step 0
    // waits 1000 ms for the order to go through, then eleven repeats follow 100 ms apart. Together
    // they may add one order, from 1 to 2.
    await page.keyboard.down('Enter');
    await page.waitForTimeout(step ? 100 : 1000);
  }
  await page.keyboard.up('Enter');
  expect([(await readOrders()).length, await isFocused(buy)]).toEqual([2, true]);
  await page.waitForTimeout(600);
  // On a slow machine some hits come so late that they count as meant.
  let lateHits = 0;
  for (let hit = 0, last = Date.now(); hit < 8; hit++) {
    await page.keyboard.press('Enter');
    if (Date.now() - last > 300) lateHits++;
    last = Date.now();
    await page.waitForTimeout(100);
  }
  const { length: count } = await readOrders();
  // The ledger held 2 orders before the eight hits. The burst must add at least one, and a hit may
  // add another if it came more than 300 ms after the one before: with no late hits the count is
  // 3, with two it may reach 5.
  expect(count).toBeGreaterThan(2);
  expect(count).toBeLessThanOrEqual(3 + lateHits);
  expect(await isFocused(buy)).toBe(true);

  const settings = getPart(page, 'lotInput.settingsButton');
  await settings.press('Enter');
  await page.getByTestId('orderEntryScreen.placeOrderButton').press('Enter');
  await expect.poll(() => isFocused(settings)).toBe(true);
  expect(await readOrders()).toHaveLength(count + 1);
  await close();
});

/** Whether a press on its middle reaches it. */
const isFree = (control: Locator) =>
  control.evaluate((element) => {
    // The topmost element at the middle has to be the control or something inside it, such as its
    // label. A message lying over it makes this false, and so does a middle outside the viewport,
    // where `elementFromPoint` gives null.
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

it.each(['newest', 'production'] as const)(
  'on a small phone no message covers a button of who buys twice in a row (%s screens)',
  async (flags) => {
    const { page, readOrders, close } = await open({
      world: { flags },
      device: { viewport: { width: 320, height: 568 } },
    });
    const sell = getPart(page, 'buySellButtons.sell');
    const tabs = page.getByRole('tablist').last();
    const told: string[] = [];
    while (told.length < 2) {
      await getBuyButton(page).click();
      await getPart(page, 'quickTradeModal.placeOrderButton').click();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      // It takes the place of the word that the order was accepted.
      let news: string[] = [];
      // The message of the first order may still be up in the second round, so texts already in
      // `told` do not count. What is left stays in `news`, from where it goes into `told` after
      // the poll.
      const readNews = async () => {
        const texts = await page.getByText(/^Market order #\d+ filled$/).allInnerTexts();
        news = texts.filter((text) => !told.includes(text));
        return news;
      };
      await expect.poll(readNews).toHaveLength(1);
      told.push(...news);
      expect(await page.getByText(/was accepted$/).count()).toBe(0);
      // Until then the buttons would take no press anyway.
      await expect
        .poll(() => Promise.all([getBuyButton(page), sell, tabs].map(isFree)), { timeout: 1000 })
        .toEqual([true, true, true]);
    }
    expect(await readOrders()).toHaveLength(2);
    await close();
  },
);

it('a message that comes while its sheet is still open leaves its title free, and stays where it is', async () => {
  const { page, setFaults, close } = await open({ device: { viewport: { width: 320, height: 568 } } });
  await setFaults({ lateReplyMs: 3000 });
  await getBuyButton(page).click();
  const title = page.getByRole('dialog').getByText('Buy 0.01 lots');
  // The sheet stays for a second after the message has come. Only the page itself is sure to look in time.
  const watch = await title.evaluateHandle((element) => {
    const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
    const findMessage = () =>
      [...document.querySelectorAll('[data-testid=toast]')].find(({ textContent }) =>
        textContent?.includes('filled'),
      );
    // Measures twice: 400 ms after the message appears, while the sheet should still be open, and
    // 400 ms after the last dialog has gone. The pauses let movements end before a place is read.
    const look = async () => {
      while (!findMessage()) await pause(20);
      await pause(400);
      const { x, y, width, height } = element.getBoundingClientRect();
      const isTitleFree = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      const place = findMessage()?.getBoundingClientRect().toJSON();
      while (document.querySelector('[role=dialog]')) await pause(20);
      await pause(400);
      return { isTitleFree, place, laterPlace: findMessage()?.getBoundingClientRect().toJSON() };
    };
    // The promise is wrapped in an object because `evaluateHandle` would wait for a bare one, and
    // the order that brings the message is not placed until afterwards. The later `evaluate`
    // returns `seen` itself and so waits for the result.
    return { seen: look() };
  });
  await getPart(page, 'quickTradeModal.placeOrderButton').click();
  const { isTitleFree, place, laterPlace } = await watch.evaluate(({ seen }) => seen);
  expect(isTitleFree).toBe(true);
  // If the message were gone at both moments, both places would be undefined and the comparison
  // below would pass. This makes sure that there was a place.
  expect(place).toMatchObject({ x: expect.any(Number) });
  expect(laterPlace).toEqual(place);
  await close();
});

it('an error that stays takes no press meant for the fields of the screens that open under it', async () => {
  const { page, setFaults, close } = await open({ device: { viewport: { width: 320, height: 568 } } });
  await setFaults({ loseNextRequest: '504' });
  await getBuyButton(page).click();
  await getPart(page, 'quickTradeModal.placeOrderButton').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await getToast(page, 'We could not confirm your request').waitFor();

  /** Once the screen and the message have found their places. */
  const press = async (control: Locator) => {
    await control.waitFor();
    await page.waitForTimeout(1000);
    // The click is the check itself: Playwright holds it back while another element would receive
    // it, and fails after the 15 seconds set in `open`.
    await control.click();
  };
  await press(page.getByTestId('priceAlerts.bell').filter({ visible: true }));
  await press(page.getByTestId('priceAlerts.priceAlertScreen.textInput'));
  await page.goBack();
  await press(getPart(page, 'lotInput.settingsButton'));
  await press(page.getByTestId('orderEntryScreen.lots.input'));
  await close();
});

it('a guest who wants to buy is asked to log in', async () => {
  const { page, close } = await startApp({ path: '/instrument/BTCUSD' });
  await getBuyButton(page).click();
  await page.getByText('Log in or join now to start trading').waitFor();
  await close();
});
