/*
 * Plays whole onboarding runs against the sandbox, to check which steps show when parts of an
 * application are sent back, are still to be confirmed, or belong to another user. `open` prepares
 * the person and signs in, `answer` resumes a run and completes step by step, and the tests
 * compare the ids it has seen. In between they change the person, the faults or the phone's clock
 * in the sandbox, so a changed order of these calls tests something else.
 */
import { expect, it } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { controlSandbox } from '../../../../test/controlSandbox';
import { QUIZ_ANSWERS, WORK_ANSWERS } from '../../../../test/newClient';
import {
  movePhoneClock,
  sandboxAddress,
  signIn,
  startStores,
  withSandbox,
} from '../../../../test/startStores';
import type { AnyOnboardingStep, OnboardingStepRegistry } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { InternalCreateTradingAccountStep } from '../view-models/InternalCreateTradingAccountStep';
import { InternalEmploymentAndIncomeStepStore } from '../view-models/InternalEmploymentAndIncomeStepStore';
import { InternalKycNationalityStep } from '../view-models/InternalKycNationalityStep';
import { InternalKycResidentialAddressStep } from '../view-models/InternalKycResidentialAddressStep';
import { InternalKycTermsAndConditionsStep } from '../view-models/InternalKycTermsAndConditionsStep';
import { InternalQuizStepStore } from '../view-models/InternalQuizStepStore';
import { InternalTradingAccountInfoStep } from '../view-models/InternalTradingAccountInfoStep';
import { InternalTradingExperienceStepStore } from '../view-models/InternalTradingExperienceStepStore';
import { QuestionnaireStep } from '../view-models/QuestionnaireStep';
import { OnboardingStore } from './OnboardingStore';

withSandbox();

const VIEW = { Component: () => null };
const DONE = { ...VIEW, isCompleted: () => true } as unknown as AnyOnboardingStep;

/** The others are done. */
const createStepRegistry = (deps: OnboardingStepDeps) => {
  const steps: Partial<OnboardingStepRegistry> = {
    'kyc-nationality': () => new InternalKycNationalityStep(deps, VIEW),
    'kyc-residential-address': () => new InternalKycResidentialAddressStep(deps, VIEW),
    'employment-and-income': () => new InternalEmploymentAndIncomeStepStore(deps, VIEW),
    'trading-experience': () => new InternalTradingExperienceStepStore(deps, VIEW),
    quiz: () => new InternalQuizStepStore(deps, VIEW),
    'kyc-terms-and-conditions': () => new InternalKycTermsAndConditionsStep(deps, VIEW),
    'create-trading-account': () => new InternalCreateTradingAccountStep(deps, VIEW),
    'trading-account-info': () => new InternalTradingAccountInfoStep(deps, VIEW),
  };
  // An id that is not listed above gets a factory for `DONE`. A step added to the registry thus
  // counts as completed here until it is listed.
  return new Proxy(steps, {
    get: (_, id: keyof typeof steps) => steps[id] ?? (() => DONE),
  }) as OnboardingStepRegistry;
};

const NATIONALITY = { nationality: 'GB', placeOfBirth: 'GB' };
const ADDRESS = {
  address: '5 High Street',
  streetNumber: '5',
  streetName: 'High Street',
  city: 'Leeds',
  state: 'ENG',
  postcode: 'LS1 4DY',
};

const { approve, changePerson, setFaults } = controlSandbox(sandboxAddress);

/**
 * The order of the patterns does not matter: on each page the first answer whose title fits any of
 * them is taken. `/^No$/` is anchored so that it does not fit longer titles that begin with "No".
 */
const ANSWERS = [...WORK_ANSWERS, /^No$/, ...QUIZ_ANSWERS];

const fillIn = (step: QuestionnaireStep) => {
  // An answer can bring another question.
  for (let page = 0; page < step.pages.length; page += 1) {
    const { id, answers } = step.pages[page]!;
    // Throws when no title on the page fits, so a new question in the sandbox needs a pattern in
    // `ANSWERS`.
    step.setAnswer(id, answers.find(({ title }) => ANSWERS.some((known) => known.test(title)))!.id);
  }
};

/**
 * A new store over the same user-level storage: what a former run held in memory is gone, what it
 * wrote there is not.
 */
const createRun = (app: RootStore) => {
  const { userLevelMmkv } = app;
  return new OnboardingStore(app, { createStepRegistry, drafts: userLevelMmkv, userLevelMmkv });
};

/** Goes on with the application, as after a new start if there is no run, and answers step by step. Tells which show. */
const answer = async (app: RootStore, answers: readonly unknown[], run = createRun(app)) => {
  await run.resumeMobileOnboarding();
  const { router } = run;
  // The list starts with the step that the run opens on, so it is one longer than the answers: two
  // answers give three ids, and none gives just the opening step.
  const seen = [router.currentStepId];
  for (const output of answers) {
    // Questionnaires are filled in here, which is why the tests pass `undefined` for them.
    if (router.currentStep instanceof QuestionnaireStep) fillIn(router.currentStep);
    await router.stepCompleteRequest.fetch(output);
    seen.push(router.currentStepId);
  }
  return seen;
};

type Parts = NonNullable<Parameters<typeof changePerson>[1]['parts']>;

const QUESTIONS: Parts = { employmentAndIncome: 'pending', tradingExperience: 'pending', quiz: 'pending' };
const QUESTION_STEPS = ['employment-and-income', 'trading-experience', 'quiz'];

/** Tess, who has a temporary account, with these parts still to do. */
const open = async (parts: Parts = { personal: 'pending', legal: 'pending' }) => {
  // `parts` is spread last and wins: `{ legal: 'pending' }` leaves only the trading account
  // preferences verified from here.
  const done: Parts = { legal: 'verified', tradingAccountPreferences: 'verified' };
  await changePerson('tess', { user: { country: 'GB' }, parts: { ...done, ...parts } });
  const app = await startStores();
  await signIn(app, 'tess');
  // Progress noted on the device by an earlier test could otherwise hide the parts that were just
  // set to pending.
  app.userLevelMmkv.delete('verification-local-storage');
  return app;
};

it('asks for what the broker has sent back, as often as it does', async () => {
  const app = await open();
  const details = ['kyc-nationality', 'kyc-residential-address'];
  expect(await answer(app, [NATIONALITY, ADDRESS, undefined])).toEqual([
    ...details,
    'kyc-terms-and-conditions',
    'trading-account-info',
  ]);
  // The second round shows that completing a returned part leaves nothing behind that would hide
  // its next return.
  for (const _ of [1, 2]) {
    await changePerson('tess', { parts: { personal: 'pending' } });
    expect(await answer(app, [NATIONALITY, ADDRESS])).toEqual([...details, 'trading-account-info']);
    await changePerson('tess', { parts: { legal: 'pending' } });
    expect(await answer(app, [undefined])).toEqual(['kyc-terms-and-conditions', 'trading-account-info']);
  }
});

it('asks a quiz that comes back, without a new start in between', async () => {
  const app = await open({ quiz: 'pending' });
  // Both rounds share this run, so what it still remembers of the finished quiz must not keep the
  // next one from showing.
  const run = createRun(app);
  for (const _ of [1, 2]) {
    expect(await answer(app, [undefined], run)).toEqual(['quiz', 'trading-account-info']);
    run.exitOnboarding();
    await changePerson('tess', { parts: { quiz: 'pending' } });
  }
});

it('asks for nothing again that is yet to be confirmed, whoever uses the device meanwhile', async () => {
  const app = await open();
  await setFaults({ confirmsLater: true });
  await answer(app, [NATIONALITY, ADDRESS, undefined]);
  // Tess comes last: her progress has to outlast another user's session on the same device.
  for (const name of ['ann', 'tess']) {
    await app.authStore.clearSession();
    await signIn(app, name);
    expect(await answer(app, [])).toEqual(['trading-account-info']);
  }
});

it('asks no question again while the answers are yet to be confirmed, and each that comes back then', async () => {
  let app = await open(QUESTIONS);
  await setFaults({ confirmsLater: true });
  expect(await answer(app, [undefined, undefined, undefined])).toEqual([
    ...QUESTION_STEPS,
    'trading-account-info',
  ]);
  // New stores have nothing in memory, so the given answers must be known from what was kept on
  // the device.
  app = await startStores();
  expect(await answer(app, [])).toEqual(['trading-account-info']);
  // Somebody else has yet to answer.
  await changePerson('ida', { parts: QUESTIONS });
  await app.authStore.clearSession();
  await signIn(app, 'ida');
  // Ida has the same parts open as Tess had, and Tess's answers must not count for her.
  expect(await answer(app, [])).toEqual(['employment-and-income']);
  await app.authStore.clearSession();
  await signIn(app, 'tess');

  await setFaults({ confirmsLater: false });
  // This visit lets the app see the confirmation. After it, a part that is pending again is a new
  // request and no longer an answer on its way, so the questions show below without any wait.
  expect(await answer(app, [])).toEqual(['trading-account-info']);
  await changePerson('tess', { parts: QUESTIONS });
  app = await startStores();
  expect(await answer(app, [undefined, undefined])).toEqual(QUESTION_STEPS);
});

// The hours are how far the clock moves after the answers. After 2 the quiz is asked again while
// the accepted terms still count; after 25 the terms are asked too. With -720 the notes lie 30
// days in the future, and they must not count either.
it.each([
  ['the questions two hours later', 2, ['quiz', 'trading-account-info']],
  ['everything a day later', 25, ['quiz', 'kyc-terms-and-conditions']],
  ['everything on a phone whose clock was a month ahead', -720, ['quiz', 'kyc-terms-and-conditions']],
])('asks %s, also when nobody saw the confirmation in between', async (_, hours, asked) => {
  const app = await open({ personal: 'pending', legal: 'pending', quiz: 'pending' });
  await setFaults({ confirmsLater: true });
  await answer(app, [NATIONALITY, ADDRESS, undefined, undefined]);
  await setFaults({ confirmsLater: false });
  // No run is resumed between the confirmation and this change, so the app has only the age of its
  // own notes to go by.
  await changePerson('tess', { parts: { legal: 'pending', quiz: 'pending' } });
  movePhoneClock(hours * 3_600_000);
  // The one answer is for the quiz. The second id then tells whether the note about the terms
  // still counts.
  expect(await answer(app, [undefined])).toEqual(asked);
});

it('an application that comes back ends on its last page again, until there is a real account', async () => {
  const app = await open({ legal: 'pending' });
  const run = createRun(app);
  for (const _ of [1, 2]) {
    expect(await answer(app, [undefined], run)).toEqual(['kyc-terms-and-conditions', 'trading-account-info']);
    await run.router.close();
    expect(run.isShown).toBe(false);
    await changePerson('tess', { parts: { legal: 'pending' } });
  }
  await approve('tess');
  // The approval happens in the sandbox, and the app reads its accounts anew here before the run
  // is resumed.
  await app.tradingAccountsStore.onRefresh();
  await run.resumeMobileOnboarding();
  // `resumeMobileOnboarding` showed the last page in both rounds above; with a real account it
  // must leave the run closed.
  expect(run.isShown).toBe(false);
});
