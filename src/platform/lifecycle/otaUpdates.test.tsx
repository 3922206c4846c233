/*
 * Plays a page that people come back to. The head holds the script of the running build, a stubbed
 * fetch answers with the server's page, and catching the listener of appState lets a test announce
 * a return whenever it likes. Fake timers move the clock past the pause between two checks.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appState } from './appState';
import { onUpdateInstalled } from './otaUpdates';
import { updateService } from './updateService';

const page = (script: string) => `<link rel="preload" as="script" href="${script}">`;

let comeBack: () => Promise<void>;
const onUpdate = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  document.head.innerHTML = page('/app-1.js');
  vi.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    // The listener is async, so its promise is passed on: awaiting a return also awaits the check.
    comeBack = async () => listener('active');
    return () => {};
  });
  onUpdateInstalled(onUpdate);
});

afterEach(() => {
  document.head.innerHTML = '';
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.clearAllMocks();
  vi.useRealTimers();
});

it.each([
  ['the same build', page('/app-1.js'), 0],
  ['a newer build', page('/app-2.js'), 1],
  ["a hotel's login page", '<form></form>', 0],
])('%s', async (_, text, updates) => {
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(text)),
  );
  // The pause counts from the subscription, so this return at 0 ms asks nothing. The next, at
  // 300_000 ms, does, and the third comes 0 ms after it and is skipped.
  await comeBack();
  expect(fetch).not.toHaveBeenCalled();
  vi.advanceTimersByTime(300_000);
  await comeBack();
  await comeBack();
  expect(fetch).toHaveBeenCalledOnce();
  expect(onUpdate).toHaveBeenCalledTimes(updates);
});

it('tells developers what a check has found, and that it failed', async () => {
  vi.stubGlobal('fetch', async () => new Response(page('/app-2.js')));
  await updateService.check();
  expect(updateService.getState()).toMatchObject({ isUpdatePending: true, isChecking: false });

  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  await expect(updateService.check()).rejects.toThrow('offline');
  expect(updateService.getState()).toMatchObject({ isChecking: false, checkError: 'Error: offline' });
});
