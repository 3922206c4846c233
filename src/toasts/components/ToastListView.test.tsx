import { act, cleanup, render } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { completeToast, type Toast, ToastType } from '../logic/toastOptions';
import { ToastListView } from './ToastListView';

const screen = { keyboardHeight: 0, barTop: 0 };

vi.mock('#/platform/keyboard/useKeyboardHeight', () => ({ useKeyboardHeight: () => screen.keyboardHeight }));
vi.mock('./ToastAnimation', () => ({ ToastAnimation: ({ offset }: { offset: number }) => <p>{offset}</p> }));

beforeEach(() => {
  vi.useFakeTimers();
  Object.assign(screen, { keyboardHeight: 0, barTop: 500 });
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
const next = completeToast({ title: 'B' }, '2');
const notice = completeToast({ type: ToastType.Notification }, '3');

/** `read` says how far from its edge of the screen each toast stands. */
const show = (first: readonly Toast[]) => {
  const draw = (toasts: readonly Toast[]) => (
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <nav>
        <KeepFreeView />
      </nav>
      <ToastListView toasts={toasts} onHide={vi.fn()} onClosePress={vi.fn()} onToastPress={vi.fn()} />
    </SafeAreaInsetsContext>
  );
  const { container, rerender } = render(draw(first));
  moveBar(500, 300);
  return {
    read: () => [...container.querySelectorAll('p')].map(({ textContent }) => Number(textContent)),
    change: (toasts: readonly Toast[]) => rerender(draw(toasts)),
  };
};

const moveBar = (barTop: number, ms: number) => {
  screen.barTop = barTop;
  act(() => vi.advanceTimersByTime(ms));
};

it('a toast does not run after a part that still moves, and goes back with it unless it is being read', () => {
  const { read, change } = show([toast]);
  expect(read()).toEqual([76]);
  for (const top of [450, 400, 350]) {
    moveBar(top, 100);
    expect(read()).toEqual([76]);
  }
  moveBar(300, 300);
  expect(read()).toEqual([276]);
  moveBar(500, 300);
  expect(read()).toEqual([76]);
  moveBar(300, 1500);
  moveBar(500, 300);
  expect(read()).toEqual([276]);

  // The sheet that has brought another message goes, and both come down with it.
  screen.barTop = 200;
  change([toast, next]);
  expect(read()).toEqual([376, 440]);
  moveBar(500, 300);
  expect(read()).toEqual([76, 140]);
});

it('toasts stand above the keyboard, those of the system below the way back, and one that goes makes room', () => {
  screen.keyboardHeight = 250;
  expect(
    show([{ ...toast, isVisible: false }, next, notice])
      .read()
      .slice(1),
  ).toEqual([266, 64]);
});
