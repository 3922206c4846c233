/*
 * Plays a button through free, busy, free, disabled and free again on fake timers, pressing it
 * impatiently all along. It runs once with taps, which land on the layer over the button, and once
 * with clicks on the button itself.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Pressable } from '#/platform/controls/Pressable';
import { DisabledTapHandlerView } from './DisabledTapHandlerView';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The layer, while it is there, is the button's next sibling and takes the tap as it would from a
 * finger.
 */
const tap = (button: HTMLElement) => fireEvent.click(button.nextElementSibling ?? button);

it.each([
  ['taps', tap, 3],
  // These reach the button itself, and not what lies over it.
  ['uses a key or a screen reader', fireEvent.click, 0],
])(
  'whoever %s impatiently does not press a busy button again the moment that it is free',
  (_, press, told) => {
    const [send, onDisabledPress] = [vi.fn(), vi.fn()];
    const draw = (busy: boolean, disabled = busy) => (
      <DisabledTapHandlerView disabled={disabled} busy={busy} onPress={onDisabledPress}>
        <Pressable
          accessibilityRole="button"
          accessibilityState={{ busy }}
          disabled={disabled}
          onPress={send}
        />
      </DisabledTapHandlerView>
    );
    const pressAfter = (ms: number) => {
      act(() => vi.advanceTimersByTime(ms));
      press(screen.getByRole('button'));
    };
    const { rerender } = render(draw(false));
    pressAfter(0);
    rerender(draw(true));
    pressAfter(300);
    rerender(draw(false));
    // 400 ms have passed by the second press, but the first one restarted the rest, so only 300 of
    // it are over.
    for (const ms of [100, 300]) pressAfter(ms);
    // For a moment, something else is wrong with the order.
    rerender(draw(false, true));
    for (const ms of [100, 100]) pressAfter(ms);
    rerender(draw(false));
    for (const ms of [100, 300]) pressAfter(ms);
    // The one send is the very first press. Taps are told three times, once while busy and twice
    // while disabled; the four on a resting button are swallowed.
    expect([send.mock.calls.length, onDisabledPress.mock.calls.length]).toEqual([1, told]);
    pressAfter(450);
    expect(send).toHaveBeenCalledTimes(2);
  },
);
