/*
 * Lets the owner of an account list, create, update, cancel and delete its price alerts. Each
 * entry goes through `forOwner`, which first settles that the account belongs to the caller and
 * then passes it on with the sandbox's `PriceAlerts`. That one object serves all accounts, so each
 * method is told which account it works for.
 */
import {
  ProtoOrvoCancelAlertReq,
  ProtoOrvoCancelAlertRes,
  ProtoOrvoCreateAlertReq,
  ProtoOrvoCreateAlertRes,
  ProtoOrvoDeleteAlertReq,
  ProtoOrvoDeleteAlertRes,
  ProtoOrvoGetAlertHistoryReq,
  ProtoOrvoGetAlertHistoryRes,
  ProtoOrvoGetAlertsReq,
  ProtoOrvoGetAlertsRes,
  ProtoOrvoUpdateAlertReq,
  ProtoOrvoUpdateAlertRes,
} from '../../src/protocol/generated/alerts.ts';
import type { PriceAlerts } from '../alerts/PriceAlerts.ts';
import type { Person, SandboxAccount } from '../people/Person.ts';
import type { Sandbox } from '../Sandbox.ts';
import { type Call, call } from './answerCall.ts';
import { findOwnAccount } from './findOwnAccount.ts';

/**
 * The `alertId` with which a cancel request says that its ids are in `alertIds` instead.
 */
const SEVERAL = -1;

/**
 * Looks the account up before the answer runs, so a refused request changes no alerts. The answer
 * gets the account itself rather than its id, and takes what else it needs from the request.
 */
const forOwner =
  <Request extends { accountId: string }, Response>(
    answer: (alerts: PriceAlerts, account: SandboxAccount, request: Request) => Response,
  ) =>
  (request: Request, { alerts }: Sandbox, caller?: Person): Response =>
    answer(alerts, findOwnAccount(caller, request.accountId), request);

/** The price alerts of one account. */
export const alertCalls: readonly Call[] = [
  call(
    ['PAYLOAD_TYPE_GET_ALERTS_REQ', ProtoOrvoGetAlertsReq],
    ['PAYLOAD_TYPE_GET_ALERTS_RES', ProtoOrvoGetAlertsRes],
    forOwner((alerts, account) => ({ alerts: alerts.readPending(account) })),
  ),
  call(
    ['PAYLOAD_TYPE_GET_ALERT_HISTORY_REQ', ProtoOrvoGetAlertHistoryReq],
    ['PAYLOAD_TYPE_GET_ALERT_HISTORY_RES', ProtoOrvoGetAlertHistoryRes],
    forOwner((alerts, account) => ({ alerts: alerts.readHistory(account) })),
  ),
  call(
    ['PAYLOAD_TYPE_CREATE_ALERT_REQ', ProtoOrvoCreateAlertReq],
    ['PAYLOAD_TYPE_CREATE_ALERT_RES', ProtoOrvoCreateAlertRes],
    forOwner((alerts, account, { alert }) => ({ alertId: alerts.create(account, alert) })),
  ),
  call(
    ['PAYLOAD_TYPE_UPDATE_ALERT_REQ', ProtoOrvoUpdateAlertReq],
    ['PAYLOAD_TYPE_UPDATE_ALERT_RES', ProtoOrvoUpdateAlertRes],
    forOwner((alerts, account, { alert }) => ({ alertId: alerts.update(account, alert) })),
  ),
  call(
    ['PAYLOAD_TYPE_CANCEL_ALERT_REQ', ProtoOrvoCancelAlertReq],
    ['PAYLOAD_TYPE_CANCEL_ALERT_RES', ProtoOrvoCancelAlertRes],
    forOwner((alerts, account, { alertId, alertIds }) => {
      // Both forms become one list: `alertId` 4 cancels `[4]` and ignores `alertIds`, while
      // `alertId` -1 with `alertIds` `[4, 7]` cancels 4 and 7.
      alerts.cancel(account, alertId === SEVERAL ? alertIds : [alertId]);
      return {};
    }),
  ),
  call(
    ['PAYLOAD_TYPE_DELETE_ALERT_HISTORY_REQ', ProtoOrvoDeleteAlertReq],
    ['PAYLOAD_TYPE_DELETE_ALERT_HISTORY_RES', ProtoOrvoDeleteAlertRes],
    forOwner((alerts, account, { alertId }) => {
      // The reply repeats the id from the request and does not depend on what `forget` returns.
      alerts.forget(account, alertId);
      return { alertId };
    }),
  ),
];
