/*
 * Holds the pending and the fired price alerts of the account and decides when to read them again.
 * Each list is the value of a request store, which the getters and lookups read. A request is in
 * the set `shown` while its value is observed, and a push, a reconnect, a return to the
 * foreground, the timer or a change of account reloads the requests in that set. A caller that
 * needs a fresh answer awaits `reloadPending` or `reloadTriggered`, which need no observer. The
 * triggers are set up by `initializer`, which has to be started.
 */
import { compareShallow, computed, makeObservable, observableRef, reaction } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { NetworkStore } from '#/network/NetworkStore';
import { appState } from '#/platform/lifecycle/appState';
import type {
  Alert,
  ProtoOrvoGetAlertHistoryRes,
  ProtoOrvoGetAlertsRes,
  TriggeredAlert,
} from '#/protocol/generated/alerts';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { onBecomeListened } from '#/state/onBecomeListened';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { warnOfFailure } from '#/state/warnOfFailure';
import { PriceAlertTab } from '../logic/PriceAlertTab';
import { getAlertCondition } from '../logic/priceAlertPrices';

export type PriceAlertDependencies = {
  /**
   * Once true, both requests answer with an empty list and do not ask the connector.
   */
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: {
    readonly activeAccount: Pick<TradingAccount, 'accountId' | 'isDemo'> | undefined;
    readonly requestAccountId: string;
  };
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly notificationsStore: {
    readonly hasNotificationPermission: boolean;
    readonly isInAppOnly: boolean;
    receiveInApp: () => void;
    subscribeForegroundNotifications: (callback: (message: PushNotification) => void) => Disposer;
  };
};

type AlertRequest = RequestStore<ProtoOrvoGetAlertsRes> | RequestStore<ProtoOrvoGetAlertHistoryRes>;

const RELOAD_MS = 10_000;

/**
 * Not a plain fetch: that might join a request from before the change, and show the list as it was. Where another one
 * takes its place, as after a push, that one's answer counts.
 */
const reload = <Result>(request: RequestStore<Result>): Promise<Result> => {
  // Calls itself again after each cancellation, so the promise settles only with an answer or a
  // failure of another kind.
  const waitFor = (fetching: Promise<Result>): Promise<Result> =>
    fetching.catch((error) => {
      // The plain fetch, without `isRefresh`, joins the request that took this one's place instead
      // of cancelling it in turn.
      if (error instanceof RequestCancelledError) return waitFor(request.fetch());
      throw error;
    });
  const reloaded = waitFor(request.fetch(undefined, { isRefresh: true }));
  // Many callers only want the state.
  reloaded.catch(() => {});
  // The empty catch above only keeps a failure from going unhandled. Whoever awaits this promise
  // still gets the error.
  return reloaded;
};

/** The account's price alerts as the connector last told them. They are read while somebody looks at them. */
export class PriceAlertLists {
  protected readonly stores: PriceAlertDependencies;
  /**
   * The requests whose value is observed right now. `followWhileShown` alone adds and removes
   * them.
   */
  private readonly shown = new Set<AlertRequest>();

  /**
   * The field initialisers run before this body, when `stores` is not set yet. They may therefore
   * touch it only inside functions that are called later.
   */
  constructor(stores: PriceAlertDependencies) {
    this.stores = stores;
    makeObservable(this, {
      isFeatureEnabled: computed,
      shouldShowPriceAlertsIncludingDemoAccount: computed,
      alerts: computed,
      triggeredAlerts: computed,
    });
  }

  readonly getAlertsRequest = new RequestStore<ProtoOrvoGetAlertsRes>(
    async () => {
      const accountId = this.stores.activeTradingAccountStore.activeAccount?.accountId;
      // Having no account is a normal answer and not a failure, so the list becomes empty and
      // nothing is logged.
      if (!accountId || this.stores.isRetired) return { alerts: [] };
      const list = await this.stores.networkStore.connectorHttpClient.getPriceAlerts({ accountId });
      // An empty list does not ask for messages, as there is no alert yet that could fire.
      if (list.alerts.length > 0) this.stores.notificationsStore.receiveInApp();
      return list;
    },
    {
      onError: warnOfFailure('[PriceAlertStore] Failed to fetch price alerts:'),
      makeAutoObservable: { value: observableRef },
    },
  );

  readonly getTriggeredAlertsRequest = new RequestStore<ProtoOrvoGetAlertHistoryRes>(
    async () => {
      const accountId = this.stores.activeTradingAccountStore.requestAccountId;
      if (!accountId || this.stores.isRetired) return { alerts: [] };
      return this.stores.networkStore.connectorHttpClient.getPriceAlertsHistory({ accountId });
    },
    {
      onError: warnOfFailure('[PriceAlertStore] Failed to fetch price alerts history:'),
      makeAutoObservable: { value: observableRef },
    },
  );

  /**
   * Each entry gives back a disposer, so a new trigger has to do the same. The callback uses
   * `reloadShown` and `findEarlierAlerts`, fields that are set further down, and must not run
   * before the object is complete. The account reaction builds a new array each time and so
   * compares by items; by identity, every evaluation would count as a change.
   */
  readonly initializer = new InitializerStore(
    () => [
      this.stores.notificationsStore.subscribeForegroundNotifications(({ data }) => {
        // Pushes about other things, such as news, carry no alert id and cause no reading.
        if (data?.alert_id !== undefined) this.reloadShown();
      }),
      this.reloadWithoutPushes(),
      // Messages may have been lost with the connection.
      this.stores.networkStore.connectorWebSocketClient.onConnect(this.reloadShown),
      // An alert that fires meanwhile is told by the system, not by the app.
      appState.subscribe((status) => {
        if (status === 'active') this.reloadShown();
      }),
      this.followWhileShown(this.getAlertsRequest),
      this.followWhileShown(this.getTriggeredAlertsRequest),
      reaction(
        () => [this.stores.activeTradingAccountStore.activeAccount?.accountId, this.isFeatureEnabled],
        this.reloadShown,
        { name: '[PriceAlertStore] account', equals: compareShallow },
      ),
      reaction(() => this.isToldInAppOnly, this.findEarlierAlerts, {
        name: '[PriceAlertStore] alerts that only the app can tell of',
        fireImmediately: true,
      }),
    ],
    { name: 'PriceAlertStore' },
  );

  /**
   * The payload must be exactly `true`. Another truthy value, such as the text 'on', leaves the
   * feature off.
   */
  get isFeatureEnabled(): boolean {
    return (
      this.stores.featureFlagsStore.get('PRICE_ALERTS_2025_10').payload === true &&
      this.shouldShowPriceAlertsIncludingDemoAccount
    );
  }

  /**
   * Without an active account this is true, since only a known demo account needs the second flag.
   */
  get shouldShowPriceAlertsIncludingDemoAccount(): boolean {
    const { activeTradingAccountStore, featureFlagsStore } = this.stores;
    return (
      !activeTradingAccountStore.activeAccount?.isDemo ||
      featureFlagsStore.get('PRICE_ALERTS_DEMO_ACCOUNT_2026_01').payload
    );
  }

  /**
   * Empty also before the first answer. Reading it inside an observer is what marks the list as
   * shown and so gets it loaded.
   */
  get alerts(): readonly Alert[] {
    return this.getAlertsRequest.value?.alerts ?? [];
  }

  get triggeredAlerts(): readonly TriggeredAlert[] {
    return this.getTriggeredAlertsRequest.value?.alerts ?? [];
  }

  /**
   * Counts pending alerts only, and one without a condition belongs to no symbol. As an arrow
   * field it can be passed straight to `map`.
   */
  readonly getSymbolAlertsCount = (symbol: string): number =>
    this.alerts.filter((alert) => getAlertCondition(alert)?.symbol === symbol).length;

  readonly hasPendingAlert = (alertId: number): boolean =>
    this.getAlertById(alertId, PriceAlertTab.Pending) !== undefined;

  readonly hasTriggeredAlert = (alertId: number): boolean =>
    this.getAlertById(alertId, PriceAlertTab.Triggered) !== undefined;

  /** Without a tab, of an alert that is in both lists the pending one. */
  readonly getAlertById = (alertId: number, tab?: PriceAlertTab): Alert | undefined => {
    // An entry of the history may lack its alert; its id is then undefined and equals no number.
    const isIt = (alert: Alert | undefined) => alert?.alertId === alertId;
    const pending = tab === PriceAlertTab.Triggered ? undefined : this.alerts.find(isIt);
    // For the pending tab the search ends here even without a find, so a fired alert is not
    // returned by mistake. With id 1 in both lists, no tab gives the pending one and the triggered
    // tab the fired one.
    if (pending || tab === PriceAlertTab.Pending) return pending;
    return this.triggeredAlerts.find(({ alert }) => isIt(alert))?.alert;
  };

  /**
   * Asks directly, whatever the feature flags say and whether or not the list is shown.
   */
  readonly reloadPending = (): Promise<ProtoOrvoGetAlertsRes> => reload(this.getAlertsRequest);

  readonly reloadTriggered = (): Promise<ProtoOrvoGetAlertHistoryRes> =>
    reload(this.getTriggeredAlertsRequest);

  /** Who allows no notifications is told by nobody that an alert has fired. */
  private reloadWithoutPushes(): Disposer {
    // The permission is read at each tick, so granting it ends these reloads without a new timer.
    // The second call gives the first reading of the list another chance after a failure.
    const timer = setInterval(() => {
      if (!this.stores.notificationsStore.hasNotificationPermission) this.reloadShown();
      this.findEarlierAlerts();
    }, RELOAD_MS);
    return () => clearInterval(timer);
  }

  /**
   * Worked out at each read, not cached as a computed. The reaction on it still tracks the
   * observables it reads.
   */
  private get isToldInAppOnly(): boolean {
    const { activeTradingAccountStore, notificationsStore } = this.stores;
    return (
      notificationsStore.isInAppOnly && !!activeTradingAccountStore.activeAccount && this.isFeatureEnabled
    );
  }

  /** The app receives messages only once it knows of an alert, which may be from before this start. */
  private readonly findEarlierAlerts = (): void => {
    // An empty list counts as an answer too, so the timer does not keep asking for an account
    // without alerts.
    if (this.isToldInAppOnly && !this.getAlertsRequest.value) this.getAlertsRequest.fetch();
  };

  /**
   * The request joins the set at once but is read in a microtask, and `reloadIfShown` looks at the
   * set again by then, because the observer may already have left.
   */
  private followWhileShown(request: AlertRequest): Disposer {
    return onBecomeListened(request, {
      fieldName: 'value',
      onStartListening: () => {
        this.shown.add(request);
        // The screen that begins to look is just being drawn, and nothing may change under it.
        queueMicrotask(() => this.reloadIfShown(request));
      },
      onStopListening: () => this.shown.delete(request),
    });
  }

  /**
   * An arrow field, because it is handed over as a bare function to the connection and to the
   * reaction.
   */
  private readonly reloadShown = (): void => {
    for (const request of this.shown) this.reloadIfShown(request);
  };

  private reloadIfShown(request: AlertRequest): void {
    const hasAccount = this.stores.activeTradingAccountStore.activeAccount !== undefined;
    if (hasAccount && this.isFeatureEnabled && this.shown.has(request)) {
      // A refresh, since a request already under way could still bring the list from before the
      // event.
      request.fetch(undefined, { isRefresh: true });
    }
  }
}
