/*
 * Renders rows of the kit into a DOM and checks what a user can do with them: which taps reach a
 * callback, how often, and what counts as a button. The tests render inside `wrapper`, and the DOM
 * is cleared after each one, so the IDs and roles they find are their own.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { ToggleSwitchView } from '../checkboxes/ToggleSwitchView';
import { InfoRowView } from './InfoRowView';
import { MultipleSelectionView } from './MultipleSelectionView';
import { RedirectionRowView } from './RedirectionRowView';
import { ValidationLabelView } from './ValidationLabelView';

/**
 * Supplies zero insets directly, so no provider has to measure a screen first.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

it('toggles an option once, wherever it is tapped, and none that is disabled', () => {
  const onOptionToggle = vi.fn();
  const option = { selected: false, mode: 'default' } as const;
  render(
    <MultipleSelectionView
      testID="income"
      options={[
        { ...option, id: 'salary', label: 'Salary', testID: 'salary' },
        { ...option, id: 'loan', label: 'Loan', testID: 'loan', disabled: true },
      ]}
      onOptionToggle={onOptionToggle}
    />,
    { wrapper },
  );
  // Each option is clicked twice, on its own test ID and on the one built from the list's. Two
  // calls for 'salary' mean that neither click counted double; 'loan' adds none.
  for (const id of ['salary', 'loan']) {
    fireEvent.click(screen.getByTestId(id));
    fireEvent.click(screen.getByTestId(`income.MultipleSelectionView.${id}`));
  }
  expect(onOptionToggle.mock.calls).toEqual([['salary'], ['salary']]);
});

it('leaves a switch in a row without an action of its own within reach', () => {
  const toggle = <ToggleSwitchView checked={false} onToggle={() => {}} accessibilityLabel="Alerts" />;
  render(<InfoRowView mode="default" label="Price alerts" rightIconElement={toggle} />, { wrapper });
  // `closest` starts at the switch and climbs, so a row that marks itself disabled for want of an
  // action would fail here.
  expect(screen.getByRole('switch').closest('[aria-disabled=true]')).toBeNull();
});

it('spins while it loads, and still takes taps', () => {
  const onPress = vi.fn();
  render(<RedirectionRowView loading size="lg" label="Settings" testID="row" onPress={onPress} />, {
    wrapper,
  });
  // The click lands on the loader and has to reach the row's handler from there.
  fireEvent.click(screen.getByTestId('row.loader'));
  expect(onPress).toHaveBeenCalledOnce();
});

it.each([
  [{ onPress: () => {} }, 1],
  [{ onPress: () => {}, disabled: true }, 0],
  [{}, 0],
])('is a button only with an action that can be taken: %o', (props, count) => {
  render(<ValidationLabelView text="Send again" {...props} />, { wrapper });
  // The query returns an empty list when nothing matches, where `getAllByRole` would throw in the
  // two cases of 0.
  expect(screen.queryAllByRole('button')).toHaveLength(count);
});
