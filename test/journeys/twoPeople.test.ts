/*
 * Lets one user trade and agree to one-tap trading, closes her tab, and then opens another in the
 * same browser context, first for a guest and then for a second user. The context keeps what the
 * browser stores, so anything left behind would show. The analytics events are caught in a list,
 * which is emptied between the two people.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const TARAS = '5111';

type Event = { type: string; event?: string; userId?: string; anonymousId: string };

/**
 * The same test id may be in the document more than once, so hidden elements are left out.
 */
const getPart = (page: Page, id: string) =>
  page.getByTestId(`instrumentScreen.${id}`).filter({ visible: true });

const pressBuy = async (page: Page) => {
  await getPart(page, 'buySellButtons.buyPrice').getByText('1.10020').waitFor();
  await page.waitForTimeout(600);
  await getPart(page, 'buySellButtons.buy').click();
};

it('whoever comes to the browser after a user finds nothing of theirs, and has agreed to nothing', async () => {
  const events: Event[] = [];
  const analytics = 'launch.SEGMENT_WRITE_KEY=key&launch.OPT_SEGMENT_PROXY=/analytics';
  const signInAs = (name: string) => `launch.email=${name}@sandbox.test&launch.password=sandbox`;
  const app = await startApp({
    path: `/instrument/EURUSD?${analytics}&${signInAs('ann')}`,
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    prepare: (page) =>
      page.context().route(
        ({ pathname }) => pathname === '/analytics',
        async (route) => {
          // A request carries several events in its `batch`; they are added one by one, in order.
          events.push(...route.request().postDataJSON().batch);
          await route.fulfill({ json: {} });
        },
      ),
  });
  await app.pinPrice('EURUSD', 1.1, 1.1002);
  await app.setBook({ balance: 100_000 });
  const countOrders = async (login?: string) => (await app.readBook(login)).ledger.length;

  const { page: anns } = app;
  await pressBuy(anns);
  await getPart(anns, 'quickTradeModal.oneTapTrading').click();
  await getPart(anns, 'oneTapTrading.checkbox').click();
  await getPart(anns, 'oneTapTrading.confirmButton').click();
  await getPart(anns, 'oneTapTrading.confirmButton').waitFor({ state: 'detached' });
  await anns.waitForTimeout(600);
  await getPart(anns, 'quickTradeModal.placeOrderButton').click();
  await expect.poll(() => countOrders()).toBe(1);
  await expect.poll(() => events.findLast(({ type }) => type === 'identify')?.userId).toBeTruthy();
  // Kept for its `anonymousId`, which no event of the next visitor may carry.
  const ann = events.findLast(({ type }) => type === 'identify')!;
  const context = anns.context();
  await anns.close();

  events.length = 0;
  const next = await context.newPage();
  await next.goto(`${app.address}/discover?${analytics}`);
  await expect
    .poll(() => events.some(({ event }) => event === 'Application Opened'), { timeout: 10_000 })
    .toBe(true);
  expect(events.filter((one) => one.userId || one.anonymousId === ann.anonymousId)).toEqual([]);

  await next.goto(`${app.address}/instrument/EURUSD?${analytics}&${signInAs('tara')}`);
  await pressBuy(next);
  await getPart(next, 'quickTradeModal.placeOrderButton').waitFor();
  // The modal has opened instead of an order being placed, so the consent given before does not
  // count for this user.
  expect(await countOrders(TARAS)).toBe(0);
  await app.close();
});
