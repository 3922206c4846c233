import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LineWatch } from './LineWatch';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const followLine = (answers: (second: number) => boolean) => {
  const events: string[] = [];
  const second = () => Math.round(performance.now() / 1000) - start;
  const note = (event: string) => events.push(`${event} at ${second()}`);
  const start = Math.round(performance.now() / 1000);
  const watch = new LineWatch({
    ask: () => {
      note('asked');
      if (answers(second())) watch.hear();
    },
    replace: () => {
      note('replaced');
      watch.start();
    },
  });
  watch.start();
  return { watch, events };
};

test.each<[string, boolean, (second: number) => boolean, string[]]>([
  ['a quiet line that answers stays', true, () => true, ['asked at 14', 'asked at 29']],
  [
    'one without an answer is replaced, and the next not before it has spoken',
    true,
    () => false,
    ['asked at 14', 'replaced at 19', 'asked at 29'],
  ],
  ['one that never spoke stays', false, () => false, ['asked at 10', 'asked at 25']],
])('%s', (_, speaks, answers, expected) => {
  const { watch, events } = followLine(answers);
  for (let second = 1; second <= 35; second += 1) {
    vi.advanceTimersByTime(1000);
    if (speaks && second <= 4) watch.hear();
  }
  expect(events).toEqual(expected);
  watch.ask();
  expect(vi.getTimerCount()).toBe(1);
});
