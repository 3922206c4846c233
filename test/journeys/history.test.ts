/*
 * Runs the same journeys through two generations of the history screen, chosen by a flag and told
 * apart by their test ids. Each test starts its own app through open, mostly puts trades, orders
 * or prices into the sandbox, and then reads the cards or the details of a position. Lists load
 * and filter after the click that asks for them, so polls repeat the reading until the ids fit.
 */
import type { Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const SLOWLY = { timeout: 10_000 };

const GENERATIONS = [
  {
    name: 'newer',
    isNewer: true,
    card: 'historyScreenRedesign.positions.card',
    detail: 'historyScreenRedesign.positionDetail.item',
    search: 'historyScreenRedesign.appBar.searchIcon',
    tabs: 'historyScreenRedesign.tabBar.option',
  },
  {
    name: 'older',
    isNewer: false,
    card: 'historyScreen.tabs.positions.card',
    detail: 'historyScreen.tabs.positions.details.item',
    search: 'historyScreen.header.right',
    tabs: 'historyScreen.tabBar.option',
  },
];

const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
/**
 * Keeps digits, the point and the hyphen, so "-$1,234.50" becomes -1234.5. An empty text becomes
 * 0, not NaN.
 */
const toAmount = (text: string) => Number(text.replace(/[^\d.-]/g, ''));

describe.each(GENERATIONS)('the $name history', ({ isNewer, card, detail, search, tabs }) => {
  // Options may replace the user and the path, but the flags come last and win over any that a
  // caller passes.
  const open = async (options: Parameters<typeof startApp>[0] = {}) => {
    const app = await startApp({
      user: 'ann',
      path: '/portfolio',
      ...options,
      flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, HISTORY_SCREEN_UPLIFT_2026_07: isNewer },
    });
    app.page.setDefaultTimeout(15_000);
    return {
      ...app,
      openHistory: () => getPart(app.page, 'portfolio.historyButton').click(),
      /** What the first position says under a label. */
      readFigure: async (label: string) =>
        toAmount(await getPart(app.page, `${detail}.${label}.value`).innerText()),
    };
  };
  // Sorted as text, so that comparisons do not depend on the order on the screen; expected ids
  // must be sorted the same way.
  const readIds = async (page: Page) => (await getPart(page, `${card}.id`).allInnerTexts()).toSorted();

  it('has a trade that was closed a moment ago, and its net profit is what the balance has gained', async () => {
    const { page, address, readBook, setBook, pinPrice, readFigure, close } = await open({
      path: '/instrument/EURUSD',
    });
    // Bought at 1.1002 and closed at 1.1013, the trade earns 0.0011 a unit before costs.
    await pinPrice('EURUSD', 1.1, 1.1002);
    await setBook({ balance: 10_000 });
    await getPart(page, 'instrumentScreen.buySellButtons.buyPrice').getByText('1.10020').waitFor();
    await getPart(page, 'instrumentScreen.lotInput.container').getByRole('textbox').fill('0.37');
    await getPart(page, 'instrumentScreen.buySellButtons.buy').click();
    await getPart(page, 'instrumentScreen.quickTradeModal.placeOrderButton').click();
    // The click returns before the order is filled, so the book is asked until the position is
    // there.
    await expect.poll(async () => (await readBook()).positions.length, SLOWLY).toBe(1);
    const { positionId } = (await readBook()).positions[0]!;

    await page.goto(`${address}/portfolio`);
    await pinPrice('EURUSD', 1.1013, 1.1015);
    await getPart(page, `button.${positionId}`).click();
    await getPart(page, 'portfolioScreen.tradesView.closeSymbol.modal.primary.button').click();
    await page.getByText('View', { exact: true }).last().click();
    await getPart(page, `${card}.id`).getByText(positionId, { exact: true }).click();

    const gain = (await readBook()).balance - 10_000;
    expect(gain).toBeGreaterThan(0);
    // As the commission is below zero, a gross profit shown as net would miss the gain.
    expect(await readFigure('Net P&L')).toBeCloseTo(gain, 2);
    expect(await readFigure('Commission')).toBeLessThan(0);
    await close();
  });

  it('leads from the toast of a cancelled order to the orders', async () => {
    const { page, setBook, close } = await open();
    // A buy limit at 100 stays open as long as gold costs more, which leaves an order to cancel.
    const { orders } = await setBook({
      orders: [{ symbol: 'XAUUSD', side: 'buy', type: 'limit', volume: 0.1, price: 100 }],
    });
    // The test id sits inside the tab, while the key has to reach the tab itself.
    await page
      .getByRole('tab')
      .filter({ has: page.getByTestId('portfolioScreen.tradesView.header.tabs.order') })
      .press('Enter');
    await getPart(page, `button.${orders[0]!.orderId}`).click();
    await getPart(page, 'portfolioScreen.tradesView.closeSymbol.modal.primary.button').click();
    await page.getByText('View', { exact: true }).last().click();
    await getPart(page, `${card.replace('positions', 'orders')}.id`)
      .getByText(String(orders[0]!.orderId), { exact: true })
      .waitFor();
    expect(
      await getPart(page, `${tabs}.${isNewer ? 'orders' : 'Orders'}`).getAttribute('aria-selected'),
    ).toBe('true');
    await close();
  });

  it('finds a trade that lies on the third page', async () => {
    const { page, setBook, openHistory, close } = await open();
    const { history } = await setBook({ history: 70 });
    // Index 50 is the 51st newest, which falls on the third page for page sizes from 17 to 25.
    const { positionId } = history.positions.toSorted((a, b) => b.modifyTime - a.modifyTime)[50]!;
    await openHistory();
    await getPart(page, `${card}.id`).first().waitFor();
    await getPart(page, search).click();
    const field = page.getByPlaceholder('Search by symbol or ID').filter({ visible: true });
    await field.fill(positionId);
    await field.press('Enter');
    await expect.poll(() => readIds(page), SLOWLY).toEqual([positionId]);
    await close();
  });

  it('pages to the real end as the user scrolls', async () => {
    const { page, setBook, openHistory, close } = await open();
    const { history } = await setBook({ history: 45 });
    const [oldest] = history.positions.toSorted((a, b) => a.modifyTime - b.modifyTime);
    await openHistory();
    // The wheel turns what lies under the pointer, and each poll turns it further, so that older
    // trades load on the way.
    await getPart(page, `${card}.id`).first().hover();
    const scroll = async () => {
      await page.mouse.wheel(0, 1500);
      return readIds(page);
    };
    await expect.poll(scroll, SLOWLY).toContain(oldest!.positionId);
    await close();
  });

  it('counts chosen days from midnight to midnight where the user is', async () => {
    const { page, setBook, openHistory, close } = await open({
      // Fourteen hours before UTC, where the test's Wednesday is a Thursday.
      device: { timezoneId: 'Pacific/Kiritimati' },
    });
    const trade = { symbol: 'EURUSD', side: 'buy', volume: 0.1, openPrice: 1.09, closePrice: 1.1 } as const;
    // At UTC+14, Thursday 5 March begins at 10:00 UTC on the 4th. The three trades thus close at
    // 23:59 on the 4th, 00:01 on the 5th and 00:01 on the 6th, while days counted in UTC would put
    // the first two together.
    const { history } = await setBook({
      history: ['2026-03-04T09:59:00Z', '2026-03-04T10:01:00Z', '2026-03-05T10:01:00Z'].map((closeTime) => ({
        ...trade,
        openTime: '2026-03-04T08:00:00Z',
        closeTime,
      })),
    });
    const [dayBefore, first, second] = history.positions
      .toSorted((a, b) => a.closeTime - b.closeTime)
      .map(({ positionId }) => positionId);
    await openHistory();
    // All three must be listed first, or a missing one later would prove nothing about the filter.
    await expect.poll(() => readIds(page), SLOWLY).toEqual([dayBefore, first, second].toSorted());
    await getPart(page, search).click();
    const openFilter = () => getPart(page, 'historyScreen.searchHistory.filterButton').click();
    const apply = async () => {
      await getPart(page, 'historyScreen.searchHistory.filter.modal.primaryButton').click();
      // The next step could otherwise meet the dialog while it closes.
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    };
    await openFilter();
    await page.getByTestId(/\.timePeriod\.Custom$/).click();
    await page.getByTestId(/\.type\.Positions$/).click();
    await apply();
    // Before a day is chosen, the custom period is expected to begin with the 5th.
    await expect.poll(() => readIds(page), SLOWLY).toEqual([first, second].toSorted());

    await openFilter();
    await getPart(page, 'historyScreen.searchHistory.filter.buttonRow.date.start').click();
    await getPart(page, 'historyScreen.searchHistory.date.datePicker.day.option_6').click();
    if (!isNewer) await getPart(page, 'historyScreen.searchHistory.date.confirm').click();
    // Applying before the field shows the new day could still filter by the old one.
    await getPart(page, 'historyScreen.searchHistory.filter.buttonRow.date.start')
      .getByText('06-03-2026')
      .waitFor();
    await apply();
    await expect.poll(() => readIds(page), SLOWLY).toEqual([second]);
    await close();
  });

  it('tells a client under German law what tax was taken', async () => {
    const { page, openHistory, readFigure, close } = await open({ user: 'bert' });
    await openHistory();
    await getPart(page, `${card}.container`).filter({ hasText: 'Profit' }).first().click();
    expect(await readFigure('Tax')).toBeLessThan(0);
    const [profit, fees, net] = [
      await readFigure('P&L'),
      await readFigure('Total taxes & fees'),
      await readFigure('Net P&L'),
    ];
    // Fees are read with their minus sign and therefore added: 100 and -30 give 70.
    expect(net).toBeCloseTo(profit + fees, 2);
    await close();
  });
});
