/*
 * Creates, changes, sets again and deletes the price alerts of the active account, on top of the
 * pending and triggered lists of the base class. Each server call goes to settleLostReply along
 * with a check that reloads a list and looks there for the result. The command stores wrap single
 * operations, while the boolean methods chain several of them, log a failure instead of throwing
 * it and reload the lists at the end. Two observable id sets turn away a second change to an alert
 * while the first is running. A private field hands the ids known before a creation of unknown
 * outcome to the next creation.
 */
import { action, makeObservable, observable } from 'mobx';
import { logger } from '#/logging/logger';
import { settleLostReply } from '#/network/connector/settleLostReply';
import { isOutcomeUnknown, TradingSDKError } from '#/network/connector/TradingSDKError';
import type {
  Alert,
  AlertDto,
  ProtoOrvoCreateAlertReq,
  ProtoOrvoCreateAlertRes,
  ProtoOrvoGetAlertHistoryRes,
  ProtoOrvoUpdateAlertReq,
} from '#/protocol/generated/alerts';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { CommandStore } from '#/state/CommandStore';
import { areEqualShallow } from '#/state/equality';
import { warnOfFailure } from '#/state/warnOfFailure';
import { PriceAlertTab } from '../logic/PriceAlertTab';
import { getAlertCondition, resolvePriceAlertConditionType } from '../logic/priceAlertPrices';
import { type PriceAlertDependencies, PriceAlertLists } from './PriceAlertLists';

type AlertChange = { alertId: number; alertDto: AlertDto };

/**
 * Compares content only, never the id, so callers must check that themselves. Just the first
 * condition of the request counts, and an alert without a condition matches nothing.
 */
const isSameAlert = (alert: Alert | undefined, { description, isRepeatable, conditions }: AlertDto) => {
  const condition = getAlertCondition(alert);
  return (
    condition !== undefined &&
    alert?.alertDto?.description === description &&
    alert.alertDto.isRepeatable === isRepeatable &&
    areEqualShallow(condition, conditions[0] ?? {})
  );
};

const toAlerts = (history: ProtoOrvoGetAlertHistoryRes | undefined): readonly (Alert | undefined)[] =>
  history?.alerts.map(({ alert }) => alert) ?? [];

/** The price alerts of the account in use, and all that changes them. Whoever changes a list reloads it. */
export class PriceAlertStore extends PriceAlertLists {
  /**
   * Holds an id for as long as replaceTriggeredAlertWithPending works on it, which refuses a
   * second run meanwhile.
   */
  readonly recreatingTriggeredAlertIds = observable.set<number>();
  readonly updatingAlertIds = observable.set<number>();

  /** The alerts from before the one of which nobody knows whether it stands. */
  private idsBeforeLoss: ReadonlySet<number> | undefined = undefined;

  constructor(stores: PriceAlertDependencies) {
    super(stores);
    // The sets are also changed after an await, where an action around the caller no longer
    // reaches, so mark has to be an action itself.
    makeObservable<this, 'mark'>(this, { mark: action });
  }

  readonly createAlertRequest = new CommandStore(
    (request: ProtoOrvoCreateAlertReq) => this.createAlert(request),
    { onError: warnOfFailure('[PriceAlertStore] Error creating price alert') },
  );

  readonly updateAlertRequest = new CommandStore(
    async (request: ProtoOrvoUpdateAlertReq) => {
      // Called only for its throw: without an account, or once the container is retired, nothing
      // is sent.
      this.getAccountId();
      const { alertId, alertDto } = request.alert!;
      return settleLostReply(
        () => this.client.updatePriceAlert(request),
        async () => {
          const { alerts } = await this.reloadPending();
          // The id alone proves nothing, since the alert was there before the update. It must also
          // carry the new values.
          const isChanged = alerts.some(
            (alert) => alert.alertId === alertId && isSameAlert(alert, alertDto!),
          );
          return isChanged ? { alertId } : undefined;
        },
      );
    },
    { onError: warnOfFailure('[PriceAlertStore] Error updating price alert') },
  );

  /**
   * The id goes in twice: in the array for the check against the list, and alone to choose the
   * form of the request.
   */
  readonly deleteAlertRequest = new CommandStore((alertId: number) => this.cancelAlerts([alertId], alertId), {
    onError: warnOfFailure('[PriceAlertStore] Failed to delete price alert:'),
  });

  readonly deleteTriggeredAlertRequest = new CommandStore(async (alertId: number) => {
    const accountId = this.getAccountId();
    // Answers with an object when the alert is no longer in the reloaded history. It serves both a
    // lost reply and a refusal.
    const isGone = async () => {
      const { alerts } = await this.reloadTriggered();
      return alerts.some(({ alert }) => alert?.alertId === alertId) ? undefined : { alertId };
    };
    try {
      await settleLostReply(() => this.client.deletePriceAlertHistory({ accountId, alertId }), isGone);
    } catch (error) {
      // The connector refuses to remove what another device has removed already.
      if (!(await isGone())) throw error;
    }
  });

  /** Tells how many there were. They may all have fired while the user was asked. */
  readonly deleteAllAlertsRequest = new CommandStore(
    async ({ symbol, type }: { symbol: string; type: PriceAlertTab }): Promise<number> => {
      if (type === PriceAlertTab.Triggered) return this.deleteAllTriggeredAlerts(symbol);
      const ids = this.getIdsOfSymbol(this.alerts, symbol);
      // No request goes out for an empty list. The 0 returned then lets the dialog close without a
      // toast.
      if (ids.length > 0) await this.cancelAlerts(ids);
      return ids.length;
    },
    { onError: warnOfFailure('[PriceAlertStore] Failed to delete all price alerts:') },
  );

  readonly isRecreatingTriggeredAlert = (alertId: number): boolean =>
    this.recreatingTriggeredAlertIds.has(alertId);

  /** False when the alert is as it was. */
  readonly updatePendingAlert = async ({ alertId, alertDto }: AlertChange): Promise<boolean> => {
    const accountId = this.findAccountId();
    // No await lies between this check and the mark below, so two quick taps cannot both get
    // through.
    if (!accountId || this.updatingAlertIds.has(alertId)) return false;
    // Read before the update, as the reloads that follow may change the list.
    const hadFired = this.hasTriggeredAlert(alertId);
    this.mark(this.updatingAlertIds, alertId, true);
    try {
      await this.updateAlertRequest.fetch({ accountId, alert: { alertId, enabled: true, alertDto } });
      // The entry in the history shares the id but still shows the old values. Failing to remove
      // it is only logged, because the update itself has succeeded.
      if (hadFired) {
        await this.cleanUp(
          () => this.deleteTriggeredAlertRequest.fetch(alertId),
          'Failed to delete triggered alert after updating pending alert',
          alertId,
        );
      }
      return true;
    } catch (error) {
      logger.warn('[PriceAlertStore] Failed to update pending alert', { alertId, error });
      return false;
    } finally {
      // Neither reload is awaited, so the caller has its answer, and the id is free again, before
      // the lists arrive.
      this.reloadPending();
      if (hadFired) this.reloadTriggered();
      this.mark(this.updatingAlertIds, alertId, false);
    }
  };

  readonly updateTriggeredAlert = (change: AlertChange): Promise<boolean> =>
    this.replaceTriggeredAlertWithPending(change);

  /** Sets an alert that has fired once more, towards its old target from where the market is now. */
  readonly recreateTriggeredAlert = async ({
    alertId,
    marketPrice,
  }: {
    alertId: number;
    marketPrice: number;
  }): Promise<boolean> => {
    const alert = this.getAlertById(alertId, PriceAlertTab.Triggered);
    if (!alert?.alertDto) return false;
    const condition = getAlertCondition(alert);
    if (condition?.targetPrice === undefined) {
      logger.warn('[PriceAlertStore] Cannot recreate triggered alert with missing target price', { alertId });
      return false;
    }
    // The stored type belongs to an earlier market. With a target of 100 and a market now at 105,
    // it is worked out afresh from 105 and 100, and overwrites the old one in the copy below.
    const conditionType = resolvePriceAlertConditionType(marketPrice, condition.targetPrice);
    return this.replaceTriggeredAlertWithPending({
      alertId,
      alertDto: { ...alert.alertDto, conditions: [{ ...condition, conditionType }] },
    });
  };

  /** True once the new alert stands. An old one that could not be cleared away must not lead to a second new one. */
  readonly replaceTriggeredAlertWithPending = async ({
    alertId,
    alertDto,
  }: AlertChange): Promise<boolean> => {
    const accountId = this.findAccountId();
    if (!accountId || this.isRecreatingTriggeredAlert(alertId)) return false;
    this.mark(this.recreatingTriggeredAlertIds, alertId, true);
    try {
      // Creation is the fallback: it runs when no pending alert has this id, or when changeInPlace
      // finds that it has gone. If changeInPlace throws, creation is skipped.
      if (!this.hasPendingAlert(alertId) || !(await this.changeInPlace(accountId, { alertId, alertDto }))) {
        await this.createAlertRequest.fetch({ accountId, alert: { alertId: 0, enabled: true, alertDto } });
      }
      // Comes after the new alert on purpose: if creating fails, the old one is still in the
      // history to try again from.
      await this.cleanUp(
        () => this.deleteTriggeredAlertRequest.fetch(alertId),
        'Failed to delete triggered alert after create succeeded',
        alertId,
      );
      return true;
    } catch (error) {
      logger.warn('[PriceAlertStore] Failed to create alert while replacing triggered alert', {
        alertId,
        error,
      });
      return false;
    } finally {
      this.reloadPending();
      this.reloadTriggered();
      this.mark(this.recreatingTriggeredAlertIds, alertId, false);
    }
  };

  /** Goes on after a failure, and then fails at the end. */
  readonly deleteAllTriggeredAlerts = async (symbol: string): Promise<number> => {
    this.getAccountId();
    const alerts = this.triggeredAlerts.map(({ alert }) => alert);
    const ids = this.getIdsOfSymbol(alerts, symbol);
    const errors = new Map<number, unknown>();
    // One request at a time. If 7 and 9 fail out of 4, 7 and 9, then 4 is gone, both failed ids
    // are logged and the error of 7 is thrown, as the map keeps the order of insertion.
    for (const alertId of ids) {
      try {
        await this.deleteTriggeredAlertRequest.fetch(alertId);
      } catch (error) {
        logger.warn('[PriceAlertStore] Failed to delete triggered price alert from history:', {
          alertId,
          error,
        });
        errors.set(alertId, error);
      }
    }
    if (errors.size === 0) return ids.length;
    const alertIds = [...errors.keys()];
    logger.warn('[PriceAlertStore] Failed to delete triggered alerts from history:', { alertIds });
    throw errors.get(alertIds[0]!);
  };

  /** An alert that repeats still waits after it has fired, and must not wait twice. False when it does not any more. */
  private async changeInPlace(accountId: string, { alertId, alertDto }: AlertChange): Promise<boolean> {
    try {
      await this.updateAlertRequest.fetch({ accountId, alert: { alertId, enabled: true, alertDto } });
      return true;
    } catch (error) {
      const { alerts } = await this.reloadPending();
      // Still pending means that the update really failed, and throwing keeps the caller from
      // creating a twin. A reload that fails throws as well, with the same effect.
      if (alerts.some((alert) => alert.alertId === alertId)) throw error;
      return false;
    }
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }

  /** Of this container's own account. After a switch the stores already name the next one. */
  private findAccountId(): string | undefined {
    return this.stores.isRetired ? undefined : this.stores.activeTradingAccountStore.activeAccount?.accountId;
  }

  private getAccountId(): string {
    const accountId = this.findAccountId();
    if (!accountId) throw new Error('[PriceAlertStore] No active trading account found');
    return accountId;
  }

  /**
   * Goes by the symbol in the condition. Missing alerts and those without a condition drop out.
   */
  private getIdsOfSymbol(alerts: readonly (Alert | undefined)[], symbol: string): number[] {
    return alerts.flatMap((alert) =>
      alert && getAlertCondition(alert)?.symbol === symbol ? [alert.alertId] : [],
    );
  }

  private async createAlert(request: ProtoOrvoCreateAlertReq): Promise<ProtoOrvoCreateAlertRes> {
    const findNew = (alerts: readonly (Alert | undefined)[], known: ReadonlySet<number>) => {
      const isIt = (alert: Alert | undefined) =>
        !known.has(alert?.alertId ?? 0) && isSameAlert(alert, request.alert!.alertDto!);
      const created = alerts.find(isIt);
      return created && { alertId: created.alertId };
    };
    // The connection may have been gone for too long to look. Whoever tries again wants one alert, not two.
    const standing = this.idsBeforeLoss && findNew((await this.reloadPending()).alerts, this.idsBeforeLoss);
    // Reached only when the reload above has worked. If it throws, the ids stay for the next
    // attempt.
    this.idsBeforeLoss = undefined;
    if (standing) return standing;
    this.getAccountId();

    const { value: history } = this.getTriggeredAlertsRequest;
    // Taken before the request, so that whatever is not in it must be newer. With 3 and 5 known
    // and 3, 5 and 8 listed afterwards, only 8 can be the new alert, even if 5 looks the same.
    const known = new Set([...this.alerts, ...toAlerts(history)].map((alert) => alert?.alertId ?? 0));
    try {
      return await settleLostReply(
        () => this.client.createPriceAlert(request),
        async () => {
          const { alerts } = await this.reloadPending();
          // It may have fired at once. In a history that nobody has read, an old one could look just like it.
          return findNew([...alerts, ...toAlerts(history && (await this.reloadTriggered()))], known);
        },
      );
    } catch (error) {
      // Kept only when the outcome is open. After a clear refusal there is nothing to look for.
      if (isOutcomeUnknown(error)) this.idsBeforeLoss = known;
      throw error;
    }
  }

  /** The connector reports an internal error for alerts that have gone, so the list decides. */
  private async cancelAlerts(ids: number[], single?: number): Promise<void> {
    const accountId = this.getAccountId();
    // One alert, 12, gives alertId 12 and an empty array. Several, 4 and 7, give alertId -1 and
    // the array [4, 7].
    const request = single === undefined ? { alertId: -1, alertIds: ids } : { alertId: single, alertIds: [] };
    const areGone = async () => {
      const { alerts } = await this.reloadPending();
      // One id left in the list is enough to count the whole cancellation as not done.
      return alerts.some(({ alertId }) => ids.includes(alertId)) ? undefined : {};
    };
    try {
      await settleLostReply(() => this.client.cancelPriceAlert({ accountId, ...request }), areGone);
    } catch (error) {
      const isInternal =
        error instanceof TradingSDKError && error.errorCode === ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL;
      // Any other error is thrown at once, without a reload.
      if (!isInternal || !(await areGone())) throw error;
    }
  }

  /**
   * Turns a failed side step into a warning, so that the main change before it still counts as a
   * success.
   */
  private async cleanUp(step: () => Promise<unknown>, message: string, alertId: number): Promise<void> {
    await step().catch((error) => logger.warn(`[PriceAlertStore] ${message}`, { alertId, error }));
  }

  private mark(ids: Set<number>, alertId: number, isBusy: boolean): void {
    if (isBusy) ids.add(alertId);
    else ids.delete(alertId);
  }
}
