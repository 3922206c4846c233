/*
 * Makes an account with e-mail and password while requests fail, get lost or hang, and checks that
 * one sign-up is sent and that going back loses nothing. `openCredentials` goes as far as the
 * e-mail field and counts the sign-up requests from the start. The tests then intercept the
 * sign-up or the sign-in, which are two separate requests: the first makes the account, the second
 * opens the session. An interception has to be in place before the press that sends its request.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const SIGN_UP = '**/dbconnections/signup';
const SIGN_IN = '**/oauth/token';

const findButton = (page: Page, screen: string) => page.getByTestId(`${screen}.continueButton`);

/** As far as the e-mail, which has the focus by then. */
const openCredentials = async () => {
  const app = await startApp({ opensAccount: true });
  const { page } = app;
  const signUps: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/dbconnections/signup')) signUps.push(request.postData() ?? '');
  });
  await page.getByRole('button', { name: 'Sign up' }).click();
  await findButton(page, 'registerCorScreen').click();
  const email = page.getByRole('textbox', { name: 'Email' });
  await expect.poll(() => email.evaluate((field) => field === document.activeElement)).toBe(true);
  return {
    ...app,
    email,
    // A function, because a number put here would stay at the 0 it had when `openCredentials`
    // returned.
    countSignUps: () => signUps.length,
    password: page.getByRole('textbox', { name: 'Password' }),
    firstName: page.getByRole('textbox', { name: 'First name' }),
    country: findButton(page, 'registerCorScreen'),
    submit: findButton(page, 'registerCredentialsScreen'),
  };
};

it('with keys alone: a taken address, then a new one, a sign-in that fails and one that succeeds', async () => {
  const { page, countSignUps, email, password, firstName, close } = await openCredentials();
  // The keys go to whatever has the focus. No field is clicked in this test, so it also fails if
  // the focus does not move on by itself.
  await page.keyboard.type('ann@sandbox.test');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Secret-12');
  expect(await password.getAttribute('autocomplete')).toBe('new-password');
  expect(await password.getAttribute('passwordrules')).toContain('minlength: 8');
  await page.keyboard.press('Enter');
  await page.getByRole('link', { name: 'recover your account' }).waitFor();
  // The taken address is reported without any sign-up having been sent.
  expect(countSignUps()).toBe(0);

  // The focus is back in the field that is wrong.
  await page.keyboard.press('Home');
  await page.keyboard.type('new.');
  await page.route(SIGN_IN, (route) => route.abort(), { times: 1 });
  // The first Enter goes from the e-mail to the password, which is still filled in, and the second
  // one submits. The sign-up passes and the sign-in is aborted.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await page.getByText('Something went wrong. Try again.').waitFor();
  expect([await email.inputValue(), await password.inputValue()]).toEqual([
    'new.ann@sandbox.test',
    'Secret-12',
  ]);
  await page.keyboard.press('Enter');
  await firstName.waitFor();
  // The last Enter repeated the sign-in alone. A second sign-up would make this 2.
  expect(countSignUps()).toBe(1);
  await close();
});

it('one account is made by two presses, and also when the first answer gets lost', async () => {
  const { page, countSignUps, email, password, submit, firstName, close } = await openCredentials();
  await email.fill('new@sandbox.test');
  await password.fill('Secret-12');
  await page.route(
    SIGN_UP,
    async (route) => {
      // The request does reach the server, and its answer is then dropped. The account exists
      // although the page sees a failure, so the next press has to cope with an address that is
      // already in use.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  // Both clicks happen in one call inside the page, closer together than two Playwright clicks
  // could come.
  await submit.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await page.getByText('Something went wrong. Try again.').waitFor();
  expect(countSignUps()).toBe(1);
  await submit.click();
  await firstName.waitFor();
  await close();
});

it('whoever comes back to the registration can go back from the name to the country', async () => {
  const { page, email, password, submit, country, firstName, close } = await openCredentials();
  await email.fill('new@sandbox.test');
  await password.fill('Secret-12');
  await submit.click();
  await firstName.waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Save and exit' }).click();
  await page.getByRole('button', { name: 'Continue registration' }).click();
  await country.click();
  await firstName.waitFor();
  // Back from the name leads to the country, past the credentials, which are done by then.
  await page.getByTestId('registerNameScreen.header.leftIcon').click();
  await country.waitFor();
  await close();
});

it('whoever goes back during a slow sign-in goes on from there, and out of it as a guest', async () => {
  const { page, countSignUps, email, password, submit, country, firstName, close } = await openCredentials();
  const answer = Promise.withResolvers<void>();
  await page.route(
    SIGN_IN,
    async (route) => {
      // Holds the sign-in until the test calls `answer.resolve()`, so the steps back surely happen
      // while it is under way.
      await answer.promise;
      await route.continue();
    },
    { times: 1 },
  );
  await email.fill('new@sandbox.test');
  await password.fill('Secret-12');
  const request = page.waitForRequest(SIGN_IN);
  await submit.click();
  await request;
  await page.getByTestId('registerCredentialsScreen.header.leftIcon').click();
  await country.click();
  // Nothing is asked a second time, and nothing typed is lost.
  expect([await email.inputValue(), await password.inputValue()]).toEqual(['new@sandbox.test', 'Secret-12']);
  expect(await submit.isDisabled()).toBe(true);
  answer.resolve();
  // Playwright waits until the button is enabled again, so this click comes after the held sign-in
  // has been let go.
  await submit.click();
  await firstName.waitFor();
  expect(countSignUps()).toBe(1);

  await page.getByTestId('registerNameScreen.header.logout').click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Sign up' }).waitFor();
  await close();
});

it('whoever leaves the registration during a slow sign-in stays a guest', async () => {
  const { page, email, password, submit, country, close } = await openCredentials();
  const answer = Promise.withResolvers<void>();
  await page.route(SIGN_IN, async (route) => {
    await answer.promise;
    await route.continue();
  });
  await email.fill('new@sandbox.test');
  await password.fill('Secret-12');
  const request = page.waitForRequest(SIGN_IN);
  await submit.click();
  await request;
  await page.getByTestId('registerCredentialsScreen.header.leftIcon').click();
  await country.waitFor();
  await page.getByTestId('registerCorScreen.header.leftIcon').click();
  const signUp = page.getByRole('button', { name: 'Sign up' });
  await signUp.waitFor();
  // The wait is set up before the answer is released, or a quick response could slip by.
  const response = page.waitForResponse(SIGN_IN);
  answer.resolve();
  await response;
  // Time for the session to begin and to end.
  await page.waitForTimeout(1000);
  // A trial click makes all the checks of a click without pressing. It shows that Sign up is still
  // offered and can be reached, as it is for a guest.
  await signUp.click({ trial: true });
  await close();
});
