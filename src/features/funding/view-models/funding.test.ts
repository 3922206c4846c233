/*
 * Runs the deposit, demo top-up, nickname and password view models on real stores signed in to a
 * sandbox, and judges them by their toasts, their state and the sandbox's book. Each test opens
 * its own stores. Spies on the client hold back, lose or refuse single answers, and a browser user
 * set by the test plays the person on the payment page. That user is shared by the whole module,
 * so it is reset after each test.
 */
import { when } from 'mobx';
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { AccountManagementViewModel } from '#/features/accounts/view-models/AccountManagementViewModel';
import { endScreen } from '#/features/client-area/logic/screenEnds';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { HttpError } from '#/network/http/HttpError';
import { setBrowserUser } from '#/platform/web-pages/inAppBrowser.node';
import { setRootStore } from '#/root/getRootStore';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { createFakeScaDemoDepositResponse } from '../../../../test/doubles/createFakeScaDemoDepositResponse';
import { clearFaults, desk, setFaults, signIn, startStores, withSandbox } from '../../../../test/startStores';
import { DemoDepositViewModel } from './DemoDepositViewModel';
import { EditNicknameViewModel } from './EditNicknameViewModel';
import { QuickDepositViewModel } from './QuickDepositViewModel';
import { ResetTradingPasswordCTraderViewModel } from './ResetTradingPasswordCTraderViewModel';
import { ResetTradingPasswordViewModel } from './ResetTradingPasswordViewModel';

withSandbox();
// The case in which there is no browser sets none itself and relies on this reset.
afterEach(() => setBrowserUser(undefined));

const WHERE_TO_LOOK = 'Info: A deposit to account 5001 shows there once it has arrived';

/**
 * The toast host is mounted after sign-in, and what onMounted returns takes it down again when the
 * test ends.
 */
const open = async () => {
  const app = await startStores();
  setRootStore(app);
  await signIn(app);
  const toastHost = new ToastControllerStore();
  onTestFinished(app.toastStore.onMounted(toastHost));
  return {
    app,
    stores: app.foregroundStore,
    client: app.networkStore.scaHttpClient,
    toastHost,
    // A toast shown without a type reads as Info, as "Info: Switched" does further down.
    readToasts: () => toastHost.toasts.map(({ type, title }) => `${type}: ${title}`),
  };
};

/** Lets a call through to the sandbox and holds back its answer. */
const holdAnswer = (client: ScaHttpClient, name: 'initiateQuickDeposit' | 'depositDemoAccount') => {
  const gate = Promise.withResolvers<'answered' | 'lost'>();
  // Taken before the spy replaces the method, or the mock would call itself. It is called apart
  // from its client, so the method must not depend on the caller for its "this".
  const call = client[name] as (deposit: object) => Promise<unknown>;
  const spy = vi.spyOn(client, name as 'depositDemoAccount').mockImplementation(async (deposit) => {
    // The sandbox has handled the deposit before the gate is awaited, so an answer that is "lost"
    // still leaves its mark in the book.
    const answer = await call(deposit);
    if ((await gate.promise) === 'lost') throw new TypeError('Failed to fetch');
    return answer;
  });
  return { spy, end: gate.resolve };
};

/**
 * The message is of the technical kind that the toasts must not repeat.
 */
const fail = (status: number) =>
  new HttpError('no', { status, endpoint: '' }, { message: 'Upstream connect error' });

describe('a deposit', () => {
  // Start does not wait for the payment methods, so the tests wait for isInitialLoading to end
  // before they rely on them.
  const openForm = async () => {
    const opened = await open();
    const form = new QuickDepositViewModel(opened.stores);
    await form.initializer.start();
    onTestFinished(form.initializer.clear);
    return { ...opened, form };
  };

  it('is paid once, on its page, into the account of the form', async () => {
    const { form, app, stores, readToasts } = await openForm();
    await when(() => !form.isInitialLoading);
    // Whoever pays sees what, all the same.
    await stores.portfolioSettingsStore.setMasking(true);
    expect(form.fundingMethods.map((method) => form.getFundingMethodDisplayName(method))).toEqual([
      'Card',
      'Bank transfer',
      'E-wallet',
    ]);
    const pages: string[] = [];
    // Pays as a person would, by posting the page's own query back to its address.
    setBrowserUser(async (address) => {
      const { pathname, searchParams } = new URL(address);
      pages.push(pathname);
      await fetch(address, { method: 'POST', body: searchParams });
      return { type: 'success', url: 'zelvarin://done' };
    });
    form.onChangeAmount('250');
    // The fee comes on top of the amount: 250 + 3.75 = 253.75.
    expect([form.formattedFee, form.formattedTotalDeposit]).toEqual(['$3.75', '$253.75']);
    // Two confirmations overlap and a third follows when both are over. Together they may open one
    // page.
    await Promise.all([form.onConfirm(), form.onConfirm()]);
    await form.onConfirm();
    expect(pages).toEqual(['/wallet/deposit/confirm/D-1001']);
    expect(readToasts()).toEqual([WHERE_TO_LOOK]);
    // The book holds the 250 once, without the fee.
    expect(await desk.readBook()).toMatchObject({ deposits: 250 });
    // The new balance reaches the store some time after the payment, hence the wait.
    await when(() => app.activeTradingAccountStore.activeAccount?.balance === 12_730.35, { timeout: 3000 });
  });

  it.each<[string, (app: RootStore, form: QuickDepositViewModel) => unknown]>([
    [
      'another account is in use',
      (app) => app.switchTradingAccountInteractor.ensureActiveAccount('default:5002'),
    ],
    ['the form has been left', (_, form) => form.initializer.clear()],
  ])('opens no page once %s', async (_, leave) => {
    // The account is switched, or the form cleared, while the deposit has no answer yet. The
    // answer then arrives in full, so a missing page can be put down to the leaving alone.
    const { app, client, form } = await openForm();
    await when(() => !form.isInitialLoading);
    const visit = vi.fn(async () => ({ type: 'success' }));
    setBrowserUser(visit);
    const { end, spy } = holdAnswer(client, 'initiateQuickDeposit');
    form.onChangeAmount('250');
    const confirming = form.onConfirm();
    leave(app, form);
    end('answered');
    await confirming;
    // The request went out for the first account, under its id 1 and not its login 5001. No method
    // was picked, so "card" was selected from the start.
    expect(spy.mock.calls).toEqual([[{ account: 1, amount: 250, paymentMethod: 'card' }]]);
    expect(visit).not.toHaveBeenCalled();
  });

  it('is told with its own account, beside the word about a switch before it was paid', async () => {
    const { app, form, readToasts } = await openForm();
    await when(() => !form.isInitialLoading);
    // The switch happens while the page is open, between the deposit and its toast. The toast must
    // still name 5001, and must not push out the one shown before it.
    setBrowserUser(async () => {
      app.switchTradingAccountInteractor.ensureActiveAccount('default:5002');
      app.toastStore.show({ title: 'Switched' });
      return { type: 'success', url: 'zelvarin://done' };
    });
    form.onChangeAmount('250');
    await form.onConfirm();
    expect(readToasts()).toEqual(['Info: Switched', WHERE_TO_LOOK]);
  });

  it('is never asked for by the form of another account', async () => {
    const { app, client, form } = await openForm();
    await when(() => !form.isInitialLoading);
    const deposit = vi.spyOn(client, 'initiateQuickDeposit');
    form.onChangeAmount('250');
    // Here the switch comes before the confirmation, so the form still belongs to 5001 while 5002
    // is active.
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5002');
    await form.onConfirm();
    expect(deposit).not.toHaveBeenCalled();
  });

  it('cannot be made before its methods are known, which are asked for again by themselves', async () => {
    const { app, stores } = await open();
    // Set after open has signed in, so that the faults meet the form and not the sign-in.
    await setFaults({ http502: true });
    const form = new QuickDepositViewModel(stores);
    await form.initializer.start();
    onTestFinished(form.initializer.clear);
    form.onChangeAmount('250');
    expect([form.isInitialLoading, form.isConfirmDisabled]).toEqual([true, true]);
    await when(() => form.loadError !== undefined, { timeout: 3000 });
    await clearFaults();
    // Nothing calls loadData here. The form has to ask again on its own, and the long timeout
    // leaves room for its pause between tries.
    await when(() => !form.isConfirmDisabled, { timeout: 9000 });
    // A run of 502 answers must not sign the user out.
    expect(app.authStore.isAuthorized).toBe(true);
  });

  it.each([
    [403, 'This account cannot be funded here.'],
    [503, 'Failed to load data'],
  ])('says why its methods are refused, and nothing technical (%i)', async (status, text) => {
    const { client, stores } = await open();
    // Both rows carry the same message, so the status alone decides: 403 shows it, 503 gives way
    // to the general text.
    const body = { message: 'This account cannot be funded here.' };
    const error = new HttpError('No', { status, endpoint: '' }, body);
    // In place before the form starts, which is why this test does not use openForm.
    vi.spyOn(client, 'getAccountFundingMethods').mockRejectedValue(error);
    const form = new QuickDepositViewModel(stores);
    await form.initializer.start();
    onTestFinished(form.initializer.clear);
    await when(() => !form.isInitialLoading, { timeout: 3000 });
    expect(form.loadError).toBe(text);
  });

  it('is refused in the words of the client area, and in none of its technical ones', async () => {
    const { client, form, readToasts } = await openForm();
    await when(() => !form.isInitialLoading);
    // This amount goes to the sandbox itself, whose own words of refusal are shown. The errors
    // below are replaced by a general text.
    form.onChangeAmount('999999999');
    await form.onConfirm();
    expect(readToasts()).toEqual([expect.stringMatching(/^Error: Name one of your accounts/)]);
    const deposit = vi.spyOn(client, 'initiateQuickDeposit');
    for (const error of [new TypeError('Failed to fetch'), fail(500)]) {
      deposit.mockRejectedValueOnce(error);
      await form.onConfirm();
      expect(readToasts().at(-1)).toBe('Error: Deposit failed. Please try again.');
    }
    // Without a number it has no page to be paid on.
    deposit.mockResolvedValueOnce({} as never);
    await form.onConfirm();
    expect(readToasts().at(-1)).toBe('Error: Deposit failed. Please try again.');
    // After four failures in a row the form can still be confirmed.
    expect(form.isConfirmDisabled).toBe(false);
  });

  it('is not called failed any more on its page, nor made when that is merely closed', async () => {
    const { client, form, readToasts, toastHost } = await openForm();
    await when(() => !form.isInitialLoading);
    // Counts the visible toasts, whereas readToasts takes the whole list.
    const readWords = () => toastHost.toasts.filter(({ isVisible }) => isVisible).length;
    vi.spyOn(client, 'initiateQuickDeposit').mockRejectedValueOnce(fail(500));
    form.onChangeAmount('250');
    await form.onConfirm();
    expect(readWords()).toBe(1);
    // Checked at the moment the page opens. A failed check would reject the visit, which keeps the
    // amount, as the next test shows for a failing browser, so the last line would fail too.
    setBrowserUser(async () => {
      expect(readWords()).toBe(0);
      return { type: 'dismiss' };
    });
    // The rejection above was good for one call, so this deposit reaches the sandbox. Closing the
    // page does not prove that nothing was paid, so the amount is cleared and the user is told
    // where to look.
    await form.onConfirm();
    expect([form.depositAmount, readToasts().at(-1)]).toEqual([0, WHERE_TO_LOOK]);
  });

  it.each<[string, (client: ScaHttpClient) => unknown]>([
    ['there is no browser', () => {}],
    [
      'the user cannot be signed in there',
      (client) => {
        // A browser is present in this case, so what stops the visit is the failure of getTokens.
        setBrowserUser(async () => ({ type: 'cancel' }));
        vi.spyOn(client, 'getTokens').mockRejectedValue(fail(503));
      },
    ],
    ['the browser fails', () => setBrowserUser(() => Promise.reject(new Error('No window')))],
  ])('keeps its amount, and says nothing of its arrival, when %s', async (_, prepare) => {
    const { client, form, readToasts } = await openForm();
    await when(() => !form.isInitialLoading);
    // Comes after loading, so that the fault hits the visit and not the form.
    prepare(client);
    form.onChangeAmount('250');
    await form.onConfirm();
    expect(form.depositAmount).toBe(250);
    expect(readToasts()).not.toContain(WHERE_TO_LOOK);
  });

  it('waits for its page where that is a screen of the app', async () => {
    const { app, form, readToasts } = await openForm();
    await when(() => !form.isInitialLoading);
    // Every flag now returns this payload, which sends the page to a screen of the app in place of
    // the browser.
    vi.spyOn(app.featureFlagsStore, 'get').mockReturnValue({ payload: 'scaWebView' } as never);
    const open = vi.spyOn(app.foregroundStore.appNavigationStore, 'navigateToScaWebView');
    form.onChangeAmount('250');
    const confirming = form.onConfirm();
    // The screen opens once the deposit has been answered, which takes a while after onConfirm was
    // called.
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    // While the screen is open the amount stays, the button is loading and no toast is shown.
    expect([form.depositAmount, form.isConfirmLoading, readToasts()]).toEqual([250, true, []]);
    // Ends the screen by the very link it was opened with. That lets onConfirm finish.
    endScreen(open.mock.calls[0]![0].link);
    await confirming;
    expect([form.depositAmount, readToasts()]).toEqual([0, [WHERE_TO_LOOK]]);
  });

  it('keeps an amount that is not whole, with what is wrong with it, once its field is left', async () => {
    const { form } = await openForm();
    await when(() => !form.isInitialLoading);
    form.onChangeAmount('10.5');
    // The error is read after the field is left. The text stays as typed and is not rounded to 10
    // or 11.
    form.amountInputStore.blur();
    expect([form.formattedAmount, form.amountError, form.isConfirmDisabled]).toEqual([
      '10.5',
      'Enter a whole number',
      true,
    ]);
  });

  it('has no way to be paid where the client area lists none', async () => {
    const { client, form } = await openForm();
    // Null in place of a list counts as an empty one, not as a failure to load.
    vi.spyOn(client, 'getFundingMethodsList').mockResolvedValue(null as never);
    vi.spyOn(client, 'getAccountFundingMethods').mockResolvedValue(null as never);
    await when(() => !form.isInitialLoading);
    // The first load may have read the real lists, so they are asked for again under the mocks.
    form.loadData();
    await when(() => form.fundingMethods.length === 0);
    expect(form.loadError).toBeUndefined();
  });

  it('names no total when nobody knows its fee', async () => {
    const { client, form } = await openForm();
    await when(() => !form.isInitialLoading);
    // The method has a fee but no figure for it. A total of 250 would leave the fee out, so both
    // texts are dashes.
    vi.spyOn(client, 'getFundingMethodsList').mockResolvedValue([{ key: 'card', hasFee: true }] as never);
    form.loadData();
    // The list going from three methods to one shows that the new answer has arrived.
    await when(() => form.fundingMethods.length === 1);
    form.onChangeAmount('250');
    expect([form.formattedFee, form.formattedTotalDeposit]).toEqual(['--', '--']);
  });
});

describe('a top-up', () => {
  // Picking the account is what opens the sheet, with 10,000 selected unless the test chooses
  // otherwise.
  const openSheet = async () => {
    const opened = await open();
    const account = opened.stores.tradingAccountsStore.findTradingAccount('default:5004')!;
    const sheet = new DemoDepositViewModel(opened.stores, { analyticsLocation: 'Portfolio' });
    sheet.onTradingAccountSelected(account);
    return { ...opened, sheet, account };
  };

  it('is sent once, also from a sheet that was closed over it and opened again', async () => {
    const { account, client, readToasts, sheet, stores } = await openSheet();
    const { end, spy } = holdAnswer(client, 'depositDemoAccount');
    // An amount other than the preselected one, so that the call below shows which of the two
    // sheets sent it.
    sheet.onSelectAmount(500);
    const confirming = sheet.onConfirm();
    sheet.onClose();
    sheet.onTradingAccountSelected(account);
    // Opening again resets the amount, but the first request still blocks confirming.
    expect([sheet.selectedAmount, sheet.isConfirmDisabled]).toEqual([10_000, true]);
    await sheet.onConfirm();
    end('answered');
    await confirming;
    expect(spy.mock.calls).toEqual([[{ login: '5004', amount: 500 }]]);
    // The answer also closes the reopened sheet, since it is for the same account.
    expect([sheet.isOpen, ...readToasts()]).toEqual([false, 'Info: Demo account topped up']);
    const readBalance = () => stores.tradingAccountsStore.findTradingAccount('default:5004')?.balance;
    // The balance takes in the 500 that was sent. With the 10,000 of the reopened sheet it would
    // be 60,000.
    await when(() => readBalance() === 50_500, { timeout: 3000 });
  });

  it.each([
    [400, 'Your demo account could not be topped up. Try again later'],
    [502, 'We could not confirm your request'],
  ])(
    'that ends with %i is told over other toasts, and leaves the sheet of another account',
    async (status, title) => {
      // A 400 is a clear refusal, while a 502 leaves open whether the money arrived, so their
      // titles differ.
      const { app, client, readToasts, sheet } = await openSheet();
      vi.spyOn(client, 'depositDemoAccount').mockRejectedValue(fail(status));
      app.toastStore.show({ title: 'Another' });
      const confirming = sheet.onConfirm();
      // The sheet moves on to 5009 during the request for 5004, whose end must not close it.
      sheet.onTradingAccountSelected({ login: '5009', currency: 'USD' });
      await confirming;
      expect(readToasts()).toContain(`Error: ${title}`);
      expect(sheet.targetAccount?.login).toBe('5009');
    },
  );

  it('keeps the new balance to itself in private mode', async () => {
    const { client, sheet, stores, toastHost } = await openSheet();
    vi.spyOn(client, 'depositDemoAccount').mockResolvedValue(
      createFakeScaDemoDepositResponse({ login: '5004' }),
    );
    // Set before confirming, as the description is expected to be masked when the toast appears.
    await stores.portfolioSettingsStore.setMasking(true);
    await sheet.onConfirm();
    // The pattern allows no digit after "balance of", so an amount shown in clear would fail.
    expect(toastHost.toasts[0]?.description).toMatch(/^Account 5004 now has a balance of \D+$/);
  });

  it('is not called a failure when it may have arrived', async () => {
    const { client, readToasts, sheet } = await openSheet();
    const { end } = holdAnswer(client, 'depositDemoAccount');
    const confirming = sheet.onConfirm();
    end('lost');
    await confirming;
    // The sandbox booked the preselected 10,000 although its answer was lost. A toast that spoke
    // of failure would invite a second top-up.
    expect(await desk.readBook('5004')).toMatchObject({ deposits: 10_000 });
    expect(readToasts()).toEqual(['Error: We could not confirm your request']);
  });
});

it('accounts get another name and another password, each as far as it can', async () => {
  const { stores, readToasts } = await open();
  const management = new AccountManagementViewModel(stores);
  const { localeStore, networkStore, toastStore } = stores;
  // The name has been changed even if the list cannot be read then.
  const onRefresh = () => Promise.reject(new Error('no network'));
  // The stores are the real ones except for the account list, whose refresh fails.
  const nickname = new EditNicknameViewModel({
    localeStore,
    networkStore,
    toastStore,
    tradingAccountsStore: { onRefresh },
  });
  const password = new ResetTradingPasswordViewModel(stores);
  // A function, so that each use reads the accounts as they are by then.
  const rows = () => management.displayAccounts;
  expect(
    rows()
      .filter((row) => row.canChangePassword)
      .map(({ login }) => login),
  ).toEqual(['5003']);

  nickname.onEditNicknamePress(management.getAccountById('default:5001')!);
  // The sheet starts with the present name, and an unchanged name cannot be confirmed.
  expect([nickname.nickname, nickname.isConfirmDisabled]).toEqual(['Main', true]);
  // One name is blank and the other equals the present one once trimmed. onConfirm is called
  // regardless, so it has to refuse them itself.
  for (const name of ['  ', ' Main ']) {
    nickname.onChangeNickname(name);
    await nickname.onConfirm();
    expect(nickname.nicknameError).toBeDefined();
  }
  nickname.onChangeNickname('A name that is far too long');
  await nickname.onConfirm();
  expect([nickname.isOpen, ...readToasts()]).toEqual([
    true,
    'Error: The nickname could not be changed. Try again later',
  ]);
  nickname.onChangeNickname(' Savings ');
  await nickname.onConfirm();
  expect(nickname.isOpen).toBe(false);
  // The view model's own refresh was rejected, so the real list is read here. The name arrives
  // without its outer spaces.
  await stores.tradingAccountsStore.onRefresh();
  expect(rows().find(({ login }) => login === '5001')?.nickname).toBe('Savings');

  // The view model does not look at canChangePassword, so the request for 5001 goes out and fails,
  // which leaves the sheet open.
  password.onResetPasswordPress(management.getAccountById('default:5001')!);
  await password.onConfirm();
  expect(password.isOpen).toBe(true);
  // Replaces 5001 without closing first.
  password.onResetPasswordPress(management.getAccountById('default:5003')!);
  const resetting = password.onConfirm();
  // Has no effect during the request. The sheet closes by itself once the answer is there.
  password.onClose();
  expect([password.isOpen, password.isLoading]).toEqual([true, true]);
  await resetting;
  expect(password.isOpen).toBe(false);

  const openUrl = vi.fn();
  const elsewhere = new ResetTradingPasswordCTraderViewModel({
    openUrl,
    resetPasswordUrl: 'https://id.test',
  });
  elsewhere.onResetPasswordPress(management.getAccountById('default:5003')!);
  // Opens the address it was given and closes at once, with no request to wait for.
  elsewhere.onResetPasswordLinkPress();
  expect([elsewhere.isOpen, openUrl.mock.calls]).toEqual([false, [['https://id.test']]]);
});
