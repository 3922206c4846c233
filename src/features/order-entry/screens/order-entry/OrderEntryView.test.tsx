import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OrderEntryView } from './OrderEntryView';
import { orderEntryTestIds } from './orderEntryTestIds';

/**
 * Mock factories are lifted above ordinary declarations, so what they refer to is hoisted too.
 */
const layout = vi.hoisted(() => ({ width: 390, height: 500 }));
vi.mock('react-native', async (importActual) => ({
  ...(await importActual<object>()),
  // Nothing is laid out here. A click says how high the fields are now.
  ScrollView: ({ onLayout }: { onLayout: (event: object) => void }) => (
    <button type="button" onClick={() => onLayout({ nativeEvent: { layout } })} />
  ),
}));
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useIsFocused: () => true,
}));
vi.mock('@gorhom/portal', () => ({ PortalHost: () => null }));
vi.mock('#/platform/keyboard/KeyboardAvoider', () => ({
  KeyboardAvoider: ({ children }: { children: ReactNode }) => children,
}));
vi.mock('../../components/app-bar/OrderEntryAppBarComponent', () => ({
  OrderEntryAppBarComponent: () => null,
}));
// The main element marks the button's place, and whatever follows it as a sibling is the button's
// shield.
vi.mock('./parts/OrderBarComponent', () => ({ OrderBarComponent: () => <main /> }));
vi.mock('./parts/OrderKeyboardToolbarComponent', () => ({ OrderKeyboardToolbarComponent: () => null }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('takes no touch for half a second after it appears, and then none on a button that the keyboard has moved', () => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OrderEntryView viewModel={{} as never} params={{ symbol: 'EURUSD' }} />
    </SafeAreaInsetsContext>,
  );
  /** Whether something without any content lies over the whole screen, and over the button. */
  const readShields = () => {
    // The shield of the screen is its last child and empty. Once it has gone, the last child is
    // the area with the fields, which has content.
    const last = screen.getByTestId(orderEntryTestIds.screen).lastElementChild!;
    return [!last.hasChildNodes(), screen.getByRole('main').nextElementSibling !== null];
  };
  expect(readShields()).toEqual([true, true]);
  act(() => vi.advanceTimersByTime(500));
  expect(readShields()).toEqual([false, false]);
  // The height goes from undefined to 500, which brings back the button's shield alone.
  fireEvent.click(screen.getByRole('button'));
  expect(readShields()).toEqual([false, true]);
  act(() => vi.advanceTimersByTime(500));
  expect(readShields()).toEqual([false, false]);
});
