/*
 * Tests the order ticket of an instrument from its opening to the broker's ledger. `open` starts
 * the app, pins the price and sets an empty book, and returns the app with two helpers: one opens
 * the ticket, the other reads the orders placed. Since price and balance are fixed, the expected
 * stops, sizes and amounts can be worked out exactly. The tests compare what the ticket shows with
 * what the book and the ledger hold, also with lost replies, too little money, a closed market and
 * German numbers.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce } from '../../src/protocol/generated/enums.ts';
import { getToast } from '../getToast.ts';
import { startApp } from '../startApp.ts';

/**
 * For polls that may take longer than Vitest's default of one second.
 */
const SLOWLY = { timeout: 10_000 };
const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET } = ProtoOrvoOrderType;

/**
 * Hidden elements with the same test id are passed over, as an action on two matches would fail.
 */
const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getPlaceButton = (page: Page) => getPart(page, 'orderEntryScreen.placeOrderButton');
const getField = (page: Page, id: string) => getPart(page, `${id}.input`);
const getTicket = (page: Page) => page.getByTestId('orderEntryScreen.screen');

/** Ann on the screen of an instrument, with an empty book and a price that stands still. */
const open = async ({ flags, ...options }: Parameters<typeof startApp>[0] = {}, balance = 100_000) => {
  const app = await startApp({
    path: '/instrument/EURUSD',
    user: 'ann',
    ...options,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  app.page.setDefaultTimeout(15_000);
  // The bid is 1.1 and the ask 1.1002. A buy opens at the ask, so the distances of its stops are
  // reckoned from 1.1002.
  await app.pinPrice('EURUSD', 1.1, 1.1002);
  await app.setBook({ balance });
  return {
    ...app,
    openTicket: async () => {
      await getPart(app.page, 'instrumentScreen.lotInput.settingsButton').click();
      // A trial click makes the checks that come before a click, but does not click. So it waits
      // until the button is in place and enabled, and sends no order.
      await getPlaceButton(app.page).click({ trial: true });
    },
    // The ledger keeps a call even when no position comes of it, so its length tells how often an
    // order was sent, not how many were filled.
    readOrders: async () => (await app.readBook()).ledger.filter(({ call }) => call === 'placeOrder'),
  };
};

const protect = async (
  page: Page,
  kind: 'stopLoss' | 'takeProfit',
  unit: 'Pips' | 'Amount',
  value: string,
) => {
  await getPart(page, `sltpToggle.${kind}.toggle.toggleSwitch`).click();
  await getPart(page, `sltpToggle.${kind}.container`).getByRole('button', { name: unit }).click();
  // The id is put together from the unit: `Pips` for a stop loss gives
  // `sltpToggle.stopLoss.pipsTab.numericStepper`, to which `getField` adds `.input`. The switch
  // and the unit come first, for the field belongs to the chosen tab.
  await getField(page, `sltpToggle.${kind}.${unit.toLowerCase()}Tab.numericStepper`).fill(value);
};

it('an order with a stop loss in pips and a take profit in money is found in the portfolio as it was shown', async () => {
  const { page, openTicket, readBook, readOrders, close } = await open();
  await openTicket();
  await getField(page, 'orderEntryScreen.lots').fill('0.5');
  await protect(page, 'stopLoss', 'Pips', '20');
  await protect(page, 'takeProfit', 'Amount', '100');
  // 20 pips are 0.0020, and 1.1002 - 0.0020 = 1.0982. For the profit, 0.5 lots are 50,000 units,
  // and 100 / 50,000 = 0.0020 leads to 1.1022. Both are equally far from the opening price, hence
  // 1:1.
  expect(await getPart(page, 'sltpToggle.stopLoss.pipsTab.price').innerText()).toBe('1.09820');
  expect(await getPart(page, 'sltpToggle.takeProfit.amountTab.price').innerText()).toBe('1.10220');
  expect(await getPart(page, 'riskReward.banner.ratio').innerText()).toBe('1:1');
  await getPlaceButton(page).click();

  await getTicket(page).waitFor({ state: 'detached' });
  await page
    .getByText(/Market order #\d+/)
    .first()
    .waitFor();
  const { positions } = await readBook();
  expect(positions).toMatchObject([
    {
      symbol: 'EURUSD',
      volume: 0.5,
      openPrice: 1.1002,
      stopLoss: { stopPrice: 1.0982 },
      takeProfit: { limitPrice: 1.1022 },
    },
  ]);
  expect(await readOrders()).toHaveLength(1);

  await page.getByRole('tab', { name: /Portfolio/ }).click();
  await page.waitForURL(/portfolio$/);
  // The card on the instrument's screen has the same row.
  await page.reload();
  const row = page.getByTestId(/^row\.\d+$/).filter({ visible: true });
  await expect.poll(() => row.allInnerTexts(), SLOWLY).toEqual([expect.stringMatching(/EURUSD[\s\S]*0\.50/)]);
  await close();
});

it('an order begun at the crosshair waits for its price until its expiry, and is filled there', async () => {
  const { page, pinPrice, readBook, readOrders, close } = await open();
  await pinPrice('EURUSD', 1.12, 1.1202);
  const element = getPart(page, 'instrumentScreen.chart.view');
  const frame = element.contentFrame();
  await getPart(page, 'chart.loading').waitFor({ state: 'detached' });
  const { x, y, height } = (await element.boundingBox())!;
  // Three quarters down the chart lies a price under the market, which makes the order a buy
  // limit. The mouse button stays down until the crosshair is there.
  await page.mouse.move(x + 120, y + height * 0.75);
  await page.mouse.down();
  await frame.getByRole('slider', { name: 'Crosshair' }).waitFor();
  await page.mouse.up();
  const price = Number(await frame.locator('.crosshair-price').innerText());
  expect(price).toBeLessThan(1.12);
  await frame.getByRole('button', { name: 'Create new order' }).click();
  await page.getByRole('button', { name: /Buy 0\.01 EURUSD @ 1\.\d+ Limit/ }).click();

  expect(Number(await getField(page, 'orderEntryScreen.limitStop.price').inputValue())).toBe(price);
  await getPart(page, 'orderEntryScreen.calendar.addDateButton').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // An hour from now and then the next full one, on the tests' afternoon.
  expect(await getPart(page, 'orderEntryScreen.calendar.editButton').innerText()).toMatch(
    /^11-03-2026 .*17:00|5:00/,
  );
  await getPlaceButton(page).getByText('Place buy limit order').click();
  await getTicket(page).waitFor({ state: 'detached' });
  expect((await readOrders()).map(({ fields }) => fields)).toMatchObject([
    {
      type: ORDER_TYPE_LIMIT,
      tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD,
      limitPrice: price,
      expireDate: '2026-03-11T17:00:00.000Z',
      volume: 0.01,
    },
  ]);

  // A buy is filled at the ask, which is now 0.0005 under the limit, so the waiting order is due.
  await pinPrice('EURUSD', price - 0.001, price - 0.0005);
  await getToast(page, /Limit order #\d+ filled/).waitFor();
  expect(await readBook()).toMatchObject({ orders: [], positions: [{ symbol: 'EURUSD', volume: 0.01 }] });
  await close();
});

it('an order whose event and reply are both lost is told of all the same, and closes the ticket', async () => {
  const { page, openTicket, setFaults, readOrders, close } = await open();
  await openTicket();
  // Both ways by which the page hears of its order are cut, the reply and the event. It still has
  // to find out, and the double click must give one order.
  await setFaults({ loseNextReply: '502', silence: true });
  await getPlaceButton(page).dblclick();
  await getToast(page, /Market order #\d+ filled/).waitFor();
  await getTicket(page).waitFor({ state: 'detached' });
  expect(await page.getByText('We could not confirm your request').count()).toBe(0);
  expect(await readOrders()).toHaveLength(1);
  await close();
});

it('with a lost request the ticket says that nobody knows, stays busy until it does, and sends nothing again', async () => {
  const { page, openTicket, setFaults, readBook, readOrders, close } = await open();
  await openTicket();
  await setFaults({ loseNextRequest: '502' });
  await getPlaceButton(page).dblclick();
  await getToast(page, 'We could not confirm your request').waitFor();
  await expect.poll(() => getPlaceButton(page).isEnabled(), SLOWLY).toBe(true);
  expect(await page.getByText('Order failed').count()).toBe(0);
  // The call is in the ledger, but no position came of it. One entry after a double click shows
  // that nothing was sent a second time.
  expect(await readOrders()).toHaveLength(1);
  expect((await readBook()).positions).toEqual([]);
  // The message stays, and leaves all that the ticket's bar holds in reach.
  await getPart(page, 'orderEntryScreen.orderDetails.orderDetailsButton').click();
  await page.getByRole('dialog').waitFor();
  await close();
});

it('what the account cannot afford is told and held, and the largest size that it can is bought', async () => {
  const { page, openTicket, readBook, readOrders, close } = await open({}, 1000);
  await openTicket();
  await getField(page, 'orderEntryScreen.lots').fill('1');
  await page.getByText('Reduce trade size or add funds').waitFor();
  expect(await getPlaceButton(page).isDisabled()).toBe(true);
  // `force` passes over the check for an enabled button. The single order counted at the end shows
  // that this click sent nothing.
  await getPlaceButton(page).click({ force: true });

  // 1,000 at 3.33 % and 1.1002 for a unit: 0.27 lots.
  await getField(page, 'orderEntryScreen.lots').fill('0.28');
  await page.getByText('Reduce trade size or add funds').waitFor();
  await getField(page, 'orderEntryScreen.lots').fill('0.27');
  await expect.poll(() => getPlaceButton(page).isEnabled(), SLOWLY).toBe(true);
  await getPlaceButton(page).click();
  await getTicket(page).waitFor({ state: 'detached' });
  expect((await readBook()).positions).toMatchObject([{ volume: 0.27 }]);
  expect(await readOrders()).toHaveLength(1);
  await close();
});

it('at the weekend the ticket takes an order for the next opening, and none at the market', async () => {
  // A fixed distance and not a fixed time, so the broker's clock starts at Saturday noon UTC and
  // goes on running.
  const offset = Date.parse('2026-03-14T12:00:00Z') - Date.now();
  const { page, readOrders, close } = await open({ world: { now: () => Date.now() + offset } });
  await getPart(page, 'instrumentScreen.buySellButtons.sell').click();
  await getPlaceButton(page).waitFor();
  expect(await page.getByRole('tab', { name: 'Market order' }).isDisabled()).toBe(true);
  // 1.2 is above the pinned price of 1.1, as a sell limit has to be.
  await getField(page, 'orderEntryScreen.limitStop.price').fill('1.2');
  await getPlaceButton(page).getByText('Place sell limit order').click();
  await getTicket(page).waitFor({ state: 'detached' });
  expect((await readOrders()).map(({ fields, outcome }) => ({ ...fields, outcome }))).toMatchObject([
    { type: ORDER_TYPE_LIMIT, limitPrice: 1.2, outcome: 'executed' },
  ]);
  await close();
});

it('a German trades with commas and the keyboard alone, and the order is what the ticket says', async () => {
  const { page, readOrders, close } = await open({ device: { locale: 'de-DE' } });
  const { keyboard } = page;
  const getFocused = () => page.evaluate(() => document.activeElement?.getAttribute('data-testid') ?? '');
  const tabTo = async (id: string) => {
    // The focus is checked before each press, so an element that already has it needs none. After
    // 60 presses the search ends with an error instead of going round for ever.
    for (let presses = 0; presses < 60; presses += 1) {
      if ((await getFocused()) === id) return;
      await keyboard.press('Tab');
    }
    throw new Error(`The Tab key does not reach ${id}`);
  };
  await getPart(page, 'instrumentScreen.lotInput.settingsButton').waitFor();
  await tabTo('instrumentScreen.lotInput.settingsButton');
  await keyboard.press('Enter');
  await getPlaceButton(page).waitFor();
  await page.waitForTimeout(600);

  await tabTo('orderEntryScreen.lots.input');
  // What the field already holds is selected first, so that the typing replaces it.
  await keyboard.press('Control+A');
  await keyboard.type('0,25');
  await tabTo('sltpToggle.stopLoss.toggle.toggleSwitch');
  await keyboard.press('Space');
  await tabTo('sltpToggle.stopLoss.priceTab.numericStepper.input');
  await keyboard.press('Control+A');
  await keyboard.type('1,0950');
  // 1.1002 - 1.0950 = 0.0052, which is 52 pips; on 25,000 units that is a loss of 130.
  expect(await getPart(page, 'sltpToggle.stopLoss.priceTab.pips').innerText()).toBe('52,0');
  // `\s` also matches the no-break space that German formatting puts before the currency sign.
  expect(await getPart(page, 'sltpToggle.stopLoss.priceTab.amount').innerText()).toMatch(/^-130,00\s\$$/);
  await tabTo('orderEntryScreen.placeOrderButton');
  await keyboard.press('Enter');
  await getTicket(page).waitFor({ state: 'detached' });
  // The order holds plain numbers: `0,25` has become 0.25 and `1,0950` has become 1.095.
  expect((await readOrders()).map(({ fields }) => fields)).toMatchObject([
    { type: ORDER_TYPE_MARKET, volume: 0.25, stopLoss: 1.095 },
  ]);
  await close();
});
