/*
 * Tests the dropdown field and the search field through what a user or a screen reader meets:
 * accessible names, presses and messages. Both are driven by props, so the tests change them with
 * `rerender` and check that a press does no more than call back.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { DropdownInputView } from './DropdownInputView';
import { SearchInputView } from './SearchInputView';

/**
 * Supplies insets of zero in place of a real provider. `rerender` keeps the wrapper, so it is
 * given just once per test.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

it('names the chosen value, or else the placeholder', () => {
  const onPress = vi.fn();
  // Shared by both renders, so that value, focus and disabling are all that changes between them.
  const field = { label: 'Country', placeholder: 'Choose one', onPress };
  // An empty string counts as no value, hence the placeholder in the name below.
  const { rerender } = render(<DropdownInputView {...field} value="" />, { wrapper });
  fireEvent.click(screen.getByRole('button', { name: 'Country, Choose one' }));
  expect(onPress).toHaveBeenCalledOnce();

  rerender(<DropdownInputView {...field} value="Cyprus" focused disabled />);
  // `focused` is what reports the button as expanded. Being disabled doesn't take it out of the
  // role query.
  const button = screen.getByRole('button', { name: 'Country, Cyprus', expanded: true });
  fireEvent.click(button);
  // The count includes the first click, so still one call means that the disabled field ignored
  // the second.
  expect(onPress).toHaveBeenCalledOnce();
});

// The message is passed in both rows, which shows that `error` alone decides here whether it
// appears.
it.each([
  [true, 1],
  [false, 0],
])('with error %s, shows the message %i times', (error, times) => {
  render(<DropdownInputView label="Country" error={error} errorMessage="Choose a country" />, { wrapper });
  // `queryAllByText` gives an empty list when nothing matches, where `getAllByText` would throw
  // and break the row with 0.
  expect(screen.queryAllByText('Choose a country')).toHaveLength(times);
});

it('leaves it to the owner to empty a search', () => {
  const onChangeText = vi.fn();
  const field = { testID: 'search', placeholder: 'Search', onChangeText };
  const { rerender } = render(<SearchInputView {...field} value="gold" />, { wrapper });
  fireEvent.click(screen.getByTestId('search.clear'));
  expect(onChangeText).toHaveBeenCalledExactlyOnceWith('');
  // The owner here never passes a new value, so the text has to stay although the clear button has
  // asked for ''.
  expect(screen.getByTestId<HTMLInputElement>('search').value).toBe('gold');

  rerender(<SearchInputView {...field} value="gold" isDisabled />);
  // A disabled field has no clear button at all, rather than one that ignores presses.
  expect(screen.queryByTestId('search.clear')).toBeNull();
});
