/*
 * Drives the real store and its router over stubbed stores, and asserts on whether the application
 * shows, which steps stand in the router's history and whether the closing modal is open. The
 * tests get their run from createRun, where done settles which steps count as completed, and with
 * that where the router lands. The device holds the local state, so a restart of the app is a
 * second createRun over the same device.
 */
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { AnyOnboardingStep } from '../logic/OnboardingStep';
import type { OnboardingStepId } from '../logic/onboardingFlow';
import { type OnboardingRunStores, OnboardingStore } from './OnboardingStore';

/**
 * With this status the accounts decide whether the application opens. The cases that put lead_5 in
 * its place expect it closed, unless the language has just been changed.
 */
const APPLICANT = {
  licence: 'scb',
  status: 'lead_1',
  legal_entities: [{ legal_entity: 'individual', status: 'pending' }],
};

/** What outlives a start of the app. */
const createDevice = () => {
  // Belongs to one call: runs share their values only when they are handed the same device.
  const values = new Map<string, string>();
  return {
    name: 'device',
    get: (key: string) => values.get(key),
    set: (key: string, value: string) => values.set(key, value),
    delete: (key: string) => values.delete(key),
  };
};

/** Only the account is open for somebody who wants a demo account first. */
const createStep = (id: OnboardingStepId, isDone: boolean): AnyOnboardingStep => ({
  Component: () => null,
  input: {},
  // After continueWithDemoAccount this lets the router land on create-trading-account. Coming back
  // from the app clears the flag, and kyc-nationality is open again unless it is in done.
  isCompleted: ({ localState }) =>
    isDone || (Boolean(localState.skippedOnboardingWithDemoAccount) && id !== 'create-trading-account'),
  onBeforeStepShow: async () => {},
  applyOutput: async () => {},
});

const createRun = ({
  accounts = {} as object | Error,
  allTradingAccounts = [] as object[],
  device = createDevice(),
  done = [] as OnboardingStepId[],
  isRelaunchedForLanguageChange = false,
  userProfile = APPLICANT,
} = {}) => {
  const onEmailPress = vi.fn();
  const refreshAccounts = vi.fn(async () => {});
  const stores = {
    appNavigationStore: { onEmailPress },
    localeStore: new LocaleStore(),
    networkStore: {
      scaHttpClient: {
        // The throw inside an async function becomes a rejection, which hasAccounts catches to ask
        // allTradingAccounts instead.
        getAllAccounts: async () => {
          if (accounts instanceof Error) throw accounts;
          return accounts;
        },
      },
    },
    registrationStatusStore: { isRelaunchedForLanguageChange },
    tradingAccountsStore: { allTradingAccounts, liveTradingAccounts: [], refresh: refreshAccounts },
    userProfileStore: { refresh: async () => {}, userProfile, verification: {} },
  } as unknown as OnboardingRunStores;
  // The proxy makes a step for whatever id the router asks for, so the flow need not be listed
  // here. Drafts get a new device in each run, so a restart finds again just what went to
  // userLevelMmkv.
  const run = new OnboardingStore(stores, {
    createStepRegistry: () =>
      new Proxy({}, { get: (_, id: OnboardingStepId) => () => createStep(id, done.includes(id)) }) as never,
    drafts: createDevice(),
    userLevelMmkv: device,
  });
  return { run, onEmailPress, refreshAccounts };
};

it.each([
  ['a new client', {}, true],
  ['somebody with a demo account', { accounts: { accounts: [], demoAccounts: [{}] } }, false],
  ['somebody with a live account', { accounts: { accounts: [{}] } }, false],
  ['a new client while the accounts cannot be read', { accounts: new Error('offline') }, true],
  [
    'somebody whose account the device knows',
    { accounts: new Error('offline'), allTradingAccounts: [{}] },
    false,
  ],
  ['somebody who has handed it in', { userProfile: { ...APPLICANT, status: 'lead_5' } }, false],
  [
    'somebody who has changed the language at the last step',
    { userProfile: { ...APPLICANT, status: 'lead_5' }, isRelaunchedForLanguageChange: true },
    true,
  ],
])('the app begins with the application for %s: %#', async (_, options, isShown) => {
  // Two finished steps make set-up-account the furthest one. Nobody has come from the app in these
  // cases, so the history is not collapsed and holds all three.
  const { run } = createRun({ ...options, done: ['kyc-nationality', 'kyc-residential-address'] });
  await run.begin();
  // Whoever begins can go back from one step to the one before.
  expect([run.isShown, run.router.history]).toEqual([
    isShown,
    isShown ? ['kyc-nationality', 'kyc-residential-address', 'set-up-account'] : [],
  ]);
});

it('who comes from the app can go back to it, also after a restart for another language', async () => {
  const device = createDevice();
  const { run, refreshAccounts } = createRun({ device });
  expect(run.isResumedFromOutsideFlow).toBe(false);
  await run.resumeMobileOnboarding();
  expect([run.isShown, run.isResumedFromOutsideFlow]).toEqual([true, true]);
  run.showCloseOnboardingModal();
  run.hideCloseOnboardingModal();
  expect(run.closeOnboardingModalVisible).toBe(false);
  run.showCloseOnboardingModal();
  expect(run.closeOnboardingModalVisible).toBe(true);
  run.exitOnboarding();
  expect([run.isShown, run.closeOnboardingModalVisible]).toEqual([false, false]);
  expect(refreshAccounts).toHaveBeenCalledOnce();

  // begin does not write hasBeenInApp itself: the flag comes from the device that the first run
  // wrote to.
  const { run: next } = createRun({ device, isRelaunchedForLanguageChange: true });
  await next.begin();
  expect([next.isShown, next.isResumedFromOutsideFlow]).toEqual([true, true]);
});

it('who asks for the application while it is still being decided gets it', async () => {
  const { run } = createRun({ accounts: { accounts: [{}] } });
  // The live account would make begin decide for false. Once begin has its answer it leaves
  // isShown alone if that is no longer undefined, so the user's request wins.
  await Promise.all([run.begin(), run.resumeMobileOnboarding()]);
  expect(run.isShown).toBe(true);
});

it('a demo account can come first, and the application goes on where it was', async () => {
  const { run } = createRun();
  await run.begin();
  run.showCloseOnboardingModal();
  await run.continueWithDemoAccount();
  expect([run.router.currentStepId, run.closeOnboardingModalVisible]).toEqual([
    'create-trading-account',
    false,
  ]);
  await run.resumeMobileOnboarding();
  expect(run.router.history).toEqual(['kyc-nationality']);
});

// With two steps done the router lands on set-up-account and the history is collapsed to it. With
// one done it lands on kyc-residential-address, the one id that shouldCollapseHistoryOnInit leaves
// out.
it.each<[OnboardingStepId[], OnboardingStepId[]]>([
  [['kyc-nationality', 'kyc-residential-address'], ['set-up-account']],
  // The nationality may need to be corrected with the address.
  [['kyc-nationality'], ['kyc-nationality', 'kyc-residential-address']],
])('who comes back after %j finds the way %j', async (done, history) => {
  const { run } = createRun({ done });
  await run.resumeMobileOnboarding();
  expect(run.router.history).toEqual(history);
});

it('shows a developer the step at which the user is, and the first one again', async () => {
  const { run } = createRun({ done: ['kyc-nationality', 'kyc-residential-address'] });
  await run.prepareRouterForDebugNavigation();
  expect([run.isShown, run.router.history]).toEqual([true, ['set-up-account']]);
  run.exitOnboarding();
  // Goes to the first step although it counts as completed; a plain reset would land on
  // set-up-account again.
  await run.restartOnboardingForDebugNavigation();
  expect([run.isShown, run.router.history]).toEqual([true, ['kyc-nationality']]);
});

it('writes to the address of the support, without the full stop behind it', () => {
  const { run, onEmailPress } = createRun();
  run.showCloseOnboardingModal();
  run.onContactSupportPress();
  // Comparing the whole list of calls also shows that there was one, with nothing but the address.
  expect([onEmailPress.mock.calls, run.closeOnboardingModalVisible]).toEqual([
    [['support@zelvarin.com']],
    false,
  ]);
});
