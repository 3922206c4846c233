/*
 * Feeds an observable box through a throttled value into an autorun and compares what the autorun
 * saw, while fake timers move the clock.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ThrottledValue } from './ThrottledValue';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const setUp = (delay: number) => {
  const price = observable.box(1);
  const throttled = new ThrottledValue(() => price.get(), { delay, name: 'price' });
  const seen: number[] = [];
  const stop = autorun(() => seen.push(throttled.get()));
  return { set: (value: number) => runInAction(() => price.set(value)), throttled, seen, stop };
};

it('changes at most once per interval and always brings the last value of a burst', () => {
  const { set, seen, throttled, stop } = setUp(500);
  // The first change passes at once. 3 and 4 wait for one beat, which reads the source when it
  // fires and so finds 4.
  set(2);
  set(3);
  set(4);
  expect(seen).toEqual([1, 2]);
  vi.advanceTimersByTime(500);
  expect(seen).toEqual([1, 2, 4]);

  stop();
  set(5);
  vi.advanceTimersByTime(1000);
  expect(seen).toEqual([1, 2, 4]);
  // With no observer left, `get` reads the source directly.
  expect(throttled.get()).toBe(5);
  expect(vi.getTimerCount()).toBe(0);
});

it('follows at once without a delay', () => {
  const { set, seen } = setUp(0);
  set(2);
  set(3);
  expect(seen).toEqual([1, 2, 3]);
});

it('those that wait for the same interval change together', () => {
  // Beats fall on multiples of the delay. From 0 the next is at 500, so the changes at 0 and 100
  // share it, and the sum goes from 4 to 6 without a 5.
  vi.setSystemTime(0);
  const [one, other] = [setUp(500), setUp(500)];
  one.set(2);
  other.set(2);
  const drawings: number[] = [];
  const stop = autorun(() => drawings.push(one.throttled.get() + other.throttled.get()));
  one.set(3);
  vi.advanceTimersByTime(100);
  other.set(3);
  vi.advanceTimersByTime(500);
  expect(drawings).toEqual([4, 6]);
  for (const end of [stop, one.stop, other.stop]) end();
});
