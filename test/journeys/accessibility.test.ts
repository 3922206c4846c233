/*
 * Checks that accessibility faults in the running app make `close()` reject, and that passing
 * states do not. The first tests put faulty markup into the page, directly or through `plant`, and
 * read the error that closing gives. The others work the app itself by keyboard or in high
 * contrast and expect it to close without an error.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

const NAMELESS_BUTTON = '<button data-testid="planted"></button>';

/** Puts a fault beside the element, as soon as that is drawn. Both go together with their screen. */
const plant = (page: Page, testId: string, html: string) =>
  page.addInitScript(
    ([selector, fault]) => {
      // The init script runs before the page has drawn anything, so the element has to be waited
      // for.
      const watcher = new MutationObserver(() => {
        const element = document.querySelector(selector);
        element?.insertAdjacentHTML('afterend', fault);
        // The inserted markup is itself a change of the tree. Without this the watcher would
        // answer it with another copy, and so on without end.
        if (element) watcher.disconnect();
      });
      watcher.observe(document, { childList: true, subtree: true });
    },
    [`[data-testid="${testId}"]`, html] as const,
  );

it.each<[string, (page: Page) => Promise<unknown>]>([
  ['a press', (page) => page.getByTestId('searchScreen.backButton').click()],
  [
    "the browser's way back",
    (page) => page.waitForSelector('[data-testid=planted]').then(() => page.goBack()),
  ],
])(
  'a fault on a screen that is left at once by %s fails the journey, with what and where',
  async (_, leave) => {
    const { page, close } = await startApp({
      prepare: (opening) => plant(opening, 'searchScreen.backButton', NAMELESS_BUTTON),
    });
    await page.getByTestId('discoverScreen.searchInput').click();
    await leave(page);
    // The fault must have left the page before closing, so that a check made at the end could not
    // be what finds it.
    await expect.poll(() => page.getByTestId('planted').count(), { timeout: 10_000 }).toBe(0);
    await expect(close()).rejects.toThrow(
      /\(button-name\), at \/discover\/search\s+<button data-testid="planted">/,
    );
  },
);

it('faults where the journey ends fail it, on a screen that was sound before and while the clock stands', async () => {
  const { page, close } = await startApp({ prepare: (opening) => opening.clock.install() });
  await page.getByTestId('discoverScreen.feed').waitFor();
  // The target is counted from the page's own clock, which can be paused at a later time but not
  // at an earlier one.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000);
  await page.evaluate(() =>
    document.body.insertAdjacentHTML(
      'afterbegin',
      `<div role="dialog"><button aria-selected="true">Gold</button>
        <div style="height: 20px; overflow: auto"><p style="height: 200px">Silver</p></div></div>`,
    ),
  );
  // A close that succeeds is turned into an error as well, so the loop below fails with a readable
  // message.
  const { message } = await close().then(
    () => new Error('Nothing was found'),
    (error: Error) => error,
  );
  // In the same order: `aria-selected` on a plain button, the dialog without a name, and 200px of
  // text in a 20px box that holds nothing to focus.
  for (const rule of ['aria-allowed-attr', 'aria-dialog-name', 'scrollable-region-focusable']) {
    expect(message).toContain(`(${rule})`);
  }
});

it('the keyboard alone scrolls the list of all markets', async () => {
  const { page, close } = await startApp();
  const markets = page.getByTestId('discoverScreen.feed');
  await page.getByTestId(MARKET_CARD).first().waitFor();
  await markets.press('PageDown');
  await expect.poll(() => markets.evaluate((list) => list.scrollTop), { timeout: 10_000 }).toBeGreaterThan(0);
  await close();
});

it('what is wrong only for a moment, as in a transition, is no fault', async () => {
  const { page, close } = await startApp();
  await page.getByTestId('discoverScreen.feed').waitFor();
  await page.evaluate(() => {
    const button = document.body.appendChild(document.createElement('button'));
    // For half a second the button has no name, which would be a fault if it lasted.
    setTimeout(() => button.append('Gold'), 500);
  });
  await close();
});

it.each([
  ['switch', 'Private mode', '/settings'],
  ['tab', 'Orders', '/portfolio'],
  ['checkbox', 'Low', '/calendar'],
] as const)('in high contrast the %s "%s" shows that it was pressed', async (role, name, path) => {
  const { page, close } = await startApp({ path, device: { forcedColors: 'active' } });
  if (path === '/calendar') await page.getByTestId('economicCalendar.header.right').click();
  const control = page.getByRole(role, { name });
  const before = await control.screenshot();
  // Some tabs leave their presses to the bar around them.
  await control.click({ force: role === 'tab' });
  // The first picture was taken before the pointer came near. Left on the control, its hover style
  // alone could make the two differ.
  await page.mouse.move(0, 0);
  await expect.poll(async () => before.equals(await control.screenshot())).toBe(false);
  await close();
});
