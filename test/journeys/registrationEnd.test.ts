/*
 * Takes a new user through the last steps of the registration: date of birth, phone number and
 * notifications, up to the request that makes the user. `openDateOfBirth` comes that far with keys
 * alone, and `waitForFocus` stands before the typing there because keys go to whichever field has
 * the focus. The tests answer, refuse or drop single requests through routes, then check what was
 * sent and what the fields still hold after going back.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const REGISTRATION = '**/orvo/users/register/social';

/** With keys alone, as far as the date of birth. */
const openDateOfBirth = async () => {
  const app = await startApp({ opensAccount: true });
  const { page } = app;
  await page.getByRole('button', { name: 'Sign up' }).click();
  await page.getByTestId('registerCorScreen.continueButton').click();
  const enter = async (label: string, text: string) => {
    await waitForFocus(page, label);
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  };
  await enter('Email', 'new@sandbox.test');
  await enter('Password', 'Secret-12');
  await enter('First name', 'Anna');
  await enter('Last name', 'Meier');
  await waitForFocus(page, 'Date of birth day');
  return app;
};

/**
 * Both conditions must hold for the same element: the field with this exact label and the one with
 * the focus. It waits for the focus to arrive and does not move it.
 */
const waitForFocus = (page: Page, label: string) =>
  page.getByRole('textbox', { name: label, exact: true }).and(page.locator(':focus')).waitFor();

const readField = (page: Page, label: string) =>
  page.getByRole('textbox', { name: label, exact: true }).inputValue();

const goBack = (page: Page, screen: string) => page.getByTestId(`${screen}.header.leftIcon`).click();

it('too young, a pasted number, a refusal, a lost reply and two presses end in one user', async () => {
  const { page, close } = await openDateOfBirth();
  const { keyboard } = page;
  // Collects console lines and request addresses, in which neither the phone number nor the date
  // of birth may turn up. The bodies, where they belong, are kept apart in `registrations`.
  const told: string[] = [];
  const registrations: string[] = [];
  page.on('console', (line) => told.push(line.text()));
  page.on('request', (request) => {
    told.push(request.url());
    if (request.url().endsWith('/register/social')) registrations.push(request.postData() ?? '');
  });

  // The eight digits run on through the three fields: day 05, month 11, year 2015.
  await keyboard.type('05112015');
  await keyboard.press('Enter');
  await page.getByText('You must be 18 or over to trade').waitFor();
  await page.getByRole('button', { name: 'Update date of birth' }).click();
  await waitForFocus(page, 'Date of birth day');
  // Day and month stay as typed, so the date becomes 1990-11-05, as the request shows later.
  await page.getByRole('textbox', { name: 'Date of birth year' }).fill('1990');
  await keyboard.press('Enter');

  await waitForFocus(page, 'Phone number');
  // `insertText` puts the whole number in at once, without single key presses, as a paste does.
  // The prefix +1 has to choose the country.
  await keyboard.insertText('+1 415 555 2671');
  await page.getByRole('button', { name: '+1 United States' }).waitFor();
  // Selects the old number, so that the next one replaces it instead of being added to it.
  await keyboard.press('ControlOrMeta+a');
  await keyboard.insertText('+44 20 7946 0958');
  await page.getByRole('button', { name: '+44 United Kingdom' }).waitFor();
  await keyboard.press('Enter');

  // This browser never lets a page notify.
  await page.getByRole('checkbox', { name: 'Push notifications' }).click();
  await page.getByText('This browser blocks our notifications.').waitFor();
  await page.getByRole('checkbox', { name: 'Email notifications' }).click();
  const submit = page.getByTestId('registerNotificationsOptInScreen.continueButton');
  // The test itself gives this one answer, so the request does not reach the server and no user is
  // made yet.
  await page.route(REGISTRATION, (route) => route.fulfill({ status: 503 }), { times: 1 });
  await submit.click();
  await page.getByText('Something went wrong on our end. Try again.').waitFor();

  await goBack(page, 'registerNotificationsOptInScreen');
  // The prefix +44 has moved to the country button, and the field holds the rest in groups.
  expect(await readField(page, 'Phone number')).toBe('2079 460958');
  await goBack(page, 'registerPhoneNumberScreen');
  expect(await readField(page, 'Date of birth year')).toBe('1990');
  await page.getByTestId('registerDobScreen.continueButton').click();
  await waitForFocus(page, 'Phone number');
  await keyboard.press('Enter');
  await page.getByRole('checkbox', { name: 'Email notifications', checked: true }).waitFor();

  // Drops the refused request, so that what follows counts just the two presses. The array is
  // emptied in place because the listener keeps adding to this same one.
  registrations.length = 0;
  // The user is made, and only a renewed session can tell.
  await page.route(
    REGISTRATION,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await submit.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await submit.waitFor({ state: 'detached' });
  // The expected list has one entry, so a second request from the double press would fail here, as
  // would a body with other values.
  expect(registrations.map((body) => JSON.parse(body))).toEqual([
    expect.objectContaining({
      phone: '+442079460958',
      dateOfBirth: '1990-11-05',
      communicationConsent: true,
    }),
  ]);
  expect(told.filter((text) => /2079460958|1990-11-05/.test(text))).toEqual([]);
  await close();
});

it("a number that belongs to somebody else is refused, and another country's fits its own groups", async () => {
  const { page, close } = await openDateOfBirth();
  const { keyboard } = page;
  await keyboard.type('05111990');
  await keyboard.press('Enter');
  await waitForFocus(page, 'Phone number');
  await keyboard.press('Enter');
  await page.getByText('Phone number is required').waitFor();

  await page.getByRole('button', { name: '+44 United Kingdom' }).click();
  await page.getByPlaceholder('Search by country or dialling code').fill('+33');
  await page.getByRole('radio', { name: '+33 France' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await waitForFocus(page, 'Phone number');
  await keyboard.type('0612345678');
  // The leading 0 of the ten digits is dropped, and the remaining nine are grouped the French way.
  expect(await readField(page, 'Phone number')).toBe('6 12 34 56 78');

  // A glob has to match the whole address, so this catches the check of the number but not
  // `/register/social`, which ends differently.
  await page.route(
    '**/orvo/users/register',
    (route) =>
      route.fulfill({
        status: 422,
        json: { errors: { children: { phone: { errors: ['validators.phone.could_not_register'] } } } },
      }),
    { times: 1 },
  );
  await keyboard.press('Enter');
  await page.getByRole('link', { name: 'recover your account' }).waitFor();
  // Any change to the number takes the refusal away. With the last digit replaced, 612345678
  // becomes 612345679.
  await keyboard.press('End');
  await keyboard.press('Backspace');
  await page.getByRole('link', { name: 'recover your account' }).waitFor({ state: 'detached' });
  await keyboard.type('9');
  // The next step has its button at the same place, and sends everything.
  const isSecondTapTaken = page.evaluate(async () => {
    const findButton = (screen: string) => document.querySelector(`[data-testid="${screen}.continueButton"]`);
    // The place is measured while the phone step is still shown. The call is not awaited yet, so
    // that the watch is already running when Enter changes the step.
    const { x, y } = findButton('registerPhoneNumberScreen')!.getBoundingClientRect();
    for (;;) {
      const button = findButton('registerNotificationsOptInScreen');
      const layers = document.elementsFromPoint(x + 50, y + 20);
      // The layers come topmost first. Once the next button lies under the measured point, the
      // first layer tells whether a second tap would press it. False means that something still
      // covers it at that moment.
      if (button && layers.includes(button)) return button.contains(layers[0]!);
      await new Promise(requestAnimationFrame);
    }
  });
  await keyboard.press('Enter');
  expect(await isSecondTapTaken).toBe(false);
  await page.getByText('Keep on top of your trading').waitFor();
  await close();
});

it('a change of direction starts the app anew, and the user goes on with the same names', async () => {
  const { page, close } = await openDateOfBirth();
  await page.getByRole('button', { name: 'Select language' }).click();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await page.getByTestId('OnboardingHeaderView.languageModal.confirmButton').click();
  await page.locator('[dir=rtl]').first().waitFor();
  // The app begins again at the country. The next screen is the name, with no e-mail or password
  // asked for a second time.
  await page.getByTestId('registerCorScreen.continueButton').click();
  // The labels are Arabic by now, so this field is found by its test id, and the last name by its
  // translated label.
  const firstName = page.getByTestId('registerNameScreen.firstNameInput.input');
  expect([await firstName.inputValue(), await readField(page, 'اسم العائلة')]).toEqual(['Anna', 'Meier']);
  await close();
});
