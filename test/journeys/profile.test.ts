/*
 * Opens the profile menu, logs in and out through it, and checks what is left of the user in the
 * browser's storage and on the page. Flags choose between two forms of the menu, a screen and a
 * drawer, and both log out by way of `logOutBy`. The traces of a user are searched for in the text
 * that `readStorage` joins from both storages. The last two tests leave accounts aside and look at
 * focus, history and position while the drawer opens and closes.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const NEWER = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };
/**
 * With this further flag off, the menu is the dialog that `getDrawer` finds; with `NEWER` alone it
 * is the screen whose test ids begin with profileMenuScreen.
 */
const DRAWER = { ...NEWER, PROFILE_MENU_REDESIGN_2026_07: false };

/** Her name and e-mail, her identity and the numbers of her accounts. */
const OF_ANN = /\bann\b|auth0\|1\b|(?<![\w.,-])500[1-5](?![\w.,])/gi;
const TOKEN = /eyJ[\w-]{20}/;

const readStorage = (page: Page) =>
  page.evaluate(() => {
    // What waits to be written is written when the page is left.
    window.dispatchEvent(new Event('pagehide'));
    // Each key and each value begins a new line, with the value right after its key. The search
    // for `search-history\n.*GBPJPY` depends on that order.
    return [localStorage, sessionStorage].flatMap((storage) => Object.entries(storage).flat()).join('\n');
  });

const openMenu = (page: Page) => page.getByRole('button', { name: 'Open profile menu' }).click();
const getDrawer = (page: Page) => page.getByRole('dialog', { name: 'Profile menu' });

const openSearch = async (page: Page) => {
  await page
    .getByTestId(/^(discoverScreen|homeScreen\.appBar)\.searchInput$/)
    .filter({ visible: true })
    .click();
  await page.getByTestId('searchScreen.exploreTitle').waitFor();
};

/** Until the app has started anew. */
const logOutBy = async (page: Page, testId: string) => {
  // The wait for the load begins before the click, since a reload that came quickly would
  // otherwise be missed.
  await Promise.all([page.waitForEvent('load'), page.getByTestId(testId).click()]);
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  expect(await readStorage(page)).not.toMatch(TOKEN);
};

const expectNothingOfAnn = async (page: Page) => {
  const stored = await readStorage(page);
  expect(stored.match(OF_ANN)).toBeNull();
  expect(stored).not.toContain('search-history');
  expect(await page.locator('body').innerText()).not.toMatch(/\bann\b/i);
};

it('a guest logs in from the menu, logs out, and the next user sees nothing of her', async () => {
  const app = await startApp({ flags: NEWER });
  const { page } = app;
  await openMenu(page);
  await page.getByRole('button', { name: 'Join now' }).waitFor();
  // `count` does not wait, so it means something only after "Join now" has shown that the menu is
  // drawn.
  expect(await page.getByRole('button', { name: /Log out|Manage accounts/ }).count()).toBe(0);
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'ann');
  await page.getByText('Hi, Ann').waitFor();
  await page.getByRole('button', { name: 'Go back' }).click();
  await openSearch(page);
  await page.getByPlaceholder(/search/i).fill('GBPJPY');
  await page.getByTestId('searchScreen.symbolList.symbolRow.GBPJPY').click();
  await page.getByTestId('instrumentScreen.header.leftSide.backButton').click();
  // The history must be in the storage before she logs out; otherwise its absence afterwards would
  // prove nothing. Each try sends `pagehide` again and so brings on the pending write.
  await expect.poll(() => readStorage(page)).toMatch(/search-history\n.*GBPJPY/);
  await page.getByTestId('searchScreen.backButton').click();
  await openMenu(page);
  await page.getByTestId('profileMenuScreen.logOut').click();
  await logOutBy(page, 'profileMenuScreen.logOutDialog.logOutButton');
  await expectNothingOfAnn(page);

  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'otto');
  await openSearch(page);
  // `openSearch` has already waited for the title of the search screen, so the zero is not that of
  // a screen still to come.
  expect(await page.getByTestId(/^search-history-/).count()).toBe(0);
  await page.getByTestId('searchScreen.backButton').click();
  await openMenu(page);
  await page.getByText('Hi, Otto').waitFor();
  await expectNothingOfAnn(page);
  await app.close();
});

it('the drawer logs out too, once the user has said yes', async () => {
  const app = await startApp({ flags: DRAWER });
  const { page } = app;
  await openMenu(page);
  await getDrawer(page).getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'ann');
  await openMenu(page);
  await getDrawer(page).getByText('5001').waitFor();
  // While she is logged in both patterns must match. This shows that they can find her, which
  // gives weight to the same patterns finding nothing after the log-out.
  expect(await readStorage(page)).toMatch(OF_ANN);
  expect(await readStorage(page)).toMatch(TOKEN);
  await getDrawer(page).getByRole('button', { name: 'Log out' }).click();
  // Declining must leave her logged in: the menu, opened again, still greets her by name.
  await page.getByTestId('logOutSheet.no').click();

  await openMenu(page);
  await getDrawer(page).getByText('Hi Ann').waitFor();
  await getDrawer(page).getByRole('button', { name: 'Log out' }).click();
  await logOutBy(page, 'logOutSheet.yes');
  await expectNothingOfAnn(page);
  await app.close();
});

it('the drawer holds the keyboard while it is open, and gives way to Escape, back and its pages', async () => {
  const app = await startApp({ flags: DRAWER });
  const { page } = app;
  const drawer = getDrawer(page);
  const button = page.getByTestId('discoverScreen.profileButton');
  const feedback = page.getByText('Leave feedback');
  // The closed drawer stays in the document, so its absence cannot be tested. An `inert` element,
  // or one inside such an element, cannot take the focus.
  const canFocus = (control: typeof button) => control.evaluate((element) => !element.closest('[inert]'));

  await button.press('Enter');
  await feedback.waitFor();
  expect(await canFocus(button)).toBe(false);
  await page.keyboard.press('Tab');
  expect(await page.locator(':focus').getAttribute('aria-label')).toBe('Close');
  await page.keyboard.press('Escape');
  // Closing must also give the focus back to the button that opened the drawer.
  await button.and(page.locator(':focus')).waitFor();
  expect(await canFocus(feedback)).toBe(false);

  await openMenu(page);
  await drawer.getByRole('button', { name: 'Privacy policy' }).click();
  await page.getByRole('heading', { name: 'Privacy policy' }).waitFor();
  await drawer.waitFor({ state: 'detached' });
  await page.goBack();

  await openMenu(page);
  // A trial click waits until the button could be clicked but does not click it. The drawer is
  // thus fully open when the step back has to close it.
  await drawer.getByRole('button', { name: 'Join now' }).click({ trial: true });
  await page.goBack();
  await drawer.waitFor({ state: 'detached' });

  await openMenu(page);
  await drawer.getByRole('button', { name: 'Log in' }).click();
  await page.getByTestId('loginScreen.emailInput.input').click();
  await page.goBack();
  // The trial succeeds only if nothing covers the button, so the drawer must not have come back
  // with the step from the log-in screen.
  await button.click({ trial: true });
  await app.close();
});

it('the focus in a drawer that still slides in does not push the app out of the window', async () => {
  const app = await startApp({ flags: DRAWER });
  const { page } = app;
  // Its content comes with the first opening.
  await openMenu(page);
  const feedback = page.getByText('Leave feedback');
  await feedback.click({ trial: true });
  await page.keyboard.press('Escape');
  // The slide out has to end first, so that the next opening starts with the drawer outside the
  // window.
  await expect.poll(async () => (await feedback.boundingBox())?.x, { timeout: 10_000 }).toBeGreaterThan(390);

  // As a quick Tab does. A real key might come too late on a busy machine.
  const outcome = await page.evaluateHandle(() => ({
    shift: new Promise((resolve) => {
      document.addEventListener('focusin', ({ target }) => {
        // Focusing the button below raises `focusin` once more, with the button as target; this
        // line ends that second call.
        if (!(target instanceof HTMLElement) || target.role !== 'dialog') return;
        target.querySelector('button')!.focus();
        // Measured right after the focus moves, while the drawer is still sliding. A browser
        // scrolls to what it focuses, and such a scroll would show as a left edge other than 0.
        resolve(document.getElementById('root')!.firstElementChild!.getBoundingClientRect().left);
      });
    }),
  }));
  await openMenu(page);
  // The promise travels inside an object because `evaluateHandle` waits for a bare one, and that
  // would block before the menu is opened.
  expect(await outcome.evaluate(({ shift }) => shift)).toBe(0);
  await app.close();
});
