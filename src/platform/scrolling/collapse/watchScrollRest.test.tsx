/*
 * Plays keys and touches to `watchScrollRest` on a fake clock.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { watchScrollRest } from './watchScrollRest.web';

it('scrolling that goes on after a pause keeps the direction of its key, until a finger takes over', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const scroller = document.createElement('div');
  scroller.scrollTop = 200;
  const steps: unknown[] = [];
  onTestFinished(watchScrollRest(scroller, (step) => steps.push(step)));
  // Waits for longer than the 140 ms that count as rest, so a report is due unless a finger holds
  // the view.
  const scrollTo = (offset: number) => {
    scroller.scrollTop = offset;
    scroller.dispatchEvent(new Event('scroll'));
    vi.advanceTimersByTime(200);
  };

  scroller.dispatchEvent(new Event('keydown'));
  scrollTo(160);
  scrollTo(150);
  expect(steps).toEqual(['up', 'up']);

  // The touch also ends the key's step, so the report after its release has no direction.
  scroller.dispatchEvent(new Event('touchstart'));
  scrollTo(120);
  expect(steps).toHaveLength(2);
  window.dispatchEvent(new Event('touchend'));
  vi.advanceTimersByTime(200);
  expect(steps).toEqual(['up', 'up', undefined]);
});
