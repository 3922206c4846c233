import { observe } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import {
  ProtoOrvoHistoryOrder,
  ProtoOrvoHistoryPosition,
  ProtoOrvoOrderHistoryRes,
} from '#/protocol/generated/history';
import { HISTORY_PAGE_SIZE, HistoryPager } from './HistoryPager';

/** A connector whose replies wait until they are let go. */
const setUp = (count: number, { orderCount = 0 } = {}) => {
  const positions = new Map<string, number>();
  const touch = (id: number | string, time: number) => positions.set(String(id), time);
  for (let id = 1; id <= count; id += 1) touch(id, id);
  const held: (() => void)[] = [];
  const connector = { accountId: 'A', isDown: false, isSlow: false, time: count };
  const getOrderHistory = vi.fn(async ({ page, pageSize }: { page: number; pageSize: number }) => {
    const { isDown } = connector;
    const select = (entries: [string, number][]) =>
      entries.sort((a, b) => b[1] - a[1]).slice(page * pageSize, (page + 1) * pageSize);
    const reply = ProtoOrvoOrderHistoryRes.fromPartial({
      positions: select([...positions]).map(([positionId, modifyTime]) =>
        ProtoOrvoHistoryPosition.fromPartial({ positionId, modifyTime }),
      ),
      orders: select(Array.from({ length: orderCount }, (_, index) => [String(index + 1), index + 1])).map(
        ([orderId, modifyTime]) =>
          ProtoOrvoHistoryOrder.fromPartial({ orderId: Number(orderId), modifyTime }),
      ),
    });
    if (connector.isSlow) await new Promise<void>((resolve) => held.push(resolve));
    if (isDown) throw new Error('down');
    return reply;
  });
  const onRefreshFailure = vi.fn();
  const pager = new HistoryPager(
    { getAccountId: () => connector.accountId, getOrderHistory, onRefreshFailure },
    () => ({ from: 0 }),
  );
  const trade = (id: number | string) => {
    connector.time += 1;
    touch(id, connector.time);
  };
  const getIds = () =>
    pager.history.position
      .toSorted((a, b) => b.modifyTime - a.modifyTime)
      .map(({ positionId }) => positionId);
  const latest = (length: number) =>
    [...positions]
      .sort((a, b) => b[1] - a[1])
      .slice(0, length)
      .map(([id]) => id);
  return { pager, connector, getOrderHistory, onRefreshFailure, trade, getIds, latest, held };
};

const loadAll = async (pager: HistoryPager) => {
  while (pager.canLoadMore) await pager.loadNextPage();
};

describe('HistoryPager', () => {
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
    },
  );

  it('misses nothing and shows nothing twice while trades open, change and close between the pages', async () => {
    const { pager, getIds, latest, trade } = setUp(90);
    await pager.refresh();
    await pager.loadNextPage();
    trade('new');
    trade(85);
    await pager.loadNextPage();
    trade(3);
    await pager.refresh();
    expect(getIds()).toEqual(latest(getIds().length));
    await loadAll(pager);
    expect(getIds()).toEqual(latest(91));
  });

  it.each([
    ['as many pages as it takes to meet them', 25, 85],
    ['all of them anew when nothing has stayed as it was', 90, 80],
  ])(
    'keeps the pages that it holds after much has happened, and reads %s',
    async (_how, changes, expected) => {
      const { pager, getIds, latest, trade } = setUp(60);
      await pager.refresh();
      await loadAll(pager);
      const counts: number[] = [];
      const stop = observe(pager, 'history', () => counts.push(getIds().length));
      for (let index = 0; index < changes; index += 1) trade(`new ${index}`);
      await pager.refresh();
      stop();
      expect(counts).toEqual([expected]);
      expect(getIds()).toEqual(latest(expected));
      await loadAll(pager);
      expect(getIds()).toEqual(latest(60 + changes));
    },
  );

  it('keeps what it holds when a refresh or a page fails, and says so', async () => {
    const { pager, connector, getIds, latest, onRefreshFailure } = setUp(50);
    connector.isDown = true;
    await pager.refresh();
    expect([pager.hasConnectionFailure, pager.isHistoryLoading]).toEqual([true, false]);
    connector.isDown = false;
    await pager.startOver();
    expect([pager.hasConnectionFailure, getIds().length]).toEqual([false, HISTORY_PAGE_SIZE]);
    expect(onRefreshFailure).not.toHaveBeenCalled();

    connector.isDown = true;
    await pager.loadNextPage();
    expect([pager.hasNextPageFailed, pager.canLoadMore]).toEqual([true, false]);
    await pager.startOver();
    expect(onRefreshFailure).toHaveBeenCalledTimes(1);
    expect([pager.hasConnectionFailure, getIds()]).toEqual([false, latest(HISTORY_PAGE_SIZE)]);
    connector.isDown = false;
    await pager.loadNextPage();
    await loadAll(pager);
    expect(getIds()).toEqual(latest(50));
  });

  it('drops a page that was asked for before the lists began anew, and an answer that a newer one has overtaken', async () => {
    const { pager, connector, getIds, latest, trade, held } = setUp(90);
    await pager.refresh();
    await pager.loadNextPage();
    connector.isSlow = true;
    const latePage = pager.loadNextPage();
    const lateRefresh = pager.refresh();
    trade(60);
    connector.isSlow = false;
    await pager.startOver();
    for (const letGo of held) letGo();
    await Promise.all([latePage, lateRefresh]);
    expect(getIds()).toEqual(latest(HISTORY_PAGE_SIZE));
    expect(pager.isNextPageLoading).toBe(false);
  });

  it('takes the answer to the later question, whichever comes first', async () => {
    const { pager, connector, getIds, held, trade } = setUp(5);
    connector.isSlow = true;
    const first = pager.refresh();
    trade('closed');
    const second = pager.refresh();
    held[0]!();
    await first;
    expect(getIds()).not.toContain('closed');
    held[1]!();
    await second;
    expect(getIds()).toContain('closed');
  });

  it('keeps the newer state of a trade when an older page comes late', async () => {
    const { pager, connector, held, trade } = setUp(50);
    await pager.refresh();
    connector.isSlow = true;
    const late = pager.loadNextPage();
    connector.isSlow = false;
    trade(25);
    await pager.refresh();
    held[0]!();
    await late;
    expect(pager.history.position.find(({ positionId }) => positionId === '25')?.modifyTime).toBe(51);
    expect(pager.history.position).toHaveLength(2 * HISTORY_PAGE_SIZE);
  });

  it('says that nothing can be read until something is asked again, however late an older failure comes', async () => {
    const { pager, connector, held } = setUp(5);
    Object.assign(connector, { isSlow: true, isDown: true });
    const late = pager.refresh();
    connector.isSlow = false;
    await pager.refresh();
    expect(pager.hasConnectionFailure).toBe(true);
    held[0]!();
    await late;
    expect([pager.hasConnectionFailure, pager.isHistoryLoading]).toEqual([true, false]);
  });

  it('takes no reply that belongs to another account', async () => {
    const { pager, connector, getIds, held, getOrderHistory } = setUp(5);
    connector.isSlow = true;
    const late = pager.refresh();
    connector.accountId = 'B';
    held[0]?.();
    await late;
    expect(getIds()).toEqual([]);
    connector.accountId = '';
    await pager.refresh();
    expect([getOrderHistory.mock.calls.length, pager.isHistoryLoading]).toEqual([1, false]);
  });
});
