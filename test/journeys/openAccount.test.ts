/*
 * Plays one whole journey of a new client, from the sign-up through details, work, experience,
 * quiz and consents to a deposit and an open position. The answers come as lists from another
 * module and are given in their order, so they must match the order in which the app asks. The
 * faults make the broker answer tersely and late, and the end result is read from its records as
 * well as from the screen.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EXPERIENCE_QUESTIONS, MIA, QUIZ_ANSWERS, WORK_ANSWERS } from '../newClient.ts';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

/** Longer than any other journey, for it comes past some forty questions. */
const TIMEOUT_MS = 150_000;

/** Takes answers without a word, and confirms them only later. The phones' journeys meet one that says more. */
const TACITURN = {
  confirmsLater: true,
  services: {
    'api/quiz': { method: 'POST', reply: { status: 'ok' } },
    'api/verification': { method: 'PUT', reply: '' },
  },
};

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const enter = async (page: Page, label: string, text: string) => {
  // The keyboard types into whatever has the focus, so the field must have it first. This also
  // checks that Enter leads from one field to the next.
  await page.getByRole('textbox', { name: label, exact: true }).and(page.locator(':focus')).waitFor();
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
};

const choose = async (page: Page, answers: readonly RegExp[]) => {
  // A click waits until a matching radio is there, so each pass of the loop waits for its
  // question. `first()` settles it where more than one answer matches.
  for (const name of answers) await page.getByRole('radio', { name }).first().click();
};

it(
  'a new client comes from the sign-up through every step to a first deposit and a first trade',
  async () => {
    const { page, approve, readBook, readPerson, close } = await startApp({
      opensAccount: true,
      faults: TACITURN,
    });
    await press(page, 'Sign up');
    await press(page, 'Continue');
    await enter(page, 'Email', MIA.email);
    await enter(page, 'Password', MIA.password);
    await enter(page, 'First name', MIA.firstName);
    await enter(page, 'Last name', MIA.lastName);
    // The eight digits are typed in one go, beginning at the day: 07, 03, 1990.
    await enter(page, 'Date of birth day', '07031990');
    await enter(page, 'Phone number', MIA.phoneNumber);
    await page.getByTestId('registerNotificationsOptInScreen.continueButton').click();

    for (const field of ['countryOfNationalityInput', 'placeOfBirthInput']) {
      await page.getByTestId(`kycNationalityScreen.${field}`).click();
      const picker = page.getByRole('dialog');
      await picker.getByRole('textbox').fill('United Kingdom');
      await picker.getByRole('radio', { name: 'United Kingdom', exact: true }).click();
      await picker.getByRole('button', { name: 'Confirm' }).click();
    }
    await press(page, 'Continue');
    await page.getByRole('combobox', { name: 'Address' }).fill('high');
    await page.getByRole('option', { name: '18 High Street, Leeds' }).click();
    await press(page, 'Continue');

    await page.getByTestId('account-type-Trader').click();
    await choose(page, WORK_ANSWERS);
    await press(page, 'Continue');
    for (const name of EXPERIENCE_QUESTIONS) {
      // The question's name is needed, as `No` alone does not tell one question from the next.
      await page.getByRole('radiogroup', { name }).getByRole('radio', { name: 'No', exact: true }).click();
    }
    await choose(page, QUIZ_ANSWERS);

    await page.getByRole('checkbox', { name: 'I have read' }).click();
    await page.getByRole('checkbox', { name: 'I declare' }).click();
    await press(page, 'Continue');
    // A register confirms who she is.
    await press(page, 'Create account');

    await page.getByText('We’re verifying your identity').waitFor();
    await approve(MIA.email);
    // Begun before the press and awaited after it, or a popup that opens quickly would be missed.
    const paying = page.waitForEvent('popup');
    await press(page, 'Fund account');
    const deposit = await paying;
    await deposit.getByLabel('Amount').fill('250');
    await pressLast(deposit, 'Finish');
    await page.getByText('$250.00').first().waitFor();

    const [account] = (await readPerson(MIA.email)).accounts;
    expect(account).toMatchObject({ currency: 'USD', isTemporary: false });
    await page.getByText('XAUUSD').first().click();
    // Copies that are not visible are left out, or a test id present twice would make the click
    // fail.
    const find = (id: string) => page.getByTestId(id).filter({ visible: true });
    await find('instrumentScreen.lotInput.settingsButton').click();
    await find('orderEntryScreen.placeOrderButton').click();
    // Polled, as the position may reach the book a moment after the press.
    await expect
      .poll(async () => (await readBook(account!.login)).positions.map(({ symbol }) => symbol))
      .toEqual(['XAUUSD']);
    await close();
  },
  TIMEOUT_MS,
);
