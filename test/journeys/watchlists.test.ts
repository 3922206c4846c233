/*
 * Drives the web app in a browser through the life of two watchlists: they are created, filled,
 * rearranged with the mouse, and read back after a reload. The small helpers find controls by
 * their accessible names, so they serve whichever screen is open. The steps form one chain on a
 * single page, and the lists expected at the end are the sum of them, so a change to an early step
 * usually changes the last two expectations.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import {
  ProtoOrvoErrorCodes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';
import { startApp } from '../startApp.ts';

/**
 * One refusal only, so that the changes made later in the same test go through.
 */
const REFUSED = { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 1 };

/**
 * Without `exact`, Playwright would also accept a name that merely contains this one, in upper or
 * lower case.
 */
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const toggle = (page: Page, symbol: string) => box(page, `Add to watchlist: ${symbol}`);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Returns an unfinished poll: the caller adds the matcher and awaits it, as in `isTicked(page,
 * 'EURUSD').toBe(true)`.
 */
const isTicked = (page: Page, symbol: string) =>
  expect.poll(() => toggle(page, symbol).isChecked(), { timeout: 10_000 });

/** Ticks the instrument, and waits until the connector has it. */
const save = async (page: Page, symbol: string) => {
  // The wait begins before the click, because a reply that came in between would be missed. The
  // address is compared first, so that only bodies from the connector are decoded.
  const reply = page.waitForResponse(
    async (response) =>
      response.url().endsWith('/connector') &&
      ProtoOrvoMessage.decode(await response.body()).payloadType ===
        ProtoOrvoPayloadType.PAYLOAD_TYPE_MODIFY_WATCHLIST_RES,
  );
  await toggle(page, symbol).click();
  await reply;
};

const createList = async (page: Page, name: string) => {
  await button(page, 'Create watchlist').click();
  await page.getByRole('textbox', { name: 'Watchlist name' }).fill(name);
  await page.keyboard.press('Enter');
};

it('a new list is made, filled and arranged, and all is there after a reload', async () => {
  const app = await startApp({ user: 'ann' });
  const { page } = app;
  await page.getByRole('tab', { name: 'Watchlist' }).click();
  await createList(page, 'Night Shift');
  await button(page, 'Add symbols').click();

  // Changes that are still on their way when the connector refuses one would be refused as well.
  for (const symbol of ['EURUSD', 'XAUUSD']) await save(page, symbol);
  await app.disturbCalls({ MODIFY_WATCHLIST: REFUSED });
  await toggle(page, 'US100').click();
  await page.getByText('Something went wrong. Try again.').waitFor();
  // The refused tick is taken back, while EURUSD, which was saved before, keeps its own.
  await isTicked(page, 'US100').toBe(false);
  await isTicked(page, 'EURUSD').toBe(true);
  await button(page, 'Go back').click();

  const rows = page.getByTestId(/^editWatchlistScreen\.row\./);
  // EURUSD and XAUUSD, without the refused US100. Both rows must be there before they are
  // measured, as `boundingBox` gives null for what is not visible.
  await expect.poll(() => rows.count()).toBe(2);
  const [first, last] = [(await rows.first().boundingBox())!, (await rows.last().boundingBox())!];
  await button(page, 'Move EURUSD').hover();
  await page.mouse.down();
  // Ends at the middle of the last row, and in ten steps, so that the page gets moves on the way
  // and not a single jump.
  await page.mouse.move(first.x + 30, last.y + last.height / 2, { steps: 10 });
  await page.mouse.up();
  await page.getByTestId('backButton').last().click();

  await page.getByRole('tab', { name: 'Discover' }).click();
  await button(page, 'Search markets').click();
  await page.getByTestId('searchScreen.symbolList.symbolRow.BTCUSD').click();
  await button(page, 'Add to watchlist').click();
  await box(page, 'Night Shift').click();
  await expect.poll(() => box(page, 'Night Shift').isChecked()).toBe(true);
  // Another new list takes the instrument along.
  await createList(page, 'Coins');
  await expect.poll(() => box(page, 'Coins').isChecked()).toBe(true);
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await page.reload();
  await page.getByRole('tab', { name: 'Watchlist' }).click();
  const expectList = async (name: string, symbols: string[]) => {
    await page.getByRole('tab', { name, exact: true }).click();
    const names = page.getByTestId(/^watchlistScreen\.marketData\..*\.name$/);
    // Recycled rows stand in any order in the document.
    const readFromTop = () =>
      names.evaluateAll((elements) =>
        elements
          .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
          .map(({ textContent }) => textContent),
      );
    // The lists load anew after the reload, so the reading is repeated until names and order both
    // fit.
    await expect.poll(readFromTop, { timeout: 10_000 }).toEqual(symbols);
  };
  await expectList('Coins', ['BTCUSD']);
  // EURUSD and XAUUSD were saved in this order, the drag put EURUSD below XAUUSD, and BTCUSD
  // joined at the end.
  await expectList('Night Shift', ['XAUUSD', 'EURUSD', 'BTCUSD']);
  await app.close();
});
