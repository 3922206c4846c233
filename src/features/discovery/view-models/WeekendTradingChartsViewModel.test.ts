/*
 * Checks which weekend list is shown, how a retry behaves, and what happens when lists change or
 * crypto is off. The request for the lists is a real RequestStore whose replies the tests hold
 * back, and the stubbed watchlist store reads its lists from it. `open` builds and starts a model;
 * `answer` puts a result into the request and returns the filters, the selection, the state and
 * the symbols.
 */
import { runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { PersistTTLStore } from '#/state/PersistTTLStore';
import { RequestStore } from '#/state/RequestStore';
import {
  type WeekendTradingChartsDependencies,
  WeekendTradingChartsViewModel,
} from './WeekendTradingChartsViewModel';

type Lists = { name: string; symbols: string[] }[];

const open = ({ isCryptoEnabled = true } = {}) => {
  // Each fetch adds a reply that stays pending until a test settles it, so the length counts the
  // fetches.
  const replies: PromiseWithResolvers<Lists>[] = [];
  const request = new RequestStore(() => {
    const reply = Promise.withResolvers<Lists>();
    replies.push(reply);
    return reply.promise;
  });
  const onNewSymbolsRequest = vi.fn(async (_symbols: string[]) => {});
  const model = new WeekendTradingChartsViewModel(
    {
      chartsPreviewStore: { onNewSymbolsRequest },
      featureFlagsStore: { get: () => ({ payload: true }) },
      symbolTreeStore: { isCryptoEnabled },
      watchlistStore: {
        getPublicWatchlistsRequest: request,
        // A getter, so that each access reads the request again and MobX can track it. A plain
        // property would stay as it was when the stub was made.
        get publicWatchlists() {
          return request.value ?? [];
        },
      },
    } as unknown as WeekendTradingChartsDependencies,
    {
      persistStore: new PersistTTLStore({
        storage: { tag: '', getSync: () => undefined, setSync: () => {} },
        ttl: 1000,
      }),
    },
  );
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  /** The broker's lists are read, once more. */
  const answer = async (change: Partial<typeof request>) => {
    // Assigns just the given fields. What an earlier step has set is not reset here, and an empty
    // change leaves the request as it is.
    runInAction(() => Object.assign(request, change));
    // A turn of the timer queue lets the promises that are ready run on before the state is read.
    await new Promise((resolve) => setTimeout(resolve));
    const { getRequestState, visibleSymbols } = model.chartsPreviewViewModel;
    return [model.availableFilters, model.selectedFilter, getRequestState, visibleSymbols];
  };
  const readCharted = () => onNewSymbolsRequest.mock.calls.map(([symbols]) => symbols);
  return { model, answer, onNewSymbolsRequest, readCharted, replies };
};

const crypto = { name: 'Crypto', symbols: ['BTCUSD'] };
const perps = { name: 'Perp CFDs', symbols: ['US500.247'] };

it('shows the list that the user prefers, or the one that there is', async () => {
  const { model, answer, readCharted } = open();
  // Without lists the selection falls back to the preferred name, and the row goes on loading
  // because neither a value nor an error has come.
  expect(await answer({})).toEqual([[], 'Perp CFDs', 'loading', []]);
  expect(await answer({ error: new Error('down') })).toEqual([[], 'Perp CFDs', 'error', []]);
  expect(await answer({ value: [crypto] })).toEqual([['Crypto'], 'Crypto', 'success', ['BTCUSD']]);
  const both = ['Perp CFDs', 'Crypto'];
  // Crypto stood in while it was alone. Perp CFDs returns without a press, and comes first
  // although the broker sent it second.
  expect(await answer({ value: [crypto, perps] })).toEqual([both, 'Perp CFDs', 'success', ['US500.247']]);
  model.onSelectFilter('Crypto');
  const more = { ...crypto, symbols: ['BTCUSD', 'ETHUSD'] };
  // `answer` changes the request before its first await, so the choice and the longer list arrive
  // in the same tick.
  expect(await answer({ value: [more, perps] })).toEqual([both, 'Crypto', 'success', more.symbols]);
  // Calls without symbols are left out. The old BTCUSD list must not be charted a second time on
  // the way to the longer one.
  expect(readCharted().filter(({ length }) => length > 0)).toEqual([['BTCUSD'], ['US500.247'], more.symbols]);
});

it('asks for the lists at once when the user tries again', async () => {
  const { model, answer, replies } = open();
  await answer({ error: new Error('down') });
  const { chartsPreviewViewModel: row } = model;
  for (const [index, state] of ['error', 'success'].entries()) {
    row.onRefresh();
    // Checked with no await after the press: the row is loading and the fetch is already out, the
    // first in round one and the second in round two.
    expect([row.getRequestState, replies.length]).toEqual(['loading', index + 1]);
    if (state === 'error') replies[index]?.reject(new Error('still down'));
    else replies[index]?.resolve([perps]);
    await vi.waitFor(() => expect(row.getRequestState).toBe(state));
  }
});

it('shows a list that has changed while the charts of the old one are on their way', async () => {
  const { answer, onNewSymbolsRequest } = open();
  // The charts never arrive, so the new list has to show without them.
  onNewSymbolsRequest.mockReturnValue(new Promise(() => {}));
  await answer({ value: [crypto] });
  const more = { ...crypto, symbols: ['ETHUSD'] };
  expect(await answer({ value: [more] })).toEqual([['Crypto'], 'Crypto', 'success', ['ETHUSD']]);
});

it('reads nothing for an account without crypto', async () => {
  const { answer, readCharted } = open({ isCryptoEnabled: false });
  await answer({ value: [crypto, perps] });
  // The lists are there, but without crypto the row has no key, so no charts are asked for.
  expect(readCharted()).toEqual([]);
});
