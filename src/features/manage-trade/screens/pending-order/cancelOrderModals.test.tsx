/*
 * Puts the newer and the legacy cancel question through the same check. In front, the modal has to
 * be open and shielded with nothing closed; without focus it has to be gone, with the close
 * handler called once. Focus and the confirmation modal are mocked, so the test covers what the
 * two components pass on.
 */
import { cleanup, render, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import type { ConfirmationModalProps } from '#/legacy-ui/components/modals/ConfirmationModal';
import { CancelOrderModal as OlderModal } from './legacy/CancelOrderModal';
import { CancelOrderModal } from './parts/CancelOrderModal';

/**
 * Vitest moves vi.mock above the imports, so the object that the mock reads has to be hoisted too.
 * The test changes the focus on this object.
 */
const navigation = vi.hoisted(() => ({ isFocused: true }));
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => navigation.isFocused }));
// Turns the props into text: nothing when hidden, 'open' when shielded, and a longer sentence when
// the shield is missing, which fails the comparison.
vi.mock('#/legacy-ui/components/modals/ConfirmationModal', () => ({
  ConfirmationModal: ({ isShowing, isShielded }: ConfirmationModalProps) => (
    <main>{isShowing && (isShielded ? 'open' : 'open to the second half of a double tap')}</main>
  ),
}));
afterEach(cleanup);

it.each<[string, ComponentType<{ model: never }>]>([
  ['newer', CancelOrderModal],
  ['older', OlderModal],
])(
  'the %s question before an order is cancelled takes no second tap, and ends with its screen',
  (_, Modal) => {
    const close = vi.fn();
    // Carries two sets of names for being visible and for closing. Both closing handlers are the
    // same spy, so one count serves both modals.
    const model = {
      order: {},
      isConfirmationModalVisible: true,
      onConfirmationModalHide: close,
      isCancelModalShowing: true,
      closeCancelModal: close,
      symbolName: 'EURUSD',
    } as never;
    navigation.isFocused = true;
    const { rerender } = render(<Modal key="in front" model={model} />);
    expect([screen.getByRole('main').textContent, close.mock.calls.length]).toEqual(['open', 0]);
    navigation.isFocused = false;
    // The new key mounts the modal afresh. With the old key and the same model, an observer would
    // skip the render and never ask for the changed focus.
    rerender(<Modal key="covered" model={model} />);
    expect([screen.getByRole('main').textContent, close.mock.calls.length]).toEqual(['', 1]);
  },
);
