/*
 * Drives a PortfolioStore by hand: a scripted socket delivers snapshots and figures, reads are
 * answered through deferred promises, and time moves only when a test lets it pass. A test calls
 * setUp first, which fills the shared store variable that the helpers below look at. What the
 * store shows is compared as one string of flags and position ids, and what it asks for as the
 * subscriptions sent, "+A" to begin and "-A" to end.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { ProtoOrvoAccountFullRes } from '#/protocol/generated/accounts';
import { Emitter } from '#/state/Emitter';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { ScriptedSocket } from '../../../../test/doubles/ScriptedSocket';
import { PortfolioStore } from './PortfolioStore';

/** With sizes as the connector reckons them. */
const toPositions = (ids: string[]) => ids.map((positionId) => ({ positionId, volume: 0.3 - 0.2 }));
/**
 * The async form also lets promise callbacks run, so pass(0) is enough for the store to take in a
 * reply without any time going by.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

let store: PortfolioStore;

const setUp = (requestAccountId = 'A') => {
  const socket = new ScriptedSocket();
  const account = observable({ requestAccountId });
  const calls = new Emitter<{ success: { method: string }; error: { method: string } }>();
  // One entry for each read in the order of the calls: the index picks the read to answer, and the
  // length tells how many were made.
  const reads: ReturnType<typeof createDeferred<ProtoOrvoAccountFullRes>>[] = [];
  // Drops and opens in one go, so a replaced socket is ready again by the time the call returns.
  const reopenWebsocket = vi.fn(() => {
    socket.drop();
    socket.open();
  });
  const connectorHttpClient = {
    onSuccess: calls.attacher('success'),
    onError: calls.attacher('error'),
    getAccountPortfolio: () => {
      reads.push(createDeferred());
      return reads.at(-1)!.promise;
    },
  };
  store = new PortfolioStore({
    activeTradingAccountStore: account,
    networkStore: { connectorWebSocketClient: socket, connectorHttpClient, reopenWebsocket } as never,
  });
  // Started before the socket opens, so that the store lives through the opening as it would in
  // use.
  store.initializer.start();
  socket.open();
  return {
    socket,
    reads,
    reopenWebsocket,
    succeed: (method: string) => calls.emit('success', { method }),
    refuse: (method: string) => calls.emit('error', { method }),
    push: (accountId: string, ...ids: string[]) =>
      socket.pushPortfolio({ account: accountId, positions: toPositions(ids) }),
    // Returns once the store has had the chance to handle the reply, so a test can look at the
    // result straight after awaiting it.
    answer: (read: number, accountId: string, ...ids: string[]) => {
      reads[read]!.resolve(
        ProtoOrvoAccountFullRes.fromPartial({ account: { accountId, position: toPositions(ids) } }),
      );
      return pass(0);
    },
    // MobX holds reactions back until the action ends. What runs in meanwhile therefore sees the
    // new account id before any reaction has cleaned up after the old one.
    switchTo: (accountId: string, meanwhile = () => {}) =>
      runInAction(() => {
        account.requestAccountId = accountId;
        meanwhile();
      }),
  };
};

/** The flags that are on, and the ids of the positions. */
const read = () =>
  [
    ...(['isLoading', 'hasError', 'isStale'] as const).filter((flag) => store[flag]),
    ...store.positions.map(({ positionId }) => positionId),
  ].join(' ');

/**
 * Gives back an object instead of the promise, so that a test can see that a refresh is still
 * waiting without waiting for it itself.
 */
const refresh = () => {
  const run = { hasEnded: false };
  store.refresh().then(() => {
    run.hasEnded = true;
  });
  return run;
};

beforeEach(() => {
  vi.useFakeTimers();
});
// The store is stopped while the timers are still fake. The app state is put back because a test
// that failed in the background would pass that on to the next.
afterEach(() => {
  store.initializer.clear();
  changeAppState('active');
  vi.useRealTimers();
});

test('without an account nothing is asked for, awaited or held', async () => {
  const { socket, push, reads } = setUp('');
  push('', '1');
  // No time passes during this await, so the refresh has to end at once; one that waited for a
  // snapshot would hang here.
  await store.refresh();
  await pass(20_000);
  expect([read(), store.portfolioData, socket.takeSent(), reads]).toEqual(['', undefined, [], []]);
});

test('a store that is stopped ends its subscription and its wait', async () => {
  const { socket, reads } = setUp();
  store.initializer.clear();
  // Four times the five seconds after which a store without a snapshot would start to read.
  await pass(20_000);
  expect([socket.takeSent(), reads]).toEqual([['+A', '-A'], []]);
});

test('an empty portfolio is not one that still loads', () => {
  const { push } = setUp();
  expect(read()).toBe('isLoading');
  push('A');
  expect([read(), store.portfolioData]).toEqual(['', { positions: [], orders: [] }]);
});

test('a snapshot keeps the objects of what has not changed', () => {
  const { socket, push } = setUp();
  push('A', '1', '2');
  const { portfolioData, positions, orders } = store;
  push('A', '1', '2');
  expect(store.portfolioData).toBe(portfolioData);
  // The order is reversed and only position 1 has a new volume. Position 2 must keep its object
  // although it moves from index 1 to 0, so objects are matched by id and not by place.
  socket.pushPortfolio({
    account: 'A',
    positions: [...toPositions(['2']), { positionId: '1', volume: 0.5 }],
  });
  expect(store.positions[0]).toBe(positions[1]);
  expect(store.positions[1]?.volume).toBe(0.5);
  expect(store.orders).toBe(orders);
});

test('sizes and prices are those that were entered, also of protections', () => {
  const { socket } = setUp();
  // Builds the same portfolio twice, once as sent and once as expected. Math.fround narrows a
  // number to 32 bits, which turns 0.07 into about 0.0700000003, and the store has to give back
  // 0.07.
  const tell = (write: (value: number) => number) => {
    const shared = {
      volume: write(0.07),
      stopLoss: { stopPrice: write(1.0799) },
      takeProfit: { limitPrice: write(1.0913) },
    };
    return {
      positions: [{ ...shared, positionId: '1', openPrice: write(1.0842) }],
      orders: [{ ...shared, limitPrice: write(1.07) }],
    };
  };
  socket.pushPortfolio({ account: 'A', ...tell(Math.fround) });
  expect(store.portfolioData).toMatchObject(tell((value) => value));
});

describe('a switch of account', () => {
  test('shows nothing of the old one at any moment, nor what it held on a return', () => {
    const { socket, push, switchTo } = setUp();
    push('A', '1');
    const seen: string[] = [];
    const stop = autorun(() => seen.push(read()));
    // Checked inside the action, when no reaction has run yet: the old positions must be hidden by
    // the change of id alone.
    switchTo('B', () => expect(read()).toBe('isLoading'));
    push('A', '1', '2');
    switchTo('A');
    expect(read()).toBe('isLoading');
    push('A', '3');
    stop();
    // The late snapshot for A, pushed while B was in use, would have shown up as "1 2", and a
    // return to remembered data as a second "1" before the loading ended.
    expect([...new Set(seen)]).toEqual(['1', 'isLoading', '3']);
    expect(socket.takeSent()).toEqual(['+A', '-A', '+B', '-B', '+A']);
  });

  test.each(['reply to', 'failure of'])(
    'ends what waited for the old one, and drops the %s its read',
    async (end) => {
      const { switchTo, answer, reads } = setUp();
      const runs = [refresh(), refresh()];
      await pass(5000);
      // Going to B and back makes the id equal to that of the pending read again. Comparing ids is
      // therefore not enough to recognise its reply as outdated.
      switchTo('B');
      switchTo('A');
      if (end === 'failure of') reads[0]!.reject(new Error('502'));
      await answer(0, 'A', '1');
      expect([read(), ...runs]).toEqual(['isLoading', { hasEnded: true }, { hasEnded: true }]);
    },
  );

  test('forgets the error of the old one, and gives the new one its full five seconds', async () => {
    const { switchTo, reads } = setUp();
    await pass(5000);
    reads[0]!.reject(new Error('502'));
    await pass(0);
    switchTo('B');
    await pass(3000);
    switchTo('A');
    // The three seconds spent on B do not count. With them the wait would have ended after two
    // more seconds, and a second read would have been made.
    await pass(4999);
    expect([read(), reads.length]).toEqual(['isLoading', 1]);
  });
});

describe('a socket that is down', () => {
  test('keeps what is held, is stale after five seconds, is read once, and subscribes again', async () => {
    const { socket, push, reads, answer, reopenWebsocket } = setUp();
    push('A', '1');
    socket.takeSent();
    socket.drop();
    await pass(3000);
    // A second drop after three seconds does not start the wait anew: 3000, 1999 and 1 add up to
    // the five seconds from the first.
    socket.drop();
    await pass(1999);
    expect(read()).toBe('1');
    await pass(1);
    expect(read()).toBe('isStale 1');
    // The reply updates the list, but the flag stays: only a snapshot from the socket ends the
    // staleness. One read has to do for the whole outage, even after another drop and 20 seconds.
    await answer(0, 'A', '1', '2');
    socket.drop();
    await pass(20_000);
    expect([read(), reads.length]).toEqual(['isStale 1 2', 1]);
    socket.open();
    expect(socket.takeSent()).toEqual(['+A']);
    push('A', '2');
    expect(read()).toBe('2');
    expect(reopenWebsocket).not.toHaveBeenCalled();
  });

  test('is not waited for in the background', async () => {
    const { socket, push } = setUp();
    push('A', '1');
    socket.drop();
    changeAppState('background');
    // A minute in the background neither counts nor is made up for. The full five seconds run from
    // the return.
    await pass(60_000);
    changeAppState('active');
    await pass(4999);
    expect(read()).toBe('1');
    await pass(1);
    expect(read()).toBe('isStale 1');
  });
});

describe('the read in place of a snapshot', () => {
  test.each(['fails', 'is about another account'])(
    'that %s is an error until a snapshot comes',
    async (way) => {
      const { push, reads, answer } = setUp();
      await pass(5000);
      expect(read()).toBe('isLoading');
      // After a rejection the answer below changes nothing, since a promise settles once. It then
      // only gives the store time to notice the failure.
      if (way === 'fails') reads[0]!.reject(new Error('502'));
      await answer(0, 'B', '9');
      expect(read()).toBe('hasError');
      push('A', '1');
      expect(read()).toBe('1');
    },
  );

  test('gives way to a later one', async () => {
    const { answer } = setUp();
    await pass(5000);
    store.refresh();
    await pass(5000);
    // The later read is answered first. The older reply, arriving after it, must not put position
    // 1 back.
    await answer(1, 'A', '2');
    await answer(0, 'A', '1');
    expect(read()).toBe('isStale 2');
  });

  test('gives way to a snapshot', async () => {
    const { push, answer } = setUp();
    await pass(5000);
    // The snapshot overtakes the read that is still open, and the reply is dropped when it comes.
    push('A', '2');
    await answer(0, 'A', '1');
    expect(read()).toBe('2');
  });
});

describe('a snapshot is asked for again', () => {
  type Started = ReturnType<typeof setUp>;

  /** The seconds at which the account was asked for anew. */
  const watchAsking = async (
    { socket }: Started,
    seconds: number,
    happen: (second: number) => void = () => {},
  ) => {
    // Empties the list of what setUp or an earlier answer caused, so that only new requests are
    // counted.
    socket.takeSent();
    const asked: number[] = [];
    for (let second = 1; second <= seconds; second += 1) {
      await pass(1000);
      // Looked at before happen runs, so whatever that sets off counts for the following second.
      if (socket.takeSent().includes('+A')) asked.push(second);
      happen(second);
    }
    return asked;
  };

  test('with growing pauses while none comes', async () => {
    // The pauses are 5, 10, 20, 30 and 30 seconds: they double up to half a minute and stay there.
    // The next request would come at 125, after the end of the test.
    expect(await watchAsking(setUp(), 120)).toEqual([5, 15, 35, 65, 95]);
  });

  const answer = ({ socket, push }: Started, ...ids: string[]) => {
    // Figures and list name the same positions, so no disagreement between the two can be the
    // cause of a request.
    socket.pushMetrics({ metrics: { accountId: 'A' }, positions: toPositions(ids) });
    push('A', ...ids);
  };

  test.each<[string, string[], (started: Started, second: number) => void, number[]]>([
    ['when the figures of a position end', ['1'], () => {}, [5]],
    ['when there is none, for an order may have gone', [], () => {}, [5]],
    [
      'not while they go on, however slowly',
      ['1'],
      (started, second) => {
        // Figures at seconds 4 and 8 leave no gap of five seconds within the nine that are
        // watched.
        if (second % 4 === 0) answer(started, '1');
      },
      [],
    ],
  ])('%s', async (_, ids, happen, expected) => {
    const started = setUp();
    answer(started, ...ids);
    expect(await watchAsking(started, 9, (second) => happen(started, second))).toEqual(expected);
  });

  test('less and less often in a quiet market, which only repeats what is known', async () => {
    const started = setUp();
    answer(started, '1');
    const asked: number[] = [];
    for (let second = 1; second <= 120; second += 1) {
      await pass(1000);
      if (!started.socket.takeSent().includes('-A')) continue;
      asked.push(second);
      // Each request is answered at once with what is already known. The pauses still grow, to 20
      // and then 30 seconds, while no read is made and the socket is not replaced.
      answer(started, '1');
    }
    expect([asked, started.reads, started.reopenWebsocket.mock.calls]).toEqual([
      [5, 25, 55, 85, 115],
      [],
      [],
    ]);
  });
});

test('a line that took long to open is not closed for a snapshot that is on its way', async () => {
  const { socket, push, reopenWebsocket } = setUp();
  push('A', '1');
  socket.drop();
  await pass(4500);
  socket.open();
  // Six seconds have gone by since the drop, but only one and a half since the line opened. The
  // wait for a snapshot must be measured from the opening, or a good line would be closed.
  await pass(1500);
  push('A', '1');
  expect([read(), reopenWebsocket.mock.calls]).toEqual(['1', []]);
});

test('a trade that is refused may be gone, and the list is read again', async () => {
  const { socket, push, refuse } = setUp();
  push('A', '1');
  socket.takeSent();
  // The refusal may mean that the position no longer exists. Ending the subscription and beginning
  // it again brings a fresh list.
  refuse('closePosition');
  expect(socket.takeSent()).toEqual(['-A', '+A']);
});

test.each([
  ['one more', ['1', '2', '3']],
  ['one less', ['1']],
  ['another', ['1', '3']],
])('the list is read again, once, when the figures go on counting %s', async (_, counted) => {
  const { socket, push } = setUp();
  const figures = async (...ids: string[]) => {
    socket.pushMetrics({ metrics: { accountId: 'A' }, positions: toPositions(ids) });
    await pass(500);
  };
  push('A', '1');
  socket.takeSent();
  // For half a second the figures are ahead of the list, which is normal after a trade and must
  // not cause a request.
  await figures('1', '2');
  // The list comes a moment later.
  push('A', '1', '2');
  // The same two positions in reverse order: the figures are compared as a set of ids, not by
  // their sequence.
  for (let time = 0; time < 4; time++) await figures('2', '1');
  expect(socket.takeSent()).toEqual([]);

  for (let time = 0; time < 3; time++) await figures(...counted);
  expect(socket.takeSent()).toEqual(['-A', '+A']);
  push('A', '1', '2');
  // The new list did not settle the difference. Asking again for the same one would go on without
  // end, so it is left at that.
  for (let time = 0; time < 4; time++) await figures(...counted);
  expect(socket.takeSent()).toEqual([]);
});

describe('a refresh', () => {
  test('ends with its snapshot, and those that are asked for meanwhile share the next', async () => {
    const { socket, push } = setUp();
    push('A', '1');
    socket.takeSent();
    // The first refresh asks at once. The snapshot on its way may be older than the other two
    // calls, so they wait for the next, and three calls lead to only two requests.
    const runs = [refresh(), refresh(), refresh()];
    push('A', '1');
    await pass(0);
    expect(runs.map(({ hasEnded }) => hasEnded)).toEqual([true, false, false]);
    push('A');
    await pass(0);
    expect(runs.every(({ hasEnded }) => hasEnded)).toBe(true);
    expect(socket.takeSent()).toEqual(['-A', '+A', '-A', '+A']);
  });

  test('is not ended by a read that began before it', async () => {
    const { answer } = setUp();
    await pass(5000);
    const run = refresh();
    // This read set out before the refresh and may not show what the caller wants to see. Only the
    // second read, begun five seconds later, may end it.
    await answer(0, 'A', '1');
    expect(run.hasEnded).toBe(false);
    await pass(5000);
    await answer(1, 'A');
    expect([run.hasEnded, read()]).toEqual([true, 'isStale']);
  });

  test('follows each trade, and replaces a silent socket once until that speaks again', async () => {
    const { push, succeed, reads, reopenWebsocket } = setUp();
    const trade = async (method: string) => {
      succeed(method);
      await pass(5000);
      reads.at(-1)?.reject(new Error('502'));
      await pass(0);
    };
    push('A', '1');
    // A call that is not a trade starts nothing, so there is no read to reject yet.
    await trade('getSymbolsList');
    expect(reads).toHaveLength(0);
    await trade('closePosition');
    await trade('cancelOrder');
    // Two trades mean two reads, but the socket is replaced only for the first: it has said
    // nothing since. The snapshot below breaks the silence, and the next trade may replace it
    // again.
    expect([reads.length, reopenWebsocket.mock.calls.length, read()]).toEqual([2, 1, 'isStale 1']);
    push('A');
    await trade('placeOrder');
    expect(reopenWebsocket).toHaveBeenCalledTimes(2);
  });
});

describe('a read-back', () => {
  const readBack = () => {
    const run = { hasEnded: false };
    store.readBack().then(() => {
      run.hasEnded = true;
    });
    return run;
  };

  test('is not ended by snapshots from before the call', async () => {
    const { push, answer } = setUp();
    push('A', '1', '2');
    const run = readBack();
    push('A', '1', '2');
    // The reply says that only position 2 is left. A snapshot that still lists both is thus from
    // before the call, and the wait goes on until one agrees with the reply.
    await answer(0, 'A', '2');
    push('A', '1', '2');
    await pass(1000);
    expect(run.hasEnded).toBe(false);
    push('A', '2');
    await pass(0);
    expect(run.hasEnded).toBe(true);
  });

  test.each<[string, (started: ReturnType<typeof setUp>) => unknown]>([
    ['the trades cannot be read', ({ reads }) => reads[0]!.reject(new Error('502'))],
    ['the reply stays away', () => pass(5000)],
    ['they have changed again', ({ answer }) => answer(0, 'A', '1', '2').then(() => pass(5000))],
    ['the account is changed', ({ answer, switchTo }) => answer(0, 'A', '1', '2').then(() => switchTo('B'))],
  ])('ends in time when %s', async (_, happen) => {
    // The sender of new orders awaits the read-back before it takes another order. One that did
    // not end in these cases would leave its ticket busy for good.
    const started = setUp();
    started.push('A', '1');
    const run = readBack();
    started.push('A', '1');
    await pass(0);
    // Makes sure that the wait is still on, so that its end below can only be due to what happens
    // next.
    expect(run.hasEnded).toBe(false);
    await happen(started);
    await pass(0);
    expect(run.hasEnded).toBe(true);
  });
});
