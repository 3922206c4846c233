/*
 * Follows Hugo from the choice of an account type through his experience and two failed quizzes to
 * a demo account, then past the waiting week to the terms. `takeQuiz` answers the questions by
 * position, and the variable `passed` moves the broker's clock, so that the week goes by in one
 * assignment.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const WEEK_MS = 7 * 86_400_000;
/** By their places. */
const RIGHT = [2, 1, 3, 1, 2, 3, 2, 1, 3, 2];
/**
 * The first answer is the right one in three of the ten places, so this scores 3 out of 10, which
 * is not enough to pass.
 */
const WRONG = RIGHT.map(() => 1);

const openApplication = (page: Page) => page.getByTestId('homeScreen.accountStatusWidget.ctaButton').click();

/** In the page itself, or each of the thirty presses would check the whole screen. */
const takeQuiz = async (page: Page, places: readonly number[]) => {
  let previous = '';
  for (const place of places) {
    // The question just answered is left out by its test id, so that the next click waits for a
    // new screen and does not hit the old one again.
    const question = page.locator(`[data-testid^="quiz-screen-"]:not([data-testid="${previous}"])`);
    // Places count from 1 and `nth` from 0, so place 2 is `nth(1)`.
    const answer = question.getByRole('radio').nth(place - 1);
    previous = await answer.evaluate((row: HTMLElement) => {
      row.click();
      return row.closest<HTMLElement>('[data-testid^="quiz-screen-"]')!.dataset.testid!;
    });
  }
};

it('a trader tells of his experience, fails the quiz twice, takes a demo account and passes a week later', async () => {
  let passed = 0;
  const { page, changePerson, readPerson, close } = await startApp({
    opensAccount: true,
    user: 'hugo',
    world: { now: () => Date.now() + passed },
  });
  await changePerson('hugo', { parts: { employmentAndIncome: 'pending' } });
  await openApplication(page);

  // What a professional gives up is read before it is given up.
  await page.getByTestId('account-type-Zelvarin Pro').click();
  await page.getByRole('dialog', { name: 'Continuing as Zelvarin Pro' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByTestId('account-type-Trader').dblclick();
  await page.getByTestId('account-type-Trader').waitFor({ state: 'detached' });
  // With this part verified the questions about work are passed over, and after the reload the
  // application goes on with the experience.
  await changePerson('hugo', { parts: { employmentAndIncome: 'verified' } });
  await page.reload();

  await openApplication(page);
  await page.getByRole('heading', { name: 'Have you traded financial products' }).waitFor();
  await page.getByRole('radio', { name: 'No' }).click();
  await page.getByTestId('trading-experience-answer-qualification-none').click();

  // The reply gets lost after the answers have been judged. Sent again, they would count as a second attempt.
  await page.route(
    '**/api/quiz/answers',
    async (route) => {
      // The request is carried out and its reply thrown away. The count of one failed quiz further
      // down shows that the repeat was not judged anew.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await takeQuiz(page, WRONG);
  await page.getByText('We couldn’t submit your answers').waitFor();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByText("You didn't meet the minimum criteria").waitFor();
  expect((await readPerson('hugo')).application.failedQuizzes).toBe(1);

  await page.getByText("If you don't pass on your second attempt").waitFor();
  await page.getByRole('button', { name: 'Try again' }).click();
  await takeQuiz(page, WRONG);
  await page.getByText('You may try again in 7 days').waitFor();
  expect(await page.getByRole('button', { name: 'Try again' }).count()).toBe(0);
  await page.getByRole('button', { name: 'Continue with Demo' }).click();
  await page.getByRole('button', { name: 'Create account' }).click();
  await page.getByText('Take the knowledge check').waitFor();

  // The broker's clock reads `passed` at each call, so the week has gone by at once; the reload
  // lets the page ask again.
  passed = WEEK_MS;
  await page.reload();
  await openApplication(page);
  await takeQuiz(page, RIGHT);
  await page.getByRole('heading', { name: 'Terms and conditions' }).waitFor();
  await close();
});
