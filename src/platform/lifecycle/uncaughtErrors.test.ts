import { afterEach, expect, it, vi } from 'vitest';
import { setUncaughtErrorHandler } from './uncaughtErrors';

type Tracking = { onUnhandled: (id: number, error: unknown) => void };

afterEach(() => vi.unstubAllGlobals());

it('hears of errors in promises, which phones pass over in silence', () => {
  const enablePromiseRejectionTracker = vi.fn<(tracking: Tracking) => void>();
  vi.stubGlobal('ErrorUtils', { setGlobalHandler: () => {} });
  vi.stubGlobal('HermesInternal', { enablePromiseRejectionTracker });
  const handler = vi.fn();
  setUncaughtErrorHandler(handler);
  const error = new Error('The order was not sent');
  enablePromiseRejectionTracker.mock.lastCall?.[0].onUnhandled(0, error);
  expect(handler.mock.calls).toEqual([[error]]);
});
