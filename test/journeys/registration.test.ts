/*
 * Follows a newcomer from Sign up or Google through the choice of country, then on in the app or
 * in a web form that opens as a pop-up. The country decides the way: South Africa stays in the
 * app, France and Japan lead to the form. The helpers find controls by their accessible names or
 * test ids, and `chooseCountry` returns once the screen shows the choice, so the next step can
 * rely on it.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

/**
 * The exact match matters: `Continue` would otherwise also find `Continue with Google` and
 * `Continue registration`.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const part = (page: Page, name: string) => page.getByTestId(`registerCorScreen.${name}`);
/**
 * The chosen country is part of the button's name, so waiting for this button also checks the
 * choice.
 */
const country = (page: Page, name: string) => button(page, `Country of residence, ${name}`);

const chooseCountry = async (page: Page, name: string) => {
  await part(page, 'countryInput').click();
  await page.getByPlaceholder('Search for a country').fill(name);
  await page.getByRole('radio', { name, exact: true }).click();
  await button(page, 'Confirm').click();
  await country(page, name).waitFor();
};

const signInWithGoogle = async (page: Page) => {
  // The wait for the pop-up begins before the click, since an event that fires earlier would be
  // missed.
  const [popUp] = await Promise.all([
    page.waitForEvent('popup'),
    button(page, 'Continue with Google').click(),
  ]);
  await popUp.getByLabel('E-mail').fill('gus@sandbox.test');
  await pressLast(popUp, 'Continue');
};

it('a guest goes on in the app, one step back in the browser, and after a reload in the middle', async () => {
  const { page, close } = await startApp({ opensAccount: true });
  await button(page, 'Sign up').click();
  await country(page, 'United Kingdom').waitFor();
  await chooseCountry(page, 'South Africa');
  await button(page, 'Continue').click();
  await page.getByText('Create your profile').waitFor();
  await page.goBack();
  await country(page, 'South Africa').waitFor();
  // The first step back keeps South Africa. The second leaves the registration, and the next Sign
  // up starts again from the United Kingdom.
  await page.goBack();
  await button(page, 'Sign up').click();
  await country(page, 'United Kingdom').waitFor();
  await chooseCountry(page, 'South Africa');
  // Unlike going back, a reload keeps the choice: South Africa is there again after Sign up.
  await page.reload();
  await button(page, 'Sign up').click();
  await country(page, 'South Africa').waitFor();
  await close();
});

it('where the app cannot take clients, they register on the web and come back to log in', async () => {
  const { page, close } = await startApp({ opensAccount: true });
  await button(page, 'Sign up').click();
  await chooseCountry(page, 'France');
  await part(page, 'webHandOffBanner').waitFor();
  const [form] = await Promise.all([page.waitForEvent('popup'), button(page, 'Continue').click()]);
  const { pathname, searchParams } = new URL(form.url());
  expect([pathname, ...['country', 'legalEntity', 'locale'].map((name) => searchParams.get(name))]).toEqual([
    '/register/form',
    'FR',
    'individual',
    'en',
  ]);
  await form.getByLabel('E-mail').fill('new.client@sandbox.test');
  await form.getByLabel('Password').fill('Sandbox-1');
  await pressLast(form, 'Finish');
  // Nothing is pressed on the first page after the form is finished. It has to come to the log-in
  // by itself.
  await page.getByTestId('loginScreen.emailInput.input').waitFor();
  await close();
});

it('a form that does not load can be asked for again', async () => {
  const faults = { services: { 'orvo/users/register': { status: 503, times: 1 } } };
  const { page, close } = await startApp({ opensAccount: true, faults });
  await button(page, 'Sign up').click();
  await button(page, 'Try again').click();
  await country(page, 'United Kingdom').waitFor();
  await close();
});

it('somebody who has signed in with Google goes on in the app, also after a reload, or on the web', async () => {
  const { page, close } = await startApp({ opensAccount: true });
  await signInWithGoogle(page);
  // Nowhere to go back to, but a way out for whoever has chosen the wrong identity.
  await button(page, 'Logout').click();
  expect(await button(page, 'Back').count()).toBe(0);
  // `Logout` on the screen asks first, and `Log out` is the answer that ends the session.
  await button(page, 'Log out').click();
  await signInWithGoogle(page);
  await chooseCountry(page, 'South Africa');
  // And one into the app, for whoever wants to go on later.
  await button(page, 'Close').click();
  await button(page, 'Save and exit').click();
  await button(page, 'Continue registration').click();
  await country(page, 'South Africa').waitFor();
  await button(page, 'Continue').click();
  await page.getByLabel('First name').waitFor();
  await page.reload();
  await button(page, 'Continue registration').click();
  // Continuing after the reload leads to the country again, though the name step had been reached.
  // Changing to Japan there moves the same Google user to the web form.
  await chooseCountry(page, 'Japan');
  const [form] = await Promise.all([page.waitForEvent('popup'), button(page, 'Continue').click()]);
  await form.getByText('Signed in as gus@sandbox.test').waitFor();
  await pressLast(form, 'Finish');
  await part(page, 'header').waitFor({ state: 'detached' });
  await close();
});

it('with the older way, the client area registers everybody', async () => {
  const { page, close } = await startApp({
    path: '/',
    flags: { NATIVE_REGISTER_STACK_2026_04: false },
  });
  // With the flag off, Sign up itself opens the pop-up, and no country is asked for in the app.
  const [form] = await Promise.all([page.waitForEvent('popup'), button(page, 'Sign up').click()]);
  expect(new URL(form.url()).pathname).toBe('/register');
  await close();
});
