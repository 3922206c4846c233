/*
 * Renames and reorders a watchlist in the interface and checks the result in what the server
 * sends. `readOwnLists` runs an action and decodes the watchlist answer that comes meanwhile; it
 * is called once before the changes and once after a reload, so the second reading cannot come
 * from the page's memory.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { ProtoOrvoWatchlistRes } from '../../src/protocol/generated/watchlists.ts';
import { startApp } from '../startApp.ts';

const openManagement = async (page: Page) => {
  await page.getByRole('tab', { name: 'Watchlist' }).click();
  await page.getByRole('button', { name: 'Manage watchlists' }).click();
};

/** What the connector says of the user's own lists while `act` goes on. */
const readOwnLists = async (page: Page, act: () => Promise<unknown>) => {
  // The wait begins before `act`, or a quick answer would be missed. Answers of other types, and
  // those with common lists alone, are passed over.
  const answer = page.waitForResponse(async (response) => {
    if (!response.url().endsWith('/connector') || !response.ok()) return false;
    const { payloadType, payload } = ProtoOrvoMessage.decode(await response.body());
    if (payloadType !== ProtoOrvoPayloadType.PAYLOAD_TYPE_WATCHLIST_RES) return false;
    return ProtoOrvoWatchlistRes.decode(payload).list.some(({ common }) => !common);
  });
  await act();
  const { payload } = ProtoOrvoMessage.decode(await (await answer).body());
  return ProtoOrvoWatchlistRes.decode(payload).list.map(({ name, symbols }) => [name, symbols.join(' ')]);
};

it('a list gets another name and order, and keeps what this account cannot see in its place', async () => {
  const app = await startApp({ user: 'ann' });
  const { page } = app;
  const before = await readOwnLists(page, () => openManagement(page));
  expect(before).toContainEqual(['Metals and Money', 'XAUUSD GBPUSD_SB XAGUSD EURUSD']);

  await page.getByRole('button', { name: 'Edit watchlist: Metals and Money' }).click();
  await page.getByRole('button', { name: 'Rename watchlist: Metals and Money' }).click();
  // The spaces around the name must be dropped, as the next waits look for 'Safe Havens'.
  await page.getByRole('textbox', { name: 'Watchlist name' }).fill(' Safe Havens ');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Rename watchlist: Safe Havens' }).waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  const rows = page.getByTestId(/^editWatchlistScreen\.row\./);
  // Measured before the drag, because rows may move once it has begun.
  const [first, last] = [(await rows.first().boundingBox())!, (await rows.last().boundingBox())!];
  await page.getByRole('button', { name: 'Move XAUUSD', exact: true }).hover();
  await page.mouse.down();
  // Ends in the middle of the last row. The ten steps give the page a series of moves, as a hand
  // would.
  await page.mouse.move(first.x + 30, last.y + last.height / 2, { steps: 10 });
  await page.mouse.up();
  await page.getByTestId('backButton').last().click();
  await page.getByRole('button', { name: 'Edit watchlist: Safe Havens' }).waitFor();

  const after = await readOwnLists(page, async () => {
    await page.reload();
    await openManagement(page);
  });
  // GBPUSD_SB is the symbol this account cannot see. It stays second, while the others, XAUUSD
  // XAGUSD EURUSD, become XAGUSD EURUSD XAUUSD and fill the first, third and fourth places.
  expect(after).toContainEqual(['Safe Havens', 'XAGUSD GBPUSD_SB EURUSD XAUUSD']);
  await app.close();
});
