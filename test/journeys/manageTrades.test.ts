/*
 * Changes and closes positions and pending orders from the portfolio, and compares what the app
 * shows with what the server holds. openPortfolio starts an app with a given book and a pinned
 * price, and returns the server's entries with their IDs, openRow to open one of them, and
 * readCalls to list the trading calls with their outcomes. Flags choose the generation of the
 * screens, and where a test runs over both, its steps and test IDs have to fit both. The ledger
 * also shows whether a double click sent one call or two.
 */
import type { Frame, Locator, Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import type { WantedBook } from '../deskControls.ts';
import { getToast } from '../getToast.ts';
import { isWhole, showKeyboard } from '../pageKeyboard.ts';
import { startApp } from '../startApp.ts';

const SLOWLY = { timeout: 10_000 };

/** What chooses between the two generations of the chart, the sheets and the screen of a pending order. */
const OLDER = {
  BASE_MODAL_BOTTOMSHEET_2026_08: false,
  CHART_MVVM_2026_07: false,
  MANAGE_PENDING_ORDER_MVVM_2026_06: false,
};

/**
 * A screen beneath the one in front can stay in the document. Without the filter its parts could
 * match too, and Playwright refuses to act on two matches.
 */
const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getField = (page: Page, id: string) => getPart(page, `${id}.input`);

/** Ann's portfolio with this book, and a price that stands still. */
const openPortfolio = async (book: WantedBook, flags: object) => {
  const app = await startApp({
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  const { page, pinPrice, readBook, setBook } = app;
  page.setDefaultTimeout(15_000);
  await pinPrice('EURUSD', 1.1, 1.1002);
  // The book is spread after the balance, so a test that brings its own balance overrides this
  // one.
  const { positions, orders } = await setBook({ balance: 100_000, ...book });
  await page.getByRole('tab', { name: /Portfolio/ }).click();
  return {
    ...app,
    positions,
    orders,
    openRow: (id: string | number) => getPart(page, `row.${id}`).click(),
    readCalls: async () => (await readBook()).ledger.map(({ call, outcome }) => `${call} ${outcome}`),
  };
};

/** The frame of the chart in front. */
const findChart = async (page: Page): Promise<Frame> => {
  const frame = page.locator('iframe').filter({ visible: true });
  return (await (await frame.elementHandle())!.contentFrame())!;
};

/**
 * Playwright measures from the main page's viewport even for an element inside an iframe, so the
 * result can go straight to page.mouse. A hidden element has no box, and the destructuring would
 * throw.
 */
const findMiddle = async (control: Locator) => {
  const { x, y, width, height } = (await control.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
};

/** Drags a line of the chart by its tag, in steps as a hand does. */
const dragLine = async (page: Page, name: string, by: number) => {
  const tag = (await findChart(page)).getByRole('slider', { name });
  // The mouse works on points of the viewport and does not scroll by itself, so the tag has to be
  // in sight first.
  await tag.scrollIntoViewIfNeeded();
  let [x, y] = await findMiddle(tag);
  // A field that has just been filled in scrolls into sight a moment later, and takes the chart along.
  const measureMotion = async () => {
    const before = y;
    await page.waitForTimeout(250);
    [x, y] = await findMiddle(tag);
    return y - before;
  };
  // Each round also renews x and y, so the drag starts from the last place measured. A tag that
  // goes from 400 to 380 gives -20 and another round, and 380 again gives 0.
  await expect.poll(measureMotion, SLOWLY).toBe(0);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // For -20 the pointer goes to -4, -8, -12, -16 and -20 from the start. Screen y grows downwards,
  // so a negative distance raises the price.
  for (let step = 1; step <= 5; step += 1) await page.mouse.move(x, y + (by * step) / 5);
  await page.mouse.up();
};

const UNPROTECTED = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 } as const;
const POSITION: WantedBook = { positions: [{ ...UNPROTECTED, stopLoss: 1.08 }] };
/**
 * A limit to buy at 1.09 lies below the pinned price of 1.1002, so the order stays pending.
 */
const ORDER: WantedBook = {
  orders: [{ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09 }],
};

describe.each([
  ['newer', {}],
  ['older', OLDER],
])('with the %s chart', (_generation, flags) => {
  it('a part of a position is closed, and then the rest of it', async () => {
    const { page, openRow, positions, readBook, readCalls, close } = await openPortfolio(POSITION, flags);
    const { positionId } = positions[0]!;
    const closeButton = getPart(page, 'managePositionScreen.closeButton');
    await openRow(positionId);
    await getField(page, 'managePositionScreen.lots').fill('0.3');
    // The position was opened at 1.09 and would close at 1.1. With 100,000 units to a lot, 0.3
    // lots gain 0.01 × 30,000 = 300 dollars.
    await page.getByText('+$300.00').filter({ visible: true }).waitFor();
    // The second click must not close another part: 1 lot less 0.3 leaves 0.7, whereas two
    // closings would leave 0.4.
    await closeButton.dblclick();
    await getToast(page, /You partially closed your EURUSD Position/).waitFor();
    await closeButton.waitFor({ state: 'detached' });
    expect((await readBook()).positions).toMatchObject([{ volume: 0.7 }]);

    await openRow(positionId);
    // The field now offers all that is left, so closing without typing ends the position.
    expect(await getField(page, 'managePositionScreen.lots').inputValue()).toBe('0.70');
    await closeButton.click();
    await getToast(page, /You closed your EURUSD Position/).waitFor();
    await getPart(page, `row.${positionId}`).waitFor({ state: 'detached' });
    expect((await readBook()).positions).toEqual([]);
    expect(await readCalls()).toEqual(['closePosition executed', 'closePosition executed']);
    await close();
  });

  it('a stop loss is dragged on the chart, saved, and closes the position', async () => {
    const { page, openRow, pinPrice, positions, readBook, close } = await openPortfolio(POSITION, flags);
    await openRow(positions[0]!.positionId);
    await getPart(page, 'managePositionScreen.tabs.option.Manage risk').click();
    const field = getField(page, 'sltpToggle.stopLoss.priceTab.numericStepper');
    expect(await field.inputValue()).toBe('1.08000');
    await dragLine(page, 'SL', -20);
    await expect.poll(() => field.inputValue(), SLOWLY).not.toBe('1.08000');
    const price = Number(await field.inputValue());
    // The exact price depends on the scale of the chart, so only the direction and the limit of
    // the market are checked.
    expect(price).toBeGreaterThan(1.08);
    expect(price).toBeLessThan(1.1);
    const update = getPart(page, 'managePositionScreen.updateButton');
    // press gives the button the focus before it sends the key. The later check wants the focus
    // still there, although the button is disabled once the change is saved.
    await update.press('Enter');
    await expect.poll(() => update.isDisabled(), SLOWLY).toBe(true);
    await expect.poll(async () => (await readBook()).positions[0]?.stopLoss?.stopPrice, SLOWLY).toBe(price);
    expect(await update.evaluate((button) => button === document.activeElement)).toBe(true);

    // A buy position closes at the sell price, so that one goes just below the stop. For a stop of
    // 1.085 the pair is 1.084 and 1.0842.
    await pinPrice('EURUSD', price - 0.001, price - 0.0008);
    await getToast(page, /closed due to stop loss/).waitFor();
    await update.waitFor({ state: 'detached' });
    expect((await readBook()).positions).toEqual([]);
    await close();
  });

  it('a take profit that fails after its stop loss went through is tried again alone', async () => {
    const { page, openRow, positions, readBook, readCalls, setFaults, clearFaults, close } =
      await openPortfolio({ positions: [UNPROTECTED] }, flags);
    await openRow(positions[0]!.positionId);
    await getPart(page, 'managePositionScreen.tabs.option.Manage risk').click();
    for (const [kind, price] of [
      ['stopLoss', '1.08'],
      ['takeProfit', '1.15'],
    ]) {
      await getPart(page, `sltpToggle.${kind}.toggle.toggleSwitch`).click();
      await getField(page, `sltpToggle.${kind}.priceTab.numericStepper`).fill(price!);
    }
    const update = getPart(page, 'managePositionScreen.updateButton');
    // The stop loss is in the ledger 700 ms before the app hears of it. That leaves time to arm an
    // error that hits the next call, the take profit.
    await setFaults({ lateReplyMs: 700 });
    await update.click();
    await expect.poll(readCalls, SLOWLY).toHaveLength(1);
    await setFaults({ nextCallError: 1 });
    await page.getByText('Please contact our support team for help').waitFor();
    await clearFaults();
    expect((await readBook()).positions).toMatchObject([{ stopLoss: { stopPrice: 1.08 } }]);

    await update.click();
    await expect.poll(() => update.isDisabled(), SLOWLY).toBe(true);
    // Three calls and not four: the second press sends only the take profit, because the stop loss
    // has already gone through.
    await expect
      .poll(readCalls, SLOWLY)
      .toEqual(['placeOrder executed', 'placeOrder refused', 'placeOrder executed']);
    expect((await readBook()).positions).toMatchObject([
      { stopLoss: { stopPrice: 1.08 }, takeProfit: { limitPrice: 1.15 } },
    ]);
    await close();
  });
});

/**
 * Both screens are described under the same keys, so that one test body can read either. staysOpen
 * tells whether the screen is still there after a save.
 */
const NEWER_SCREEN = {
  lots: 'orderEntryScreen.lots.input',
  price: 'managePendingOrderScreen.price.input',
  save: 'managePendingOrderScreen.updateButton',
  cancel: 'managePendingOrderScreen.cancelButton',
  confirm: 'managePendingOrderScreen.cancelModal.primary.button',
  staysOpen: true,
};
const OLDER_SCREEN = {
  lots: 'tradingScreen.orderEntry.orderQuantityPrice.quantity.input',
  price: 'tradingScreen.orderEntry.orderQuantityPrice.price.input',
  save: 'portfolioScreen.modifyOrder.footer.button.modify',
  cancel: 'portfolioScreen.modifyOrder.header.button.cancel',
  confirm: 'portfolioScreen.orders.cancelOrderModal.primary.button',
  staysOpen: false,
};

it.each([
  ['newer', {}, NEWER_SCREEN],
  ['older', OLDER, OLDER_SCREEN],
])(
  'on its %s screen, an order is changed by typing and by dragging, and then cancelled',
  async (_generation, flags, screen) => {
    const { page, openRow, orders, readBook, readCalls, close } = await openPortfolio(ORDER, flags);
    const { orderId } = orders[0]!;
    const readOrder = async () => (await readBook()).orders[0];
    const save = getPart(page, screen.save);
    await openRow(orderId);
    await getPart(page, screen.lots).fill('0.5');
    // Dragging down by 15 lowers the price, so the result has to be below 1.09.
    await dragLine(page, 'Buy', 15);
    await expect.poll(() => getPart(page, screen.price).inputValue(), SLOWLY).not.toBe('1.09000');
    const price = Number(await getPart(page, screen.price).inputValue());
    expect(price).toBeLessThan(1.09);
    await save.dblclick();
    // The volume and the price go out in one call, so once the volume has arrived the price can be
    // read without waiting.
    await expect.poll(async () => (await readOrder())?.volume, SLOWLY).toBe(0.5);
    expect((await readOrder())?.limitPrice).toBe(price);
    await page.getByText(/Modified pending order/).waitFor();

    // A disabled button on the screen that stays means that nothing is left to save. The other
    // screen closes, and has to be opened again before the order can be cancelled.
    if (screen.staysOpen) await expect.poll(() => save.isDisabled(), SLOWLY).toBe(true);
    else {
      await save.waitFor({ state: 'detached' });
      await openRow(orderId);
    }
    await getPart(page, screen.cancel).click();
    // A double click on the confirmation still has to give a single cancelOrder in the ledger.
    await getPart(page, screen.confirm).dblclick();
    await getToast(page, /You cancelled your EURUSD order/).waitFor();
    await save.waitFor({ state: 'detached' });
    await getPart(page, `row.${orderId}`).waitFor({ state: 'detached' });
    expect(await readCalls()).toEqual(['modifyOrder executed', 'cancelOrder executed']);
    await close();
  },
);

it('an order’s older screen keeps its chart, and how far its sheet is scrolled, under another screen', async () => {
  const { page, openRow, orders, close } = await openPortfolio(ORDER, OLDER);
  await openRow(orders[0]!.orderId);
  // A handle stays with this very element, while a locator would also accept a chart that was
  // built anew. If the frame were replaced, the later wait for it to be visible would fail.
  const chart = (await page.locator('iframe').filter({ visible: true }).elementHandle())!;
  const sheet = getPart(page, 'portfolioScreen.modifyPendingOrderModal.modifyOrder.scrollView');
  await sheet.evaluate((area) => {
    area.scrollTop = 100;
  });

  await getPart(page, 'chart.options.indicators.button').click();
  await getPart(page, 'chart.options.indicators.row.rsi.icon').click();
  await page.getByRole('textbox', { name: 'Period' }).waitFor();
  await chart.waitForElementState('hidden');
  await page.goBack();
  await chart.waitForElementState('visible');
  expect(await sheet.evaluate((area) => area.scrollTop)).toBe(100);
  await close();
});

it('over the keyboard of a small phone, an order’s older screen shows the field, what it comes to, and "Modify", which sends it', async () => {
  const { page, openRow, orders, readBook, close } = await openPortfolio(ORDER, OLDER);
  await page.setViewportSize({ width: 320, height: 568 });
  await openRow(orders[0]!.orderId);
  const stopAndTake = 'tradingScreen.orderEntry.stopAndTake';
  // The stop and take fields are switched on before the loop, which fills them in.
  for (const side of ['stop', 'take'])
    await getPart(page, `${stopAndTake}.${side}.switch.toggleSwitch`).click();
  // Each entry holds a field, the price typed into it, and the text beside it that must stay in
  // view as well.
  for (const [field, price, about] of [
    [OLDER_SCREEN.price, '1.085', 'tradingScreen.orderEntry.orderQuantityPrice.price.label'],
    [`${stopAndTake}.stop.input`, '1.07', `${stopAndTake}.stop.risk.amount`],
    [`${stopAndTake}.take.input`, '1.13', `${stopAndTake}.take.rewards.amount`],
  ] as const) {
    await getPart(page, field).fill(price);
    await showKeyboard(page, 260);
    // With 260 taken by the keyboard, 308 of the 568 pixels are left for all three parts. The
    // message names the part that does not fit.
    for (const part of [field, about, OLDER_SCREEN.save])
      await expect.poll(() => isWhole(getPart(page, part)), { message: part, ...SLOWLY }).toBe(true);
    // The keyboard goes down again, so that each field meets it afresh and "Modify" is pressed at
    // full height.
    await showKeyboard(page, 0);
  }
  await getPart(page, OLDER_SCREEN.save).click();
  const readFields = async () => (await readBook()).ledger.map(({ fields }) => fields);
  // toMatchObject wants arrays of equal length, so this also proves that a single call was sent,
  // with the typed prices as numbers.
  await expect
    .poll(readFields, SLOWLY)
    .toMatchObject([{ order: { limitPrice: 1.085 }, stopLoss: 1.07, takeProfit: 1.13 }]);
  await close();
});
