/*
 * Follows a reader down Home to the news and, on the older screen, to the trending instruments.
 * Sections further down load late, so scrollTo moves the view until the wanted part exists. Faults
 * set through the app make a service fail or answer late, and the tests check that the page
 * recovers and keeps to the latest choice. Long timeouts from PATIENT apply to both the polls and
 * the page's own actions.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 30_000 };
const FLAGS = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };

const open = async (options: Parameters<typeof startApp>[0]) => {
  const app = await startApp({ path: '/home', user: 'ann', ...options });
  app.page.setDefaultTimeout(PATIENT.timeout);
  return app;
};

/** Goes down the screen as a reader does. What lies further down comes only then. */
const scrollTo = async (page: Page, testId: string) => {
  const part = page.getByTestId(testId);
  // The braces matter: scroll yields undefined, so a round that had to scroll fails toBe(1) and is
  // tried again. With a count of 0 the view moves 300 pixels; with a count of 1 the poll ends
  // without scrolling.
  const scroll = () =>
    page.getByTestId('homeScreen.scrollView').evaluate((view) => {
      view.scrollTop += 300;
    });
  await expect.poll(async () => (await part.count()) || (await scroll()), PATIENT).toBe(1);
  await part.scrollIntoViewIfNeeded();
  return part;
};

it('the news come back with their service, and the way back from an article leads to the same place', async () => {
  const { page, setFaults, close } = await open({
    flags: FLAGS,
    faults: { services: { news: { status: 500 } } },
  });
  const retry = await scrollTo(page, 'homeScreen.newsWidget.error.button');
  await setFaults({ services: { news: false } });
  await retry.click();

  const card = page.getByTestId('news.newsCard.touchable').nth(4);
  // A trial click waits until the card is in view and at rest but does not press it. Measured
  // earlier, the box could still be moving and the comparison after the way back would fail.
  await card.click({ trial: true });
  const place = await card.boundingBox();
  const title = await card.getByTestId('news.newsCard.title').innerText();
  await card.click();
  await page.getByTestId('news.articleModal.title').getByText(title).waitFor();
  expect(await page.getByRole('tab', { name: 'Home' }).getAttribute('aria-selected')).toBe('true');
  await page.getByRole('button', { name: 'Back' }).first().click();
  await card.click({ trial: true });
  expect(await card.boundingBox()).toEqual(place);
  await close();
});

it('on the older screen the trending instruments follow the markets that were confirmed last', async () => {
  const { page, setFaults, close } = await open({
    flags: { ...FLAGS, HOME_SCREEN_REDESIGN_2026_04: false },
  });
  const getPart = (id: string) => page.getByTestId(`homeScreen.trending.${id}`);
  /** The first ones. Those beside the screen come and go. */
  const readCards = () =>
    page
      .getByTestId(/^homeScreen\.trending\.card\./)
      .evaluateAll((cards) =>
        cards.slice(0, 3).map((card) => card.getAttribute('data-testid')!.split('.').at(-1)),
      );
  /** Opens the sheet, changes the choice and leaves. */
  const choose = async (markets: string[], leave: () => Promise<void>) => {
    await getPart('filters.markets').click();
    // Confirm is disabled while the sheet shows what is already confirmed. Checked at every
    // opening, this also proves that a choice left with Escape was dropped, which is why an empty
    // round follows the one with FX.
    expect(await getPart('confirm').isDisabled()).toBe(true);
    for (const market of markets) await getPart(`modal.${market}`).click();
    await leave();
    await getPart('modal').waitFor({ state: 'detached' });
  };
  const confirm = () => getPart('confirm').click();

  await scrollTo(page, 'homeScreen.trending.list');
  const all = await readCards();
  await choose(['FX'], () => page.keyboard.press('Escape'));
  await choose([], () => page.keyboard.press('Escape'));
  expect(await readCards()).toEqual(all);

  await setFaults({ services: { trending: { lateMs: 3000, times: 1 } } });
  // The wait has to begin before the click that causes the request, and is awaited only after the
  // newer cards have been read. The FX answer, held for 3000 ms, thus arrives when the second
  // choice is already on the screen.
  const late = page.waitForResponse(/trending.*symbol_types=FX/);
  await choose(['FX'], confirm);
  await choose(['FX', 'EquityIndex'], confirm);
  // Such as US500. No currency has digits.
  await expect.poll(async () => String(await readCards()), PATIENT).toMatch(/\d/);
  const indices = await readCards();
  await late;
  // Gives the page time to draw the late answer, should it wrongly use it. An immediate check
  // could pass before such a change showed.
  await page.waitForTimeout(500);
  expect(await readCards()).toEqual(indices);
  await close();
});
