import { when } from 'mobx';
import { expect, it, vi } from 'vitest';
import type { ScaAccountRequirementField } from '#/features/accounts/logic/accountForm';
import { AddTradingAccountModalViewModel } from '#/features/accounts/view-models/AddTradingAccountModalViewModel';
import { InternalTradingAccountInfoStep } from '#/features/onboarding/view-models/InternalTradingAccountInfoStep';
import { setFaults, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

/** Somebody who wants one more account. The client area would have it on another platform. */
const openModal = async (name: string, mode?: 'live' | 'demo') => {
  const app = await startStores();
  await signIn(app, name);
  const { scaHttpClient } = app.networkStore;
  for (const read of ['getLiveAccountRequirements', 'getDemoAccountRequirements'] as const) {
    const getFields = scaHttpClient[read] as () => Promise<ScaAccountRequirementField[]>;
    vi.spyOn(scaHttpClient, read).mockImplementation(async () =>
      (await getFields()).map((field) => (field.key === 'platformType' ? { ...field, value: '1' } : field)),
    );
  }
  await when(() => app.onboardingTranslationService.has('form_trading_account_request.currency'));
  const modal = new AddTradingAccountModalViewModel(app);
  modal.onOpenWithMode(mode);
  const { form } = modal;
  const { store } = form;
  await when(() => store.visibleBlocks.length > 0);
  const calls = vi.spyOn(globalThis, 'fetch');
  const listSent = () =>
    calls.mock.calls.flatMap(([, options]) =>
      options?.method === 'POST' && String(options.body).includes('leverage')
        ? [JSON.parse(String(options.body))]
        : [],
    );
  const listAccounts = () =>
    app.tradingAccountsStore.tradingAccounts.map(({ currency, leverage, nickname }) =>
      [nickname, currency, leverage].join(' '),
    );
  return { app, modal, form, store, listSent, listAccounts };
};

it('a client opens a further live account, in a currency that is on offer', async () => {
  const { modal, form, store, listSent, listAccounts } = await openModal('dora');
  expect([form.mode, form.availableModes]).toEqual(['live', ['live', 'demo']]);
  expect(store.visibleBlocks.map(({ title }) => title)).toContain('Account currency');

  store.setValue('currency', 'CHF');
  store.setValue('accountType', 'Kestrin');
  await form.onSubmit();
  expect([store.errors, listSent()]).toEqual([{ currency: 'This field is required' }, []]);

  store.setValue('currency', 'GBP');
  store.setValue('nickname', 'Second');
  await Promise.all([form.onSubmit(), form.onSubmit(), form.onModeChange('demo')]);
  expect(listSent()).toEqual([
    { platformType: '4', accountType: 'Kestrin', currency: 'GBP', leverage: '100', nickname: 'Second' },
  ]);
  expect([modal.isOpen, form.mode, listAccounts()]).toEqual([false, 'live', ['Second GBP 100', ' USD 30']]);
});

it('what was entered goes over to the other kind of account, and a lost reply opens no second one', async () => {
  const { app, modal, form, store, listSent, listAccounts } = await openModal('dora');
  store.setValue('nickname', ' Practice ');
  form.onModeChange('demo');
  await form.onSubmit();
  expect(listSent()).toEqual([]);
  await when(() => store.visibleBlocks.length > 0);
  await setFaults({ services: { 'api/accounts/demo': { method: 'POST', lostReply: '502', times: 1 } } });
  const { scaHttpClient } = app.networkStore;
  const { getAllAccounts } = scaHttpClient;
  const look = vi.spyOn(scaHttpClient, 'getAllAccounts').mockImplementationOnce(getAllAccounts);
  look.mockRejectedValueOnce(new Error('offline'));
  await form.onSubmit();
  expect([modal.isOpen, form.submitError]).toEqual([true, expect.stringContaining('We don’t know yet')]);
  await form.onSubmit();
  expect([modal.isOpen, listSent().length, listAccounts()]).toEqual([
    false,
    1,
    [' USD 30', 'Practice USD 200'],
  ]);
});

it('a refusal is explained, and who is no client yet has the choice of a demo account alone', async () => {
  const { modal, form, store } = await openModal('dora');
  store.setValue('leverage', '1000');
  await form.onSubmit();
  const reason = "This leverage isn't available to you. Choose another one.";
  expect([modal.isOpen, form.submitError]).toEqual([true, reason]);
  const { form: other } = await openModal('kim', 'live');
  other.onModeChange('live');
  expect([other.mode, other.availableModes]).toEqual(['demo', ['demo']]);
});

it('the onboarding ends with an account that this app can trade, not with an older one elsewhere', async () => {
  const { app, form } = await openModal('dora');
  const other = { platformType: '1', accountType: 'Ambrel', currency: 'USD', leverage: '30' };
  await app.networkStore.scaHttpClient.createLiveTradingAccount(other);
  const deps = {
    stores: app,
    verificationStore: { updateLocalState: async () => {} },
    exitOnboarding: () => {},
  };
  const step = new InternalTradingAccountInfoStep(deps as never, { Component: () => null });
  await step.onBeforeStepShow();
  expect([app.tradingAccountsStore.allTradingAccounts.length, step.account]).toEqual([2, undefined]);
  await form.onSubmit();
  expect(step.account?.platformLabel).toBe('Zelvarin');
  expect(app.activeAccount?.isDemo).toBe(true);
  // The list came late, and the user goes on to trade.
  await step.onContinue();
  expect(app.activeAccount?.accountId).toBe(step.account?.accountId);
});
