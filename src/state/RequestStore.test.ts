/*
 * Drives the store with a request that is answered by hand, in whatever order a test needs, and
 * reads the state between the steps. The tests settle which outcome may reach the state when
 * fetches are joined, replaced, failed or cleared.
 */
import { describe, expect, it, vi } from 'vitest';
import { RequestCancelledError, type RequestContext, RequestStore } from './RequestStore';

/** A request whose answers the test gives, one for each call. */
const createRequest = () => {
  // An entry is added while `fetch` is still running, so a test can answer it as soon as `fetch`
  // returns.
  const calls: {
    argument: string;
    context: RequestContext;
    answer: (v: string) => void;
    fail: (e: Error) => void;
  }[] = [];
  const request = (argument: string, context: RequestContext) =>
    new Promise<string>((answer, fail) => calls.push({ argument, context, answer, fail }));
  return { calls, request };
};

describe('RequestStore', () => {
  it('joins a running fetch, and replaces it when asked to refresh', async () => {
    const { calls, request } = createRequest();
    const onError = vi.fn();
    const store = new RequestStore(request, { onError });

    const first = store.fetch('a');
    // Gets the promise of the first fetch; "b" never reaches the request.
    const joined = store.fetch('b');
    expect(calls.map(({ argument }) => argument)).toEqual(['a']);

    const refreshed = store.fetch('c', { isRefresh: true });
    await expect(first).rejects.toBeInstanceOf(RequestCancelledError);
    await expect(joined).rejects.toBeInstanceOf(RequestCancelledError);
    // Two callers were rejected but they share one promise, so the cancellation is reported once.
    expect(onError).toHaveBeenCalledTimes(1);
    expect(calls[0]?.context.signal.aborted).toBe(true);
    expect(store).toMatchObject({ isLoading: true, isRefreshing: true, isSuccess: null });

    // The replaced call is answered first, yet its run is already settled, so "late" is dropped
    // and only "fresh" reaches the state.
    calls[0]?.answer('late');
    calls[1]?.answer('fresh');
    await expect(refreshed).resolves.toBe('fresh');
    expect(store).toMatchObject({ value: 'fresh', isLoading: false, isRefreshing: false, isSuccess: true });
  });

  it('keeps the last value through a failure, and the failure until the next success', async () => {
    const { calls, request } = createRequest();
    const store = new RequestStore(request);
    const failure = new Error('offline');

    const first = store.fetch('');
    calls[0]?.answer('one');
    await first;
    const second = store.fetch('');
    // A new fetch resets `isSuccess` but leaves the earlier value to be shown meanwhile.
    expect(store).toMatchObject({ value: 'one', isSuccess: null });
    calls[1]?.fail(failure);
    await expect(second).rejects.toBe(failure);
    expect(store).toMatchObject({ value: 'one', isSuccess: false, error: failure, stickyError: failure });

    // Starting drops `error` at once, while `stickyError` stays until "three" arrives.
    const third = store.fetch('');
    expect(store).toMatchObject({ error: undefined, stickyError: failure });
    calls[2]?.answer('three');
    await third;
    expect(store).toMatchObject({ value: 'three', stickyError: undefined });
  });

  it('cleared while it runs: a late answer does not come back', async () => {
    const { calls, request } = createRequest();
    const store = new RequestStore(request);
    const running = store.fetch('');
    store.clear();
    calls[0]?.answer('late');
    await expect(running).rejects.toBeInstanceOf(RequestCancelledError);
    // `error` stays undefined because a cancellation goes to `onError` and the caller, not into
    // the state.
    expect(store).toMatchObject({ value: undefined, isLoading: false, isSuccess: null, error: undefined });
  });
});
