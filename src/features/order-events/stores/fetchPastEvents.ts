import { HistoryPager, MOST_PAGES_AT_ONCE } from '#/features/history/stores/HistoryPager';
import { connectorLead, connectorTime } from '#/network/connector/connectorTime';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { CLOCK_TOLERANCE_MS, type PastEvent, readPastEvents } from '../logic/readPastEvents';

/** Whoever comes back after months is not told of every trade since. */
const MOST_ORDERS = 1000;

const DAY_MS = 86_400_000;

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
  // Not every connector tells its time. By a wrong clock, an older order would be taken for one that was lost.
  const told = await client.getServerTime({}, { address }).catch(() => undefined);
  if (!told?.unixMs && !connectorTime.isConfirmed) throw new Error("The connector's time is not known");
  const unixMs = told?.unixMs || Date.now() + connectorLead.get();
  // The device's clock may be wrong.
  const lead = Date.now() - unixMs;
  const from = Math.floor((since - lead - CLOCK_TOLERANCE_MS) / 1000);
  const to = Math.floor((unixMs + DAY_MS) / 1000);
  let isOutdated = false;
  const pager = new HistoryPager(
    {
      getAccountId: () => accountId,
      getOrderHistory: (request) => client.getOrderHistory(request, { address }),
      onRefreshFailure: () => {
        isOutdated = true;
      },
    },
    () => ({ from, to }),
  );
  await pager.startOver();
  // Behind short lists there is nothing older. To ask for that would cost whoever waits another round.
  while (pager.heldSince > 0 && pager.history.order.length < MOST_ORDERS) {
    // A page that tells nothing new looks like the end, also where many trades at once have moved it down.
    if (pager.isComplete) await pager.refresh();
    if (!pager.canLoadMore) break;
    await pager.loadNextPages(MOST_PAGES_AT_ONCE);
  }
  if (pager.hasConnectionFailure || pager.hasNextPageFailed || isOutdated)
    throw new Error('The history cannot be read');
  const { order, position } = pager.history;
  return readPastEvents(accountId, { orders: [...order], positions: [...position] }, lead);
};
