/*
 * Runs settleTradeCalls against hand-made stores and checks when it ends, with which outcome, and
 * what the user is told. Each call pairs a send, which stands for the broker's reply, with
 * isOutstanding, which stands for the lists on screen. A test steers the two apart: a reply that
 * is lost, late or refused, and lists that lag, stop or belong to another account. Observables
 * carry the state of the lists wherever a change has to wake a waiting call.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { NothingSentError, TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { settleTradeCalls, type TradeCallDependencies } from './settleTradeCalls';

/**
 * No count of looks reaches it, so a call with this number stays outstanding for good.
 */
const NEVER = Number.POSITIVE_INFINITY;

// Also after a failed test, or the one that waits on a real setTimeout would hang on a faked
// clock.
afterEach(() => vi.useRealTimers());

/**
 * The account id must not be empty, or send throws before the call goes out. One function serves
 * as refresh and readBack; a test that has to tell them apart replaces one.
 */
const createStores = (refresh: () => Promise<void>) =>
  ({
    isRetired: false,
    activeTradingAccountStore: { activeAccount: undefined, requestAccountId: '1' },
    portfolioStore: { isStale: false, refresh, readBack: refresh },
    toastStore: { hide: () => {}, show: () => {} },
    localeStore: { strings: localeMap.en },
  }) as unknown as TradeCallDependencies;

// Each number is the look at which a call shows up in the lists, and the last one is how many
// looks are expected. Five looks in vain end the wait, and progress starts that count again: with
// 1 to 6 and NEVER, six looks each find one call fewer, then five find nothing new, which makes
// 11.
it.each([
  ['waits on while snapshots from before the call come first', [3], 3],
  ['ends although the lists never show a call that was rejected', [NEVER], 5],
  ['looks no second time at lists that show the call', [1], 1],
  ['waits while many trades leave the lists one by one', [1, 2, 3, 4, 5, 6, 7, 8, 9], 9],
  ['ends when one of them stays', [1, 2, 3, 4, 5, 6, NEVER], 11],
])('%s', async (_, shownWith, expected) => {
  const lists = observable({ looks: 0 });
  const stores = createStores(async () =>
    runInAction(() => {
      lists.looks += 1;
    }),
  );
  const calls = shownWith.map((look) => ({ send: async () => {}, isOutstanding: () => lists.looks < look }));
  expect(await settleTradeCalls(stores, calls, { failure: { title: 'Failed' } })).toBe('accepted');
  expect(lists.looks).toBe(expected);
});

it('lists that have stopped before the reply came are not waited for, and leave no error behind', async () => {
  const refresh = vi.fn(async () => {});
  const stores = createStores(refresh);
  // Stale from the start, so no look is taken. The call is still outstanding then, and cancelling
  // the watch on it rejects a promise.
  Object.assign(stores, { portfolioStore: { isStale: true, refresh, readBack: refresh } });
  const call = { send: async () => {}, isOutstanding: () => true };
  // An error that nobody catches fails the run of the tests.
  expect(await settleTradeCalls(stores, [call], { failure: { title: 'Failed' } })).toBe('accepted');
});

it('a trade that is seen to be gone does not wait for a reply that was lost', async () => {
  vi.useFakeTimers();
  const position = observable({ isOpen: true });
  // With a reply that does not come, only the watch on isOutstanding can end this call.
  const call = { send: () => new Promise(() => {}), isOutstanding: () => position.isOpen };
  const settled = vi.fn();
  const stores = createStores(async () => {});
  settleTradeCalls(stores, [call], { failure: { title: 'Failed' } }).then(settled);
  // Well past LONGEST_REPLY_WAIT_MS, so the watch has begun, but the position is still open.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(settled).not.toHaveBeenCalled();
  runInAction(() => {
    position.isOpen = false;
  });
  await vi.advanceTimersByTimeAsync(0);
  expect(settled).toHaveBeenCalledWith('accepted');
});

it('a trade that the next account does not have still waits for its reply', async () => {
  vi.useFakeTimers();
  const reply = Promise.withResolvers<void>();
  const settled = vi.fn();
  // For a retired store isOutstanding says nothing, as the lists are another account's. Without
  // that check the false below would end the call after five seconds.
  const stores = { ...createStores(async () => {}), isRetired: true };
  const call = { send: () => reply.promise, isOutstanding: () => false };
  settleTradeCalls(stores, [call], { failure: { title: 'Failed' } }).then(settled);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(settled).not.toHaveBeenCalled();
  reply.resolve();
  await vi.advanceTimersByTimeAsync(0);
  expect(settled).toHaveBeenCalledWith('accepted');
});

it('a lost call stays busy until its trades have been read back', async () => {
  const reading = Promise.withResolvers<void>();
  const stores = createStores(async () => {});
  // Held open by the test, to show that the outcome waits for the reading and not just for the
  // rejected reply.
  Object.assign(stores.portfolioStore, { readBack: () => reading.promise });
  const errorCode = ProtoOrvoErrorCodes.ERROR_CODES_CLIENT_NO_CONN;
  const lost = new TradingSDKError({ errorCode, description: '', address: '' });
  const call = { send: () => Promise.reject(lost), isOutstanding: () => true };
  const settled = vi.fn();
  const settling = settleTradeCalls(stores, [call], { failure: { title: 'Failed' } }).then(settled);
  // One turn of the real event loop lets the rejection run through every promise step up to
  // readBack.
  await new Promise((resolve) => setTimeout(resolve));
  expect(settled).not.toHaveBeenCalled();
  reading.resolve();
  await settling;
  expect(settled).toHaveBeenCalledWith('unknown');
});

it('without an account nothing is sent, and that is a failure', async () => {
  const stores = createStores(async () => {});
  // An empty id makes send throw before it reaches the call, so the outcome is a failure and not
  // an unknown one.
  Object.assign(stores, { activeTradingAccountStore: { activeAccount: undefined, requestAccountId: '' } });
  const send = vi.fn(async () => {});
  const outcome = await settleTradeCalls(stores, [{ send, isOutstanding: () => false }], {
    failure: { title: 'Failed' },
  });
  expect([outcome, send.mock.calls]).toEqual(['failed', []]);
});

it.each([
  ['none was sent', [new NothingSentError(), new NothingSentError()], 'nothing was sent'],
  ['another was refused', [new NothingSentError(), new Error('Refused')], 'Try again'],
])('calls without a network are told as that when %s', async (_, errors, description) => {
  const show = vi.fn();
  const stores = createStores(async () => {});
  Object.assign(stores, { toastStore: { hide: () => {}, show } });
  const calls = errors.map((error) => ({ send: () => Promise.reject(error), isOutstanding: () => true }));
  await settleTradeCalls(stores, calls, { failure: { title: 'Failed', description: 'Try again' } });
  // One entry for two failed calls: a batch is told in a single toast. The text about nothing
  // being sent needs a NothingSentError from each call; one refusal among them keeps the caller's
  // own description.
  expect(show.mock.calls).toMatchObject([
    [{ title: 'Failed', description: expect.stringContaining(description) }],
  ]);
});
