import type { Disposer } from './InitializerStore';
import { onBecomeListened } from './onBecomeListened';
import type { RequestStore } from './RequestStore';

/** Has a request's value fetched when the first screen begins to show it, unless that has happened before. */
export const fetchWhenShown = (
  request: Pick<RequestStore<unknown>, 'value' | 'isRunning'>,
  fetch: () => unknown,
): Disposer =>
  onBecomeListened(request, {
    fieldName: 'value',
    // The screen is just being drawn, and nothing may change under it.
    onStartListening: () =>
      queueMicrotask(() => {
        if (request.value === undefined && !request.isRunning) fetch();
      }),
    onStopListening: () => {},
  });
