/*
 * Drives fetchPastEvents against hand-made clients that hand out orders in pages of at most 20,
 * then checks the events and the requests. Two tests put the connector's clock five hours behind
 * the device's, so that a mix-up of the two shows as hours. Others vary the length of the history,
 * let a page fail, or push orders down between requests. The fallback test changes shared clock
 * state and has to put it back.
 */
import { runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { connectorLead, connectorTime } from '#/network/connector/connectorTime';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { ProtoOrvoHistoryOrder, type ProtoOrvoOrderHistoryReq } from '#/protocol/generated/history';
import { readPastEvents } from '../logic/readPastEvents';
import { fetchPastEvents } from './fetchPastEvents';

const HOUR = 3_600_000;

it('a busy history is read to its end, by the clock of the connector', async () => {
  const brokerNow = Date.now() - 5 * HOUR;
  const time = Math.floor(brokerNow / 1000);
  const orders = Array.from({ length: 130 }, (_, orderId) =>
    ProtoOrvoHistoryOrder.fromPartial({ orderId, time }),
  );
  // The page size is capped at 20, whatever is asked for. Pages count from 0, so 130 orders take
  // seven, the last with 10.
  const getOrderHistory = vi.fn(async ({ page, pageSize }: ProtoOrvoOrderHistoryReq) => {
    const size = Math.min(pageSize, 20);
    return { orders: orders.slice(page * size, (page + 1) * size), positions: [] };
  });
  const client = { getServerTime: async () => ({ unixMs: brokerNow }), getOrderHistory };
  const since = Date.now() - HOUR;
  const events = await fetchPastEvents(client as unknown as HttpAPIClient, { accountId: 'a', since });
  expect(events).toHaveLength(130);
  // One hour ago on the device is six hours before its now once the lead of five is taken off. The
  // tolerance may move that a few seconds earlier, but not later.
  const [from, wanted] = [getOrderHistory.mock.calls[0]![0].from, (brokerNow - HOUR) / 1000];
  expect([from > wanted - 10, from <= wanted]).toEqual([true, true]);
  // Or a phone whose clock is wrong would take its own orders for older ones.
  expect(Math.abs(events[0]!.happenedAt - Date.now())).toBeLessThan(10_000);
  // What is missing would otherwise count as what has not happened.
  for (const lost of [0, 3]) {
    // Page 0 fails in startOver, page 3 in the loop behind it. Both must reject instead of giving
    // a shorter list.
    getOrderHistory.mockImplementation(async ({ page }) => {
      if (page === lost) throw new Error('down');
      return { orders: orders.slice(page * 20, (page + 1) * 20), positions: [] };
    });
    const reading = fetchPastEvents(client as unknown as HttpAPIClient, { accountId: 'a', since });
    await expect(reading).rejects.toThrow('cannot be read');
  }
});

// Both rows reach the same fallback: a rejection is caught as undefined and 0 is falsy, so the
// time becomes Date.now() plus connectorLead.
it.each([
  ['refuses', () => Promise.reject(new Error('Unknown call'))],
  ['says nothing', async () => ({ unixMs: 0 })],
])(
  'the history of a connector that %s when it is asked for its time is read by what is known of that',
  async (_, getServerTime) => {
    const setLead = (lead: number) => runInAction(() => connectorLead.set(lead));
    // Runs after a failed assertion too. A confirmed time left behind would keep the next row from
    // being refused as not known.
    onTestFinished(() => {
      setLead(0);
      connectorTime.isConfirmed = false;
    });
    setLead(-5 * HOUR);
    const order = ProtoOrvoHistoryOrder.fromPartial({ time: Math.floor((Date.now() - 5 * HOUR) / 1000) });
    const getOrderHistory = vi.fn(async (_: ProtoOrvoOrderHistoryReq) => ({
      orders: [order],
      positions: [],
    }));
    const client = { getServerTime, getOrderHistory } as unknown as HttpAPIClient;
    const read = () => fetchPastEvents(client, { accountId: 'a', since: Date.now() });
    await expect(read()).rejects.toThrow('not known');
    connectorTime.isConfirmed = true;
    const [event] = await read();
    expect(Math.abs(event!.happenedAt - Date.now())).toBeLessThan(2000);
    // The refused read threw before it asked for any history, so call 0 belongs to the second one.
    expect(getOrderHistory.mock.calls[0]![0].from).toBeLessThanOrEqual(order.time);
  },
);

// The numbers are orders held, events told and requests made. The limit of 1000 is checked between
// batches of pages, so reading runs past it: 53 pages of 20 make 1060.
it.each([
  ['a short history is asked for once, since somebody waits for it', 5, 5, 1],
  ['of a very long one only the latest part is read', 5000, 1060, 53],
])('%s', async (_, length, told, questions) => {
  const orders = Array.from({ length }, (_, orderId) =>
    ProtoOrvoHistoryOrder.fromPartial({ orderId, time: 1 }),
  );
  const getOrderHistory = vi.fn(async ({ page }: ProtoOrvoOrderHistoryReq) => ({
    orders: orders.slice(page * 20, (page + 1) * 20),
    positions: [],
  }));
  const client = { getServerTime: async () => ({ unixMs: Date.now() }), getOrderHistory };
  const events = await fetchPastEvents(client as unknown as HttpAPIClient, { accountId: 'a', since: 0 });
  expect([events.length, getOrderHistory.mock.calls.length]).toEqual([told, questions]);
});

it.each([5, 20, 25])('no order is missed while %i others end with each request', async (count) => {
  const now = Date.now();
  const create = (ids: number[]) =>
    ids.map((orderId) => ProtoOrvoHistoryOrder.fromPartial({ orderId, time: now / 1000 + orderId }));
  let orders = create(Array.from({ length: 130 }, (_, index) => -index));
  let newest = 0;
  const getOrderHistory = async ({ page }: ProtoOrvoOrderHistoryReq) => {
    const reply = { orders: orders.slice(page * 20, (page + 1) * 20), positions: [] };
    if (newest < 10 * count) newest += count;
    else return reply;
    // Added after the reply was cut, so the next page has moved. With 20 new orders, page 1
    // repeats page 0 exactly and looks like the end. After ten rounds the list stands still, at
    // 380 orders at most, which is below the limit.
    orders = [...create(Array.from({ length: count }, (_, index) => newest - index)), ...orders];
    return reply;
  };
  const client = { getServerTime: async () => ({ unixMs: now }), getOrderHistory };
  const events = await fetchPastEvents(client as unknown as HttpAPIClient, {
    accountId: 'a',
    since: now - HOUR,
  });
  // Ids from 0 down to -129 were there at the start; later ones are positive and may be missing.
  expect(events.filter(({ orderId }) => orderId <= 0)).toHaveLength(130);
});

it('a filled order is told with the price that it got, not the one that it asked for', () => {
  const order = ProtoOrvoHistoryOrder.fromPartial({ orderId: 1, price: 1.1, fillPrice: 1.2 });
  expect(readPastEvents('a', { orders: [order], positions: [] }, 0)).toMatchObject([{ price: 1.2 }]);
});
