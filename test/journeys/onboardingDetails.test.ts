/*
 * Drives the personal details of an application through a browser page: nationality and place of
 * birth first, then the address. Each test starts from `openDetails`, which starts the app for
 * Lena, resumes her application and hands back the page with helpers bound to it. The tests check
 * what the screens show after errors, reloads, steps back and lost sessions, and what the broker's
 * record or the browser's storage holds afterwards.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const DETAILS = 'api/verification/additional-details';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** With the keyboard alone. */
const chooseCountry = async (page: Page, field: string, country: string) => {
  // The exact radio name keeps a country from matching a longer one that contains it, and the
  // final wait keeps the next step from meeting a dialog that is still closing.
  await page.getByRole('button', { name: field }).press('Enter');
  const picker = page.getByRole('dialog');
  await picker.getByRole('textbox').fill(country);
  await picker.getByRole('radio', { name: country, exact: true }).press('Enter');
  await picker.getByRole('button', { name: 'Confirm' }).press('Enter');
  await picker.waitFor({ state: 'hidden' });
};

const fillInAddress = async (page: Page) => {
  await page.getByLabel('Street number').fill('5');
  await page.getByLabel('Street name').fill('High Street');
  await page.getByLabel('City').fill('Cape Town');
  await page.getByLabel('Postcode').fill('8001');
};

/** Lena goes on with the application that she has just begun. */
const openDetails = async (faults = {}) => {
  const app = await startApp({ opensAccount: true, user: 'lena', path: '/home', faults });
  const { page } = app;
  const resume = () => press(page, 'Complete application');
  const waitFor = (heading: string) => page.getByRole('heading', { name: heading }).waitFor();
  /** What the device keeps of the details. */
  const readTraces = () =>
    page.evaluate(() => {
      const entries = Object.entries({ ...localStorage, ...sessionStorage });
      // These are the number and the street that the tests type. Whoever changes either there has
      // to change it here, or the text would no longer be found.
      const isReadable = entries.some(([, text]) => /1234567890|High Street/.test(text));
      return { isReadable, isKept: entries.some(([key]) => key.endsWith('-onboarding/content')) };
    });
  await resume();
  await waitFor('Nationality and place of birth');
  return { ...app, resume, waitFor, readTraces };
};

it('the nationality decides which number is asked for, a refused one is mended, and none stays behind', async () => {
  const { page, resume, waitFor, readTraces, readPerson, close } = await openDetails();
  await press(page, 'Continue');
  // The two locators together match only once the first faulty field has the focus. This wait
  // comes before the count, which does not wait by itself; its two messages are one for each empty
  // field.
  await page.getByRole('button', { name: 'Country of nationality' }).and(page.locator(':focus')).waitFor();
  expect(await page.getByText('This field is required').count()).toBe(2);

  await chooseCountry(page, 'Country of nationality', 'Malta');
  await chooseCountry(page, 'Place of birth', 'Greece');
  await page.getByRole('button', { name: 'Document type' }).press('Enter');
  await page.getByRole('radio', { name: 'Passport number' }).press('Enter');
  await page.getByRole('textbox', { name: 'Passport number' }).fill('1234567');
  await chooseCountry(page, 'Country of nationality', 'Greece');
  // A locator is looked up anew at each use, so this one still works after the reload and after
  // the return to the step.
  const number = page.getByLabel('DSS number');
  expect(await page.getByRole('button', { name: 'Document type' }).count()).toBe(0);
  await number.fill('123');
  // Three digits fail the check of the length before the step is left: the focus is on the field
  // and the address is not reached.
  await number.press('Enter');
  await number.and(page.locator(':focus')).waitFor();
  await page.getByText('The length is not valid').waitFor();
  // Six digits pass the check of the length, but not the one of the format, which answers only
  // after the address has been sent.
  await number.fill('123456');

  await page.reload();
  await resume();
  await page.getByRole('button', { name: 'Place of birth, Greece' }).waitFor();
  expect(await number.inputValue()).toBe('123456');
  await number.press('Enter');

  await waitFor('Residential address');
  await fillInAddress(page);
  await press(page, 'Continue');

  await waitFor('Nationality and place of birth');
  await page.getByText('The format is not valid').waitFor();
  await number.fill('1234567890');
  expect(await page.getByText('The format is not valid').count()).toBe(0);
  await press(page, 'Continue');
  await waitFor('Residential address');
  expect(await page.getByLabel('Street name').inputValue()).toBe('High Street');
  // By now the full number and the street have been entered. A draft is kept under a key with the
  // known ending, but neither value can be read in it.
  expect(await readTraces()).toEqual({ isReadable: false, isKept: true });
  await press(page, 'Continue');

  await waitFor('Which trader are you?');
  expect((await readPerson('lena')).application.answers.personal).toMatchObject({
    nationality: 'GR',
    placeOfBirth: 'GR',
    nationalId: '1234567890',
    streetName: 'High Street',
  });
  await expect.poll(readTraces).toEqual({ isReadable: false, isKept: false });
  await close();
});

it('a form that does not load is asked for again, and accepted details are changed as a whole', async () => {
  const { page, setFaults, clearFaults, resume, waitFor, readPerson, close } = await openDetails();
  // The fault has to be set before the reload, for it is the loading of the form that should fail,
  // and cleared before `Try again`.
  await setFaults({ services: { [DETAILS]: { status: 503 } } });
  await page.reload();
  await resume();
  await page.getByText('Something went wrong on our end').waitFor();
  await clearFaults();
  await press(page, 'Try again');
  await chooseCountry(page, 'Country of nationality', 'Austria');
  await chooseCountry(page, 'Place of birth', 'Austria');
  await press(page, 'Continue');
  await waitFor('Residential address');
  await fillInAddress(page);
  await press(page, 'Continue');
  await waitFor('Which trader are you?');

  const back = page.getByRole('button', { name: 'Back' });
  await back.click();
  await waitFor('Residential address');
  const city = page.getByLabel('City');
  expect(await city.inputValue()).toBe('Cape Town');
  // This change is left unsent. It has to survive the step back and the way forward again, where
  // the field holds `Cape` and not the `Cape Town` that was accepted.
  await city.fill('Cape');
  await back.click();
  await page.getByRole('button', { name: 'Place of birth, Austria' }).waitFor();
  await chooseCountry(page, 'Country of nationality', 'France');
  await press(page, 'Continue');
  // It has not been finished, so it is asked for again.
  await waitFor('Residential address');
  expect(await city.inputValue()).toBe('Cape');
  await city.fill('Cape Agulhas');
  await press(page, 'Continue');
  await waitFor('Which trader are you?');
  expect((await readPerson('lena')).application.answers.personal).toMatchObject({
    nationality: 'FR',
    placeOfBirth: 'AT',
    city: 'Cape Agulhas',
  });
  await close();
});

it('the browser’s way back leads one step back, and from the first one to the way out', async () => {
  const { page, resume, waitFor, close } = await openDetails();
  await chooseCountry(page, 'Country of nationality', 'Austria');
  await chooseCountry(page, 'Place of birth', 'Austria');
  await press(page, 'Continue');
  await waitFor('Residential address');
  await page.goBack();
  await page.getByRole('button', { name: 'Place of birth, Austria' }).waitFor();
  // From the first step the way back brings the offer to save and exit. Resuming then starts at
  // the address, as the first step is already answered.
  await page.goBack();
  await press(page, 'Save and exit');
  await resume();
  await waitFor('Residential address');
  await close();
});

it('what was typed stays over a session that has ended by itself, until somebody else logs in', async () => {
  const app = await openDetails({ tokenSeconds: 3 });
  const { page, readTraces, resume } = app;
  const loseSession = async () => {
    // An open page might find out just before it is loaded anew.
    await page.goto('about:blank');
    await app.setFaults({ refuseRenewals: true });
    // The token lives three seconds, so after this wait it has run out, and with renewals refused
    // the next load finds the session ended.
    await page.waitForTimeout(3000);
    await page.goto(`${app.address}/home`);
    await page.getByText('Your session has ended. Log in again.').last().waitFor();
    await app.clearFaults();
    // Set again after the clearing, so that the helper can count on the same three seconds when it
    // is called a second time.
    await app.setFaults({ tokenSeconds: 3 });
  };
  await chooseCountry(page, 'Place of birth', 'Greece');
  await loseSession();
  expect(await readTraces()).toEqual({ isReadable: false, isKept: true });
  await logIn(page, 'lena');
  await resume();
  await page.getByRole('button', { name: 'Place of birth, Greece' }).waitFor();

  await loseSession();
  expect(await readTraces()).toEqual({ isReadable: false, isKept: true });
  // The session was lost as before, but now another person logs in. The check just before still
  // found the draft, so it is this login that makes it go.
  await logIn(page, 'hugo');
  await expect.poll(readTraces).toEqual({ isReadable: false, isKept: false });
  await app.close();
});
