/*
 * Tests how HistoryPager reads positions and orders page by page from a fake connector whose
 * records change between requests. setUp builds both and returns the means to steer them: trade
 * changes a record, the connector's flags decide how later requests behave, and held keeps slow
 * replies until a test lets them go. Results are compared with latest, which lists the newest
 * records by the connector's own clock. The figures in the cases rest on pages of 20 records. A
 * flag must be set before the request it is meant for.
 */
import { observe } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import {
  ProtoOrvoHistoryOrder,
  ProtoOrvoHistoryPosition,
  ProtoOrvoOrderHistoryRes,
} from '#/protocol/generated/history';
import { getModifyTime, getRecordId, isOpenPosition } from '../logic/HistoryRecord';
import { HISTORY_PAGE_SIZE, HistoryPager } from './HistoryPager';

type Kind = 'position' | 'order';

/** By id, when each record has last changed. */
const createTimes = (count: number) =>
  new Map(Array.from({ length: count }, (_, index) => [String(index + 1), index + 1]));

/** A connector whose replies wait until they are let go. */
const setUp = (count: number, { orderCount = 0 } = {}) => {
  // Ids and times start out equal, so of five records the fifth is the newest and latest(2) gives
  // 5 and 4.
  const times = { position: createTimes(count), order: createTimes(orderCount) };
  const latest = (length: number, kind: Kind = 'position') =>
    [...times[kind]]
      .sort((a, b) => b[1] - a[1])
      .slice(0, length)
      .map(([id]) => id);
  // Slow replies queue in the order of their requests, so held[0] lets the oldest one go.
  const held: (() => void)[] = [];
  const connector = {
    accountId: 'A',
    isDown: false,
    isSlow: false,
    /** Past the end it answers with its last page. */
    repeatsEnd: false,
    time: Math.max(count, orderCount),
  };
  const getOrderHistory = vi.fn(async (request: { page: number; pageSize: number }) => {
    // Read before the wait below, so a flag that changes later does not touch a request already
    // made.
    const { isDown, repeatsEnd } = connector;
    const { pageSize } = request;
    // The longer list sets the last page, counted from zero: 65 positions and 45 orders give
    // ceil(65 / 20) - 1 = 3.
    const lastPage = Math.ceil(Math.max(times.position.size, times.order.size) / pageSize) - 1;
    const page = repeatsEnd ? Math.min(request.page, lastPage) : request.page;
    const select = (kind: Kind) => latest((page + 1) * pageSize, kind).slice(page * pageSize);
    // The reply is filled at the time of the request, so one that is held back shows the records
    // as they were before any later trade.
    const reply = ProtoOrvoOrderHistoryRes.fromPartial({
      positions: select('position').map((positionId) =>
        ProtoOrvoHistoryPosition.fromPartial({ positionId, modifyTime: times.position.get(positionId) }),
      ),
      orders: select('order').map((id) =>
        ProtoOrvoHistoryOrder.fromPartial({ orderId: Number(id), modifyTime: times.order.get(id) }),
      ),
    });
    // The wait comes before the failure, so a failing request can be held back too.
    if (connector.isSlow) await new Promise<void>((resolve) => held.push(resolve));
    if (isDown) throw new Error('down');
    return reply;
  });
  const onRefreshFailure = vi.fn();
  const pager = new HistoryPager(
    { getAccountId: () => connector.accountId, getOrderHistory, onRefreshFailure },
    () => ({ from: 0, to: 0 }),
  );
  // A known id gets the newest time and an unknown one is added with it. Order ids must be
  // numeric, because the reply puts them through Number.
  const trade = (id: number | string, kind: Kind = 'position') => {
    connector.time += 1;
    times[kind].set(String(id), connector.time);
  };
  // Sorted here by time, so the tests do not depend on the order in which the pager keeps its
  // lists.
  const getIds = (kind: Kind = 'position') =>
    pager.history[kind].toSorted((a, b) => getModifyTime(b) - getModifyTime(a)).map(getRecordId);
  return { pager, connector, getOrderHistory, onRefreshFailure, trade, getIds, latest, held };
};

const loadAll = async (pager: HistoryPager) => {
  // A history that never ends would block the test's own time limit.
  for (let turn = 0; pager.canLoadMore && turn < 50; turn += 1) await pager.loadNextPages();
};

/** Gives the answers of all pages, for later. */
const failPage = (getOrderHistory: ReturnType<typeof setUp>['getOrderHistory'], page: number) => {
  // Taken before it is replaced, so the new mock passes the other pages on to the old answer and
  // not to itself.
  const answer = getOrderHistory.getMockImplementation()!;
  getOrderHistory.mockImplementation(async (request) => {
    if (request.page === page) throw new Error('down');
    return answer(request);
  });
  return answer;
};

describe('HistoryPager', () => {
  // With 20 or 60 positions the last page is full, so a short page cannot be the only sign of the
  // end. With 0 or 1 the 45 orders still take three pages, so the end of one list must not stop
  // the other.
  it.each([0, 1, HISTORY_PAGE_SIZE, 3 * HISTORY_PAGE_SIZE, 65])(
    'pages to the real end of %i positions',
    async (count) => {
      const { pager, getIds, latest } = setUp(count, { orderCount: 45 });
      expect(pager.isHistoryLoading).toBe(true);
      await pager.refresh();
      await loadAll(pager);
      expect(getIds()).toEqual(latest(count));
      expect([pager.history.order.length, pager.isComplete, pager.isHistoryLoading]).toEqual([
        45,
        true,
        false,
      ]);
      // Starting over goes back to the first page alone, even when the whole history was held.
      await pager.startOver();
      expect(getIds()).toEqual(latest(HISTORY_PAGE_SIZE));
      await loadAll(pager);
      expect(getIds()).toEqual(latest(count));
    },
  );

  // The requests are the pages with records and one more that brings nothing new: 65 positions
  // fill four pages, and the fifth request gets the last of them again, which ends the history.
  it.each([
    [1, 0, 2],
    [HISTORY_PAGE_SIZE, HISTORY_PAGE_SIZE, 2],
    [3 * HISTORY_PAGE_SIZE, 45, 4],
    [65, 0, 5],
  ])(
    'reads %i positions and %i orders in %i requests from a connector that repeats its last page for ever',
    async (count, orderCount, requests) => {
      const { pager, connector, getOrderHistory, getIds, latest, trade } = setUp(count, { orderCount });
      connector.repeatsEnd = true;
      await pager.refresh();
      // Ten turns are more than any case needs; those after the end must send no request.
      for (let turn = 0; turn < 10; turn += 1) await pager.loadNextPages();
      expect([pager.isComplete, getOrderHistory.mock.calls.length]).toEqual([true, requests]);
      for (let index = 0; index < 100; index += 1) {
        trade(`new ${index}`);
        await pager.refresh();
        await loadAll(pager);
      }
      expect(getIds()).toEqual(latest(count + 100));
      expect([pager.isComplete, pager.history.order.length]).toEqual([true, orderCount]);
    },
  );

  // Four pages leave 80 of each kind held. Twenty new positions then push the old ones from places
  // 60 to 79 down to 80 to 99, so the next page holds nothing new although the end is far off.
  // Taking it for the end would lose the rest.
  it.each([
    [HISTORY_PAGE_SIZE, HISTORY_PAGE_SIZE],
    [3 * HISTORY_PAGE_SIZE, 3 * HISTORY_PAGE_SIZE],
    [50, 0],
    [25, 70],
  ])(
    'reads on when %i new positions and %i new orders have moved whole pages down',
    async (positions, orders) => {
      for (const isHeard of [true, false]) {
        for (const repeatsEnd of [true, false]) {
          const { pager, connector, getIds, latest, trade } = setUp(150, { orderCount: 110 });
          connector.repeatsEnd = repeatsEnd;
          await pager.refresh();
          await pager.loadNextPages(3);
          for (let index = 0; index < positions; index += 1) trade(`new ${index}`);
          for (let index = 0; index < orders; index += 1) trade(1000 + index, 'order');
          // The event may come before the next page, or after it.
          if (isHeard) await pager.refresh();
          // Reading further down must not move this time forward.
          const { heldSince } = pager;
          await pager.loadNextPages();
          expect(pager.heldSince).toBeLessThanOrEqual(heldSince);
          await pager.refresh();
          await loadAll(pager);
          expect([getIds(), getIds('order')]).toEqual([
            latest(150 + positions),
            latest(110 + orders, 'order'),
          ]);
        }
      }
    },
  );

  it('misses nothing and shows nothing twice while trades open, change and close between the pages', async () => {
    const { pager, getIds, latest, trade } = setUp(90);
    await pager.refresh();
    await pager.loadNextPages();
    // The new record moves the others down by one, while 85 was held already and changes place
    // within the top. The third page now runs from 51 to 32, and 51 is the one it repeats.
    trade('new');
    trade(85);
    await pager.loadNextPages();
    // What it repeats of the last page is not the end.
    expect(pager.canLoadMore).toBe(true);
    trade(3);
    await pager.refresh();
    // Two pages, 19 more from the third, and the two that were not held.
    expect(getIds()).toEqual(latest(61));
    await loadAll(pager);
    expect(getIds()).toEqual(latest(91));
  });

  it.each<[Kind, string, number, number]>([
    ['position', 'as many pages as it takes to meet them', 25, 84],
    ['order', 'as many pages as it takes to meet them', 25, 84],
    ['position', 'all of them anew when nothing has stayed as it was', 90, 80],
  ])(
    'keeps the pages of each %s after much has happened, and reads %s',
    async (kind, _how, changes, expected) => {
      // With 25 changes, 24 records are new and one is known, so 60 + 24 = 84 are held after the
      // refresh. With 90 changes the refresh ends with four fresh pages, 80 records, and the rest
      // must be loaded again.
      const { pager, getIds, latest, trade } = setUp(60, { orderCount: 60 });
      await pager.refresh();
      await loadAll(pager);
      const counts: number[] = [];
      // Counts each replacement of the history. One entry means that no half-read state was shown
      // on the way.
      const stop = observe(pager, 'history', () => counts.push(getIds(kind).length));
      // One of them is known already, but not what has become of it.
      for (let index = 1; index < changes; index += 1) trade(100 + index, kind);
      trade(30, kind);
      await pager.refresh();
      stop();
      expect(counts).toEqual([expected]);
      expect(getIds(kind)).toEqual(latest(expected, kind));
      await loadAll(pager);
      expect(getIds(kind)).toEqual(latest(59 + changes, kind));
    },
  );

  it.each([[[1]], [[3]], [[1, 3]]])(
    'misses nothing when a trade changes while four pages are read, and the connector reads %j of them last',
    async (lastPages) => {
      const { pager, getOrderHistory, getIds, latest, trade } = setUp(200, { orderCount: 200 });
      await pager.refresh();
      const answer = getOrderHistory.getMockImplementation()!;
      // The extra await lets the two trades below happen before a late page is filled. If page 1
      // is late and page 2 is not, page 1 ends at position 162 and page 2 starts at 160, so 161 is
      // in neither. The refresh and the loading after it must bring it back.
      getOrderHistory.mockImplementation(async (request) => {
        if (lastPages.includes(request.page)) await Promise.resolve();
        return answer(request);
      });
      const load = pager.loadNextPages(4);
      trade('new');
      trade(150, 'order');
      await load;
      getOrderHistory.mockImplementation(answer);
      await pager.refresh();
      await loadAll(pager);
      expect([getIds(), getIds('order')]).toEqual([latest(201), latest(200, 'order')]);
    },
  );

  it('loses no page behind one that failed, and reads none again that it holds', async () => {
    const { pager, getOrderHistory, getIds, latest } = setUp(150);
    await pager.refresh();
    const answer = failPage(getOrderHistory, 3);
    // Pages 1 to 4 are asked for and 3 fails. Page 4 must not be shown behind the gap, so three
    // pages remain.
    await pager.loadNextPages(4);
    expect([pager.hasNextPageFailed, getIds()]).toEqual([true, latest(3 * HISTORY_PAGE_SIZE)]);
    getOrderHistory.mockReset().mockImplementation(answer);
    // Two calls at once must not ask twice: together they read four pages, beginning with the one
    // that failed.
    await Promise.all([pager.loadNextPages(4), pager.loadNextPages(4)]);
    expect(getOrderHistory.mock.calls.map(([{ page }]) => page)).toEqual([3, 4, 5, 6]);
    await loadAll(pager);
    expect(getIds()).toEqual(latest(150));
  });

  it('has read all once it meets the end, though a page behind that has failed', async () => {
    const { pager, getOrderHistory, getIds, latest } = setUp(30);
    await pager.refresh();
    // Thirty positions end within page 1, so page 3 lies beyond the end and its failure has
    // nothing to report.
    failPage(getOrderHistory, 3);
    await pager.loadNextPages(4);
    expect([pager.isComplete, pager.hasNextPageFailed, getIds()]).toEqual([true, false, latest(30)]);
  });

  it('keeps what it holds when a refresh or a page fails, and says so', async () => {
    const { pager, connector, getIds, latest, onRefreshFailure } = setUp(50);
    // With nothing held yet, a failure is told through hasConnectionFailure and not through the
    // callback.
    connector.isDown = true;
    await pager.refresh();
    expect([pager.hasConnectionFailure, pager.isHistoryLoading]).toEqual([true, false]);
    connector.isDown = false;
    const reload = pager.startOver();
    expect(pager.isHistoryLoading).toBe(true);
    await reload;
    expect([pager.hasConnectionFailure, getIds().length]).toEqual([false, HISTORY_PAGE_SIZE]);
    expect(onRefreshFailure).not.toHaveBeenCalled();

    connector.isDown = true;
    await pager.loadNextPages();
    // A failed page stops further loading until something succeeds, so loadAll would end here too.
    expect([pager.hasNextPageFailed, pager.canLoadMore]).toEqual([true, false]);
    // With records on hand, a failed reload keeps them and calls onRefreshFailure once instead of
    // setting the connection failure.
    await pager.startOver();
    expect(onRefreshFailure).toHaveBeenCalledTimes(1);
    expect([pager.hasConnectionFailure, getIds()]).toEqual([false, latest(HISTORY_PAGE_SIZE)]);
    // Once the connector answers again, the pages go on without a press.
    for (const load of [pager.refresh, pager.startOver]) {
      // Both methods are called here without the pager in front, so they must stay bound to it.
      connector.isDown = true;
      await pager.loadNextPages();
      connector.isDown = false;
      await load();
      expect(pager.canLoadMore).toBe(true);
    }
    await loadAll(pager);
    expect(getIds()).toEqual(latest(50));
  });

  it('drops a page that was asked for before the lists began anew, and an answer that a newer one has overtaken', async () => {
    const { pager, connector, getIds, latest, trade, held } = setUp(90);
    await pager.refresh();
    await pager.loadNextPages();
    connector.isSlow = true;
    // This asks for the third page. Added after the lists began anew, it would stand behind the
    // first page with the second one missing.
    const latePage = pager.loadNextPages();
    const lateRefresh = pager.refresh();
    trade(60);
    connector.isSlow = false;
    await pager.startOver();
    for (const letGo of held) letGo();
    await Promise.all([latePage, lateRefresh]);
    expect(getIds()).toEqual(latest(HISTORY_PAGE_SIZE));
    expect(pager.isNextPageLoading).toBe(false);
    // The dropped page must not count as read either: the next one asked for has to be the second.
    await pager.loadNextPages();
    expect(getIds()).toEqual(latest(2 * HISTORY_PAGE_SIZE));
  });

  it('takes the answer to the later question, whichever comes first', async () => {
    const { pager, connector, getIds, held, trade } = setUp(5);
    connector.isSlow = true;
    const first = pager.refresh();
    trade('closed');
    const second = pager.refresh();
    // This reply was filled before the trade, so it lacks the closed record, yet it is shown while
    // the newer one is still awaited.
    held[0]!();
    await first;
    expect(getIds()).not.toContain('closed');
    held[1]!();
    await second;
    expect(getIds()).toContain('closed');
  });

  it('lets no older answer undo a newer one', async () => {
    const { pager, connector, getIds, latest, held, trade } = setUp(5);
    await pager.refresh();
    connector.isSlow = true;
    // Its reply holds record 3 with the old time and arrives after the refresh that has the new
    // one.
    const late = pager.startOver();
    connector.isSlow = false;
    trade(3);
    await pager.refresh();
    held[0]!();
    await late;
    expect(getIds()).toEqual(latest(5));
  });

  it('knows what has become of many trades within one second', async () => {
    const { pager, getOrderHistory } = setUp(0);
    // All 60 keep the same modify time while closeTime goes from 0 to 9, so comparing modify times
    // cannot show the change. They also fill three pages, so reading the first one again is not
    // enough.
    for (const closeTime of [0, 9]) {
      const trades = Array.from({ length: 60 }, (_, index) =>
        ProtoOrvoHistoryPosition.fromPartial({ positionId: String(index), modifyTime: 9, closeTime }),
      );
      getOrderHistory.mockImplementation(async ({ page, pageSize }) =>
        ProtoOrvoOrderHistoryRes.fromPartial({
          positions: trades.slice(page * pageSize, (page + 1) * pageSize),
        }),
      );
      await pager.refresh();
      await loadAll(pager);
    }
    expect(pager.history.position.map(isOpenPosition)).toEqual(Array.from({ length: 60 }, () => false));
  });

  it('keeps the newer state of a trade when an older page comes late', async () => {
    const { pager, connector, held, trade } = setUp(50);
    await pager.refresh();
    connector.isSlow = true;
    // This page runs from 30 to 11 and has record 25 with its old time of 25. The trade then sets
    // it to 51, and the late page must neither undo that nor add the record twice: 50 to 11 makes
    // 40.
    const late = pager.loadNextPages();
    connector.isSlow = false;
    trade(25);
    await pager.refresh();
    held[0]!();
    await late;
    expect(pager.history.position.find(({ positionId }) => positionId === '25')?.modifyTime).toBe(51);
    expect(pager.history.position).toHaveLength(2 * HISTORY_PAGE_SIZE);
  });

  it.each([
    ['first', 0, 1, false],
    ['second', 1, 0, true],
  ])(
    'shows the answer to the other when the %s of two requests fails',
    async (_name, failing, other, hasFailed) => {
      const { pager, connector, getIds, held } = setUp(3);
      connector.isSlow = true;
      // Each request takes its own value of isDown, so one fails and the other answers.
      const loads = [0, 1].map((load) => {
        connector.isDown = load === failing;
        return pager.refresh();
      });
      held[failing]!();
      await loads[failing];
      // A failed first request says nothing while the newer one is awaited. A failed second one is
      // told at once, and the older answer then clears it.
      expect(pager.hasConnectionFailure).toBe(hasFailed);
      held[other]!();
      await loads[other];
      expect([pager.hasConnectionFailure, getIds().length]).toEqual([false, 3]);
    },
  );

  it('says that nothing can be read until something is asked again, however late an older failure comes', async () => {
    const { pager, connector, held } = setUp(5);
    Object.assign(connector, { isSlow: true, isDown: true });
    // An older failure that arrives after the newer one must change nothing: the failure stays,
    // and loading does not begin again.
    const late = pager.refresh();
    connector.isSlow = false;
    await pager.refresh();
    expect(pager.hasConnectionFailure).toBe(true);
    held[0]!();
    await late;
    expect([pager.hasConnectionFailure, pager.isHistoryLoading]).toEqual([true, false]);
  });

  it('neither takes nor keeps what belongs to another account', async () => {
    const { pager, connector, getIds, held } = setUp(5);
    connector.isSlow = true;
    // Both are asked for account A, and their replies come after the change to B.
    const late = [pager.refresh(), pager.refresh()];
    connector.accountId = 'B';
    held[0]!();
    await late[0];
    expect(getIds()).toEqual([]);
    // The second late reply must not end the loading, which now belongs to this request for B.
    const next = pager.refresh();
    held[1]!();
    await late[1];
    expect([getIds(), pager.isHistoryLoading]).toEqual([[], true]);
    held[2]!();
    await next;
    expect(getIds()).toHaveLength(5);

    connector.accountId = 'C';
    // Not awaited on purpose: the records of B must be gone as soon as the refresh for C begins,
    // before its reply.
    void pager.refresh();
    expect([getIds(), pager.isHistoryLoading]).toEqual([[], true]);
  });

  it('asks for nothing without an account', async () => {
    const { pager, connector, getOrderHistory } = setUp(5);
    connector.accountId = '';
    await pager.refresh();
    // Loading has to end although no request is sent, or the screen would wait for a reply that
    // cannot come.
    expect([getOrderHistory.mock.calls.length, pager.isHistoryLoading]).toEqual([0, false]);
  });
});
