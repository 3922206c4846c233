import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { type PastEvent, readPastEvents } from './readPastEvents';

/** The connector's clocks may differ by so much among themselves. */
export const CLOCK_TOLERANCE_MS = 3000;
const PAGE_SIZE = 100;
const MOST_PAGES = 10;

type Question = {
  accountId: string;
  /** By the device's clock. */
  since: number;
  /** Of the account's connector, when another one may be in use. */
  address?: string;
};

/** What has become of the account's orders since then, the latest first. */
export const fetchPastEvents = async (
  client: Pick<HttpAPIClient, 'getOrderHistory' | 'getServerTime'>,
  { accountId, since, address }: Question,
): Promise<PastEvent[]> => {
  const { unixMs } = await client.getServerTime({}, { address });
  // The device's clock may be wrong.
  const lead = Date.now() - unixMs;
  const from = Math.floor((since - lead - CLOCK_TOLERANCE_MS) / 1000);
  const orders: ProtoOrvoHistoryOrder[] = [];
  const positions: ProtoOrvoHistoryPosition[] = [];
  for (let page = 0; page < MOST_PAGES; page += 1) {
    const request = { accountId, from, to: 0, page, pageSize: PAGE_SIZE };
    const history = await client.getOrderHistory(request, { address });
    orders.push(...history.orders);
    positions.push(...history.positions);
    if (Math.max(history.orders.length, history.positions.length) < PAGE_SIZE) break;
  }
  return readPastEvents(accountId, { orders, positions }, lead);
};
