/*
 * Tests where the two stacks lie, with the real placing logic on made-up measurements.
 * `ToastAnimation` is replaced by an `output` element, and `read` takes the span of each toast
 * from the inline style of the stack around it. Fake timers control when `useStackPlaces` looks
 * again.
 */
import { act, cleanup, render } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { completeToast, type Toast, ToastType } from '../logic/toastOptions';
import { ToastListView } from './ToastListView';

const screen = { keyboardHeight: 0, barTop: 0 };

vi.mock('#/platform/keyboard/useKeyboardHeight', () => ({ useKeyboardHeight: () => screen.keyboardHeight }));
vi.mock('./ToastAnimation', () => ({ ToastAnimation: () => <output /> }));

beforeEach(() => {
  vi.useFakeTimers();
  Object.assign(screen, { keyboardHeight: 0, barTop: 500 });
  // What is inside the `nav` reaches from `barTop` to the foot at 568; every other element fills
  // the whole 320 by 568.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    const top = this.closest('nav') ? screen.barTop : 0;
    return new DOMRect(0, top, 320, 568 - top);
  });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const toast = completeToast({ title: 'A' }, '1');
const notice = completeToast({ type: ToastType.Notification }, '2');

/** `read` says from where to where the stack of each toast lies. */
const show = (shown: readonly Toast[]) => {
  const draw = (toasts: readonly Toast[], isTradingBlock = false) => (
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <nav>
        <KeepFreeView key={screen.barTop} isTradingBlock={isTradingBlock} />
      </nav>
      <ToastListView
        toasts={toasts}
        onHide={vi.fn()}
        onClosePress={vi.fn()}
        onToastPress={vi.fn()}
        onPlaced={vi.fn()}
      />
    </SafeAreaInsetsContext>
  );
  // Drawn empty first, so that the toasts come to an area and a kept part that are already there.
  const { container, rerender } = render(draw([]));
  rerender(draw(shown));
  return {
    read: () =>
      [...container.querySelectorAll('output')].map(({ parentElement }) => {
        const { top, height } = parentElement!.style;
        const from = Number.parseFloat(top);
        return [Math.round(from), Math.round(from + Number.parseFloat(height))];
      }),
    moveBar: (barTop: number, isTradingBlock?: boolean) => {
      // A new `barTop` also changes the key of `KeepFreeView`, so React mounts it anew.
      screen.barTop = barTop;
      rerender(draw(shown, isTradingBlock));
    },
  };
};

it('a toast follows what stands at the foot in one move, once that has come to rest', () => {
  const { read, moveBar } = show([toast]);
  // The stack ends at 492, the margin of 8 above the bar at 500.
  expect(read()).toEqual([[294, 492]]);
  for (const top of [480, 460, 440]) {
    moveBar(top);
    act(() => vi.advanceTimersByTime(100));
    expect(read()).toEqual([[294, 492]]);
  }
  act(() => vi.advanceTimersByTime(400));
  expect(read()).toEqual([[234, 432]]);
  // A sheet that still slides in on a busy device.
  screen.barTop = 420;
  // Nothing announces this move. The late look finds it, 1000 after the last announced one: 100 +
  // 400 + 600 have passed by then.
  act(() => vi.advanceTimersByTime(600));
  expect(read()).toEqual([[214, 412]]);
});

it('toasts stand above the keyboard, over a trading block and from the system below the header', () => {
  screen.keyboardHeight = 250;
  const { read, moveBar } = show([{ ...toast, isVisible: false }, toast, notice]);
  // The hidden toast has no span. The notice comes first, as the upper stack is drawn first: it
  // starts at 56 + 8 = 64. The other ends above the keyboard, at 568 - 250 - 8 = 310.
  expect(read()).toEqual([
    [64, 162],
    [212, 310],
  ]);
  // The bar stays where it is; only the trading block is new, and it sends both toasts to the
  // upper stack.
  moveBar(500, true);
  act(() => vi.advanceTimersByTime(400));
  expect(read()).toEqual([
    [64, 162],
    [64, 162],
  ]);
});
