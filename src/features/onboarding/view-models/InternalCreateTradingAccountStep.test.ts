/*
 * Checks how the account step loads its form, builds a request, sends it and recovers from lost
 * replies and refusals. The step, the locale store and the translation service are real; the
 * client area, the storage and the navigation are fakes that `start` wires together. Tests change
 * the returned `server` object or the local state between presses, and the fakes read both at call
 * time, so a change takes effect from the next call. Pressing goes through `onContinue` into
 * `applyOutput`, and the recorded calls show what was sent.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import type { FormValues, ScaAccountRequirementField } from '#/features/accounts/logic/accountForm';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { LocaleStore } from '#/localisation/LocaleStore';
import { toScaActionError } from '#/network/client-area/ScaActionError';
import { HttpError } from '#/network/http/HttpError';
import {
  type OnboardingLocalState,
  type OnboardingVerificationInfo,
  UNKNOWN_VERIFICATION,
} from '../logic/verificationInfo';
import { OnboardingTranslationService } from '../stores/OnboardingTranslationService';
import { InternalCreateTradingAccountStep } from './InternalCreateTradingAccountStep';

/**
 * The step presets platform 4, as the expected requests show. A form that offers platform 1 alone
 * makes it leave.
 */
const PLATFORMS: object = { 1: 'MT5', 4: 'Zelvarin' };

const select = (
  key: string,
  value: string,
  data: object,
  dependency?: object,
): ScaAccountRequirementField => ({
  key,
  value,
  data,
  extra: dependency ? { dependency } : false,
  attr: { required: true },
});

/**
 * With Kestrin the currency can only be USD, so the proposed EUR does not survive that choice. The
 * proposed leverage of 30 differs from the 200 that is sent at first, which shows that the
 * proposal is not simply passed on. The last field has no options and must not turn up in a
 * request.
 */
const createFields = ({ platforms = PLATFORMS, leverage = '30' } = {}) => [
  select('platformType', '1', platforms),
  select('accountType', 'Ambrel', { Ambrel: 'Ambrel', Kestrin: 'Kestrin' }),
  select(
    'currency',
    'EUR',
    { EUR: 'EUR', USD: 'USD' },
    { data: { accountType: { Kestrin: { USD: 'USD' } } } },
  ),
  select('leverage', leverage, { 30: '1:30', 200: '1:200', 500: '1:500' }),
  { key: 'nickname', value: 'Ann', data: [] },
  {
    key: 'copyTradingAccount',
    value: true,
    extra: { dependency: { field: { accountType: 'Kestrin', platformType: 4 } } },
  },
  { key: 'somethingNew', value: 'x' },
];

type Info = Partial<OnboardingVerificationInfo>;

const loadTexts = async (localeStore: LocaleStore, texts: Record<string, string>) => {
  // The storage holds nothing, so the texts can come only from the request.
  const service = new OnboardingTranslationService(
    { localeStore },
    {
      scaHttpClient: { requestTranslations: async () => texts },
      storage: { getSync: () => undefined, setSync: () => {} } as never,
    },
  );
  await service.ensureLoaded(localeStore.locale);
  return service;
};

/** The last step for somebody under "scb". The client area says of it what `server` does, whatever happens. */
const start = async ({
  status = 'lead_4',
  fields = createFields(),
  draft = {} as FormValues,
  texts = {} as Record<string, string>,
} = {}) => {
  // `isDemo` is computed from this state, so it has to be observable and is changed inside
  // actions.
  const state = observable({ localState: {} as OnboardingLocalState });
  // A plain object is enough here: the fakes look into it on each call, and nothing observes it.
  const server = { status, accounts: [] as TradingAccount[], info: {} as Info, isAnswering: true };
  // User and local state come last, so `news` cannot override them. Without an argument the
  // current `server.info` is used, not the one from the start.
  const getInfo = (news: Info = server.info) => ({
    ...UNKNOWN_VERIFICATION,
    ...news,
    user: { licence: 'scb', status: server.status } as never,
    localState: state.localState,
  });
  const scaHttpClient = {
    getLiveAccountRequirements: async () => fields,
    // Unless a test passes its own fields, the demo form differs from the live one in nothing but
    // the proposed leverage.
    getDemoAccountRequirements: async () => createFields({ leverage: '500' }),
    getAllAccounts: async () => ({}),
    putTradingPreferences: vi.fn(async (_wish: object) => {}),
    createLiveTradingAccount: vi.fn(async () => ({})),
    createDemoTradingAccount: vi.fn(async () => ({ account: { login: '2001' } })),
  };
  // The two lists are separate on purpose: `isCompleted` reads `liveTradingAccounts`, while
  // opening a live account asks `onRefresh`, which answers with `server.accounts`.
  const tradingAccountsStore = {
    liveTradingAccounts: [] as TradingAccount[],
    onRefresh: vi.fn(async () => server.accounts),
    refreshAfterAccountCreation: vi.fn(),
  };
  const storage = { tag: '', getSync: () => draft, setSync: vi.fn((_draft?: unknown) => {}) };
  const ensureActiveAccount = vi.fn(() => true);
  const exitOnboarding = vi.fn();
  const localeStore = new LocaleStore();
  const navigateToHome = vi.fn();
  // `onDone` refers to `step` before it is assigned, which works because it runs only at a press.
  // It closes the circle from `onContinue` to `applyOutput`.
  const step = new InternalCreateTradingAccountStep(
    {
      context: { onDone: () => step.applyOutput() },
      createStorage: () => storage as never,
      exitOnboarding,
      onContactSupportPress: () => {},
      stores: {
        appNavigationStore: { navigateToHome },
        featureFlagsStore: { get: () => ({ payload: false }) as never },
        localeStore,
        networkStore: { scaHttpClient },
        onboardingTranslationService: await loadTexts(localeStore, texts),
        switchTradingAccountInteractor: { ensureActiveAccount },
        tradingAccountsStore,
      },
      verificationStore: {
        // Without an answer the info falls back to the unknown values and is marked as not fresh,
        // which makes `openLive` throw before it sends anything.
        fetchVerificationInfo: async () => ({
          info: getInfo(server.isAnswering ? server.info : {}),
          isFresh: server.isAnswering,
        }),
        getVerificationInfoSnapshot: getInfo,
        updateLocalState: async (patch) =>
          runInAction(() => {
            state.localState = { ...state.localState, ...patch };
          }),
      },
    },
    { Component: () => null },
  );
  // The form is loaded before `start` returns, so a test can press or answer straight away.
  await step.onBeforeStepShow();
  // This replaces the whole local state, unlike `updateLocalState`, which merges. Flags set
  // earlier are gone afterwards.
  const setLocalState = (localState: OnboardingLocalState) =>
    runInAction(() => {
      state.localState = localState;
    });
  return {
    step,
    server,
    scaHttpClient,
    tradingAccountsStore,
    storage,
    ensureActiveAccount,
    exitOnboarding,
    navigateToHome,
    setLocalState,
    chooseDemo: () => setLocalState({ skippedOnboardingWithDemoAccount: true }),
    getLocalState: () => state.localState,
    // One currency for each request, in order: 'EUR USD' means that two wishes went out.
    listWishes: () =>
      scaHttpClient.putTradingPreferences.mock.calls.map(([wish]) => (wish as FormValues).currency),
    isDone: () => step.isCompleted(getInfo()),
  };
};

/**
 * The step words this error as a missing network connection, which is what `press` looks for.
 */
const OFFLINE = new TypeError('Failed to fetch');

it('sends the wish that is on screen once, whatever the client area says of it', async () => {
  const { step, scaHttpClient, tradingAccountsStore, storage, ...app } = await start({
    draft: { accountType: 'Kestrin' },
  });
  // Reloading the accounts comes after the wish has been sent, so its failure must not turn into a
  // failed submit.
  tradingAccountsStore.onRefresh.mockRejectedValue(OFFLINE);
  // The other type is not kept in this currency.
  expect([step.accountType?.value, step.currency?.value]).toEqual(['Kestrin', '']);
  // The currency is still empty, so `canContinue` is false and this press sends nothing. The
  // single call expected below confirms it.
  await step.onContinue();
  step.setAnswer('currency', 'USD');
  expect(storage.setSync).toHaveBeenLastCalledWith({ accountType: 'Kestrin', currency: 'USD' });
  expect(app.isDone()).toBe(false);
  // Of the two simultaneous presses the second finds `isSending` true and returns. The later one
  // gets as far as `applyOutput`, where `opened` already has 'live', so nothing is sent again.
  await Promise.all([step.onContinue(), step.onContinue()]);
  await step.onContinue();
  // A wish carries the nickname as `whoReferred`, and its values are turned into strings: `true`
  // becomes 'true'.
  expect(scaHttpClient.putTradingPreferences.mock.calls).toEqual([
    [
      {
        platformType: '4',
        accountType: 'Kestrin',
        currency: 'USD',
        leverage: '200',
        whoReferred: 'Ann',
        copyTradingAccount: 'true',
      },
    ],
  ]);
  // The client area reports neither a wish nor an account here. The step counts as done because
  // this run has opened the account.
  expect([step.submitErrorMessage, app.isDone()]).toEqual([undefined, true]);
  expect(storage.setSync).toHaveBeenLastCalledWith(undefined);
  // Somebody with status 'lead_4' is not asked for accounts before sending, so this call comes
  // from the reload afterwards.
  expect(tradingAccountsStore.onRefresh).toHaveBeenCalled();
  expect(app.getLocalState().isTradingAccountInfoCompleted).toBe(false);
  // Going home belongs to the demo account alone.
  expect([app.navigateToHome.mock.calls, app.exitOnboarding.mock.calls]).toEqual([[], []]);
});

type App = Awaited<ReturnType<typeof start>>;

/** Nobody hears whether the next wish arrives, nor can the client area be asked when the connection is gone. */
const loseReply = ({ server, scaHttpClient }: App, { arrives = true, isCutOff = false }) =>
  scaHttpClient.putTradingPreferences.mockImplementationOnce(async () => {
    // The state changes before the error is thrown, because `sendWish` asks for the info again in
    // its catch block and decides by it.
    server.info = { isCreateTradingAccountCompleted: arrives };
    server.isAnswering = !isCutOff;
    throw OFFLINE;
  });

const press = async ({ step, listWishes }: App) => {
  // `onContinue` swallows the failure, so the outcome has to be read from the message and the
  // recorded calls.
  await step.onContinue();
  return [listWishes().join(' '), step.submitErrorMessage?.includes('No network connection') ?? false];
};

it('a wish without a reply is sent again only if it has not arrived', async () => {
  const app = await start();
  // The client area answers that it has no wish, so the error stays and the next press sends EUR a
  // second time.
  loseReply(app, { arrives: false });
  expect(await press(app)).toEqual(['EUR', true]);
  loseReply(app, { isCutOff: true });
  expect(await press(app)).toEqual(['EUR EUR', true]);
  // Nothing is sent while the info cannot be read: the wish may have arrived, and a blind repeat
  // could double it.
  expect(await press(app)).toEqual(['EUR EUR', true]);
  app.server.isAnswering = true;
  // Now the info reports a wish, and its text equals `sentWish`, so the press succeeds without a
  // third request.
  expect(await press(app)).toEqual(['EUR EUR', false]);

  // Here the client area can still be asked right after the loss. It confirms the wish, so the
  // first press already succeeds.
  const other = await start();
  loseReply(other, {});
  expect(await press(other)).toEqual(['EUR', false]);
});

it('a wish that has changed since takes the place of the one without a reply', async () => {
  const app = await start();
  loseReply(app, { isCutOff: true });
  expect(await press(app)).toEqual(['EUR', true]);
  app.server.isAnswering = true;
  // A new answer clears the error, and USD makes the text differ from `sentWish`.
  app.step.setAnswer('currency', 'USD');
  expect(app.step.submitErrorMessage).toBeUndefined();
  // That there is a wish does not say that it is this one.
  loseReply(app, {});
  expect(await press(app)).toEqual(['EUR USD', true]);
  // A wish existed before USD was sent, so `sentWish` was left undefined. The confirmation proves
  // nothing about USD, and it goes out again.
  expect(await press(app)).toEqual(['EUR USD USD', false]);
});

it('the account that was opened by a wish without a reply is the only one', async () => {
  const app = await start();
  loseReply(app, { isCutOff: true });
  await press(app);
  // The status has moved on to client, so the step looks through the refreshed accounts. It finds
  // a live one and opens no second.
  Object.assign(app.server, { isAnswering: true, status: 'client', accounts: [{ isDemo: false }] });
  expect(await press(app)).toEqual(['EUR', false]);
  expect([app.scaHttpClient.createLiveTradingAccount.mock.calls, app.isDone()]).toEqual([[], true]);
});

it('what is being sent does not change, and a professional is one on every device', async () => {
  const { step, server, scaHttpClient } = await start();
  server.info = { isProCertificationPassed: true };
  // The press is deliberately not awaited, so that the answer below falls into the sending and is
  // ignored.
  const sending = step.onContinue();
  step.setAnswer('currency', 'USD');
  await sending;
  // The passed certification comes from the client area's info, not from local state. It raises
  // the leverage from the usual 200 to 500.
  expect(scaHttpClient.putTradingPreferences.mock.lastCall).toMatchObject([
    { currency: 'EUR', leverage: '500' },
  ]);
  expect(step.currency?.value).toBe('EUR');
});

it('opens the account at once for a client', async () => {
  const { step, server, scaHttpClient } = await start({ status: 'client' });
  // A demo account in the list does not count as the first live one, so an account is still
  // opened.
  server.accounts = [{ isDemo: true } as TradingAccount];
  await step.onContinue();
  // A client's request keeps the nickname under its own name, where a wish has `whoReferred`.
  // Ambrel does not meet the condition for `copyTradingAccount`, so that is absent.
  expect(scaHttpClient.createLiveTradingAccount.mock.calls).toEqual([
    [{ platformType: '4', accountType: 'Ambrel', currency: 'EUR', leverage: '200', nickname: 'Ann' }],
  ]);
  expect(scaHttpClient.putTradingPreferences).not.toHaveBeenCalled();
});

/** The form with another question about the leverage, and none about the platform, which is always the app's own. */
const askLeverage = (data: object, dependency?: object) => [
  ...createFields().filter(({ key }) => key !== 'leverage' && key !== 'platformType'),
  select('leverage', '30', data, dependency),
];

/**
 * Builds options from ids: `to('30', '100')` gives { 30: '1:30', 100: '1:100' }.
 */
const to = (...ids: string[]) => Object.fromEntries(ids.map((id) => [id, `1:${id}`]));
/**
 * The platform is a number here and a string in the next one; both have to match the form's '4'.
 */
const KESTRIN_HERE = { condition: { platformType: 4, accountType: 'Kestrin' }, data: to('100') };
const HERE = { condition: { platformType: '4' }, data: to('100', '200') };

// The first column is the leverage expected for Kestrin, with 30, 100, 200 and 500 on offer and
// 200 as the result when nothing restricts it. In the third row the table allows 100 and 150, but
// 150 is not on offer, so 100 is left. In the sixth the Kestrin table would give 30, yet only the
// one that names the platform counts, hence 100.
it.each<[string, string, object | undefined]>([
  ['100', 'the first', { multiData: [KESTRIN_HERE, HERE] }],
  ['200', 'the first, however wide', { multiData: [HERE, KESTRIN_HERE] }],
  ['100', 'the first, of what is on offer', { data: { platformType: { 4: to('100', '150') } } }],
  ['200', 'none for another platform', { data: { platformType: { 1: to('100') } }, multiData: [HERE] }],
  ['200', 'none that names no platform', { data: { accountType: { Kestrin: to('30') } } }],
  ['100', 'one in a table', { data: { accountType: { Kestrin: to('30') }, platformType: { 4: to('100') } } }],
  ['200', 'none, nor whether somebody would be asked', { field: { accountType: 'Ambrel' } }],
])(
  'the first account has a leverage of %s: of the restrictions that hold counts %s',
  async (leverage, _, dependency) => {
    const fields = askLeverage(to('30', '100', '200', '500'), dependency);
    const { step, scaHttpClient } = await start({
      fields,
      draft: { accountType: 'Kestrin', currency: 'USD' },
    });
    await step.onContinue();
    expect(scaHttpClient.putTradingPreferences.mock.calls).toMatchObject([[{ leverage }]]);
  },
);

const refuseWith = (body: object) => new HttpError('No', { status: 422, endpoint: '' }, body);

/**
 * Builds a refusal in the list form, with one error for each key. `refuse('leverage')` carries
 * 'errors.leverage'.
 */
const refuse = (...keys: string[]) => {
  const errors = keys.map((key) => ({ status: 422, title: 'No', translation_key: `errors.${key}` }));
  return toScaActionError(refuseWith({ errors }));
};

/**
 * The text mentions leverage, so it can show that wording alone does not lower anything; the
 * refused field has to be the leverage itself.
 */
const RISK = 'Please confirm that you know the risk of leverage.';
const complainOf = (field: string) => ({ errors: { children: { [field]: { errors: [RISK] } } } });

/**
 * For Ambrel, the type proposed by the form, 200 is missing here. The first press asks for 200 all
 * the same, because this table names no platform; the steps down then go by it.
 */
const AMBREL = { data: { accountType: { Ambrel: to('30', '100', '500'), Kestrin: to('30') } } };

// The last column lists the leverage of four presses. A refused 200 is followed by 100 and then
// 30, and since nothing lower exists, the fourth press repeats 30. Refusals that do not concern
// the leverage field leave it at 200.
it.each<[string, string, object | undefined, unknown, string]>([
  ['what the type allows', 'the leverage', AMBREL, refuse('leverage'), '200 100 30 30'],
  ['the next on offer', 'the leverage, whatever the type', undefined, refuse('leverage'), '200 100 30 30'],
  ['less', 'its field', AMBREL, refuseWith(complainOf('leverage')), '200 100 30 30'],
  ['less', 'a field in a plain list', AMBREL, refuseWith({ errors: { leverage: [RISK] } }), '200 100 30 30'],
  [
    'the same',
    'to go on unwarned',
    AMBREL,
    refuseWith(complainOf('leverageNotification')),
    '200 200 200 200',
  ],
  ['the same', 'something in words', AMBREL, refuseWith({ message: RISK }), '200 200 200 200'],
  ['the same', 'something else', AMBREL, refuse('not_verified'), '200 200 200 200'],
  ['the same', 'nothing, but got lost', AMBREL, OFFLINE, '200 200 200 200'],
])(
  'the next press asks for %s when the client area has refused %s',
  async (_, _what, dependency, error, sent) => {
    const { step, scaHttpClient } = await start({
      fields: askLeverage(to('30', '100', '200', '500'), dependency),
    });
    scaHttpClient.putTradingPreferences.mockRejectedValue(error);
    const listSent = () =>
      scaHttpClient.putTradingPreferences.mock.calls.map(([wish]) => (wish as FormValues).leverage).join(' ');
    // Each press is awaited, since one that comes during sending would be dropped.
    for (const _press of [1, 2, 3, 4]) await step.onContinue();
    expect(listSent()).toBe(sent);
  },
);

// In both cases the first press asks for 200. Below that, 100 is on offer but not allowed for
// Ambrel, and 500 is allowed but not lower, so 30 is left. In the second case a later condition
// narrows the choice although an earlier one holds too.
it.each([
  ['in its table', { data: { accountType: { Kestrin: to('100'), Ambrel: to('30', '500') } } }],
  [
    'in a condition',
    {
      multiData: [
        { condition: { platformType: '4' }, data: to('30', '100', '200') },
        { condition: { accountType: 'Ambrel' }, data: to('30', '500') },
      ],
    },
  ],
])('the lower leverage is one that the chosen type allows %s', async (_, dependency) => {
  const fields = askLeverage(to('30', '100', '200', '500'), dependency);
  const { step, scaHttpClient } = await start({ fields });
  scaHttpClient.putTradingPreferences.mockRejectedValueOnce(refuse('leverage'));
  for (const _press of [1, 2]) await step.onContinue();
  expect(scaHttpClient.putTradingPreferences.mock.lastCall).toMatchObject([
    { accountType: 'Ambrel', leverage: '30' },
  ]);
});

// The default form offers 30, 200 and 500, so the step below 200 is 30. A new currency discards
// it, and the next request starts from 200 again.
it('says which leverage comes next, until the user wants another account', async () => {
  const { step, scaHttpClient } = await start();
  scaHttpClient.putTradingPreferences.mockRejectedValueOnce(refuse('leverage'));
  await step.onContinue();
  expect(step.submitErrorMessage).toContain('with leverage of 1:200. Press again to open it with 1:30.');
  step.setAnswer('currency', 'USD');
  await step.onContinue();
  expect(scaHttpClient.putTradingPreferences.mock.lastCall).toMatchObject([{ leverage: '200' }]);
});

// Each row pairs a reply's body with the message on screen. Readable sentences are passed on from
// a plain message, a nested field or a list; a bare code such as ACCOUNT_LIMIT gives way to the
// general text.
it.each([
  [{ message: 'We open no accounts in your country.' }, 'We open no accounts in your country.'],
  [{ errors: { children: { currency: { errors: ['Choose dollars.'] } } } }, 'Choose dollars.'],
  [{ errors: [{ title: 'Choose dollars.' }] }, 'Choose dollars.'],
  [complainOf('leverageNotification'), RISK],
  [{ message: RISK }, RISK],
  [{ errors: [{ title: 'ACCOUNT_LIMIT' }] }, 'We couldn’t create your account. Please try again.'],
])('an account refused with %j is refused with "%s"', async (body, reason) => {
  const { step, scaHttpClient } = await start();
  scaHttpClient.putTradingPreferences.mockRejectedValueOnce(toScaActionError(refuseWith(body)));
  await step.onContinue();
  expect(step.submitErrorMessage).toBe(reason);
});

it('asks for no account without a leverage, and says that there is none', async () => {
  // The sole option is not a number, so no leverage results and building the request throws before
  // anything is sent.
  const { step, scaHttpClient } = await start({ fields: askLeverage({ max: 'Highest' }) });
  await step.onContinue();
  expect(step.submitErrorMessage).toBe('We couldn’t create your account. Please try again.');
  expect(scaHttpClient.putTradingPreferences).not.toHaveBeenCalled();
});

it('can become the step of a demo account while it is on screen', async () => {
  const { step, scaHttpClient, ensureActiveAccount, chooseDemo, ...app } = await start();
  chooseDemo();
  // Whoever goes back from there goes on with the application.
  step.onBeforeStepHide();
  expect([step.currency?.value, step.showCloseButtonInHeader]).toEqual(['EUR', true]);
  chooseDemo();
  // The currency is no longer asked for, although the request below still carries one.
  expect([step.currency, step.accountType?.value, step.showCloseButtonInHeader]).toEqual([
    undefined,
    'Ambrel',
    false,
  ]);
  await step.onContinue();
  expect(scaHttpClient.createDemoTradingAccount.mock.calls).toEqual([
    [{ platformType: '4', accountType: 'Ambrel', currency: 'USD', leverage: '500', amount: '' }],
  ]);
  // The login '2001' from the reply becomes the id 'default:2001', and that account is made the
  // active one.
  expect([ensureActiveAccount.mock.calls, app.isDone()]).toEqual([[['default:2001']], true]);
  expect(app.navigateToHome).toHaveBeenCalledOnce();
  expect(app.getLocalState().isTradingAccountInfoCompleted).toBe(true);
});

// Nothing is pressed here, so `opened` is empty and the outcome rests on the rest of the rule:
// there must be a wish, and besides it either the flag of this device or at least one live
// account.
it.each([
  [false, true, 1, false],
  [true, false, 0, false],
  [true, true, 0, true],
  [true, false, 1, true],
])('a wish (%j) of this device (%j) and %i accounts', async (hasWish, isPast, accountCount, isDone) => {
  const app = await start();
  app.server.info = { isCreateTradingAccountCompleted: hasWish };
  app.setLocalState({ isCreateTradingAccountScreenCompleted: isPast });
  // Only the length of the list is read, so empty objects will do.
  app.tradingAccountsStore.liveTradingAccounts = Array(accountCount).fill({});
  expect(app.isDone()).toBe(isDone);
});

// A required question without options makes loading fail, and no question is left. An optional one
// is dropped from the form instead, so its missing answer cannot block the button.
it.each([
  ['has to be chosen keeps the user here', true, 'accountType', [true, undefined, undefined]],
  ['need not be chosen is not asked for', false, 'currency', [false, 'Ambrel', undefined]],
])('what %s when there is nothing to choose from', async (_, required, emptied, expected) => {
  const fields = createFields().map((field) =>
    field.key === emptied ? { ...field, data: [], attr: { required } } : field,
  );
  const { step } = await start({ fields });
  expect([step.hasLoadFailed, step.accountType?.value, step.currency]).toEqual(expected);
  // A question that is not there counts as answered, so the press stays possible even after a
  // failed load.
  expect(step.canContinue).toBe(true);
});

it('leaves where there is no account for this app, and says so when there is no form', async () => {
  const { exitOnboarding } = await start({ fields: createFields({ platforms: { 1: 'MT5' } }) });
  expect(exitOnboarding).toHaveBeenCalledOnce();
  // An empty form is treated as a failed load. `input` is then the step itself rather than null,
  // so the screen can be shown and tell of it.
  const { step } = await start({ fields: [] });
  expect([step.input, step.hasLoadFailed]).toEqual([step, true]);
});

it('stays where only the proposed type of account has no place on this platform', async () => {
  // The first field, the platform, is left out so that a restricted one can take its place.
  const [, ...others] = createFields();
  // Ambrel is allowed on platform 1 alone. The step looks at the options of the question before
  // such restrictions, finds 4 there and stays.
  const restriction = { data: { accountType: { Ambrel: { 1: 'MT5' } } } };
  const { exitOnboarding } = await start({
    fields: [select('platformType', '1', PLATFORMS, restriction), ...others],
  });
  expect(exitOnboarding).not.toHaveBeenCalled();
});

// Without a text from the client area the default title passed to `getTitle` is returned.
it.each<[string, Record<string, string>]>([
  ['Account currency', { 'form_trading_account_request.currency': 'Account currency' }],
  ['Currency', {}],
])("calls the currency '%s' where the client area has the texts %j", async (title, texts) => {
  const { step } = await start({ texts });
  expect(step.getTitle('currency', 'Currency')).toBe(title);
});
