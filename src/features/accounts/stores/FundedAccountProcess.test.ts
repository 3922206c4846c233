/*
 * Starts the process on Home with a funded account at hand and holds back the renewal of the
 * tokens, so that the test can act in between. One group of cases checks whether the switch still
 * happens after that, the other that a return to the app reloads the accounts. App state and back
 * handlers are shared by the whole module, so each test undoes what it has changed there.
 */
import { setImmediate } from 'node:timers/promises';
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { addBackHandler } from '#/platform/modals/backHandlers';
import { ModalLevel } from '#/platform/modals/ModalLevel';
import type { TradingAccount } from '../logic/TradingAccount';
import { FundedAccountProcess } from './FundedAccountProcess';

const ACCOUNT = { accountId: 'default:7', login: '7' } as TradingAccount;

const start = () => {
  // Observable, because the process hears of a change of screen through a MobX reaction.
  const navigationStore = observable({ currentScreenName: 'HomeScreen' });
  const renewal = Promise.withResolvers<TradingAccount[]>();
  const ensureActiveAccount = vi.fn((_accountId: string) => true);
  const reload = vi.fn();
  const process = new FundedAccountProcess({
    activeTradingAccountStore: { awaitsMoney: true, fundedAccount: ACCOUNT },
    localeStore: new LocaleStore(),
    navigationStore,
    switchTradingAccountInteractor: { ensureActiveAccount },
    toastStore: { controllers: [], show: vi.fn() },
    tradingAccountsStore: { refreshAfterAccountCreation: () => renewal.promise, reload },
  });
  // The switch begins at once, as Home is open and an account is funded; it then waits for
  // `renewal`.
  process.initializer.start();
  onTestFinished(process.initializer.clear);
  const openTicket = () =>
    runInAction(() => {
      navigationStore.currentScreenName = 'OrderEntry';
    });
  return { ensureActiveAccount, openTicket, reload, renewal };
};

/**
 * `addBackHandler` gives back its own removal, which runs when the test ends.
 */
const openSheet = () => onTestFinished(addBackHandler(() => true, ModalLevel.Sheet));

it.each<[string, boolean, (app: ReturnType<typeof start>) => void]>([
  ['stays on Home', true, () => {}],
  ['opens a ticket', false, ({ openTicket }) => openTicket()],
  ['opens a sheet', false, openSheet],
])('whoever %s while the tokens are renewed is led to the funded account: %s', async (_, isLed, act) => {
  const app = start();
  // Lets the pending promise callbacks run, so the check below would catch a switch that did not
  // wait.
  await setImmediate();
  expect(app.ensureActiveAccount).not.toHaveBeenCalled();
  act(app);
  app.renewal.resolve([]);
  await setImmediate();
  expect(app.ensureActiveAccount.mock.calls).toEqual(isLed ? [[ACCOUNT.accountId]] : []);
});

it('looks for money when its user comes back from paying elsewhere', () => {
  const { reload } = start();
  onTestFinished(() => changeAppState('active'));
  // The process is told of this change too, but looks for money only while the app is active.
  changeAppState('background');
  expect(reload).not.toHaveBeenCalled();
  changeAppState('active');
  expect(reload).toHaveBeenCalledTimes(1);
});
