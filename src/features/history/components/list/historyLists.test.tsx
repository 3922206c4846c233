/*
 * Runs the newer and the older history list against a real pager and feed, with only the server's
 * answers under the test's control. The helper `open` renders a list and returns the steps a test
 * can take: load, reload, fail and answer. Each step runs inside act, so the screen has caught up
 * before the next check. The records shown are fixed by the test and do not follow from the
 * answers.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoHistoryOrder, type ProtoOrvoOrderHistoryRes } from '#/protocol/generated/history';
import { createDeferred } from '../../../../../test/doubles/createDeferred';
import { HistoryPager } from '../../stores/HistoryPager';
import { HistoryFeed } from '../../view-models/HistoryFeed';
import { searchHistoryTestIds } from '../historyTestIds';
import { HistoryList } from '../legacy/HistoryList';
import { historyTestIdsLegacy } from '../legacy/historyTestIdsLegacy';
import { HistoryListView } from './HistoryListView';

/**
 * Read only when useStores is called, which is after this line has run, although vitest lifts the
 * mocks above the imports.
 */
const stores = { localeStore: new LocaleStore() };
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));
vi.mock('#/features/client-area/hooks/usePromptCreateAccount', () => ({
  usePromptCreateAccount: () => ({ promptCreateAccount: () => {} }),
}));
// Without it the list of one case would stay in the document and the queries of the next would
// find both.
afterEach(cleanup);

const order = ProtoOrvoHistoryOrder.fromPartial({ orderId: 1, modifyTime: 1 });

/** A list that shows these of the orders. */
const open = (records: ProtoOrvoHistoryOrder[], generation: string) => {
  // The request that is open now. Each call of getOrderHistory replaces it, so fail and answer
  // settle the latest request and not the first.
  let question = createDeferred<ProtoOrvoOrderHistoryRes>();
  const pager = new HistoryPager(
    {
      getAccountId: () => 'A',
      getOrderHistory: () => {
        question = createDeferred();
        return question.promise;
      },
      onRefreshFailure: () => {},
    },
    () => ({ from: 0, to: 0 }),
  );
  // The feed gets the same pager and records that the model is spread from, so both see one state.
  const list = { pager, records, start: 0 };
  const model = {
    ...list,
    sections: records.length ? [{ title: 'today', data: records }] : [],
    feed: new HistoryFeed(list),
    hasTradingAccounts: true,
    onReload: () => void pager.startOver(),
  };
  const draw = { model, renderItem: () => <div /> };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      {generation === 'newer' ? (
        <HistoryListView testID="list" sectionHeaderTestID="day" {...draw} />
      ) : (
        <HistoryList testIds={historyTestIdsLegacy.searchHistory} {...draw} />
      )}
    </SafeAreaInsetsContext>,
  );
  return {
    // The promise is dropped with void, because it may stay pending until a later step settles the
    // request, and act would wait for it.
    load: () => act(async () => void pager.refresh()),
    reload: () => act(async () => void fireEvent.click(screen.getByText('Reload'))),
    fail: () => act(async () => question.reject(new Error('down'))),
    answer: (...orders: ProtoOrvoHistoryOrder[]) =>
      act(async () => question.resolve({ order: [], position: [], orders, positions: [] })),
  };
};

const FAILED = 'Failed to load trade history';

it.each(['newer', 'older'])(
  'the %s list says that there is nothing only once the whole period is known',
  async (generation) => {
    const { load, reload, fail, answer } = open([], generation);
    // An answer with one order leaves the state at searching: the list itself shows no records,
    // and a further page is asked for, which the next step lets fail. Only the empty answer at the
    // end settles that there is nothing.
    const steps: [() => Promise<void>, string][] = [
      [load, 'searching'],
      [fail, FAILED],
      [reload, 'searching'],
      [() => answer(order), 'searching'],
      [fail, FAILED],
      [reload, 'searching'],
      [answer, 'No records found'],
    ];
    for (const [step, state] of steps) {
      await step();
      // The skeleton stands for searching. Otherwise the text that begins with No or Failed names
      // the state, and getByText throws if there is none.
      const isSearching = screen.queryByTestId(searchHistoryTestIds.skeleton) !== null;
      expect(isSearching ? 'searching' : screen.getByText(/^(No|Failed)/).textContent).toBe(state);
    }
  },
);

it('a list that could not be read to its end says so below its last record', async () => {
  const { load, reload, fail, answer } = open([order], 'newer');
  await load();
  await answer(order);
  await fail();
  screen.getByText(FAILED);
  await reload();
  // An empty answer ends the reading, so the failure below the record has to be gone.
  await answer();
  expect(screen.queryByText(FAILED)).toBeNull();
});
