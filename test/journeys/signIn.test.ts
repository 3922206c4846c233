/*
 * Logs in through the form with passwords, a second factor, a lost network, a locked user and the
 * provider's own page, and checks where the user ends up. `openLogin` records the secrets that the
 * page sends, in order, so that a test can tell how often and with what the form was submitted.
 * `waitForProblem` marks a refused attempt and `waitForApp` a successful one. The last two tests
 * also walk the browser's history, which must not lead a signed-in user back to the form.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const EMAIL = 'loginScreen.emailInput.input';
const PASSWORD = 'loginScreen.passwordInput.input';
const CONTINUE = 'loginScreen.continueButton';
const PIN = 'mfaPinEntryScreen.codeInput';

// The prompt would lie over the app after each log-in.
const flags = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };

const openLogin = async () => {
  const app = await startApp({ path: '/login', flags });
  const attempts: string[] = [];
  app.page.on('request', (request) => {
    // A request without a body counts as an empty form. Passwords and one-time codes land in the
    // same list, and empty values are left out.
    const form = new URLSearchParams(request.postData() ?? '');
    const secret = form.get('password') ?? form.get('otp');
    if (secret) attempts.push(secret);
  });
  await app.page.getByTestId(EMAIL).waitFor();
  return { ...app, attempts };
};

const waitForFocus = (page: Page, testId: string) =>
  page.getByTestId(testId).and(page.locator(':focus')).waitFor();

const waitForProblem = (page: Page, text: string) => page.getByRole('alert').getByText(text).waitFor();

const waitForApp = async (page: Page, tab = 'home') => {
  // The part in brackets is optional because the tabs name the button differently:
  // `homeScreen.appBar.profileButton`, but `discoverScreen.profileButton`.
  await page.getByTestId(new RegExp(`^${tab}Screen\\.(appBar\\.)?profileButton$`)).waitFor();
  await page.getByTestId(EMAIL).waitFor({ state: 'detached' });
  await expect.poll(() => new URL(page.url()).pathname).toBe(`/${tab}`);
};

it('a second factor with the keyboard alone, a wrong one first, and no secret gets out', async () => {
  const { page, attempts, close } = await openLogin();
  const { keyboard } = page;
  const told: string[] = [];
  page.on('console', (line) => told.push(line.text()));
  page.on('framenavigated', (frame) => told.push(frame.url()));
  page.on('request', (request) => {
    told.push(request.url());
    // The token request is the one place where secrets belong, so its body is left out; its
    // address is still recorded above.
    if (!request.url().endsWith('/oauth/token')) told.push(request.postData() ?? '');
  });

  // Past the way back and the language.
  for (let step = 0; step < 3; step++) await keyboard.press('Tab');
  // Each line break presses Enter: the first must move the focus on to the password, the second
  // sends the form.
  await keyboard.type('otto@sandbox.test\nnot-my-word\n');
  await waitForProblem(page, 'Check your email and password');
  // Nothing is clicked or deleted before typing. The form itself must bring the focus back and let
  // the old password be replaced, or `attempts` would hold both words run together.
  await keyboard.type('sandbox\n');

  await waitForFocus(page, PIN);
  await keyboard.type('975319');
  await waitForProblem(page, 'The code you entered is incorrect');
  await keyboard.press('ControlOrMeta+a');
  await keyboard.press('Backspace');
  // Arrives as one input without key presses, as a paste does. The space must be dropped, since
  // `attempts` expects 123456, and the sixth digit sends the code without Enter.
  await keyboard.insertText('123 456');
  await waitForApp(page);

  expect(attempts).toEqual(['not-my-word', 'sandbox', '975319', '123456']);
  // `eyJ` is how a JSON web token begins. The right password is not searched for, because the
  // e-mail address contains the same word.
  expect(told.join('\n')).not.toMatch(/not-my-word|\b975319\b|\b123456\b|eyJ/);
  await close();
});

it('a wrong password three times, then the right one', async () => {
  const { page, attempts, close } = await openLogin();
  await page.getByTestId(CONTINUE).click();
  await page.getByText('Enter your password').waitFor();
  await waitForFocus(page, EMAIL);
  await page.keyboard.type('Ann@Sandbox.test');
  for (const password of ['one', 'two', 'three']) {
    await page.getByTestId(PASSWORD).fill(password);
    await page.getByTestId(CONTINUE).click();
    // The message of the round before may still be on the page, so the new attempt has to be seen
    // first.
    await expect.poll(() => attempts.at(-1)).toBe(password);
    await waitForProblem(page, 'Check your email and password');
    await waitForFocus(page, PASSWORD);
  }

  // As a password manager does it, and an impatient one.
  await page.locator('form [autocomplete=current-password]').fill('sandbox');
  // Both submissions run in one go, before any answer can come. The list below holds 'sandbox'
  // once, so the second must be ignored.
  await page.locator('form:has([autocomplete=username])').evaluate((form: HTMLFormElement) => {
    form.requestSubmit();
    form.requestSubmit();
  });
  await waitForApp(page);
  expect(attempts).toEqual(['one', 'two', 'three', 'sandbox']);
  await close();
});

it('the network goes while logging in, and comes back', async () => {
  const { page, close } = await openLogin();
  await page.getByTestId(EMAIL).fill('ann@sandbox.test');
  await page.getByTestId(PASSWORD).fill('sandbox');
  await page.context().setOffline(true);
  await page.keyboard.press('Enter');
  await waitForProblem(page, 'No network connection');
  await page.context().setOffline(false);
  // Nothing is filled in again: the fields and the focus must have survived the failure.
  await page.keyboard.press('Enter');
  await waitForApp(page);
  await close();
});

it("a locked user is told so, and one who must be verified goes on in the provider's page", async () => {
  const { page, close } = await openLogin();
  await page.getByTestId(EMAIL).fill('lou@sandbox.test');
  await page.getByTestId(PASSWORD).fill('sandbox');
  await page.keyboard.press('Enter');
  await waitForProblem(page, 'temporarily locked');

  // Only the address is replaced, so the password typed for the locked user must still be in its
  // field.
  await page.getByTestId(EMAIL).fill('vera@sandbox.test');
  // The wait is set up together with the click, since the popup may open before the click has
  // returned.
  const [provider] = await Promise.all([page.waitForEvent('popup'), page.getByTestId(CONTINUE).click()]);
  expect(await provider.getByLabel('E-mail').inputValue()).toBe('vera@sandbox.test');
  await pressLast(provider, 'Continue');
  await waitForApp(page);
  await close();
});

it('the way back from the second factor leads to a fresh form, and none leads there after the log-in', async () => {
  const { page, close } = await openLogin();
  await page.getByTestId(EMAIL).fill('otto@sandbox.test');
  await page.getByTestId(PASSWORD).fill('sandbox');
  await page.keyboard.press('Enter');
  await waitForFocus(page, PIN);
  await page.getByTestId('mfaPinEntryScreen.header.leftIcon').click();
  await page.getByTestId(PASSWORD).waitFor();
  expect(await page.getByTestId(PASSWORD).inputValue()).toBe('');
  expect(await page.locator('[aria-invalid=true]').count()).toBe(0);

  await logIn(page, 'otto');
  await waitForApp(page);
  await page.goto(new URL('/login', page.url()).href);
  await waitForApp(page);
  await close();
});

it("a guest logs in from the profile menu, and the browser's history leads to no form any more", async () => {
  const { page, close } = await startApp({ flags });
  await page.getByTestId('discoverScreen.profileButton').click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'ann');
  await page.getByText('Hi, Ann').waitFor();
  await expect.poll(() => new URL(page.url()).pathname).toBe('/profile');
  // The entry after the profile is where the log-in went on; it must now show Discover. With no
  // such entry the path would stay `/profile` and the wait would fail.
  await page.goForward();
  await waitForApp(page, 'discover');
  await close();
});
