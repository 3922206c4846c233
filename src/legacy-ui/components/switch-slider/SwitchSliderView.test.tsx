/*
 * Drives the slider in a DOM through its tabs and reads the result from their selected state, the
 * callback and the width of the track. `initialValue` stays 0 throughout, so a change of the
 * chosen tab comes from the slider's own state.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, test, vi } from 'vitest';
import { SwitchSliderView } from './SwitchSliderView';

const tabs = ['sell', 'buy'].map((title) => ({
  title,
  colorActive: '#0064FA',
  colorTitleActive: '#FFFFFF',
  colorTitleInactive: '#000000',
}));

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

afterEach(cleanup);

/**
 * Sends both halves of a key press, since a control may act on either of them.
 */
const press = (element: HTMLElement, key: string) => {
  fireEvent.keyDown(element, { key });
  fireEvent.keyUp(element, { key });
};

/**
 * Throws when no tab or more than one is selected, so it also checks that exactly one is.
 */
const getChosen = () => screen.getByRole('tab', { selected: true }).textContent;

test('a key selects the segment in focus once', async () => {
  const onSelect = vi.fn();
  render(<SwitchSliderView tabs={tabs} initialValue={0} onSelect={onSelect} />, { wrapper });
  press(screen.getByRole('tab', { name: 'buy' }), 'Enter');
  await vi.waitFor(() => expect(getChosen()).toBe('buy'));
  press(screen.getByRole('tab', { name: 'sell' }), ' ');
  await vi.waitFor(() => expect(getChosen()).toBe('sell'));
  // One entry for each key, in order: 1 is 'buy' and 0 is 'sell'. A press handled twice would add
  // an entry.
  expect(onSelect.mock.calls).toEqual([[1], [0]]);
});

test('a disabled slider ignores keys', async () => {
  const onSelect = vi.fn();
  render(<SwitchSliderView tabs={tabs} initialValue={0} onSelect={onSelect} disabled />, { wrapper });
  press(screen.getByRole('tab', { name: 'buy' }), 'Enter');
  // Lets promise callbacks that are already waiting run, so that a late call would be seen.
  await Promise.resolve();
  expect(onSelect).not.toHaveBeenCalled();
});

test('a slider over the full width follows the window', () => {
  // The window's width is read from this property, and the resize event makes it be read again.
  const window = vi.spyOn(document.documentElement, 'clientWidth', 'get');
  const resizeTo = (width: number) => {
    window.mockReturnValue(width);
    act(() => dispatchEvent(new Event('resize')));
  };
  const getWidth = () => screen.getByRole('tablist').style.width;
  // Set before the first render: 390 - 32 of page padding gives 358, and later 320 - 32 gives 288.
  resizeTo(390);
  render(<SwitchSliderView tabs={tabs} initialValue={0} onSelect={vi.fn()} fullScreen />, { wrapper });
  expect(getWidth()).toBe('358px');
  resizeTo(320);
  expect(getWidth()).toBe('288px');
  window.mockRestore();
});
