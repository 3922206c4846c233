/*
 * Drags chip rows, lists, sheets and the Discover feed with a pointer that moves in small steps.
 * hold puts a mouse or a finger on an element, moves it along and leaves it down, so that a test
 * can look at the middle of a drag; drag lets go as well. Most tests run once with each pointer.
 * Those on the catalogue's lists read an outcome line, which counts the refreshes and names the
 * button that was pressed.
 */
import type { Locator, Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 10_000 };
const STEPS = 10;

type Pointer = 'mouse' | 'finger';

const holdFinger = async (page: Page, x: number, y: number) => {
  // Playwright's own touchscreen offers taps but no drags, so the touches go through the DevTools
  // protocol, which needs a Chromium browser.
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  return {
    move: (x: number, y: number) =>
      screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y }] }),
    up: async () => {
      // A finger that has rested flings nothing.
      await page.waitForTimeout(150);
      await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    },
  };
};

const holdMouse = async ({ mouse }: Page, x: number, y: number) => {
  await mouse.move(x, y);
  await mouse.down();
  return mouse;
};

/** Goes down in the middle of the element, and on to each of the places, which are counted from there. */
const hold = async (pointer: Pointer, element: Locator, ...places: [number, number][]) => {
  // Scrolls the element into view and waits until it is at rest, so that the box measured next is
  // where the pointer goes down.
  await element.hover();
  const box = (await element.boundingBox())!;
  const [left, top] = [box.x + box.width / 2, box.y + box.height / 2];
  const held = await (pointer === 'mouse' ? holdMouse : holdFinger)(element.page(), left, top);
  let [x, y] = [0, 0];
  for (const [toX, toY] of places) {
    for (let steps = STEPS; steps > 0; steps -= 1) {
      // Divides what is left of the way by the steps that are left. For 150 pixels that is 150 /
      // 10 = 15, then 135 / 9 = 15, and so on. At the last step the divisor is 1, so the pointer
      // ends on the place itself and no rounding adds up.
      x += (toX - x) / steps;
      y += (toY - y) / steps;
      await held.move(left + x, top + y);
    }
  }
  // The pointer is still down here, so whoever calls hold has to call up.
  return held;
};
const drag = async (...way: Parameters<typeof hold>) => (await hold(...way)).up();

const scrolled = (list: Locator) => list.evaluate(({ scrollLeft: x, scrollTop: y }) => ({ x, y }));
const selection = (page: Page) => page.evaluate(() => String(window.getSelection()));
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

it.each([
  { search: 'newer', locale: 'en-GB', forward: -1 },
  { search: 'newer', locale: 'ar', forward: 1 },
  { search: 'older', locale: 'en-GB', forward: -1 },
])('a mouse drags the chips of the $search search in $locale, and a click still picks one', async (each) => {
  const flags = { SEARCH_SCREEN_UPLIFT_2026_02: each.search === 'newer' };
  const app = await startApp({ path: '/discover/search', flags, device: { locale: each.locale } });
  const { page } = app;
  // Takes the tab list that has at least six tabs and passes over shorter ones.
  const row = page.getByRole('tablist').filter({ has: page.getByRole('tab').nth(5) });
  const chips = row.getByRole('tab');
  const picked = () => row.getByRole('tab', { selected: true }).allInnerTexts();
  await page.getByText('EURUSD').last().waitFor();
  const before = await picked();

  await drag('mouse', chips.nth(2), [each.forward * 120, 4]);
  // The row follows the pointer: 120 to the left gives a scrollLeft of 120. In Arabic, where a row
  // starts at its right end and scrollLeft goes below zero, 120 to the right gives -120. A
  // precision of -1 lets a difference of less than 5 pixels pass.
  expect((await scrolled(row)).x).toBeCloseTo(-each.forward * 120, -1);
  expect(await picked()).toEqual(before);
  expect(await selection(page)).toBe('');

  // No hand is quite still.
  const name = await chips.nth(3).innerText();
  await drag('mouse', chips.nth(3), [3, 1]);
  await expect.poll(picked).toEqual([name]);
  await app.close();
});

describe.each<Pointer>(['mouse', 'finger'])('with a %s', (pointer) => {
  const device = { hasTouch: pointer === 'finger' };

  it('a pull fetches the markets again', async () => {
    let gate = Promise.resolve();
    // From the start: on a busy machine a request slips past a route that was set a moment before.
    const prepare = (page: Page) =>
      page.route('**/intelligence/**', (route) => gate.then(() => route.continue()));
    const app = await startApp({ device, prepare });
    const { page } = app;
    const row = page.getByTestId(MARKET_CARD).first();
    await expect.poll(() => row.innerText(), PATIENT).toMatch(/\d\.\d/);
    const held = await hold(pointer, row, [0, 150]);
    const answer = Promise.withResolvers<void>();
    // The route reads gate anew for each request, so the earlier ones went through, while the
    // refresh hangs until answer is resolved. That keeps the spinner up for as long as the test
    // needs to see it. Set it before the pointer is released, or the request may slip through.
    gate = answer.promise;
    // The wait is set up before the release, or the request could be gone before anything listens
    // for it.
    await Promise.all([page.waitForRequest('**/intelligence/**'), held.up()]);
    const spinner = page.getByTestId('discoverScreen.feed').getByRole('progressbar', { name: 'Loading' });
    await spinner.waitFor();
    answer.resolve();
    await spinner.waitFor({ state: 'detached' });
    await row.waitFor();
    await app.close();
  });

  it.each(['ScrollView', 'FlatList', 'SectionList', 'FlashList', 'Sheet'])(
    'a %s refreshes for a long pull from its top, and for nothing else',
    async (kind) => {
      const app = await startApp({ path: '/catalogue/Lists', device });
      const { page } = app;
      await page.getByRole('tab', { name: kind }).click();
      const [list, chips, disc] = [
        page.getByTestId('list'),
        page.getByTestId('chips'),
        page.getByTestId('refresh'),
      ];
      // Hovering waits until the sheet has stopped moving.
      if (kind === 'Sheet') await page.getByText('In a sheet').hover();
      const outcome = () => page.getByTestId('outcome').innerText();
      const row = button(page, 'Row 3');

      // Too short, taken back, and sideways with a slope.
      await drag(pointer, row, [0, 70]);
      await drag(pointer, row, [0, 150], [0, 0]);
      // Goes sideways first and then down to 150: a drag that began along the row must not turn
      // into a pull.
      await drag(pointer, button(page, 'Chip 4'), [-180, 20], [-180, 150]);
      expect((await scrolled(chips)).x).toBeGreaterThan(120);
      expect(await outcome()).toBe('Refreshes: 0. Pressed: nothing.');

      // The list scrolls, also from the chips, and a pull that only comes to the top on its way is none.
      if (pointer === 'finger') await drag(pointer, chips, [0, -60]);
      else await chips.hover().then(() => page.mouse.wheel(0, 45));
      await expect.poll(async () => (await scrolled(list)).y).toBeGreaterThan(20);
      // In a sheet, that is a swipe to close it.
      if (kind !== 'Sheet') await drag(pointer, row, [0, 200]);
      expect(await outcome()).toBe('Refreshes: 0. Pressed: nothing.');
      await list.evaluate((element) => element.scrollBy(0, -1000));
      // Text that an earlier drag has selected would spoil the check for an empty selection below.
      await page.evaluate(() => window.getSelection()?.removeAllRanges());

      await row.hover();
      const place = await list.boundingBox();
      // Looks at the pull before its release: the disc has come down into the list, the list
      // itself has not moved, and no refresh is counted yet.
      const held = await hold(pointer, row, [5, 150]);
      expect((await disc.boundingBox())!.y).toBeGreaterThan(place!.y);
      expect(await list.boundingBox()).toEqual(place);
      expect(await selection(page)).toBe('');
      expect(await outcome()).toBe('Refreshes: 0. Pressed: nothing.');
      await held.up();
      await expect.poll(outcome).toBe('Refreshes: 1. Pressed: nothing.');
      await disc.waitFor({ state: 'hidden' });
      await (pointer === 'finger' ? row.tap() : row.click());
      await expect.poll(outcome).toBe('Refreshes: 1. Pressed: Row 3.');
      await app.close();
    },
  );

  it('a drag in a sheet of the newer kit presses nothing, and a press still does', async () => {
    const app = await startApp({ path: '/catalogue/Lists', device });
    const { page } = app;
    const outcome = () => page.getByTestId('outcome').innerText();
    await page.getByRole('tab', { name: 'Sheet' }).click();
    await page.getByText('In a sheet').hover();
    // Leaves more room above than the pulls of 200 and 60 can use up, so the list does not get
    // back to its top, where a pull would refresh it.
    await page.getByTestId('list').evaluate((element) => element.scrollBy(0, 400));
    const row = button(page, 'Row 15');

    // Down, along the button, and back to where it began.
    await drag(pointer, row, [0, 200]);
    expect(await outcome()).toMatch('Pressed: nothing.');
    await drag(pointer, row, [40, 0]);
    expect(await outcome()).toMatch('Pressed: nothing.');
    await drag(pointer, row, [0, 60], [0, 0]);
    expect(await outcome()).toMatch('Pressed: nothing.');

    await row.press('Enter');
    await expect.poll(outcome).toMatch('Pressed: Row 15.');
    // 3 across and 4 down make a way of 5 pixels, which still has to count as a press.
    await drag(pointer, button(page, 'Row 14'), [3, 4]);
    await expect.poll(outcome).toMatch('Pressed: Row 14.');
    await app.close();
  });

  it('a drag in a sheet of the older kit presses nothing, and a press still does', async () => {
    const app = await startApp({ path: '/catalogue/LegacyModals', device });
    const { page } = app;
    await button(page, 'Leads to another sheet, older').click();
    const [remove, copy] = [button(page, 'Remove price alert'), button(page, 'Copy price')];

    // A press of the first button would put another sheet in this one's place.
    await drag(pointer, remove, [0, 60], [0, 0]);
    await drag(pointer, remove, [0, -200]);
    await drag(pointer, copy, [3, 4]);
    await page.getByText('Price copied').waitFor();
    // count does not wait, so it comes last, when the drags on the first button are over and the
    // copy has been reported.
    expect(await button(page, 'Keep it').count()).toBe(0);
    await app.close();
  });

  it('a pull during a refresh starts no second one', async () => {
    const app = await startApp({
      path: '/catalogue/Lists',
      device,
      prepare: (page) => page.clock.install(),
    });
    const { page } = app;
    const outcome = () => page.getByTestId('outcome').innerText();
    const row = button(page, 'Row 3');
    await row.waitFor();
    // Time in the page stands still from here, so the refresh that the first pull starts is still
    // running when the second pull comes. pauseAt can only go forwards, hence the added minute.
    await page.clock.pauseAt(Date.now() + 60_000);
    await drag(pointer, row, [0, 150]);
    await drag(pointer, row, [0, 150]);
    expect(await outcome()).toMatch('Refreshes: 1.');
    // Lets the refresh come to its end. The third pull then has to count, which shows that the
    // second was ignored for the running refresh and not because pulls had stopped working.
    await page.clock.runFor(2000);
    await drag(pointer, row, [0, 150]);
    await expect.poll(outcome).toMatch('Refreshes: 2.');
    await app.close();
  });
});
