/*
 * Pins down who hears an event when observers fail, come, leave or attach twice. The calls they
 * log are compared in order.
 */
import { expect, test } from 'vitest';
import { Emitter } from './Emitter';

const setUp = () => ({ emitter: new Emitter<{ price: number; news: string }>(), calls: [] as string[] });

test('an event reaches its own observers in their order, past one that fails', () => {
  const { emitter, calls } = setUp();
  emitter.on('price', (price) => calls.push(`first ${price}`));
  // Its error must not escape `emit` either, or the test would end there.
  emitter.on('price', () => {
    throw new Error('broken');
  });
  emitter.on('news', (news) => calls.push(news));
  emitter.on('price', (price) => calls.push(`last ${price}`));
  emitter.emit('price', 7);
  expect(calls).toEqual(['first 7', 'last 7']);
});

test('an observer that leaves during an event makes nobody miss it, and one that comes waits for the next', () => {
  const { emitter, calls } = setUp();
  const leave = emitter.on('price', () => {
    leave();
    emitter.on('price', (price) => calls.push(`new ${price}`));
  });
  emitter.on('price', (price) => calls.push(`old ${price}`));
  emitter.emit('price', 1);
  emitter.emit('price', 2);
  // The new observer joined during event 1, so it first hears 2. The old one misses nothing,
  // although its neighbour left just before its turn.
  expect(calls).toEqual(['old 1', 'old 2', 'new 2']);
});

test('two owners of one function each detach their own share, and a stranger detaches nobody', () => {
  const { emitter, calls } = setUp();
  const observer = (news: string) => calls.push(news);
  emitter.on('news', observer);
  emitter.on('news', observer);
  // A function that was not attached must leave both shares in place.
  emitter.off('news', () => {});
  // Takes one of the two shares, so the event is heard once.
  emitter.off('news', observer);
  emitter.emit('news', 'once');
  expect(calls).toEqual(['once']);
  emitter.off('news', observer);
  expect(emitter.isObserved('news')).toBe(false);
});
