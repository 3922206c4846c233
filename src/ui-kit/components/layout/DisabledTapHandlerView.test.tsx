import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisabledTapHandlerView } from './DisabledTapHandlerView';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('whoever taps a busy button impatiently does not press it again the moment that it is free', () => {
  const [send, onDisabledPress] = [vi.fn(), vi.fn()];
  const draw = (busy: boolean, disabled = busy) => (
    <DisabledTapHandlerView disabled={disabled} busy={busy} onPress={onDisabledPress}>
      <button type="button" onClick={send} />
    </DisabledTapHandlerView>
  );
  const tapAfter = (ms: number) => {
    act(() => vi.advanceTimersByTime(ms));
    const button = screen.getByRole('button');
    fireEvent.click(button.nextElementSibling ?? button);
  };
  const { rerender } = render(draw(false));
  tapAfter(0);
  rerender(draw(true));
  tapAfter(300);
  rerender(draw(false));
  for (const ms of [100, 300]) tapAfter(ms);
  // For a moment, something else is wrong with the order.
  rerender(draw(false, true));
  for (const ms of [300, 300]) tapAfter(ms);
  rerender(draw(false));
  for (const ms of [300, 300]) tapAfter(ms);
  expect([send.mock.calls.length, onDisabledPress.mock.calls.length]).toEqual([1, 3]);
  tapAfter(450);
  expect(send).toHaveBeenCalledTimes(2);
});

it('holds the keys that press while the button is busy and as long as they are hit in a hurry, and no others', () => {
  const draw = (busy: boolean) => (
    <DisabledTapHandlerView disabled={busy} busy={busy} onPress={() => {}}>
      <button type="button" />
    </DisabledTapHandlerView>
  );
  const getsThrough = (key: string, ms: number) => {
    act(() => vi.advanceTimersByTime(ms));
    return fireEvent.keyDown(screen.getByRole('button'), { key });
  };
  const { rerender } = render(draw(true));
  expect([getsThrough('Enter', 0), getsThrough(' ', 300), getsThrough('Tab', 0)]).toEqual([
    false,
    false,
    true,
  ]);
  rerender(draw(false));
  expect([300, 300, 300, 450].map((ms) => getsThrough('Enter', ms))).toEqual([false, false, false, true]);
});
