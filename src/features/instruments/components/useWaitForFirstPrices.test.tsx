/*
 * Runs the hook with fake timers through both ways in which its wait can end: a price that
 * arrives, or the time limit.
 */
import { act, renderHook } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SymbolStore } from '../stores/SymbolStore';
import { useWaitForFirstPrices } from './useWaitForFirstPrices';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each(['a price comes', 'none comes in time'])('waits from the first names until %s, once', (ending) => {
  const symbol = observable({ item: null as object | null });
  const marketDataStore = { get: () => symbol as SymbolStore };
  const { result, rerender } = renderHook((names) => useWaitForFirstPrices(marketDataStore, names), {
    initialProps: [] as string[],
  });
  // A second without names uses up none of the wait, which starts with the first names.
  act(() => vi.advanceTimersByTime(1000));
  rerender(['A']);
  // One millisecond short of the limit of 250.
  act(() => vi.advanceTimersByTime(249));
  expect(result.current).toBe(true);

  if (ending === 'a price comes') act(() => void runInAction(() => Object.assign(symbol, { item: {} })));
  else act(() => vi.advanceTimersByTime(1));
  expect(result.current).toBe(false);
  // Other names after the end don't start a second wait.
  rerender(['B']);
  expect(result.current).toBe(false);
});
