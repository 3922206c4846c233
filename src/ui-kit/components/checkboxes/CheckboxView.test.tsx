/*
 * Checks that a checkbox reports taps without changing itself, and that a disabled one reports
 * none.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { CheckboxView } from './CheckboxView';

/**
 * Gives zero insets to whatever reads the safe area context beneath it.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

it('reports a tap once and leaves the change to its owner', () => {
  const onToggle = vi.fn();
  render(<CheckboxView label="Market news" checked={false} onToggle={onToggle} />, { wrapper });
  // The click lands on the label, so this also shows that the text belongs to the touch area.
  fireEvent.click(screen.getByText('Market news'));
  expect(onToggle).toHaveBeenCalledOnce();
  // The `checked` prop was not changed, so the state must still be false.
  expect(screen.getByRole('checkbox').getAttribute('aria-checked')).toBe('false');
});

it('takes no taps while disabled', () => {
  const onToggle = vi.fn();
  render(<CheckboxView checked disabled onToggle={onToggle} />, { wrapper });
  fireEvent.click(screen.getByRole('checkbox'));
  expect(onToggle).not.toHaveBeenCalled();
});
