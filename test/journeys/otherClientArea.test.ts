/*
 * Drives a browser through opening an account while the client area replies in unusual ways: with
 * an empty body, another shape, a firewall's page or a refusal. `startApplication` opens the
 * application of a client with one part pending and records what is sent. `setFaults` then sets
 * the replies of single services, which has to happen before the step that calls them. The
 * journeys judge by what the page shows and, in the first one, by the order of the recorded calls.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

/**
 * HTML where the app expects an answer of the client area. None of its words may reach the
 * applicant.
 */
const FIREWALL = '<!DOCTYPE html><html><head><title>403 Forbidden</title></head><body>Blocked</body></html>';
const WORK = 'api/verification/employmentAndIncome';
const EXPERIENCE = 'api/verification/tradingExperience';
const QUIZ = 'api/quiz/answers';

/**
 * The exact name keeps "Continue" from also matching "Continue as Pro".
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const goBack = (page: Page) => page.getByTestId('onboarding.header.leftIcon').click();
/**
 * The name matches as a part, so the beginning of a question is enough to find its group.
 */
const findAnswers = (page: Page, question: string) => page.getByRole('radiogroup', { name: question });
const answer = (page: Page, question: string, name: string) =>
  findAnswers(page, question).getByRole('radio', { name, exact: true }).click();

const tellOfWork = async (page: Page) => {
  await answer(page, 'What is your employment status?', 'Retired');
  await answer(page, 'What is your yearly income', 'Up to $15,000');
  await answer(page, 'What are your savings', 'Up to $10,000');
  await answer(page, 'Where does the money come from', 'Pension');
  await answer(page, 'How much risk', 'High: I can afford to lose all of it');
  await press(page, 'Continue');
};

/** Hugo has yet to answer all questions, and counts what he sends. */
const startApplication = async () => {
  const app = await startApp({ opensAccount: true, user: 'hugo', path: '/home' });
  await app.changePerson('hugo', { parts: { employmentAndIncome: 'pending' } });
  const sent: string[] = [];
  app.page.on('request', (request) => {
    // An address such as ".../client-area/api/quiz/answers" yields "api/quiz/answers". One without
    // that segment yields the empty default, which is not in the list and is not counted.
    const [, path = ''] = request.url().split('/client-area/');
    if (request.method() !== 'GET' && [WORK, EXPERIENCE, QUIZ].includes(path)) sent.push(path);
  });
  await press(app.page, 'Complete application');
  return { ...app, sent };
};

it('a client area that speaks in other words and confirms later leads through every question once', async () => {
  const { page, sent, setFaults, close } = await startApplication();
  await setFaults({
    confirmsLater: true,
    services: {
      // It has taken them and has nothing to say.
      [WORK]: { method: 'PUT', reply: '' },
      'api/quiz': { method: 'POST', reply: { result: 'passed' } },
    },
  });
  await page.getByTestId('account-type-Trader').click();
  await tellOfWork(page);
  await answer(page, 'Have you traded', 'No');
  await page.getByTestId('trading-experience-answer-qualification-none').click();
  for (let question = 0; question < 10; question += 1) {
    const shown = page.locator('[data-testid^="quiz-screen-"]');
    // The locator matches whichever question is shown, so the id is read before answering. Waiting
    // for exactly that id to go keeps the next pass from answering a question that is just
    // leaving.
    const id = await shown.getAttribute('data-testid');
    await shown.getByRole('radio').first().click();
    await page.getByTestId(id!).waitFor({ state: 'detached' });
  }
  const terms = page.getByRole('heading', { name: 'Terms and conditions' });
  await terms.waitFor();

  // The way back leads past the quiz, which would count again, and the same answers do not go out again.
  await goBack(page);
  const none = page.getByTestId('trading-experience-answer-qualification-none');
  await none.click();
  await terms.waitFor();
  // The comparison covers order and number: a second quiz or a repeated answer would make a fourth
  // entry.
  expect(sent).toEqual([WORK, EXPERIENCE, QUIZ]);

  // Another answer does.
  await goBack(page);
  await page.getByTestId('trading-experience-answer-qualification-course').click();
  await terms.waitFor();
  // Only the changed answer is added. The quiz stays at one entry although the way led past it
  // again.
  expect(sent).toEqual([WORK, EXPERIENCE, QUIZ, EXPERIENCE]);
  await close();
});

it('an applicant is refused only by a client area that says so, hears why, and finds help', async () => {
  const { page, setFaults, close } = await startApplication();
  const refuse = (fault: object) => setFaults({ services: { [WORK]: { method: 'PUT', ...fault } } });
  await page.getByTestId('account-type-Trader').click();
  await refuse({ status: 403, reply: FIREWALL });
  await tellOfWork(page);
  const help = page.getByRole('button', { name: 'Contact support' });
  // Each pass checks the result of the fault set before it, then sets the next one and tries
  // again. So the 403 from above is checked first, then 400 and 409, while the 422 set in the last
  // pass is checked after the loop.
  for (const fault of [
    { status: 400, reply: '' },
    { status: 409, reply: { message: 'There is an application already.' } },
    { status: 422, reply: { message: 'We cannot serve you without a pension fund.' } },
  ]) {
    await page.getByText('We couldn’t submit your answers').waitFor();
    await help.waitFor();
    // "Forbidden" stands in the firewall's page and "already" in the message of the 409. Neither
    // reply counts as a refusal of the applicant, so neither text is shown.
    expect(await page.getByText(/Forbidden|already/).count()).toBe(0);
    await refuse(fault);
    // The wait begins before the press, or a quick reply could be missed. Without it the next pass
    // could find the message of the previous failure still on the page.
    const reply = page.waitForResponse((response) => response.request().method() === 'PUT');
    await press(page, 'Try again');
    await reply;
  }
  // A 422 with a message is the one reply here that ends the application, and its reason is shown
  // word for word.
  await page.getByText("We're unable to open your account").waitFor();
  await page.getByText('We cannot serve you without a pension fund.').waitFor();
  await help.waitFor();
  await close();
});

it('an applicant whom the professional questions do not let through goes on as a retail client', async () => {
  const { page, setFaults, close } = await startApplication();
  await setFaults({ services: { 'api/verification/pro': { method: 'POST', status: 403, reply: FIREWALL } } });
  await page.getByTestId('account-type-Zelvarin Pro').click();
  await press(page, 'Continue as Pro');
  await answer(page, 'Have you placed at least ten large trades', 'Yes');
  await answer(page, 'Are your cash deposits', 'Yes');
  await answer(page, 'Have you worked for at least a year', 'Yes');
  await answer(page, 'Could you lose all the money', 'Yes');
  // The fourth answer sends the form by itself; no button is pressed in between.
  await page.getByText('We couldn’t submit your answers').waitFor();
  await page.getByRole('button', { name: 'Contact support' }).waitFor();
  await press(page, 'Continue as Retail');
  // The retail way starts with the questions on work, which `startApplication` left pending.
  await findAnswers(page, 'What is your employment status?').waitFor();
  await close();
});

it('a new client reads that an address and a number are not accepted, and why', async () => {
  const { page, setFaults, close } = await startApp({ opensAccount: true });
  // The error lies under the name of its field, for example errors.children.phone.errors. The
  // refusal is meant for one call, since the corrected address has to get through afterwards.
  const refuse = (field: string, error: string) =>
    setFaults({
      services: {
        'orvo/users/register': {
          method: 'POST',
          status: 422,
          reply: { errors: { children: { [field]: { errors: [error] } } } },
          times: 1,
        },
      },
    });
  const enter = async (label: string, text: string) => {
    // Keys go to whatever has the focus, so typing before the field has it would write into the
    // previous one.
    await page.getByRole('textbox', { name: label, exact: true }).and(page.locator(':focus')).waitFor();
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  };
  await press(page, 'Sign up');
  await press(page, 'Continue');
  // This error is a key and not a sentence, so the page is only expected to show its own words for
  // it. The phone error below is a sentence and is expected to appear as well.
  await refuse('username', 'validators.email.domain');
  await enter('Email', 'mia@test.example');
  await enter('Password', 'Secret-12');
  await page.getByText('This email address was not accepted.').waitFor();
  // `fill` replaces the refused address. The password is not typed again: the two presses of Enter
  // lead past both fields.
  await page.getByRole('textbox', { name: 'Email' }).fill('mia.may@test.example');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await enter('First name', 'Mia');
  await enter('Last name', 'May');
  // All eight digits are typed starting from the day field, and go wherever the focus moves.
  await enter('Date of birth day', '07031990');
  await refuse('phone', 'We send no codes to this country.');
  await enter('Phone number', '7400123456');
  await page.getByText('This phone number was not accepted.').waitFor();
  await page.getByText('We send no codes to this country.').waitFor();
  await close();
});
