/*
 * Checks which taps on the order button and the one-tap switch get through: without a live price,
 * on a double tap, just after the consent sheet, while the sheet leaves and while an order is on
 * its way. The view model is one observable object that the tests change from outside, so the
 * component and its tap guards are tested, not the model. That object outlives each test, so a
 * test that changes it has to put it back.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { QuickTradeModalComponent, type QuickTradeModalComponentProps } from './QuickTradeModalComponent';
import { quickTradeModalTestIds as testIds } from './quickTradeModalTestIds';

const placeOrder = vi.fn();
const wishForOneTap = vi.fn();
/**
 * Observable, so that the component draws again when a test assigns to it.
 */
const model = observable({
  isPriceLive: true,
  marginDetails: {},
  ottModalVisible: false,
  isOttEnabled: false,
  onOttSwitchChanged: wishForOneTap,
  onPlaceOrderPress: placeOrder,
  onDisabledPress: () => {},
});
// Vitest lifts this call above the imports. The factory may still name model, because model is
// read only when the hook runs, long after it has been set.
vi.mock('../../hooks/useQuickTradeModalViewModel', () => ({ useQuickTradeModalViewModel: () => model }));
vi.mock('#/features/order-entry/hooks/useMarginDetailsViewModel', () => ({
  useMarginDetailsViewModel: () => ({}),
}));
// A main element stands for the open consent, so the tests can look for it by role.
vi.mock('../one-tap/OneTapTradingModalView', () => ({
  OneTapTradingModalView: ({ bottomSheetIsVisible }: { bottomSheetIsVisible: boolean }) =>
    bottomSheetIsVisible && <main />,
}));
registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);

beforeEach(() => {
  // The guards go by the time between taps, so the tests move the clock by hand.
  vi.useFakeTimers();
  placeOrder.mockClear();
  wishForOneTap.mockClear();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const content = (props: Partial<QuickTradeModalComponentProps> = {}) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <QuickTradeModalComponent
      isShown
      isLoading={false}
      onConfirm={() => {}}
      symbol={createFakeSymbol()}
      lots={1}
      tradeSide={ProtoOrvoTradeSide.TRADE_SIDE_BUY}
      instrumentScreenViewModel={{} as never}
      {...props}
    />
  </SafeAreaInsetsContext>
);
const press = () => fireEvent.click(screen.getByTestId(testIds.placeOrderButton));
/**
 * The act call also runs the effects, among them the cleanup that notes when the consent went
 * away.
 */
const showConsent = (ottModalVisible: boolean) =>
  act(() => runInAction(() => Object.assign(model, { ottModalVisible })));

it('waits for a price after the line was lost', () => {
  render(content());
  const setLive = (isPriceLive: boolean) =>
    act(() => runInAction(() => Object.assign(model, { isPriceLive })));
  setLive(false);
  press();
  screen.getByText('Reconnecting…');
  // The tap made while disabled must not be kept and sent once the price is back.
  setLive(true);
  expect(placeOrder).not.toHaveBeenCalled();
  press();
  expect(placeOrder).toHaveBeenCalledTimes(1);
});

it('takes a double tap for one, and none while the sheet leaves', () => {
  const { rerender } = render(content());
  press();
  // The fake clock has not moved, so this tap comes 0 ms after the first.
  press();
  expect(placeOrder).toHaveBeenCalledTimes(1);
  // A second is well past any double tap, so the next press can only be stopped by isShown being
  // false.
  vi.advanceTimersByTime(1000);
  rerender(content({ isShown: false }));
  press();
  expect(placeOrder).toHaveBeenCalledTimes(1);
});

it('places nothing with the second half of a double tap on the consent that lay over it', () => {
  const { rerender } = render(content());
  showConsent(true);
  expect(screen.queryByRole('main')).not.toBeNull();
  showConsent(false);
  press();
  expect(placeOrder).not.toHaveBeenCalled();
  // Half a second after the consent has gone, the same press counts again.
  vi.advanceTimersByTime(500);
  press();
  expect(placeOrder).toHaveBeenCalledOnce();
  // It goes with the sheet.
  showConsent(true);
  rerender(content({ isShown: false }));
  expect(screen.queryByRole('main')).toBeNull();
  // Puts the shared model back for the next test.
  showConsent(false);
});

it('takes neither an order nor another wish while an order is on its way', () => {
  render(content({ isLoading: true }));
  press();
  fireEvent.click(screen.getByRole('switch'));
  expect([placeOrder.mock.calls, wishForOneTap.mock.calls]).toEqual([[], []]);
});
