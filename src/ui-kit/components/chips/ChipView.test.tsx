/*
 * Renders chips into a DOM and checks two things: whether a press reaches the owner, and which
 * colour the label gets. The wrapper supplies zero safe area insets.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { ChipView } from './ChipView';

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

it('takes presses unless it is disabled', () => {
  const press = vi.fn();
  const { rerender } = render(<ChipView preset="outlined" label="Gold" onPress={press} />, { wrapper });
  fireEvent.click(screen.getByText('Gold'));
  // The same chip is drawn again with `disabled`, so the one call counted at the end must come
  // from the first click.
  rerender(<ChipView preset="outlined" label="Gold" onPress={press} disabled />);
  fireEvent.click(screen.getByText('Gold'));
  expect(press).toHaveBeenCalledOnce();
});

it('is grey without an action, unless it is a tag that only shows something', () => {
  render(
    <>
      <ChipView preset="active" label="Disabled" onPress={() => {}} disabled />
      <ChipView preset="active" label="No action" />
      <ChipView preset="active" label="Tag" disabled={false} />
    </>,
    { wrapper },
  );
  // Colours are compared with those of a disabled chip instead of a fixed value, so the theme may
  // change its grey without breaking this.
  const getColor = (label: string) => getComputedStyle(screen.getByText(label)).color;
  expect(getColor('No action')).toBe(getColor('Disabled'));
  expect(getColor('Tag')).not.toBe(getColor('Disabled'));
});
