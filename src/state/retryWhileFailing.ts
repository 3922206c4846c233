import { compareShallow, reaction } from 'mobx';
import { Backoff } from './Backoff';
import type { Disposer } from './InitializerStore';
import type { RequestStore } from './RequestStore';

/**
 * Calls `fetchAgain` with back-off after each failure of the request, whoever has fetched it, until it succeeds or
 * is cleared. Only for requests that read: one that writes may have arrived although it failed.
 */
export const retryWhileFailing = (
  request: Pick<RequestStore<unknown>, 'isSuccess' | 'stickyError'>,
  fetchAgain: () => unknown,
): Disposer => {
  const backoff = new Backoff();
  const stop = reaction(
    () => [request.isSuccess, request.stickyError !== undefined],
    ([isSuccess, hasFailed]) => {
      if (isSuccess === false) backoff.schedule(fetchAgain);
      else if (hasFailed) backoff.cancel();
      else backoff.reset();
    },
    { name: '[retryWhileFailing]', equals: compareShallow, fireImmediately: true },
  );
  return () => {
    stop();
    backoff.cancel();
  };
};
