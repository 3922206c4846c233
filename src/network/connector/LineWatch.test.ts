/*
 * Checks on a faked clock when LineWatch asks a line for a word and when it has it replaced.
 * Events are noted with the second they fell on, so the expected lists follow from 10 seconds of
 * patience, 5 for an answer, and patience that doubles after each failure.
 */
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

// In the first case the last word comes at second 4, so the question falls at 14; the answer time
// ends at 19 and a new silence of 10 leads to 29.
test.each<[string, boolean, (second: number) => boolean, string[]]>([
  ['a quiet line that answers stays', true, () => true, ['asked at 14', 'asked at 29', 'asked at 44']],
  [
    'one without an answer is replaced, and the next is given more time',
    true,
    () => false,
    ['asked at 14', 'replaced at 19', 'asked at 39', 'replaced at 44'],
  ],
  [
    'one that was dead from its first moment is replaced too',
    false,
    (second) => second > 15,
    ['asked at 10', 'replaced at 15', 'asked at 35', 'asked at 50'],
  ],
])('%s', (_, speaks, answers, expected) => {
  const { watch, events } = followLine(answers);
  for (let second = 1; second <= 50; second += 1) {
    vi.advanceTimersByTime(1000);
    if (speaks && second <= 4) watch.hear();
  }
  expect(events).toEqual(expected);
  watch.ask();
  // Asking clears the timer that was pending, so exactly one is left.
  expect(vi.getTimerCount()).toBe(1);
});

test('a connector that tells prices but answers no question has its lines replaced less and less often', () => {
  const replaced: number[] = [];
  const start = performance.now();
  const open = () => {
    watch.start();
    // What it was asked for comes at once, and says nothing of the time after that.
    setTimeout(() => watch.hear(), 1000);
  };
  const replace = () => {
    replaced.push(Math.round((performance.now() - start) / 1000));
    open();
  };
  const watch = new LineWatch({ ask: () => {}, replace });
  open();
  vi.advanceTimersByTime(600_000);
  // Each round takes 1 second to the first word, then the patience, then 5 for the answer: 1 + 10
  // + 5 = 16, and 16 + 1 + 20 + 5 = 42.
  expect(replaced).toEqual([16, 42, 88, 174, 340]);

  // One that speaks by itself has no need to answer.
  for (let second = 0; second <= 400; second += 1) {
    watch.hear();
    vi.advanceTimersByTime(1000);
  }
  replaced.length = 0;
  vi.advanceTimersByTime(15_000);
  expect(replaced.length).toBe(1);
});
