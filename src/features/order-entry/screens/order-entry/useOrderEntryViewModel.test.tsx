/*
 * Runs the hook with a fake view model that only keeps its parameters, so that a test can call
 * onSuccessOrderPlacement as a placed order would. Focus is a flag which the tests set, and it
 * takes effect at the next rerender.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { OrderEntryParams } from '#/navigation/routeParams';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { useOrderEntryViewModel } from './useOrderEntryViewModel';

const navigation = vi.hoisted(() => ({ isFocused: true }));
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => navigation.isFocused }));
vi.mock('../../view-models/OrderEntryScreenViewModel', () => ({
  OrderEntryScreenViewModel: class {
    readonly params: object;
    constructor(_stores: object, params: object) {
      this.params = params;
    }
  },
}));

const navigateBack = vi.fn();
registerRootStoreFactory(() => ({ foregroundStore: { appNavigationStore: { navigateBack } } }) as never);
beforeEach(() => {
  navigation.isFocused = true;
  navigateBack.mockClear();
});
afterEach(cleanup);

const PARAMS: OrderEntryParams = { symbol: 'EURUSD', side: 1, type: null, price: null, journey: undefined };

const open = () => {
  const { result, rerender } = renderHook(useOrderEntryViewModel, { initialProps: PARAMS });
  // Reads the current result at each call, so after a rerender it gives the parameters of the
  // ticket that is there now.
  const getParams = () =>
    (result.current as unknown as { params: { onSuccessOrderPlacement: () => void } }).params;
  return { getParams, rerender };
};

it('closes the screen once its order is placed, and not the one that lies over it', () => {
  const { getParams, rerender } = open();
  navigation.isFocused = false;
  rerender(PARAMS);
  act(getParams().onSuccessOrderPlacement);
  expect(navigateBack).not.toHaveBeenCalled();
  navigation.isFocused = true;
  rerender(PARAMS);
  // A copy with equal values keeps the same ticket, so the effect does not run again and the
  // screen goes back once.
  rerender({ ...PARAMS });
  expect(navigateBack).toHaveBeenCalledOnce();
});

it('has a new ticket for other parameters, which the order of the one before does not close', () => {
  const { getParams, rerender } = open();
  const before = getParams();
  rerender({ ...PARAMS, price: 1.05 });
  expect(getParams()).toMatchObject({ price: 1.05 });
  // The earlier ticket reports success, but it is no longer the current one.
  act(before.onSuccessOrderPlacement);
  expect(navigateBack).not.toHaveBeenCalled();
});
