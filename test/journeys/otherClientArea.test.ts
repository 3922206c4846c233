import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const FIREWALL = '<!DOCTYPE html><html><head><title>403 Forbidden</title></head><body>Blocked</body></html>';
const WORK = 'api/verification/employmentAndIncome';
const EXPERIENCE = 'api/verification/tradingExperience';
const QUIZ = 'api/quiz/answers';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const goBack = (page: Page) => page.getByTestId('onboarding.header.leftIcon').click();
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
  const app = await startApp(browser, { opensAccount: true, user: 'hugo', path: '/home' });
  await app.changePerson('hugo', { parts: { employmentAndIncome: 'pending' } });
  const sent: string[] = [];
  app.page.on('request', (request) => {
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
    const id = await shown.getAttribute('data-testid');
    await shown.getByRole('radio').first().click();
    await page.getByTestId(id!).waitFor({ state: 'detached' });
  }
  await page.getByRole('heading', { name: 'Terms and conditions' }).waitFor();
  expect(sent).toEqual([WORK, EXPERIENCE, QUIZ]);
  await close();
});
