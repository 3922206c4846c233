/*
 * Renders two tabs with the first one selected, presses one of them and checks which handler hears
 * of it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { AnimatedTabs } from './AnimatedTabs';

const tabs = ['Price', 'Pips'].map((text, index) => ({ id: text, text, value: text, index }));

afterEach(cleanup);

// Pressed tab, `enabled`, the arguments expected in `onTabChange`, and the number of errors.
it.each([
  ['Pips', true, [[tabs[1]]], 0],
  ['Pips', false, [], 1],
  ['Price', true, [], 0],
  ['Price', false, [], 0],
])('a press on %s with enabled %s', (name, enabled, changes, errors) => {
  const handlers = { onTabChange: vi.fn(), onTabChangeError: vi.fn() };
  render(<AnimatedTabs tabs={tabs} selectedTab={tabs[0]!} enabled={enabled} {...handlers} />);
  fireEvent.click(screen.getByRole('tab', { name }));
  expect(handlers.onTabChange.mock.calls).toEqual(changes);
  expect(handlers.onTabChangeError).toHaveBeenCalledTimes(errors);
  // The handlers are mocks and `selectedTab` stays as it was, so even a reported press selects
  // nothing.
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Price');
});
