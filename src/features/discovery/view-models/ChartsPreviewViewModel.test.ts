/*
 * Drives one row of cards through its states by changing the key it shows and answering its
 * requests by hand. `open` builds the row over a cache that may already hold lists, and collects
 * the requests in the order they are made. Tests settle them in another order to see which answer
 * shows, which is only stored, and for which names charts are asked.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { BadGatewayException } from '#/network/bff/BadGatewayException';
import { PersistTTLStore } from '#/state/PersistTTLStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { ChartsPreviewViewModel } from './ChartsPreviewViewModel';

const numberNames = (count: number) => Array.from({ length: count }, (_, index) => `S${index}`);

/** A row that shows `wanted.key` and whose requests are answered by hand, in any order. */
const open = (cached: Record<string, { symbols: string[] }> = {}) => {
  const cache: ConstructorParameters<typeof ChartsPreviewViewModel>[0]['cache'] = new PersistTTLStore({
    storage: { tag: '', getSync: () => undefined, setSync: () => {} },
    ttl: 1000,
  });
  // Filled before the row starts, so these lists count as known while the first request is still
  // open.
  cache.set(cached);
  const wanted = observable({ key: 'volume' });
  const requests: (ReturnType<typeof createDeferred<string[]>> & { key: string })[] = [];
  const onNewSymbolsRequest = vi.fn(async (_symbols: string[], _options: unknown) => {});
  const row = new ChartsPreviewViewModel({
    cache,
    chartsPreviewStore: { onNewSymbolsRequest },
    // Read from an observable, so `choose` is enough to make the row ask for the new key.
    getKey: () => wanted.key,
    symbolsFetch: (key) => {
      const request = { ...createDeferred<string[]>(), key };
      requests.push(request);
      return request.promise;
    },
  });
  // The first request is made within this call, which is why tests can use `requests[0]` right
  // after `open`.
  row.initializer.start();
  onTestFinished(row.initializer.clear);
  const choose = (key: string) => runInAction(() => Object.assign(wanted, { key }));
  const readCharted = () => onNewSymbolsRequest.mock.calls.map(([symbols]) => symbols);
  return { row, requests, choose, readCharted };
};

/**
 * A timer fires after the pending promise callbacks, so an answer has gone through the row by
 * then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it.each<[string, string[] | undefined, string[] | Error | undefined, object]>([
  ['nothing is known', undefined, undefined, { state: 'loading' }],
  ['something is known', ['A'], undefined, { state: 'success', visible: 1 }],
  ['ten have come', undefined, numberNames(10), { state: 'success', visible: 10 }],
  ['more have come', undefined, numberNames(11), { state: 'success', visible: 10, hasMore: true }],
  ['there are none', ['A'], [], { state: 'empty' }],
  ['the server is being worked on', undefined, new BadGatewayException(''), { state: 'api-error' }],
  ['the request has failed', undefined, new Error('down'), { state: 'error' }],
  ['a failure follows what is known', ['A'], new Error('down'), { state: 'success', visible: 1 }],
])('when %s', async (_, known, answer, expected) => {
  const { row, requests } = open(known && { volume: { symbols: known } });
  // Without an answer the request stays open. An empty array is truthy and does resolve it, which
  // gives the `empty` state even over a known list.
  if (answer instanceof Error) requests[0]!.reject(answer);
  else if (answer) requests[0]!.resolve(answer);
  await settle();
  const { getRequestState: state, visibleSymbols, hasMore } = row;
  expect({ state, visible: visibleSymbols.length, hasMore }).toEqual({
    visible: 0,
    hasMore: false,
    ...expected,
  });
});

it('a late answer shows under its own key only, and never replaces a newer one', async () => {
  const { row, requests, choose, readCharted } = open({ traders: { symbols: ['T'] } });
  choose('traders');
  expect(row.visibleSymbols).toEqual(['T']);
  choose('deals');
  expect(row.getRequestState).toBe('loading');
  choose('volume');
  // Returning to volume makes a second request for it while the first is still open, so two
  // answers compete for one key.
  const [firstVolume, traders, deals, secondVolume] = requests;
  expect(requests.map(({ key }) => key)).toEqual(['volume', 'traders', 'deals', 'volume']);

  traders!.resolve(['T', 'LATE']);
  deals!.reject(new Error('down'));
  await settle();
  expect(row.getRequestState).toBe('loading');
  secondVolume!.resolve(['NEW']);
  await settle();
  firstVolume!.resolve(['OLD']);
  await settle();
  expect(row.visibleSymbols).toEqual(['NEW']);
  // Charts were asked for once. The late lists of traders and of the first volume request caused
  // none, as neither was on show.
  expect(readCharted()).toEqual([['NEW']]);
  choose('traders');
  expect(row.visibleSymbols).toEqual(['T', 'LATE']);
});

it('what is known gets its charts although it cannot be read again, and that is tried by itself', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { row, requests, readCharted } = open({ volume: { symbols: ['A'] } });
  await vi.advanceTimersByTimeAsync(0);
  // The known list stays, and its failure to be renewed is what sends A for its charts. Within the
  // second that follows, the row has asked again by itself, as `requests[1]`.
  requests[0]!.reject(new Error('down'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(readCharted()).toEqual([['A']]);
  requests[1]!.resolve(['B']);
  await vi.advanceTimersByTimeAsync(0);
  expect(row.visibleSymbols).toEqual(['B']);
});

it('a failure stays in sight while it is tried again, unless the user has asked for that', async () => {
  const { row, requests } = open();
  requests[0]!.reject(new Error('down'));
  await settle();
  // Makes `requests[1]`, which is left open. It keeps the error on show, whereas `onRefresh` goes
  // back to loading with `requests[2]`.
  row.onReloadSymbolsAndCharts();
  expect(row.getRequestState).toBe('error');
  const refreshed = row.onRefresh();
  expect(row.getRequestState).toBe('loading');
  requests[2]!.reject(new Error('down'));
  // The promise of a refresh resolves even if its request fails; the failure shows in the state
  // alone.
  await refreshed;
  expect(row.getRequestState).toBe('error');
});
