/*
 * Checks which ranking survives late answers, failures and damaged storage. Only the HTTP client's
 * method is faked: the real service and storage run beneath the store, so the errors expected here
 * include the service's own conversion.
 */
import { expect, it, vi } from 'vitest';
import { HttpError } from '#/network/http/HttpError';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { BffRelevantSymbolsService } from './BffRelevantSymbolsService';
import { RelevantSymbolsStore } from './RelevantSymbolsStore';

const start = async (storedText = '["OLD"]') => {
  const instance = openKeyValueStore('ranking');
  instance.set('key', storedText);
  const getRelevantSymbols = vi.fn();
  const service = new BffRelevantSymbolsService({ networkStore: { bffHttpClient: { getRelevantSymbols } } });
  const storage = new MmkvStorage<string[]>({ instance, key: 'key' });
  const store = new RelevantSymbolsStore({ service, storage });
  await store.initializer.start();
  return { store, storage, getRelevantSymbols };
};

it('keeps the ranking of the names that were asked about last, however late the earlier answer is', async () => {
  const { store, storage, getRelevantSymbols } = await start();
  // The first answer is held back by hand, so that it arrives after the second request has
  // finished.
  const late = Promise.withResolvers();
  getRelevantSymbols.mockReturnValueOnce(late.promise).mockResolvedValueOnce({ symbols: ['C', 'A'] });
  store.fetch(['A']);
  // Loading is reported at once, and the stored ranking stays visible meanwhile.
  expect([store.relevantSymbols, store.isLoading]).toEqual([['OLD'], true]);
  await store.fetch(['A', 'B', 'C']);
  late.resolve({ symbols: ['A'] });
  // A timer gives the late answer time to do damage before the checks.
  await new Promise((resolve) => setTimeout(resolve));
  expect(getRelevantSymbols).toHaveBeenLastCalledWith({ symbolNames: ['A', 'B', 'C'], count: 3 });
  expect(store.relevantSymbols).toEqual(['C', 'A']);
  expect(storage.getSync()).toEqual(['C', 'A']);
});

/**
 * The inner function creates the rejection only when it is called; one made with the table would
 * be unhandled.
 */
const refusal = (status: number) => () =>
  Promise.reject(new HttpError('Failed', { status, endpoint: 'rank' }));

// Both 502 and 503 surface as a bad gateway with statusCode 502, while 500 keeps its own status.
// Malformed answers reject as well, so none of them reaches the storage.
it.each([
  ['502', refusal(502), { message: 'BadGatewayException: @rank', statusCode: 502 }],
  ['503', refusal(503), { message: 'BadGatewayException: @rank', statusCode: 502 }],
  ['500', refusal(500), { status: 500 }],
  ['an answer without a list', async () => ({}), { name: 'Error' }],
  ['a list of other things', async () => ({ symbols: [{ name: 'A' }] }), { name: 'Error' }],
])('keeps the old ranking after %s', async (_, answer, error) => {
  const { store, storage, getRelevantSymbols } = await start();
  getRelevantSymbols.mockImplementation(answer);
  await expect(store.fetch(['A'])).rejects.toMatchObject(error);
  expect([store.relevantSymbols, storage.getSync(), store.isLoading]).toEqual([['OLD'], ['OLD'], false]);
});

// Valid JSON is not enough: an array without a single string also counts as no ranking.
it.each(['{"cut', '"text"', '[1,null]'])('starts without a ranking when %s is stored', async (text) => {
  expect((await start(text)).store.relevantSymbols).toEqual([]);
});
