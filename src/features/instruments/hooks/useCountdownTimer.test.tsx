/*
 * Checks the countdown hook against a fake clock, counting the pending timers as well as the
 * seconds, so that an interval left running would show.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { connectorLead } from '#/network/connector/connectorTime';
import { useCountdownTimer } from './useCountdownTimer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const inMs = (ms: number) => new Date(Date.now() + ms);
const count = (initialProps?: Date) => renderHook((target) => useCountdownTimer(target), { initialProps });

it('counts whole seconds down and stops at 0', () => {
  // 1900 ms are rounded down to 1. A second later 900 ms are left, which gives 0 and ends the
  // interval.
  const { result } = count(inMs(1900));
  expect(result.current).toBe(1);
  act(() => void vi.advanceTimersByTime(1000));
  expect([result.current, vi.getTimerCount()]).toEqual([0, 0]);
});

it("goes by the connector's clock, also when the device turns out to be wrong meanwhile", () => {
  const { result } = count(inMs(5000));
  // The lead is shared by the whole module, so it is put back for the tests that follow.
  onTestFinished(() => runInAction(() => connectorLead.set(0)));
  runInAction(() => connectorLead.set(-60_000));
  act(() => void vi.advanceTimersByTime(1000));
  // 4 seconds are left by the device, and a lead of minus 60 adds 60.
  expect(result.current).toBe(64);
});

it.each([undefined, new Date(0)])('starts no timer for the target %s', (target) => {
  expect([count(target).result.current, vi.getTimerCount()]).toEqual([0, 0]);
});

it('follows a new target at once, and leaves no timer behind', () => {
  const { result, rerender, unmount } = count(inMs(5000));
  rerender(inMs(60_000));
  // One timer, not two: the interval of the old target is cleared when the target changes.
  expect([result.current, vi.getTimerCount()]).toEqual([60, 1]);
  unmount();
  expect(vi.getTimerCount()).toBe(0);
});
