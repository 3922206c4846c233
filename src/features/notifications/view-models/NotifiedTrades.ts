/*
 * Matches an event to a trade and hands back a function that opens the trade's screen, without
 * opening it itself. A quick look uses the history and portfolio already in memory, and when that
 * gives nothing the caller can start a search that pages through a window of the history around
 * the event. Records found either way go through one choice of screen, by whether they are an
 * order, an open position or a closed one. Nothing is remembered between calls.
 */
import {
  type HistoryRecord,
  isHistoryPosition,
  isOpenPosition,
} from '#/features/history/logic/HistoryRecord';
import { getHistoryEnd, toSeconds } from '#/features/history/logic/historyPeriods';
import { MOST_PAGES_AT_ONCE } from '#/features/history/stores/HistoryPager';
import type { TradeHistoryStore } from '#/features/history/stores/TradeHistoryStore';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import type { PortfolioScreenStore } from '#/features/portfolio/stores/PortfolioScreenStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { findLivingTrade, findNotifiedOrder, findNotifiedRecord } from '../logic/findNotifiedTrade';
import { getEventTime } from '../logic/getEventTime';
import { getNotificationType } from '../logic/getNotificationType';
import { NOTIFICATIONS_LOCATION } from '../logic/notificationsLocation';

export type NotifiedTradesDependencies = {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToModal'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly portfolioScreenStore: Pick<PortfolioScreenStore, 'onOrderRowPress' | 'onPositionRowPress'>;
  readonly portfolioStore: Pick<PortfolioStore, 'orders' | 'portfolioData' | 'positions'>;
  readonly tradeHistoryStore: Pick<TradeHistoryStore, 'history' | 'openWindow'>;
};

/** Opens the screen of a trade. */
export type Way = () => void;

/** A record may be a little older or younger than the event that tells of it. */
const SLACK_S = 60;

/** Finds the trade that a notification of the account is about, and the way to its screen. */
export class NotifiedTrades {
  private readonly stores: NotifiedTradesDependencies;

  constructor(stores: NotifiedTradesDependencies) {
    this.stores = stores;
  }

  /** Without asking the connector. */
  findHeld(event: ConnectorEvent): Way | undefined {
    const { portfolioStore, tradeHistoryStore } = this.stores;
    const record = findNotifiedRecord(event, tradeHistoryStore.history);
    if (!record) return undefined;
    // The held history may be older than the portfolio. If it calls position 7 open while the
    // portfolio lists 3 and 9, the position has closed since, and undefined sends the caller to
    // search. As long as no portfolio data has loaded, the record is taken as it stands.
    const isOutdated =
      isHistoryPosition(record) &&
      isOpenPosition(record) &&
      portfolioStore.portfolioData?.positions.every(({ positionId }) => positionId !== record.positionId);
    return isOutdated ? undefined : this.leadTo(record, event);
  }

  /** Fails when the history cannot be read. */
  async search(event: ConnectorEvent): Promise<Way | undefined> {
    const time = getEventTime(event);
    // What a fill has opened may have changed at any time since. All else ended with the event.
    const isBounded = time > 0 && getNotificationType(event) !== 'ORDER_EXECUTION';
    // An event at second 1000 gives 940 to 1060, or 940 to the end of the history for a fill. At
    // second 30 the start is held at 0. A time of 0 leaves the window open at both ends, so the
    // whole history is read.
    const pager = this.stores.tradeHistoryStore.openWindow({
      from: Math.max(0, time - SLACK_S),
      to: isBounded ? time + SLACK_S : toSeconds(getHistoryEnd()),
    });
    await pager.startOver();
    let record = findNotifiedRecord(event, pager.history);
    // Goes on in batches of pages until the record turns up or the window is exhausted.
    while (!record && pager.canLoadMore) {
      await pager.loadNextPages(MOST_PAGES_AT_ONCE);
      record = findNotifiedRecord(event, pager.history);
    }
    // Comes before the check for failures, so a record that was found counts even if some page
    // could not be read.
    if (record) return this.leadTo(record, event);
    // With pages missing, the absence of the record proves nothing. Throwing lets the caller
    // report a failed read, where undefined would be told as a trade that does not exist.
    if (pager.hasConnectionFailure || pager.hasNextPageFailed) throw new Error('The history cannot be read');
    const order = findNotifiedOrder(event, pager.history);
    // A trade that still lives goes before the record of an order: after a refused change the
    // order itself is still there to be managed. If there is neither, the result is undefined.
    return this.findLiving(event) ?? (order && this.leadTo(order, event));
  }

  private findLiving(event: ConnectorEvent): Way | undefined {
    const { portfolioScreenStore, portfolioStore } = this.stores;
    const trade = findLivingTrade(event, portfolioStore);
    if (!trade) return undefined;
    // Orders and positions are told apart by the presence of an order id, so a position type that
    // gained such a field would be sent to the wrong screen.
    return 'orderId' in trade
      ? () => portfolioScreenStore.onOrderRowPress(trade.orderId, NOTIFICATIONS_LOCATION)
      : () => portfolioScreenStore.onPositionRowPress(trade.positionId, NOTIFICATIONS_LOCATION);
  }

  private leadTo(record: HistoryRecord, { account, units = 0 }: ConnectorEvent): Way {
    const { appNavigationStore, featureFlagsStore, portfolioScreenStore } = this.stores;
    // Read when the way is made, so a later change of the flag does not affect a way already
    // handed out.
    const isRedesigned = featureFlagsStore.get('HISTORY_SCREEN_UPLIFT_2026_07').payload;
    // The item is a copy, which leaves the record in the shared history unchanged. A volume of 0
    // with units of -10000 becomes 10000, and with no units either it stays 0.
    if (!isHistoryPosition(record)) {
      // A protection has no size of its own. The event has that of its trade.
      const item = { ...record, volume: record.volume || Math.abs(units) };
      const screen = isRedesigned ? 'HistoryOrderDetailModal' : 'HistoryOrderDetailsModal';
      return () => appNavigationStore.navigateToModal({ screen, params: { item, accountId: account } });
    }
    // Has to precede the modal below, which is for closed positions. One that is still open goes
    // to the screen where it can be managed.
    if (isOpenPosition(record)) {
      return () => portfolioScreenStore.onPositionRowPress(record.positionId, NOTIFICATIONS_LOCATION);
    }
    const screen = isRedesigned ? 'HistoryPositionDetailModal' : 'HistoryPositionDetailsModal';
    return () => appNavigationStore.navigateToModal({ screen, params: { item: record, accountId: account } });
  }
}
