/*
 * Closes positions and cancels orders through the confirming sheet, and checks both what the page
 * shows and what the desk was asked. `openPortfolio` gives each test the same book on the same
 * account, the ids of its trades and a ledger to compare with. Most tests open a sheet, disturb it
 * through faults, stray taps or navigation, confirm, and then read rows and ledger. Faults meant
 * for the confirmation are set once the sheet is open, so that they meet the call it sends.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { WantedBook } from '../deskControls.ts';
import { getToast } from '../getToast.ts';
import { isWhole } from '../pageKeyboard.ts';
import { startApp } from '../startApp.ts';

const SHEET = 'portfolioScreen.tradesView.closeSymbol';
const SYMBOL_SCREEN = 'portfolioScreen.consolidatedViewSymbol.orders';
const SLOWLY = { timeout: 10_000 };

/**
 * Tests pick trades by their place here: `ids[0]` and `ids[1]` are the two EURUSD positions and
 * `ids[2]` is the BTCUSD one. A new entry belongs at the end, and the expected row counts change
 * with it.
 */
const BOOK = {
  positions: [
    { symbol: 'EURUSD', side: 'buy', volume: 0.1 },
    { symbol: 'EURUSD', side: 'sell', volume: 0.2 },
    { symbol: 'BTCUSD', side: 'buy', volume: 0.01 },
  ],
  orders: [100, 200, 300].map(
    (price) => ({ symbol: 'XAUUSD', side: 'buy', type: 'limit', volume: 0.1, price }) as const,
  ),
} satisfies WantedBook;

const getSheet = (page: Page) => page.getByRole('dialog');
const getConfirmButton = (page: Page) => page.getByTestId(`${SHEET}.modal.primary.button`);
/**
 * Only visible rows count, so those of a hidden tab or screen do not add to the number.
 */
const getRows = (page: Page) => page.getByTestId(/^row\.\d+$/).filter({ visible: true });
const getEndButton = (page: Page, id: string | number) =>
  page.getByTestId(`button.${id}`).filter({ visible: true });
const getEndAllButton = (page: Page) => page.getByTestId('portfolioScreen.tradesView.button');
const chooseTab = async (page: Page, id: string) => {
  // An open sheet would take the key press or cover the tabs, so it has to be gone first.
  await getSheet(page).waitFor({ state: 'detached' });
  const has = page.getByTestId(`portfolioScreen.tradesView.header.tabs.${id}`);
  await page.getByRole('tab').filter({ has }).press('Enter');
};
const expectRows = (page: Page, count: number) =>
  expect.poll(() => getRows(page).count(), SLOWLY).toBe(count);

/**
 * Gives a point for the raw mouse, which clicks there whatever lies on top. A locator's click
 * would wait until its own element could be reached.
 */
const findMiddle = async (control: Locator) => {
  const { x, y, width, height } = (await control.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
};

/**
 * The options are spread first, so the user is fixed, while flags are merged and a test may
 * override them. The book is set before the tab opens, and the return waits until all three
 * positions are listed.
 */
const openPortfolio = async ({ flags, ...options }: Parameters<typeof startApp>[0] = {}) => {
  const app = await startApp({
    ...options,
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  app.page.setDefaultTimeout(15_000);
  const { positions, orders } = await app.setBook(BOOK);
  await app.page.getByRole('tab', { name: /Portfolio/ }).click();
  await expectRows(app.page, positions.length);
  return {
    ...app,
    ids: positions.map(({ positionId }) => positionId),
    orders,
    /** What the desk was asked, in a fixed order: the calls of a batch race each other. */
    readLedger: async () =>
      (await app.readBook()).ledger
        .map(({ call, fields, outcome }) => `${call} ${fields.positionId ?? fields.orderCode} ${outcome}`)
        .sort(),
  };
};

const openSymbolScreen = async (page: Page, symbol: string) => {
  await chooseTab(page, 'consolidated');
  await page.getByTestId(`homeScreen.portfolioWidget.positionRow.symbol.${symbol}`).click();
  await page.getByTestId(`${SYMBOL_SCREEN}.button`).waitFor();
};

it('one position is closed once, however it is tapped, and its busy sheet neither leaves nor changes', async () => {
  const { page, ids, setFaults, readLedger, close } = await openPortfolio();
  const sheet = getSheet(page);
  await getEndButton(page, ids[1]!).click();
  // A trial click does everything but click: it waits until the button has stopped moving and can
  // be reached. So the place measured next is where it comes to rest.
  await getConfirmButton(page).click({ trial: true });
  const confirmAt = await findMiddle(getConfirmButton(page));
  await sheet.getByRole('button', { name: 'Go back' }).click();
  await sheet.waitFor({ state: 'detached' });

  // The second half of a double tap, just where the confirming button comes up. The page times it, from the moment at
  // which the sheet is there and not from when it is drawn.
  const secondTap = await page.evaluateHandle(
    ([x, y]) => ({
      done: new Promise<void>((resolve) => {
        const tap = () => resolve((document.elementFromPoint(x!, y!) as HTMLElement).click());
        const watcher = new MutationObserver(() => {
          if (!document.querySelector('[role=dialog]')) return;
          watcher.disconnect();
          setTimeout(tap, 350);
        });
        watcher.observe(document.body, { childList: true, subtree: true });
      }),
    }),
    confirmAt,
  );
  await getEndButton(page, ids[1]!).click();
  await secondTap.evaluate(({ done }) => done);
  await getConfirmButton(page).click({ trial: true });
  await sheet.getByText('Close 0.20 EURUSD').waitFor();
  // The early tap has landed by now, and nothing may have been sent.
  expect(await readLedger()).toEqual([]);

  // Either the event or the reply would end the wait.
  await setFaults({ lateReplyMs: 6000, latePushMs: 6000 });
  // The second click falls on a sheet that is already busy; the single line in the ledger at the
  // end shows that it sent nothing.
  await getConfirmButton(page).dblclick();
  const said = await sheet.innerText();
  expect(said).toMatch(/[+-]\D\d+\.\d\d/);
  // Three ways to leave a sheet are tried while the answer is held back: Escape, a click beside
  // it, and a drag down to the bottom.
  await page.keyboard.press('Escape');
  await page.mouse.click(200, 100);
  await page.mouse.move(...(await findMiddle(sheet.getByText('Close 0.20 EURUSD'))));
  await page.mouse.down();
  await page.mouse.move(200, 840, { steps: 5 });
  await page.mouse.up();
  // Leaves time for a sheet that did react to slide away before it is looked at.
  await page.waitForTimeout(600);
  // With only 100 ms to answer, the sheet must still be there. The same text also means that its
  // profit figure has stood still.
  expect(await sheet.innerText({ timeout: 100 })).toBe(said);
  expect(await findMiddle(getConfirmButton(page))).toEqual(confirmAt);

  await expectRows(page, 2);
  await sheet.waitFor({ state: 'detached' });
  expect(await readLedger()).toEqual([`closePosition ${ids[1]} executed`]);
  await close();
});

it('the focus in a sheet that still slides in does not lift it off the bottom', async () => {
  const { page, ids, close } = await openPortfolio();
  // As a quick Tab does. A real key might come too late on a busy machine.
  await page.evaluate((id) => {
    // Runs once per frame and takes the focus as soon as the button's top is less than 250 pixels
    // below the window's lower edge, so still on its way in. `evaluate` returns after the first
    // look, and the loop goes on while the test opens the sheet.
    const focusEarly = () => {
      const button = document.querySelector<HTMLElement>(`[data-testid="${id}"]`);
      if (button && button.getBoundingClientRect().top < innerHeight + 250) button.focus();
      else requestAnimationFrame(focusEarly);
    };
    focusEarly();
  }, `${SHEET}.modal.primary.button`);
  await getEndButton(page, ids[0]!).click();
  const goBack = getSheet(page).getByRole('button', { name: 'Go back' });
  await goBack.click({ trial: true });
  // A browser that scrolled the focused button into view would have moved the sheet up, and this
  // middle would have a smaller y.
  expect((await findMiddle(goBack))[1]).toBeGreaterThan(780);
  await close();
});

it('the screen of an instrument closes all its positions, and then leaves', async () => {
  const { page, ids, readLedger, readBook, close } = await openPortfolio();
  await openSymbolScreen(page, 'EURUSD');
  await expectRows(page, 2);
  const button = page.getByTestId(`${SYMBOL_SCREEN}.button`);
  await button.click();
  await getConfirmButton(page).click({ trial: true });
  // The second press at the same place takes back the first.
  await page.mouse.click(...(await findMiddle(button)));
  await getSheet(page).waitFor({ state: 'detached' });
  expect(await readLedger()).toEqual([]);

  await button.click();
  await getSheet(page).getByText('Close all EURUSD positions').waitFor();
  await getConfirmButton(page).click();

  // Nobody goes back here: the screen has to leave by itself once its last position is closed.
  await page.getByTestId(`${SYMBOL_SCREEN}.screen`).waitFor({ state: 'detached' });
  await getSheet(page).waitFor({ state: 'detached' });
  // A trial click passes only if the list is in front again and nothing covers its button.
  await getEndAllButton(page).click({ trial: true });
  expect(new URL(page.url()).pathname).toBe('/portfolio');
  // The ledger is sorted as text and the ids stand in the book's order, so this needs ids that
  // also rise as text.
  expect(await readLedger()).toEqual(ids.slice(0, 2).map((id) => `closePosition ${id} executed`));
  expect((await readBook()).positions.map(({ symbol }) => symbol)).toEqual(['BTCUSD']);
  await close();
});

it('the screen of an instrument stays through a lost connection, and its sheet ends when it is left', async () => {
  const { page, ids, setFaults, clearFaults, readLedger, close } = await openPortfolio();
  await openSymbolScreen(page, 'EURUSD');
  await setFaults({ dropSockets: true, refuseSockets: true });
  // Gives the screen a second in which it might wrongly leave. Rows that were counted at once
  // would prove little.
  await page.waitForTimeout(1000);
  await expectRows(page, 2);
  await clearFaults();

  await getEndButton(page, ids[0]!).click();
  await getSheet(page).getByRole('button', { name: 'P&L subject to fees' }).click();
  await getSheet(page).getByRole('button', { name: 'Fees', exact: true }).click();
  // It is the page's only text, and nothing lies over it.
  const host = page.getByTestId('taxAndFeesModal').getByText('↗');
  await host.hover();
  // The hover alone moves the pointer; the matching selector confirms that the browser sees it on
  // this text.
  expect(await host.evaluate((text) => text.matches(':hover'))).toBe(true);
  await page.getByTestId('taxAndFeesModal').getByRole('button', { name: 'Close' }).click();
  await expectRows(page, 2);
  await getEndButton(page, ids[0]!).click();
  await getConfirmButton(page).click({ trial: true });
  // Going back with the sheet ready to confirm must count as a refusal, so the ledger stays empty.
  await page.goBack();
  await getSheet(page).waitFor({ state: 'detached' });
  expect(await readLedger()).toEqual([]);
  await close();
});

it('the screen of an instrument is gone after a switch to an account that does not hold it', async () => {
  const { page, setBook, close } = await openPortfolio();
  // Fills the other account before the switch, so that it holds a position but none in EURUSD.
  await setBook({ positions: [{ symbol: 'ETHUSD', side: 'buy', volume: 0.1 }] }, '5004');
  await openSymbolScreen(page, 'EURUSD');
  // The instrument's screen is left open under the Portfolio tab, which is what could wrongly
  // outlive the switch.
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByRole('tab', { name: 'Demo' }).press('Enter');
  await page.getByTestId('default:5004.accountCard').getByRole('button', { name: 'Switch' }).click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('is now your active account').waitFor();
  await page
    .getByTestId('portfolioScreen.overview.accountCard.switchAccounts.modal')
    .waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('tab', { name: /Portfolio/ }).click();
  await page.getByTestId(`${SYMBOL_SCREEN}.screen`).waitFor({ state: 'detached' });
  await expectRows(page, 1);
  expect(await getRows(page).innerText()).toContain('ETHUSD');
  await close();
});

it('closing all tells of the one that failed, which stays open and is not tried again', async () => {
  const { page, setFaults, readBook, close } = await openPortfolio();
  await getEndAllButton(page).click();
  await getConfirmButton(page).click({ trial: true });
  await setFaults({ nextCallError: 1 });
  await getConfirmButton(page).click();

  await getToast(page, 'Some positions could not be closed').waitFor();
  await getSheet(page).waitFor({ state: 'detached' });
  await expectRows(page, 1);
  const { ledger, positions } = await readBook();
  // Three entries for three positions: had the refused one been tried again, there would be a
  // fourth.
  expect(ledger.map(({ outcome }) => outcome).sort()).toEqual(['executed', 'executed', 'refused']);
  // The calls race each other, so which position meets the error is not known beforehand and is
  // read from the ledger.
  const refused = ledger.find(({ outcome }) => outcome === 'refused')!.fields.positionId;
  expect(positions.map(({ positionId }) => positionId)).toEqual([refused]);
  await getEndButton(page, `${refused}`).waitFor();
  await close();
});

it('a failure that stays covers neither the buttons of the next attempt nor the profit on the position’s screen', async () => {
  const { page, ids, setFaults, close } = await openPortfolio();
  const readTop = async (place: Locator) => (await place.boundingBox())!.y;
  const readBottom = (place: Locator) => place.evaluate((box) => box.getBoundingClientRect().bottom);
  await getEndButton(page, ids[0]!).click();
  await setFaults({ nextCallError: 1 });
  await getConfirmButton(page).click();
  const failure = getToast(page, 'Could not close');
  await getSheet(page).waitFor({ state: 'detached' });
  // Waits until the toast has come to rest, as its edge is measured next.
  await failure.click({ trial: true });
  // A larger y is lower on the page, so the toast's lower edge must end above the button or just
  // touch it.
  expect(await readBottom(failure)).toBeLessThanOrEqual(await readTop(getEndAllButton(page)));
  await page.getByTestId(`row.${ids[0]}`).click();
  const profit = page.getByTestId('managePositionScreen.details.profitLoss');
  await expect.poll(() => isWhole(profit), SLOWLY).toBe(true);
  await page.goBack();
  await getEndButton(page, ids[0]!).click();
  await getConfirmButton(page).click();
  // The refusal left all three positions, so two rows mean that the second attempt went through
  // beside the old message.
  await expectRows(page, 2);
  await close();
});

it('figures that have stopped say so in the list, on the screen of an instrument and in a sheet', async () => {
  const { page, ids, setFaults, clearFaults, close } = await openPortfolio();
  const notice = page.getByText('These figures are not live').filter({ visible: true });
  expect(await notice.count()).toBe(0);
  await setFaults({ dropSockets: true, refuseSockets: true });
  await notice.first().waitFor();
  await openSymbolScreen(page, 'EURUSD');
  // Searches inside the instrument's screen, so the notice in the list cannot stand in for it. The
  // sheet is searched in the same way.
  await page.getByTestId(`${SYMBOL_SCREEN}.screen`).locator(notice).waitFor();
  await getEndButton(page, ids[0]!).click();
  await getSheet(page).locator(notice).waitFor();
  await clearFaults();
  // A count of 0 covers all three places at once, for the sheet and the screen are still open.
  await expect.poll(() => notice.count(), SLOWLY).toBe(0);
  await close();
});

it('one order is cancelled, and then all', async () => {
  const { page, orders, readLedger, readBook, close } = await openPortfolio();
  // Built in the book's order, so that one line can be picked by its place. The last comparison
  // sorts a copy, as the ledger comes sorted. The buttons go by order id, but the ledger by order
  // code.
  const cancelled = orders.map(({ orderCode }) => `cancelOrder ${orderCode} executed`);
  await chooseTab(page, 'order');
  await getEndButton(page, orders[1]!.orderId).click();
  await getSheet(page).getByText('Cancel XAUUSD order').waitFor();
  await getConfirmButton(page).click();
  await expectRows(page, 2);
  expect(await readLedger()).toEqual([cancelled[1]]);

  await getSheet(page).waitFor({ state: 'detached' });
  await getEndAllButton(page).press('Enter');
  await getSheet(page).getByText('All your pending orders will be cancelled.').waitFor();
  await getConfirmButton(page).click();
  await page.getByText('You have no pending orders').waitFor();
  expect(await readLedger()).toEqual(cancelled.toSorted());
  // Cancelling all orders must leave the positions alone.
  expect((await readBook()).positions).toHaveLength(3);
  await close();
});

it('whoever taps on after a trade has ended leaves all the others', async () => {
  const { page, ids, orders, readLedger, close } = await openPortfolio();
  // The first of the six taps confirms; the other five, 900 ms apart, fall on whatever has come to
  // that place since. They go on for more than four seconds, past the closing of the sheet and the
  // removal of the row.
  const endAndTapOn = async (id: string | number) => {
    await getEndButton(page, id).click();
    await getConfirmButton(page).click({ trial: true });
    const place = await findMiddle(getConfirmButton(page));
    for (let taps = 0; taps < 6; taps += 1) {
      await page.mouse.click(...place);
      await page.waitForTimeout(900);
    }
  };
  await endAndTapOn(ids[0]!);
  const closed = `closePosition ${ids[0]} executed`;
  expect(await readLedger()).toEqual([closed]);

  // A later tap may have opened something in front, and `chooseTab` waits until no sheet is left.
  await page.keyboard.press('Escape');
  await chooseTab(page, 'order');
  await endAndTapOn(orders[0]!.orderId);
  // The cancelled order comes first because the ledger is sorted as text, where "ca" stands before
  // "cl".
  expect(await readLedger()).toEqual([`cancelOrder ${orders[0]!.orderCode} executed`, closed]);
  await close();
});

it('a close whose request is lost is told as unknown and read back', async () => {
  const { page, ids, setFaults, readLedger, close } = await openPortfolio();
  await getEndButton(page, ids[0]!).click();
  // No push tells either.
  await setFaults({ loseNextRequest: '502', silence: true });
  await getConfirmButton(page).click();

  await getToast(page, 'We could not confirm your request').waitFor();
  // The outcome is still unknown when the message shows, so the button must stay busy and the
  // sheet open until the state has been read back.
  expect(await getConfirmButton(page).getAttribute('aria-busy')).toBe('true');
  await getSheet(page).waitFor({ state: 'detached' });
  // Read without polling, as soon as the sheet is gone: a request that never arrived must leave
  // the position in the list.
  expect(await getRows(page).count()).toBe(3);
  expect(await page.getByText('Could not close').count()).toBe(0);
  // One line only, so the lost request was not sent again on the client's behalf.
  expect(await readLedger()).toEqual([`closePosition ${ids[0]} lost`]);
  await close();
});

it('at the weekend a closed market counts down to its opening, and closing all leaves it alone', async () => {
  // Shifts the sandbox's clock to noon UTC on a Saturday and lets it run on from there, which the
  // countdown needs.
  const offset = Date.parse('2026-03-14T12:00:00Z') - Date.now();
  const { page, ids, readLedger, close } = await openPortfolio({
    world: { now: () => Date.now() + offset },
  });
  const sheet = getSheet(page);
  await getEndButton(page, ids[0]!).click();
  await sheet.getByText('0.10 EURUSD: market closed').waitFor();
  const countdown = page.getByTestId(`${SHEET}.modal.countdown`);
  const first = await countdown.innerText();
  // From Saturday noon, 32 or 33 full hours lead to an opening between 20:00 and 22:00 UTC on
  // Sunday.
  expect(first).toMatch(/^Market opens in\s+3[23]:\d\d:\d\d$/);
  await expect.poll(() => countdown.innerText(), SLOWLY).not.toBe(first);
  // The sheet offers nothing to press while the market is closed, so the test leaves it with
  // Escape.
  expect(await sheet.getByRole('button').count()).toBe(0);
  await page.keyboard.press('Escape');

  await getEndAllButton(page).click();
  await sheet.getByText('is for positions in open markets only').waitFor();
  await getConfirmButton(page).click();
  await expectRows(page, 2);
  // Only BTCUSD trades at the weekend: of three positions two stay, and the desk is never asked
  // about them.
  expect(await readLedger()).toEqual([`closePosition ${ids[2]} executed`]);

  await openSymbolScreen(page, 'EURUSD');
  await page
    .getByTestId(`${SYMBOL_SCREEN}.closedMarketBanner`)
    .getByText(/reopens in: 3[23]:\d\d:\d\d/)
    .waitFor();
  // Both positions on this screen are in the closed market, so closing all of them is not on offer
  // either.
  expect(await page.getByTestId(`${SYMBOL_SCREEN}.button`).isDisabled()).toBe(true);
  await close();
});
