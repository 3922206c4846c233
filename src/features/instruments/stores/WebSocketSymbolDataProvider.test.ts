/*
 * Checks which subscribe and unsubscribe messages result from rows coming and going, with fake
 * timers in place of the real pauses. The stub client notes each call in `sent` as a sign and the
 * joined names, such as `+A,B`, so that order and grouping show in one array. The common set-up
 * starts a provider and lets it subscribe to A and B, which is why `sent` begins with `+A,B`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { NetworkStore } from '#/network/NetworkStore';
import { WebSocketSymbolDataProvider } from './WebSocketSymbolDataProvider';

let provider: WebSocketSymbolDataProvider;
let sent: string[];
let connect: (() => void) | undefined;

const createProvider = () => {
  const connectorWebSocketClient = {
    subscribeMarketData: ({ symbol }: { symbol: string[] }) => sent.push(`+${symbol}`),
    unsubscribeMarketData: ({ symbol }: { symbol: string[] }) => sent.push(`-${symbol}`),
    // Calling `connect` plays a new connection. The disposer empties it, so after a clear
    // `connect?.()` reaches nobody.
    onConnect: (observer: () => void) => {
      connect = observer;
      return () => (connect = undefined);
    },
  };
  return new WebSocketSymbolDataProvider({
    activeTradingAccountStore: { requestAccountId: '' },
    networkStore: { connectorWebSocketClient } as unknown as NetworkStore,
  });
};

beforeEach(async () => {
  vi.useFakeTimers();
  sent = [];
  provider = createProvider();
  await provider.initializer.start();
  // B is held by two rows, so that taking one away leaves it on screen.
  for (const name of ['A', 'B', 'B']) provider.add(name);
  // Runs out the 10 ms pause before subscribing, so that `+A,B` is out before a test begins.
  vi.advanceTimersByTime(10);
});

afterEach(() => vi.useRealTimers());

it('sends nothing for a row that comes back at once, or that another row shows too', () => {
  for (const name of ['A', 'B', 'never added']) provider.delete(name);
  // One millisecond short of the 200 ms pause before unsubscribing, so A is back in time.
  vi.advanceTimersByTime(199);
  provider.add('A');
  vi.runAllTimers();
  expect(sent).toEqual(['+A,B']);
});

it.each([
  { drawingMs: 9, expected: [] },
  { drawingMs: 10, expected: ['+C,D'] },
])('waits for no timer once drawing the rows has outlasted the pause: $drawingMs ms', async (example) => {
  // Only this clock moves, not the timers: what is sent before `runAllTimers` cannot come from a
  // timer.
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
  for (const name of ['C', 'D']) provider.add(name);
  now.mockReturnValue(1000 + example.drawingMs);
  await Promise.resolve();
  now.mockRestore();
  expect(sent.slice(1)).toEqual(example.expected);
  // The timers send the rows that are still waiting, and must not send the others twice.
  vi.runAllTimers();
  expect(sent.slice(1)).toEqual(['+C,D']);
});

it('subscribes again, after a lost connection, to what is still on screen', () => {
  provider.delete('A');
  vi.advanceTimersByTime(200);
  connect?.();
  expect(sent).toEqual(['+A,B', '-A', '+B']);
});

it('ends a subscription before it asks for its prices again, for one that stands may not be answered', () => {
  provider.resubscribe();
  expect(sent).toEqual(['+A,B', '-A,B', '+A,B']);
});

it('unsubscribes when its account goes, and is silent from then on', () => {
  provider.initializer.clear();
  provider.add('C');
  vi.runAllTimers();
  provider.delete('C');
  connect?.();
  vi.runAllTimers();
  expect([sent, provider.watchedSymbols]).toEqual([['+A,B', '-A,B'], []]);
});

it('takes up the rows on screen when it is started again', async () => {
  // The rows stay counted through the clear, so the new start finds them without another `add`.
  provider.initializer.clear();
  await provider.initializer.start();
  vi.runAllTimers();
  expect(sent).toEqual(['+A,B', '-A,B', '+A,B']);
});

it('is silent before its start, since nobody would stop it', () => {
  const unstarted = createProvider();
  unstarted.add('C');
  vi.runAllTimers();
  unstarted.delete('C');
  vi.runAllTimers();
  expect(sent).toEqual(['+A,B']);
});
