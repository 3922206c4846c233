import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appState } from './appState';
import { onUpdateInstalled } from './otaUpdates';

const page = (script: string) => `<link rel="preload" as="script" href="${script}">`;

let comeBack: () => Promise<void>;
const onUpdate = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  document.head.innerHTML = page('/app-1.js');
  vi.spyOn(appState, 'subscribe').mockImplementation((listener) => {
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
  await comeBack();
  expect(fetch).not.toHaveBeenCalled();
  vi.advanceTimersByTime(300_000);
  await comeBack();
  await comeBack();
  expect(fetch).toHaveBeenCalledOnce();
  expect(onUpdate).toHaveBeenCalledTimes(updates);
});
