/*
 * Checks TabsView as its owner and a keyboard user meet it: which presses are reported, and where
 * the arrow keys move the focus. The tabs are controlled, and neither test ever changes `value`.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { TabsView } from './TabsView';

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

/**
 * The disabled option comes first, so going on from the last one has to pass it.
 */
const options = [
  { value: 'market', label: 'Market', disabled: true },
  { value: 'limit', label: 'Limit' },
  { value: 'stop', label: 'Stop' },
];

it('reports every press but those on disabled options, and leaves the selection to its owner', () => {
  const onValueChange = vi.fn();
  render(<TabsView options={options} value="limit" onValueChange={onValueChange} />, { wrapper });
  // 'Limit' is selected already, and its press is reported all the same.
  for (const { label } of options) fireEvent.click(screen.getByText(label));
  expect(onValueChange.mock.calls).toEqual([['limit'], ['stop']]);
  // 'Stop' was pressed last, but `value` is still 'limit', so the selection has not moved.
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Limit');
});

it('leads from tab to tab with the arrow keys, past disabled ones', () => {
  render(<TabsView options={options} value="limit" onValueChange={() => {}} />, { wrapper });
  const [, limit, stop] = screen.getAllByRole('tab');
  limit!.focus();
  fireEvent.keyDown(limit!, { key: 'ArrowRight' });
  expect(document.activeElement).toBe(stop);
  // From the last tab the focus goes round to the start and skips the disabled 'Market'.
  fireEvent.keyDown(stop!, { key: 'ArrowRight' });
  expect(document.activeElement).toBe(limit);
});
