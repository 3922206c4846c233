/*
 * Browser journeys through finding instruments: search and its history, categories, the screen
 * behind an older flag value, German prices across a reconnect, and the subscriptions that a long
 * list holds. Each test starts an app of its own through startApp, drives the page with the
 * test-id helpers and closes it at the end, so nothing passes from one test to the next. What
 * depends on arriving prices or on drawing is polled, and what must already hold by then is read
 * once.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 10_000 };

const field = (page: Page) => page.getByTestId('searchScreen.input');
/**
 * The name goes into the test id as it stands, so 'XAUUSD.rowView.bidAsk' reaches a part of a row.
 * A string id is matched whole: 'XAUUSD' does not find 'XAUUSD.247'.
 */
const result = (page: Page, name: string) => page.getByTestId(`searchScreen.symbolList.symbolRow.${name}`);
const results = (page: Page) => page.getByTestId('searchScreen.symbolList');
/**
 * The void drops the element that Object.assign returns, so that evaluate has nothing to send back
 * from the browser.
 */
const scroll = (list: Locator, top: number) =>
  list.evaluate((element, scrollTop) => void Object.assign(element, { scrollTop }), top);

it('a guest finds gold by typing three letters, and has it in the history afterwards', async () => {
  const app = await startApp();
  const { page } = app;
  await page.getByRole('button', { name: 'Search markets' }).click();
  await field(page).pressSequentially('gol');
  // The name and a price such as 2,345.67 may stand on different lines, which [\s\S]* spans and a
  // plain dot would not.
  await expect.poll(() => result(page, 'XAUUSD').innerText(), PATIENT).toMatch(/Gold[\s\S]*\d,\d{3}\.\d\d/);
  // Proves the filter only because gold has been seen first; a list that is still empty would pass
  // as well.
  expect(await result(page, 'EURUSD').count()).toBe(0);
  await result(page, 'XAUUSD').click();
  await page.getByTestId('instrumentScreen.header.leftSide.backButton').click();
  await page.getByTestId('search-history-XAUUSD').waitFor();

  // A reload drops what the page holds in memory, so the entry clicked next must have been stored.
  await page.reload();
  await page.getByTestId('search-history-XAUUSD').click();
  expect(await field(page).inputValue()).toBe('XAUUSD');
  await page.getByRole('button', { name: 'Clear search history' }).click();
  await page.getByText('Search history').waitFor({ state: 'detached' });
  await app.close();
});

it('a guest browses a category, and searches within it', async () => {
  const app = await startApp({ path: '/discover/search' });
  const { page } = app;
  await result(page, 'EURUSD').waitFor();
  await scroll(results(page), 1500);
  // Waits for the row to leave the document, not just the view: the list takes out rows that are
  // scrolled far away.
  await result(page, 'EURUSD').waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'Indices', exact: true }).click();
  await result(page, 'US500').waitFor();
  // The list stood at 1500, and another category has to begin at its top.
  await expect.poll(() => results(page).evaluate((list) => list.scrollTop)).toBe(0);
  expect(await result(page, 'EURUSD').count()).toBe(0);

  // EURUSD was in the list before the tab was chosen, so finding nothing shows that the search
  // stays within Indices.
  await field(page).fill('eurusd');
  await page.getByText('No records found').waitFor();
  await page.getByRole('button', { name: 'Clear text' }).click();
  await result(page, 'US500').waitFor();
  await app.close();
});

it('the older screen finds gold too', async () => {
  const app = await startApp({ flags: { SEARCH_SCREEN_UPLIFT_2026_02: false } });
  const { page } = app;
  await page.getByRole('button', { name: 'Search markets' }).click();
  // The keyboard types into whatever has the focus. Without this wait the first letters could get
  // lost.
  await field(page).and(page.locator(':focus')).waitFor();
  await page.keyboard.type('gol');
  const bidAndAsk = result(page, 'XAUUSD.rowView.bidAsk');
  // Anchored at both ends: exactly two prices and nothing else, such as 2,345.67 and 2,345.99 on
  // two lines.
  await expect.poll(() => bidAndAsk.innerText(), PATIENT).toMatch(/^(\d,\d{3}\.\d\d\s*){2}$/);
  expect(await result(page, 'EURUSD.rowView').count()).toBe(0);
  // Adds to what is there already, so the search is now for 'golzzz'.
  await page.keyboard.type('zzz');
  await page.getByText('No results found').waitFor();
  await app.close();
});

it('prices have decimal commas in German, and move again after the connection dropped', async () => {
  const app = await startApp({ path: '/discover/search', device: { locale: 'de-DE' } });
  await field(app.page).fill('xauusd.247');
  const readPrice = () => result(app.page, 'XAUUSD.247.price').innerText();
  // Matches a text like 2.345,67 with +0,12 % on the next line. The \s before the percent sign
  // also takes a no-break space.
  await expect.poll(readPrice, PATIENT).toMatch(/^\d\.\d{3},\d\d\s+[+-]?\d+,\d\d\s?%$/);

  // The page is not reloaded in between, so the app itself has to connect and subscribe again.
  await app.stopSandbox();
  await app.restartSandbox();
  // Twice: the first may be a price that was still waiting to be shown.
  for (let change = 0; change < 2; change += 1) {
    const before = await readPrice();
    await expect.poll(readPrice, PATIENT).not.toBe(before);
  }
  await app.close();
});

it('of thousands of instruments only those on screen are subscribed, and a list is found as it was left', async () => {
  // The listener below notes the address of the connector, and readSubscribed asks for /sandbox at
  // the same origin.
  let connector = '';
  const app = await startApp({
    path: '/markets/Shares',
    world: { instruments: 5000 },
    prepare: async (page) =>
      page.on('request', (request) => {
        if (request.url().endsWith('/connector')) connector = request.url();
      }),
  });
  const { page } = app;
  const readSubscribed = async (): Promise<string[]> => {
    // On a busy machine React throws some drawings away. What those have subscribed ends when they are collected.
    await page.requestGC();
    const reply = await fetch(new URL('/sandbox', connector));
    // Sorted, as the order of subscribing does not matter. Duplicates stay in, so an instrument
    // subscribed twice does not equal its single row.
    return (await reply.json()).subscriptions.flat().sort();
  };
  const rows = page.getByTestId('categorySymbolsList.symbolRow.rowView');
  // Keeps the first line of each row's text, the name, and sorts to compare with readSubscribed.
  const readRows = async () => (await rows.allInnerTexts()).map((text) => text.split('\n')[0]).sort();
  const shares = page.getByTestId('categorySymbolsList.list');
  const expectRowsSubscribed = async () => {
    // Both sides are read anew at each attempt, since rows and subscriptions may still be
    // changing.
    const isSame = async () => String(await readSubscribed()) === String(await readRows());
    await expect.poll(isSame, PATIENT).toBe(true);
    // If all 5000 rows were drawn and subscribed, the two lists would be equal too. This bound
    // rules that out.
    expect((await readRows()).length).toBeLessThan(25);
  };
  await rows.first().waitFor();
  const top = await readRows();
  await scroll(shares, 20_000);
  await expect.poll(async () => (await readRows()).some((name) => top.includes(name)), PATIENT).toBe(false);
  await expectRowsSubscribed();

  // Taken once rows and subscriptions agree, so that it is a settled list that must come back
  // after the visit to an instrument.
  const left = await readRows();
  await rows.nth(8).click();
  await page.getByTestId('instrumentScreen.header.leftSide.backButton').click();
  await expectRowsSubscribed();
  expect(await readRows()).toEqual(left);
  expect(await shares.evaluate((list) => list.scrollTop)).toBe(20_000);

  await page.getByRole('button', { name: 'Go back' }).click();
  await page.getByRole('button', { name: 'Search markets' }).click();
  await result(page, 'EURUSD').waitFor();
  await scroll(results(page), 3000);
  await result(page, 'EURUSD').waitFor({ state: 'detached' });
  // A drawing that is cut short here would be the last, and kept with all that it has subscribed.
  await expect.poll(readSubscribed, PATIENT).not.toContain('EURUSD');
  // As a screen that opens over it does.
  const cover = await page.addStyleTag({ content: '#root { display: none }' });
  // Hiding the root must end the subscriptions, although the page stays open and nothing is
  // unmounted by the test.
  await expect.poll(readSubscribed, PATIENT).toEqual([]);
  await cover.evaluate((style: Element) => style.remove());
  // A list that is not displayed has no box and reports 0, so its place is polled until it is back
  // at 3000.
  await expect.poll(() => results(page).evaluate((list) => list.scrollTop), PATIENT).toBe(3000);

  await field(page).fill('xauusd');
  await expect.poll(readSubscribed, PATIENT).toEqual(['XAUUSD', 'XAUUSD.247']);
  await app.close();
});
