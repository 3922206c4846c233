/*
 * Turns private mode on, walks through the screens that show positions, orders and history, and
 * searches what each one says for amounts of the account. `setBook` fills the account with figures
 * that are easy to recognise, and `readAll` gathers the text of the page and its frames.
 * `expectNone` first waits for a sign that the screen is drawn and then looks for a forbidden
 * pattern. The walk is one long path, so each step relies on where the one before it ended.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const SLOWLY = { timeout: 10_000 };

const TRADE = { symbol: 'EURUSD', side: 'buy', volume: 34.7 } as const;
/**
 * Takes the whole line around a currency sign and a digit: "$12.50" matches, "$•••••" does not.
 */
const MONEY = /.*[$£€]\s?\d.*/g;
/**
 * The size of 34.7 lots can also be written in units, 34.7 × 100,000 = 3,470,000.
 */
const MONEY_OR_SIZE = /.*(?:[$£€]\s?\d|34[.,]7|3,470,000).*/g;
/** Where an order can be made, what it would take and cost stays. With the least size that is little. */
const MUCH_MONEY = /.*(?:\d\d,\d{3}|34[.,]7).*/g;

const getPart = (page: Page, id: string | RegExp) => page.getByTestId(id).filter({ visible: true });

const readFrame = async (frame: Frame): Promise<string[]> => {
  try {
    // `innerText` leaves out labels that only a screen reader speaks, so these are read from their
    // attributes.
    const texts = await Promise.all([
      frame.locator('body').innerText(),
      frame
        .locator('[aria-label], [aria-valuetext]')
        .evaluateAll((elements) =>
          elements.flatMap((element) => [
            element.getAttribute('aria-label') ?? '',
            element.getAttribute('aria-valuetext') ?? '',
          ]),
        ),
    ]);
    return texts.flat();
  } catch (error) {
    // The chart of a screen that has just gone says nothing any more.
    if (frame.isDetached()) return [];
    // A failed read of a living frame must not pass for an empty text, or an amount in it would go
    // unnoticed.
    throw error;
  }
};

/** All that the page and its charts say, also to a screen reader. What stands in fields is the user's to change. */
const readAll = async (page: Page): Promise<string> =>
  (await Promise.all(page.frames().map(readFrame))).flat().join('\n');

it.each(['newest', 'production'] as const)(
  'in private mode, no screen tells an amount of the account (%s flags)',
  async (generation) => {
    const { page, address, pinPrice, setBook, close } = await startApp({
      user: 'ann',
      path: generation === 'newest' ? '/home' : '/portfolio',
      world: { flags: generation },
      flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    });
    page.setDefaultTimeout(15_000);
    await pinPrice('EURUSD', 1.1, 1.1002);
    const { positions, orders } = await setBook({
      balance: 7_654_321.09,
      positions: [{ ...TRADE, openPrice: 1.12, stopLoss: 1.08, takeProfit: 1.13, swap: -12_345.67 }],
      orders: [{ ...TRADE, type: 'limit', price: 1.09, stopLoss: 1.05 }],
      history: [{ ...TRADE, openPrice: 1.06, closePrice: 1.07 }],
    });
    /** A screen is complete when it says that there is something to hide. */
    const expectNone = async (amount = MONEY_OR_SIZE, sign: string | RegExp = /•{5}/) => {
      // Without this wait, a page still empty would pass the next check at once. There, `match`
      // with the g flag returns all offending lines, so a failure shows them.
      await expect.poll(() => readAll(page), SLOWLY).toMatch(sign);
      expect((await readAll(page)).match(amount)).toBeNull();
    };

    await page.getByRole('switch', { name: 'Private mode' }).click();
    await page.getByRole('tab', { name: /Portfolio/ }).click();
    await getPart(page, `row.${positions[0]!.positionId}`).waitFor();
    await expectNone(MONEY_OR_SIZE, 'EURUSD');

    await getPart(page, `row.${positions[0]!.positionId}`).click();
    // Beside the field for the size to close stands how much there is.
    await expectNone(MONEY, /Buy •{5}\s1\.12000[\s\S]*Est\. loss \$•{5}/);
    for (const tab of ['Manage risk', 'Info']) {
      await getPart(page, `managePositionScreen.tabs.option.${tab}`).click();
      await expectNone();
    }
    await page.goBack();

    // The test id belongs to something inside the tab, so the tab is found by what it contains.
    const ordersTab = page.getByTestId('portfolioScreen.tradesView.header.tabs.order');
    await page.getByRole('tab').filter({ has: ordersTab }).press('Enter');
    await getPart(page, `row.${orders[0]!.orderId}`).click();
    await expectNone(MONEY_OR_SIZE, /Est\. loss \$•{5}/);
    if (generation === 'newest') {
      await getPart(page, 'managePendingOrderScreen.tabs.option.Info').click();
      await expectNone();
    }
    await page.goBack();

    await getPart(page, 'portfolio.historyButton').click();
    const closed = getPart(page, /^historyScreen.*\.positions\.card\.id$/).first();
    await closed.waitFor();
    await expectNone();
    await closed.click();
    await expectNone(MONEY_OR_SIZE, /Net P&L\s+\$•{5}/);

    // This loads the app anew without touching the switch again, so the bullets expected below
    // also show that private mode outlasts a reload.
    await page.goto(`${address}/instrument/EURUSD`);
    await getPart(page, 'chart.settings.button').click();
    await page.getByRole('switch', { name: 'View open positions and orders' }).click();
    await getPart(page, 'chart.settings.buttons.confirm').click();
    await expectNone(MUCH_MONEY, /Buy •{5} Lots\s+\$•{5}/);
    await getPart(page, 'instrumentScreen.header.leftSide.symbol').click();
    const panel = page.getByTestId('instrumentScreen.header.expanded.container');
    await panel.getByRole('tab', { name: 'Positions' }).click();
    // The screen behind the panel has bullets of its own, which could satisfy `expectNone` before
    // the panel has its amounts.
    await panel.getByText('$•••••').waitFor();
    await expectNone(MUCH_MONEY);
    await close();
  },
);
