import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const goBack = (page: Page) => page.getByTestId('onboarding.header.leftIcon').click();
const findAnswers = (page: Page, question: string) => page.getByRole('radiogroup', { name: question });

/** The question must be on show, so that no answer is taken for that of another one. */
const answer = (page: Page, question: string, name: string) =>
  findAnswers(page, question).getByRole('radio', { name, exact: true }).click();

/** At one place, where the next question has its answers too. */
const tapImpatiently = (page: Page, name: string) =>
  page.getByRole('radio', { name, exact: true }).evaluate(async (row) => {
    const { x, y } = row.getBoundingClientRect();
    for (let taps = 0; taps < 3; taps += 1) {
      const target = document.elementFromPoint(x + 20, y + 20)!;
      // The shield over a new question waits for the last touch, and `click()` alone is none.
      for (const type of ['mousedown', 'mouseup', 'click']) {
        target.dispatchEvent(new MouseEvent(type, { bubbles: true }));
      }
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  });

/** Hugo goes on with his application, and has yet to say what he lives on. */
const startApplication = async () => {
  const app = await startApp({ opensAccount: true, user: 'hugo', path: '/home' });
  await app.changePerson('hugo', { parts: { employmentAndIncome: 'pending' } });
  await press(app.page, 'Complete application');
  return app;
};

/** The first question comes without answers, once. */
const takeAwayAnswers = (page: Page) =>
  page.route(
    '**/api/verification/employmentAndIncome',
    async (route) => {
      const response = await route.fetch();
      const [first, ...others] = await response.json();
      await route.fulfill({ response, json: [{ ...first, data: [] }, ...others] });
    },
    { times: 1 },
  );

it('an applicant tells what he lives on', async () => {
  const { page, readPerson, setFaults, close } = await startApplication();
  await takeAwayAnswers(page);
  await page.getByTestId('account-type-Trader').click();
  await page.getByText('We weren’t able to load this step.').waitFor();
  await press(page, 'Try again');
  await findAnswers(page, 'What is your employment status?').waitFor();
  await tapImpatiently(page, 'Retired');
  await findAnswers(page, 'What is your yearly income').waitFor();
  await goBack(page);
  await answer(page, 'What is your employment status?', 'Employed');

  // An answer that is not in the list is typed.
  await answer(page, 'Which industry do you work in?', 'Another industry');
  await press(page, 'Continue');
  await page.getByText('This field is required').waitFor();
  await page.keyboard.type('Lighthouses');
  await page.keyboard.press('Enter');
  // The keyboard is enough, and two presses choose one answer.
  const positions = findAnswers(page, 'What is your position?').getByRole('radio');
  await positions.first().and(page.locator(':focus')).waitFor();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await findAnswers(page, 'What is your yearly income').waitFor();

  // A reload keeps what has not been sent, and goes on at the first open question.
  await page.reload();
  await press(page, 'Complete application');
  await findAnswers(page, 'What is your yearly income').waitFor();
  await goBack(page);
  await findAnswers(page, 'What is your position?')
    .getByRole('radio', { name: 'Manager', checked: true })
    .waitFor();
  await goBack(page);
  await expect.poll(() => page.getByLabel('Name your industry').inputValue()).toBe('Lighthouses');
  await press(page, 'Continue');
  await answer(page, 'What is your position?', 'Manager');

  const tellOfMoney = async (income: string) => {
    await answer(page, 'What is your yearly income', income);
    await answer(page, 'What are your savings', 'Up to $10,000');
    await answer(page, 'Where does the money come from', 'Salary');
    await answer(page, 'How much risk', 'Low: I want to keep what I have');
  };
  await tellOfMoney('I have no income');
  await press(page, 'Continue');
  await page.getByText('This field is required').waitFor();
  await page.getByRole('checkbox').click();
  await press(page, 'Continue');

  // A refusal leads to the answer that it is about.
  await page.getByRole('alert').getByText("We're unable to open your account").waitFor();
  await press(page, 'Edit answers');
  await page.getByText('You said that you are employed. Tell us your income.').waitFor();
  await tellOfMoney('Up to $15,000');
  // The answers arrive, but nobody hears of it.
  const services = { 'api/verification/employmentAndIncome': { method: 'PUT', lostReply: '502', times: 1 } };
  await setFaults({ services });
  await press(page, 'Continue');
  await page.getByRole('alert').getByText('We couldn’t submit your answers').waitFor();
  await press(page, 'Try again');
  await findAnswers(page, 'Have you traded').waitFor();

  const { application } = await readPerson('hugo');
  expect(application.answers.employmentAndIncome).toEqual({
    workStatus: 'employed',
    workIndustry: 'Other',
    otherWorkIndustry: 'Lighthouses',
    workPosition: 'Manager',
    annualIncome: 'upTo15',
    savings: 'upTo10',
    sourceOfFunds: 'salary',
    degreeOfRisk: 'Low',
    confirm: 'true',
  });
  const kept = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  expect(kept).not.toContain('Lighthouses');
  await close();
});

it('an applicant who is no professional goes on as a retail client', async () => {
  const { page, setFaults, readPerson, close } = await startApplication();
  const services = { 'api/verification/pro': { method: 'GET', status: 503, times: 1 } };
  await setFaults({ services });
  await page.getByTestId('account-type-Zelvarin Pro').click();
  await press(page, 'Continue as Pro');
  // Questions that cannot be had can be asked for again.
  await press(page, 'Try again');

  await answer(page, 'Have you placed at least ten large trades', 'No');
  await answer(page, 'Are your cash deposits', 'Yes');
  await answer(page, 'Have you worked for at least a year', 'Yes');
  await answer(page, 'Could you lose all the money', 'No');
  await page.getByRole('alert').getByText("You didn't meet the minimum criteria").waitFor();
  await press(page, 'Try again');
  await findAnswers(page, 'Have you placed').getByRole('radio', { name: 'No', checked: true }).click();
  await answer(page, 'Are your cash deposits', 'No');
  await answer(page, 'Have you worked for at least a year', 'Yes');

  await press(page, 'Continue as Retail');
  await findAnswers(page, 'What is your employment status?').waitFor();
  expect((await readPerson('hugo')).user?.isZelvarinPro).toBe(false);
  // There is no way back to the questions for professionals.
  await goBack(page);
  await page.getByTestId('account-type-Trader').waitFor();
  await close();
});
