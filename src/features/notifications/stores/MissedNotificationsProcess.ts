/*
 * Remembers for each account since when its events may have been lost, and reads them from the
 * history once the connection is back. A disconnect or a change of account notes the time through
 * `leave`; a connect or a new account starts `catchUp`, which fetches the events since then and
 * files them. The times are kept in `notificationState.missedSince`. An entry is cleared only
 * after a successful read, so a failed one can be repeated from the same time.
 */
import { reaction, runInAction } from 'mobx';
import { NotificationsEventType } from '#/features/order-events/logic/NotificationsEventType';
import { fetchPastEvents } from '#/features/order-events/stores/fetchPastEvents';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import { Backoff } from '#/state/Backoff';
import { InitializerStore } from '#/state/InitializerStore';
import type { NotificationActions } from './NotificationActions';
import { notificationState } from './notificationState';

/** A line may have been dead for so long before that shows. */
const LONGEST_SILENCE_MS = 30_000;

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly notificationActions: Pick<NotificationActions, 'addNotificationToList'>;
};

/** Files what befell the account's trades while its events could not arrive. */
export class MissedNotificationsProcess {
  private readonly backoff = new Backoff();
  /** The account whose events the present line brings. */
  private followedId = '';
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      const { activeTradingAccountStore, networkStore } = this.dependencies;
      const client = networkStore.connectorWebSocketClient;
      const catchUp = () => void this.catchUp();
      return [
        client.onPortfolioChange(({ account }) => {
          this.followedId = account;
        }),
        client.onConnect(catchUp),
        client.onDisconnect(() => this.leave()),
        reaction(
          () => activeTradingAccountStore.requestAccountId,
          (accountId) => {
            // A log-out leaves nothing behind.
            if (accountId) this.leave();
            else this.followedId = '';
            // Comes after `leave`, which deals with the old account; this one looks at the new
            // account. After a log-out the id is empty.
            catchUp();
          },
        ),
        () => this.backoff.cancel(),
      ];
    },
    { name: 'MissedNotificationsProcess' },
  );

  private leave(): void {
    const { followedId } = this;
    this.followedId = '';
    // An earlier time that has not been caught up with yet stays. If it says 70,000 and the line
    // drops again at 200,000, a later start would leave out what happened between.
    if (!followedId || this.getMissedSince(followedId)) return;
    // The gap starts before the disconnect was noticed: at 100,000 ms the time noted is 70,000.
    this.setMissedSince(followedId, Date.now() - LONGEST_SILENCE_MS);
  }

  private async catchUp(): Promise<void> {
    const { activeTradingAccountStore, networkStore, notificationActions } = this.dependencies;
    const { connectorHttpClient, connectorWebSocketClient } = networkStore;
    const accountId = activeTradingAccountStore.requestAccountId;
    const since = this.getMissedSince(accountId);
    if (!since || connectorWebSocketClient.state !== 'connected') return;
    // Taken before the request, so that a gap which opens while it runs is covered by the next
    // read.
    const returnedAt = Date.now();
    try {
      const events = await fetchPastEvents(connectorHttpClient, { accountId, since });
      // `addNotificationToList` puts each new entry on top, so the events go in from the last to
      // the first, and the first of the answer ends up highest.
      for (const event of events.reverse()) {
        notificationActions.addNotificationToList(event, NotificationsEventType.Order);
      }
      // The line or the account may have changed during the request, so both are looked at again
      // and not taken from before it.
      const isStillThere =
        connectorWebSocketClient.state === 'connected' &&
        accountId === activeTradingAccountStore.requestAccountId;
      // With undefined the account is up to date. Otherwise the next read starts at `returnedAt`,
      // as the events before it have been filed.
      this.setMissedSince(accountId, isStillThere ? undefined : returnedAt);
      this.backoff.reset();
    } catch (error) {
      logger.warn('[MissedNotificationsProcess] The history could not be read', error);
      // The time noted has not been touched, so the next attempt asks for the same events again,
      // for whichever account is then the active one.
      this.backoff.schedule(() => this.catchUp());
    }
  }

  private getMissedSince(accountId: string): number | undefined {
    return notificationState.missedSince?.[accountId];
  }

  private setMissedSince(accountId: string, time: number | undefined): void {
    runInAction(() => {
      // A new object takes the place of the old one, with the times of the other accounts carried
      // over.
      notificationState.missedSince = { ...notificationState.missedSince, [accountId]: time };
    });
  }
}
