/*
 * Checks that a raised `shouldClose` closes the sheets kept by `useModal`, and that they lower it
 * again so that it cannot close one opened later. The flag belongs to the module and outlives a
 * single test, so each test has to end with it lowered.
 */
import { act, cleanup, render, renderHook, screen } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { Text } from '#/platform/text/Text';
import { modalActions, modalState } from './modalState';
import { useModal } from './useModal';

afterEach(cleanup);

/**
 * A press on its text opens it, and the text tells its state.
 */
const Sheet = ({ name }: { name: string }) => {
  const { isShowing, openModal } = useModal();
  return <Text onPress={openModal}>{isShowing ? `${name} is open` : name}</Text>;
};

it('closes every sheet at once, and the next one to open stays open', () => {
  render(
    <>
      <Sheet name="Price" />
      <Sheet name="Quantity" />
    </>,
  );
  act(() => screen.getByText('Price').click());
  act(() => screen.getByText('Quantity').click());
  expect(screen.queryAllByText(/is open/)).toHaveLength(2);

  act(modalActions.closeModals);
  expect(screen.queryAllByText(/is open/)).toHaveLength(0);
  expect(modalState.shouldClose).toBe(false);

  act(() => screen.getByText('Price').click());
  expect(screen.getByText('Price is open')).toBeTruthy();
});

it('forgets a request that no sheet was there to hear', () => {
  // Raised before a hook is mounted. The effect of the first mount lowers it, so the sheet opened
  // afterwards stays open.
  modalActions.closeModals();
  const { result } = renderHook(() => useModal());
  expect(modalState.shouldClose).toBe(false);
  act(() => result.current.openModal());
  expect(result.current.isShowing).toBe(true);
});
