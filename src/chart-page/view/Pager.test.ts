/*
 * Runs the pager on a plain view object and Vitest's fake clock, which moves `Date.now` as well as
 * the timers. The messages collected in `sent` are what each test judges.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { MessageFromPage } from '../messages/MessageFromPage';
import { Pager } from './Pager';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * 100 bars fit and 20 places before the oldest are empty, so every check finds older bars wanted.
 */
const atTheEdge = () => {
  const sent: MessageFromPage[] = [];
  const view = { barsInView: 100, barsBefore: -20 };
  const pager = new Pager(view, (message) => sent.push(message));
  pager.hasMoreData = true;
  return { pager, sent, view };
};

test('a zoom beyond the bars is told once, when it has come to rest', () => {
  const { pager, sent } = atTheEdge();
  // Steps 16 ms apart keep restarting the 150 ms rest, and a pan is ignored while that timer runs.
  // The 120 asked for is 100 - (-20).
  for (let step = 0; step < 20; step++) {
    pager.onViewChange('zoom');
    pager.onViewChange('pan');
    vi.advanceTimersByTime(16);
  }
  vi.runAllTimers();
  expect(sent).toEqual([{ zoomLevelChanged: { maxCandles: 100 } }, { zoomEnded: { minCandles: 120 } }]);
});

test('a request that got no answer is repeated by a later pan, not by the next', () => {
  const { pager, sent } = atTheEdge();
  pager.onViewChange('pan');
  pager.onViewChange('pan');
  vi.advanceTimersByTime(6000);
  expect(sent).toHaveLength(1);
  pager.onViewChange('pan');
  expect(sent).toHaveLength(2);
});

test('a request that got no answer is repeated at once by coming back to the edge, not by wavering near it', () => {
  const { pager, sent, view } = atTheEdge();
  const panThrough = (...places: number[]) => {
    for (const barsBefore of places) {
      view.barsBefore = barsBefore;
      pager.onViewChange('pan');
    }
  };
  // The request goes out at 20, within the lead of 25 bars. Only 60 passes the 50 that ends the
  // wait early.
  panThrough(20, 30, 20, 30, -20);
  expect(sent).toHaveLength(1);
  panThrough(60, 20, 0);
  expect(sent).toHaveLength(2);
});

test('answers without older bars do not keep the page asking for ever', () => {
  const { pager, sent } = atTheEdge();
  for (let answer = 0; answer < 10; answer++) {
    pager.onAnswer(false);
    vi.runAllTimers();
  }
  // The third answer in vain stops the asking.
  expect(sent).toHaveLength(2);
});
