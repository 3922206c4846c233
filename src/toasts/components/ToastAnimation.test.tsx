/*
 * Tests which movements wipe a toast away, without a real gesture. The mocked `usePanGesture`
 * keeps the handlers that it is given, and each case calls `onDeactivate` with a finger of its
 * own.
 */
import { act, cleanup, render } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { ToastAnimation } from './ToastAnimation';

type Finger = { canceled: boolean; translationX: number; velocityX: number };

/**
 * Hoisted, because the factories of `vi.mock` run before an ordinary constant of this module would
 * be set.
 */
const pan = vi.hoisted(() => ({}) as { onDeactivate: (finger: Finger) => void });

vi.mock('react-native-gesture-handler', () => ({
  GestureDetector: ({ children }: PropsWithChildren) => children,
  usePanGesture: (handlers: object) => Object.assign(pan, handlers),
}));
vi.mock('react-native-worklets', () => ({ scheduleOnRN: (run: () => void) => run() }));

afterEach(cleanup);

// The quick one moves only 30 of the 80 needed, but -900 × -1 gives a speed of 900, above 600. The
// one on its way back is past 80, but its speed is -50.
it.each<[string, Partial<Finger>, boolean]>([
  ['far to the right', { translationX: 100 }, true],
  ['far to the left', { translationX: -100 }, true],
  ['quickly', { translationX: -30, velocityX: -900 }, true],
  ['not far enough', { translationX: 50 }, false],
  ['far, and is on its way back', { translationX: 100, velocityX: -50 }, false],
  ['far when the phone takes it away', { translationX: 100, canceled: true }, false],
])('a finger that goes %s: %o', (_, finger, isWipedAway) => {
  const onHide = vi.fn();
  render(
    <ToastAnimation isAtTop={false} onHide={onHide} onPlaced={vi.fn()}>
      {null}
    </ToastAnimation>,
  );
  act(() => pan.onDeactivate({ canceled: false, translationX: 0, velocityX: 0, ...finger }));
  expect(onHide).toHaveBeenCalledTimes(isWipedAway ? 1 : 0);
});
