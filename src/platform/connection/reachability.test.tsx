/*
 * Checks what a look at the network concludes from the addresses that answer and from
 * `navigator.onLine`, and that a subscriber hears of changes. The stubbed `fetch` answers for the
 * addresses in `reachable` and fails for the rest, and fake timers replace the wait between looks.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { reachability } from './reachability';

const PROBE = 'https://probe.test/generate_204';
let reachable: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (url: string) => {
    if (!reachable.includes(url)) throw new TypeError('Failed to fetch');
    return new Response(null);
  });
  reachability.configure(PROBE);
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it.each([
  ['the probe answers', [PROBE, '/'], true, true],
  ['only the server of this page answers', ['/'], true, true],
  ['the page comes from this machine, which has no network', ['/'], false, true],
  ['nothing answers', [], true, false],
])('%s', async (_, answering, isOnLine, isInternetReachable) => {
  reachable = answering;
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnLine);
  expect(await reachability.refresh()).toEqual({ isConnected: true, isInternetReachable });
});

it('hears of the end of the network, and looks every few seconds for its return', async () => {
  const heard: unknown[] = [];
  const stop = reachability.subscribe(({ isInternetReachable }) => heard.push(isInternetReachable));
  reachable = [];
  window.dispatchEvent(new Event('offline'));
  // Advancing by nothing still lets the pending promises of the look settle.
  await vi.advanceTimersByTimeAsync(0);
  expect(heard).toEqual([false]);
  reachable = [PROBE];
  // An unreachable network is looked at again after 5,000 ms, so this step just reaches the next
  // look.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(heard).toEqual([false, true]);
  stop();
});
