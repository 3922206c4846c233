/*
 * Drives the view model of the trade preferences sheet against hand-made stores and checks what it
 * saves, reports and shows, and in which order. The settings live in one observable object, while
 * saves, analytics events, toasts and the closing of the sheet are all pushed to one list of
 * steps, so a single comparison proves both content and order. Tests flip the switches, press
 * confirm and read that list, emptying or slicing it between presses. The failure flags are read
 * at the moment of a call, so a test can have one save refused and the next accepted.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import { TradePreferencesViewModel } from './TradePreferencesViewModel';

type Stored = { quickTrade: boolean; oneTap: boolean };

const BOTH_ON = { quickTrade: true, oneTap: true };
const BOTH_OFF = { quickTrade: false, oneTap: false };
const ONLY_QUICK_TRADE = { quickTrade: true, oneTap: false };

const setUp = (initial: Stored, { isTemporaryAccount = false } = {}) => {
  const stored = observable({ ...initial });
  const steps: unknown[] = [];
  const failures = { quickTrade: false, oneTap: false, analytics: false };
  // A refusal throws before anything is written, so neither the stored value nor the steps show a
  // save that failed.
  const save = async (setting: keyof Stored, value: boolean, details: object = {}) => {
    if (failures[setting]) throw new Error('refused');
    runInAction(() => {
      stored[setting] = value;
    });
    steps.push({ [setting]: value, ...details });
  };
  const stores = {
    isRetired: false,
    accountStatusViewModel: { isTemporaryAccount },
    analyticsStore: {
      // Being async, it fails with a rejected promise and not with a throw at the call, which is
      // the case the model has to catch.
      track: async (event: string, details?: object) => {
        if (failures.analytics) throw new Error('no analytics');
        steps.push({ event, ...details });
      },
    },
    localeStore: new LocaleStore(),
    toastStore: {
      // The description is left out of the record. A success toast has fromWs undefined here,
      // which toEqual treats like a missing key.
      show: ({ type, title, fromWs }: ToastOptions) => void steps.push({ type, title, fromWs }),
    },
    tradingAccountNavigationViewModel: { onTemporaryAccountGate: vi.fn(() => isTemporaryAccount) },
    tradingSettingsStore: {
      // Getters read the observable at each access. Plain values would freeze the settings as they
      // were at the start, and the model would never see its own saves.
      get isQuickTradeEnabled() {
        return stored.quickTrade;
      },
      get isOneClickTradingEnabled() {
        return stored.oneTap;
      },
      setQuickTradeEnabled: (value: boolean) => save('quickTrade', value),
      setOneClickTradingEnabled: (value: boolean, details?: object) => save('oneTap', value, details),
    },
  };
  const model = new TradePreferencesViewModel(stores, {
    location: 'Instrument Screen',
    onSuccess: () => void steps.push('closed'),
  });
  const read = () => ({ quickTrade: model.quickTradeEnabled, oneTap: model.oneClickTradingEnabled });
  // The confirmation is called whether or not the modal has opened, so the draft is set even where
  // the gate has stepped in.
  const acceptOneTap = () => {
    model.onOneClickTradingToggle(true);
    model.onOneTapTradingModalConfirm();
  };
  return { model, stored, steps, failures, stores, read, acceptOneTap };
};

/**
 * Analytics get this after the save of quick trade. For one-tap trading the same kind of details
 * travel with the save itself, as the next helper shows.
 */
const toggled = (isOn: boolean) => ({
  event: 'Quick trade - Switch Toggled',
  type: 'Toggle',
  location: 'Instrument Screen - Trade Preferences Modal',
  link_text: 'Quick trade',
  screen_id: 'Instrument Screen',
  enabled: isOn,
});
const savedOneTap = (isOn: boolean) => ({
  oneTap: isOn,
  type: 'Toggle',
  location: 'Instrument Screen - Trade Preferences Modal',
  link_text: 'One tap trading',
  screen_id: 'Instrument Screen',
});
// Also while another toast shows.
const NOT_SAVED = { type: 'Error', title: 'Preferences not saved', fromWs: true };

it('saves quick trade alone without a toast, and with analytics that fail', async () => {
  const { model, steps, failures } = setUp(BOTH_OFF);
  model.onQuickTradeToggle(true);
  await model.onConfirmPress();
  expect(steps).toEqual([{ quickTrade: true }, toggled(true), 'closed']);
  // The first press left three steps, so the slice from 3 holds the second press alone. Its event
  // is missing, yet the sheet still closes.
  failures.analytics = true;
  model.onQuickTradeToggle(false);
  await model.onConfirmPress();
  expect(steps.slice(3)).toEqual([{ quickTrade: false }, 'closed']);
});

it('turns one-tap trading on after a consent, and off together with quick trade', async () => {
  const { model, steps, stored, acceptOneTap, read } = setUp(BOTH_OFF);
  expect(model.oneClickTradingToggleEnabled).toBe(false);
  model.onQuickTradeToggle(true);
  expect(model.oneClickTradingToggleEnabled).toBe(true);
  model.onOneClickTradingToggle(true);
  // Asking for consent changes nothing yet: the switch still reads off while the modal is open,
  // and stays off when it is dismissed.
  expect([model.ottModalVisible, read()]).toEqual([true, ONLY_QUICK_TRADE]);
  model.onOneTapTradingModalDismiss();
  expect([model.ottModalVisible, read()]).toEqual([false, ONLY_QUICK_TRADE]);
  acceptOneTap();
  // The consent reaches only the draft. The stored settings stay as they were until confirm is
  // pressed.
  expect([model.ottModalVisible, read(), stored]).toEqual([false, BOTH_ON, BOTH_OFF]);
  await model.onConfirmPress();
  const on = { type: 'Info', title: 'One tap trading is on' };
  expect(steps).toEqual([{ quickTrade: true }, toggled(true), savedOneTap(true), on, 'closed']);

  steps.length = 0;
  // One switch gives two saves: turning quick trade off also puts the one-tap draft to off, and
  // both then differ from what is stored.
  model.onQuickTradeToggle(false);
  expect([read(), model.oneClickTradingToggleEnabled]).toEqual([BOTH_OFF, false]);
  await model.onConfirmPress();
  const off = { type: 'Info', title: 'One tap trading is off' };
  expect(steps).toEqual([{ quickTrade: false }, toggled(false), savedOneTap(false), off, 'closed']);
});

it('stays open after a failure, and saves what is left of the changes with the next press', async () => {
  const { model, steps, failures, acceptOneTap, read } = setUp(BOTH_OFF);
  model.onQuickTradeToggle(true);
  acceptOneTap();
  failures.quickTrade = true;
  await model.onConfirmPress();
  // Taking the steps out with splice leaves the list empty for the next press. Quick trade is
  // saved first, so its refusal also keeps one-tap trading from being tried.
  expect(steps.splice(0)).toEqual([NOT_SAVED]);
  Object.assign(failures, { quickTrade: false, oneTap: true });
  await model.onConfirmPress();
  expect(steps.splice(0)).toEqual([{ quickTrade: true }, toggled(true), NOT_SAVED]);
  // Quick trade now matches the store, but one-tap trading is on in the draft and off in the
  // store, so there is still something to confirm.
  expect([read(), model.confirmButtonEnabled]).toEqual([BOTH_ON, true]);
  failures.oneTap = false;
  await model.onConfirmPress();
  // The first step is already one-tap trading: quick trade was stored by the press before and is
  // not sent again.
  expect(steps[0]).toEqual(savedOneTap(true));
  expect(model.confirmButtonEnabled).toBe(false);
});

it('lets nobody press twice while it saves', async () => {
  const { model, steps, acceptOneTap } = setUp(BOTH_OFF);
  model.onQuickTradeToggle(true);
  acceptOneTap();
  // Both presses are made before either is awaited, so the flags below are read while the first
  // save is still under way.
  const saving = [model.onConfirmPress(), model.onConfirmPress()];
  expect([
    model.isSaving,
    model.confirmButtonEnabled,
    model.quickTradeToggleEnabled,
    model.oneClickTradingToggleEnabled,
  ]).toEqual([true, false, false, false]);
  await Promise.all(saving);
  expect(steps.filter((step) => step === 'closed')).toHaveLength(1);
});

it('offers to save only what the user has changed', () => {
  const { model, stored, read } = setUp(BOTH_ON);
  // As when a change that a closed sheet was still saving ends with a refusal.
  runInAction(() => {
    stored.oneTap = false;
  });
  // Nothing was switched here, so the model follows the store to its new value and sees no change
  // to save.
  expect([read(), model.confirmButtonEnabled]).toEqual([ONLY_QUICK_TRADE, false]);
  model.onQuickTradeToggle(false);
  expect(model.confirmButtonEnabled).toBe(true);
  // Switching back makes the draft equal to the stored value. A draft that exists is not a change
  // by itself.
  model.onQuickTradeToggle(true);
  expect(model.confirmButtonEnabled).toBe(false);
});

it('can always turn one-tap trading off', () => {
  const { model } = setUp({ quickTrade: false, oneTap: true });
  expect(model.oneClickTradingToggleEnabled).toBe(true);
  model.onOneClickTradingToggle(false);
  // Once it is off, with quick trade off as well, it cannot be turned on again, but the change can
  // still be confirmed.
  expect([model.confirmButtonEnabled, model.oneClickTradingToggleEnabled]).toEqual([true, false]);
});

it('leads the owner of a temporary account to its sheet in place of the consent', async () => {
  const { model, steps, stores, acceptOneTap } = setUp(BOTH_OFF, { isTemporaryAccount: true });
  // Quick trade is off, so only the temporary account keeps this switch usable. Its press is what
  // leads to the gate.
  expect(model.oneClickTradingToggleEnabled).toBe(true);
  model.onOneClickTradingToggle(true);
  expect(stores.tradingAccountNavigationViewModel.onTemporaryAccountGate).toHaveBeenCalledOnce();
  expect([model.ottModalVisible, model.oneClickTradingEnabled]).toEqual([false, false]);
  // As when the accounts come only after the consent.
  acceptOneTap();
  // The draft is on by now, but the gate is asked again at confirm and ends the press before any
  // request, so there is not even an error toast.
  await model.onConfirmPress();
  expect(steps).toEqual([]);
});

it('never turns one-tap trading on for the account that has taken the place of its own', async () => {
  const { model, steps, stored, stores, acceptOneTap } = setUp(ONLY_QUICK_TRADE);
  acceptOneTap();
  // The account is replaced between the consent and the press. Quick trade is unchanged and
  // skipped, so the refusal comes from the one-tap step, before its save.
  stores.isRetired = true;
  await model.onConfirmPress();
  expect([steps, stored]).toEqual([[NOT_SAVED], ONLY_QUICK_TRADE]);
});
