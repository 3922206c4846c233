/*
 * Checks which mounted parts keptParts measures and when its subscribers are told of a change.
 * Sizes come from a mocked getBoundingClientRect, and a hand-made navigation object lets a test
 * fire focus and blur itself.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, cleanup, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { ButtonView } from '../buttons/ButtonView';
import { KeepFreeView, keptParts } from './KeepFreeView';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

const part = <KeepFreeView />;
/**
 * Changed in place: addListener puts the component's listeners over the empty functions, and the
 * flag is what navigation.isFocused reports.
 */
const screen = { isFocused: true, focus: () => {}, blur: () => {} };
const navigation = {
  isFocused: () => screen.isFocused,
  addListener: (event: 'focus' | 'blur', listener: () => void) => {
    screen[event] = listener;
    return () => {};
  },
};
const inSheet = (isOpen: boolean) => (
  <ModalLayer isOpen={isOpen} onEscape={() => {}}>
    {part}
  </ModalLayer>
);

// The number after the content is the height that every element reports, the last one how many
// parts count. Both buttons report 48, so it is not the height that leaves the small one out.
it.each<[string, ReactNode, number, number]>([
  ['of an open sheet', inSheet(true), 48, 1],
  ['of a sheet that goes', inSheet(false), 48, 0],
  ['that is folded away', part, 0, 0],
  ['that is a button of the screen', <ButtonView key="" text="Buy" />, 48, 1],
  ['that is a small button in its content', <ButtonView key="" text="Explore" size="s" />, 48, 0],
])('messages keep clear of a part %s, %i high: %i', (_, content, height, count) => {
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 320, height));
  const { unmount } = render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>{content}</SafeAreaInsetsContext>,
  );
  expect(keptParts.measure()).toHaveLength(count);
  unmount();
  // An unmounted part must leave the shared list, or it would also count in the cases that follow.
  expect(keptParts.measure()).toEqual([]);
});

it('only the parts of the screen in front count, and a change of screens is told', () => {
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 320, 48));
  const onChange = vi.fn();
  const stop = keptParts.subscribe(onChange);
  const { unmount } = render(<NavigationContext value={navigation as never}>{part}</NavigationContext>);
  // Calls made while mounting are dropped, so that the next count covers the blur alone.
  onChange.mockClear();
  // The flag changes before the listener runs, so that a check of the focus from there on sees the
  // new value.
  screen.isFocused = false;
  act(() => screen.blur());
  expect([onChange.mock.calls.length, keptParts.measure()]).toEqual([1, []]);
  onChange.mockClear();
  screen.isFocused = true;
  act(() => screen.focus());
  expect([onChange.mock.calls.length, keptParts.measure().length]).toEqual([1, 1]);
  unmount();
  // The count was not cleared after the focus, so the second call is the one for unmounting.
  expect(onChange).toHaveBeenCalledTimes(2);
  stop();
});
