import { expect, it } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { controlSandbox } from '../../../../test/controlSandbox';
import {
  movePhoneClock,
  sandboxAddress,
  signIn,
  startStores,
  withSandbox,
} from '../../../../test/startStores';
import type { AnyOnboardingStep, OnboardingStepRegistry } from '../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../logic/OnboardingStepDeps';
import { InternalKycNationalityStep } from '../view-models/InternalKycNationalityStep';
import { InternalKycResidentialAddressStep } from '../view-models/InternalKycResidentialAddressStep';
import { InternalKycTermsAndConditionsStep } from '../view-models/InternalKycTermsAndConditionsStep';
import { OnboardingStore } from './OnboardingStore';

withSandbox();

const VIEW = { Component: () => null };
const DONE = { ...VIEW, isCompleted: () => true } as unknown as AnyOnboardingStep;
const LAST = {
  ...DONE,
  isCompleted: () => false,
  onBeforeStepShow: async () => {},
  applyOutput: async () => {},
};

/** Of the others, only the last is left. */
const createStepRegistry = (deps: OnboardingStepDeps) => {
  const steps: Partial<OnboardingStepRegistry> = {
    'kyc-nationality': () => new InternalKycNationalityStep(deps, VIEW),
    'kyc-residential-address': () => new InternalKycResidentialAddressStep(deps, VIEW),
    'kyc-terms-and-conditions': () => new InternalKycTermsAndConditionsStep(deps, VIEW),
    'trading-account-info': () => LAST,
  };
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

const { changePerson, setFaults } = controlSandbox(sandboxAddress);

/** Goes on with the application as after a new start, and answers step by step. Tells which steps show. */
const answer = async (app: RootStore, answers: readonly unknown[]) => {
  const { userLevelMmkv } = app;
  const run = new OnboardingStore(app, { createStepRegistry, drafts: userLevelMmkv, userLevelMmkv });
  await run.resumeMobileOnboarding();
  const { router } = run;
  const seen = [router.currentStepId];
  for (const output of answers) {
    await router.stepCompleteRequest.fetch(output);
    seen.push(router.currentStepId);
  }
  return seen;
};

const open = async () => {
  await changePerson('tess', { user: { country: 'GB' }, parts: { personal: 'pending', legal: 'pending' } });
  const app = await startStores();
  await signIn(app, 'tess');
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
  for (const _ of [1, 2]) {
    await changePerson('tess', { parts: { personal: 'pending' } });
    expect(await answer(app, [NATIONALITY, ADDRESS])).toEqual([...details, 'trading-account-info']);
    await changePerson('tess', { parts: { legal: 'pending' } });
    expect(await answer(app, [undefined])).toEqual(['kyc-terms-and-conditions', 'trading-account-info']);
  }
});

it('asks for nothing again that is yet to be confirmed, whoever uses the device meanwhile', async () => {
  const app = await open();
  await setFaults({ confirmsLater: true });
  await answer(app, [NATIONALITY, ADDRESS, undefined]);
  for (const name of ['ida', 'tess']) {
    await app.authStore.clearSession();
    await signIn(app, name);
    expect(await answer(app, [])).toEqual(['trading-account-info']);
  }
});

it('asks again a day later, also when nobody saw the confirmation in between', async () => {
  const app = await open();
  await setFaults({ confirmsLater: true });
  await answer(app, [NATIONALITY, ADDRESS, undefined]);
  await setFaults({ confirmsLater: false });
  await changePerson('tess', { parts: { legal: 'pending' } });
  movePhoneClock(25 * 3_600_000);
  expect(await answer(app, [])).toEqual(['kyc-terms-and-conditions']);
});
