/*
 * Walks through the landing page: its carousel, its choice of language, and the ways to sign in
 * through a window of the provider. The helpers find parts by test ID or by the exact name of a
 * button. In the sign-in tests two pages work side by side: signInThrough acts in the popup while
 * nextUser listens on the app's page for the reply that names the user. Such waits must be started
 * before the action that sets them off, because Playwright does not report events that are already
 * past.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const open = (flags?: object) =>
  startApp({ path: '/', flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags } });

const part = (page: Page, name: string) => page.getByTestId(`landingScreenRedesign.${name}`);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const markets = (page: Page) => page.getByTestId(MARKET_CARD).first();
const home = (page: Page) => page.getByTestId('homeScreen.scrollView');

const pickLanguage = async (page: Page, name: string) => {
  await part(page, 'header.languageIcon').click();
  await page.getByRole('radio', { name, exact: true }).click();
};

/** Presses a button that opens the provider's page, and says there who it is. */
const signInThrough = async (page: Page, name: string, user: string) => {
  const [popUp] = await Promise.all([page.waitForEvent('popup'), button(page, name).click()]);
  await popUp.getByLabel('E-mail').fill(`${user}@sandbox.test`);
  await pressLast(popUp, 'Continue');
};

/** The client area tells the app who has signed in. */
const nextUser = async (page: Page): Promise<string> =>
  (
    await (
      await page.waitForResponse((reply) => reply.url().endsWith('/users/me') && reply.status() === 200)
    ).json()
  ).user.email;

it('a guest turns the pages, skips to the markets and finds the pages as they were', async () => {
  const app = await open();
  const { page } = app;
  const headings = () => page.getByRole('heading').allInnerTexts();
  const zone = page.getByRole('slider', { name: 'Welcome' });
  /** Whether the page's time runs. With `finish` it is over at once. */
  const clock = (finish = false) =>
    part(page, 'carousel').evaluate((carousel, isOver) => {
      // Transitions inside the carousel are left out, so that the animation that times the page
      // remains. If there is none, the result is undefined.
      const [time] = carousel
        .getAnimations({ subtree: true })
        .filter((one) => !(one instanceof CSSTransition));
      if (isOver) time?.finish();
      return time?.playState;
    }, finish);

  // The focus holds the time, so the pages do not turn by themselves between the key presses.
  await zone.focus();
  await expect.poll(() => clock()).toBe('paused');
  // Pages may have turned before the focus came, so the loop goes by the slider's value and not by
  // a number of presses. One step back from 1 then gives a known page.
  while ((await zone.getAttribute('aria-valuenow')) !== '1') await zone.press('ArrowRight');
  await zone.press('ArrowLeft');
  await expect.poll(headings).toEqual(['Keep your risk in hand']);
  // Ending the animation stands for the time running out, and spares the test the real wait.
  await clock(true);
  await expect.poll(headings).toEqual(['Trade the markets your way']);
  await zone.click({ position: { x: 300, y: 200 } });
  await expect.poll(headings).toEqual(['Join Zelvarin traders worldwide']);
  // From x 150 to 40 is a swipe of 110 pixels to the left, which leads one page on.
  await zone.dragTo(zone, { sourcePosition: { x: 150, y: 200 }, targetPosition: { x: 40, y: 200 } });
  await expect.poll(headings).toEqual(['Accounts for every trader']);

  await button(page, 'Skip for now').click();
  await markets(page).waitFor();
  expect(new URL(page.url()).pathname).toBe('/discover');
  // The carousel is still in the document under the markets, or evaluate would find nothing to run
  // on. Its time must not go on out of sight.
  expect(await clock()).not.toBe('running');
  await page.goBack();
  await button(page, 'Sign up').waitFor();
  await expect.poll(() => clock()).toBe('running');
  await app.close();
});

it('German applies at once and stays', async () => {
  const app = await open();
  await pickLanguage(app.page, 'Deutsch');
  await button(app.page, 'Registrieren').waitFor();
  // The sheet has to close by itself here, unlike the change to Arabic, which asks for a restart
  // first.
  await app.page.getByRole('radiogroup').waitFor({ state: 'detached' });
  await app.page.reload();
  await button(app.page, 'Registrieren').waitFor();
  await app.close();
});

it('Arabic comes mirrored after one restart, and English after another', async () => {
  const app = await open();
  const { page } = app;
  await button(page, 'Sign up').waitFor();
  // Counting begins once the first page stands, so only restarts are counted: one into Arabic and
  // one back.
  let starts = 0;
  page.on('domcontentloaded', () => starts++);
  const restart = () =>
    Promise.all([
      page.waitForEvent('domcontentloaded'),
      page.getByTestId('OnboardingHeaderView.languageModal.confirmButton').click(),
    ]);
  // The icon's left edge decides: an x of 20 gives 'left', one of 340 gives 'right'.
  const languageSide = async () =>
    (await part(page, 'header.languageIcon').boundingBox())!.x < 195 ? 'left' : 'right';

  await pickLanguage(page, 'العربية');
  // Cancelling has to put the mark back on English, so Arabic must be picked again before the
  // restart.
  await button(page, 'Cancel').click();
  await page.getByRole('radio', { name: 'English', checked: true }).waitFor();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await restart();
  await button(page, 'التسجيل').waitFor();
  expect(await languageSide()).toBe('left');

  await pickLanguage(page, 'English');
  await restart();
  await button(page, 'Sign up').waitFor();
  expect(await languageSide()).toBe('right');
  expect(starts).toBe(2);
  await app.close();
});

it.each([
  ['Continue with Google', {}],
  ['Log in', { LOGIN_FROM_MOBILE_2026_02: false }],
])("a client signs in with '%s' on the provider's page", async (name, flags) => {
  const app = await open(flags);
  const [email] = await Promise.all([nextUser(app.page), signInThrough(app.page, name, 'ann')]);
  expect(email).toBe('ann@sandbox.test');
  await home(app.page).waitFor();
  expect(await part(app.page, 'carousel').count()).toBe(0);
  await app.close();
});

it('somebody new signs in with Google and registers, in a browser that opens one window for each tap', async () => {
  const app = await open();
  const { page } = app;
  // From here on a click allows one window, and a further call of window.open gets null, as from a
  // browser that blocks popups. The listener sits on the window in the capture phase, so it runs
  // before the click handlers of the page's elements, and the permission is there when they ask
  // for a window.
  await page.evaluate(() => {
    const openWindow = window.open;
    let mayOpen = false;
    window.addEventListener(
      'click',
      () => {
        mayOpen = true;
      },
      true,
    );
    window.open = (...values) => {
      const opened = mayOpen ? openWindow(...values) : null;
      mayOpen = false;
      return opened;
    };
  });
  // Two windows open in this test, and the predicate passes over the provider's. The wait starts
  // before both, so the form cannot slip by.
  const opening = page.waitForEvent('popup', (popUp) => popUp.url().includes('/register/form'));
  await signInThrough(page, 'Continue with Google', 'gus');
  // The first tap was used up by the provider's window, so the form needs this one.
  await button(page, 'Open window').click();
  const form = await opening;
  await form.getByText('Signed in as gus@sandbox.test').waitFor();
  const [email] = await Promise.all([nextUser(page), pressLast(form, 'Finish')]);
  expect(email).toBe('gus@sandbox.test');
  await home(page).waitFor();
  expect(await page.getByText('Could not sign in').count()).toBe(0);
  await app.close();
});

it('words stand apart, in texts and in fields', async () => {
  const app = await startApp({ path: '/' });
  const { page } = app;
  const skip = page.getByText('Skip for now');
  await skip.waitFor();
  // The range covers only the space, from offset 4 to 5 of the text, and its width is divided by
  // the font size. At 16 pixels, a space of 4 gives 0.25 and passes, while one of 3 gives 0.19 and
  // fails. The fonts must be ready, or a fallback font would be measured.
  const spaceInEm = await skip.evaluate(async (text) => {
    await document.fonts.ready;
    const space = document.createRange();
    space.setStart(text.firstChild!, 'Skip'.length);
    space.setEnd(text.firstChild!, 'Skip '.length);
    return space.getBoundingClientRect().width / Number.parseFloat(getComputedStyle(text).fontSize);
  });
  expect(spaceInEm).toBeGreaterThan(0.2);

  await page.goto(`${app.address}/discover/search`);
  const field = page.getByTestId('searchScreen.input');
  // A range cannot reach the text inside a field, so the computed style has to do.
  expect(await field.evaluate((input) => getComputedStyle(input).wordSpacing)).not.toBe('0px');
  await app.close();
});
