/*
 * Tests price alerts from the client's end: alerts are created, changed and cancelled by protocol
 * calls, prices are pinned by hand, and the outcome is read back as ids or heard on the push
 * stream. Each test calls `start` for its own trader, with EURUSD pinned under the targets that
 * wait for a rise. From there the order of pins matters, because an alert fires on reaching its
 * condition and, if it repeats, needs a price on the other side before the next time.
 */
import { randomUUID } from 'node:crypto';
import { expect, test } from 'vitest';
import {
  Alert,
  ProtoOrvoCancelAlertReq,
  ProtoOrvoCancelAlertRes,
  ProtoOrvoCreateAlertReq,
  ProtoOrvoCreateAlertRes,
  ProtoOrvoGetAlertHistoryReq,
  ProtoOrvoGetAlertHistoryRes,
  ProtoOrvoGetAlertsReq,
  ProtoOrvoGetAlertsRes,
  ProtoOrvoUpdateAlertReq,
  ProtoOrvoUpdateAlertRes,
} from '../../src/protocol/generated/alerts.ts';
import { startTrader } from '../../test/startTrader.ts';

/**
 * `changes` is spread last, so a test can add fields such as `isRepeatable` or replace the
 * defaults, conditions included.
 */
const alertOn = (conditionType: string, targetPrice: number, changes: object = {}) => ({
  alert: Alert.fromPartial({
    enabled: true,
    alertDto: {
      notificationChannels: ['MOBILE_PUSH'],
      logicalOperator: 'OR',
      conditions: [{ symbol: 'EURUSD', priceType: 'BID', conditionType, targetPrice }],
      ...changes,
    },
  }),
});

/** The euro stands at 1.1, and its alerts are Ann's. */
const start = async () => {
  const { call, ...trader } = await startTrader();
  const readPending = call('PAYLOAD_TYPE_GET_ALERTS_REQ', ProtoOrvoGetAlertsReq, ProtoOrvoGetAlertsRes);
  const readHistory = call(
    'PAYLOAD_TYPE_GET_ALERT_HISTORY_REQ',
    ProtoOrvoGetAlertHistoryReq,
    ProtoOrvoGetAlertHistoryRes,
  );
  await trader.pinPrice('EURUSD', 1.1, 1.1001);
  return {
    ...trader,
    create: call('PAYLOAD_TYPE_CREATE_ALERT_REQ', ProtoOrvoCreateAlertReq, ProtoOrvoCreateAlertRes),
    update: call('PAYLOAD_TYPE_UPDATE_ALERT_REQ', ProtoOrvoUpdateAlertReq, ProtoOrvoUpdateAlertRes),
    cancel: call('PAYLOAD_TYPE_CANCEL_ALERT_REQ', ProtoOrvoCancelAlertReq, ProtoOrvoCancelAlertRes),
    // Both lists are cut down to ids, so that a test can state in one comparison where an alert is
    // and where it is not.
    look: async () => ({
      pending: (await readPending({})).alerts.map(({ alertId }) => alertId),
      fired: (await readHistory({})).alerts.map(({ alert }) => alert?.alertId),
    }),
  };
};

/** What a browser with this token is told, event by event. */
const listen = async (address: string, token: string) => {
  const { body } = await fetch(`${address}/push/stream?token=${token}`);
  const events: { title: string; body: string; data: Record<string, string> }[] = [];
  // Reading goes on in the background while the caller already holds the array, which therefore
  // grows later. The empty catch keeps a stream that breaks off from surfacing as an unhandled
  // rejection.
  void (async () => {
    for await (const chunk of body!.pipeThrough(new TextDecoderStream())) {
      for (const [, data] of chunk.matchAll(/^data: (.*)$/gm)) events.push(JSON.parse(data!));
    }
  })().catch(() => {});
  return events;
};

// Each row holds a target, a price that must not fire and one that must. For ABOVE the first is
// the target itself: 1.1 > 1.1 is false, while 1.10001 passes.
test.each([
  ['EQUALABOVE', 1.105, [1.10499, 1.105]],
  ['EQUALBELOW', 1.095, [1.09501, 1.095]],
  ['ABOVE', 1.1, [1.1, 1.10001]],
] as const)('%s fires at its price and not before', async (type, target, [before, after]) => {
  const { create, update, pinPrice, look } = await start();
  const request = alertOn(type, target);
  const { alertId } = await create(request);
  // The ask of 1.2 is far from the bid, so an alert that wrongly read the ask would fire too early
  // in the rising cases and not at all in the falling one.
  await pinPrice('EURUSD', before, 1.2);
  expect(await look()).toEqual({ pending: [alertId], fired: [] });
  await pinPrice('EURUSD', after, 1.2);
  expect(await look()).toEqual({ pending: [], fired: [alertId] });
  await expect(update({ alert: { ...request.alert, alertId } })).rejects.toThrow('NOT_FOUND');
});

test('one that repeats waits until the price has been back, whatever else is changed about it', async () => {
  const { create, update, cancel, pinPrice, look, request, address } = await start();
  const [told, others] = await Promise.all(
    ['user', 'guest'].map(async (who) => {
      const token = randomUUID();
      await request('POST', `/bff/v1/notifications/${who}/subscribe`, { push_token: token, locale: 'en' });
      return listen(address, token);
    }),
  );
  const { alertId } = await create(alertOn('EQUALABOVE', 1.105, { isRepeatable: true }));
  // The text names the target, 1.10500, and not the 1.106 at which the alert goes off.
  const push = {
    id: expect.any(String),
    title: 'EURUSD price alert',
    body: 'EURUSD reached 1.10500',
    data: { alert_id: String(alertId), deeplink: 'zelvarin://Instrument?symbolId=EURUSD' },
  };
  await pinPrice('EURUSD', 1.106);
  await pinPrice('EURUSD', 1.107);
  // Only the description differs. The condition stays deeply equal, so the update keeps the alert
  // disarmed and 1.108 must not fire it.
  const renamed = alertOn('EQUALABOVE', 1.105, { isRepeatable: true, description: 'Sell?' }).alert;
  await update({ alert: { ...renamed, alertId } });
  await pinPrice('EURUSD', 1.108);
  await expect.poll(() => told).toEqual([push]);

  // 1.1 is below the target of 1.105 and arms the alert again; the next pin meets the target
  // exactly and brings the second push.
  await pinPrice('EURUSD', 1.1);
  await pinPrice('EURUSD', 1.105);
  await expect.poll(() => told).toEqual([push, push]);
  // Two firings leave one entry in the history, since it is kept by alert id, and the alert goes
  // on waiting.
  expect(await look()).toEqual({ pending: [alertId], fired: [alertId] });
  // This has to succeed, so the -1 must not count as an alert: one id that is not waiting is
  // enough for an error.
  await cancel({ alertId: -1, alertIds: [alertId] });
  await expect(cancel({ alertId })).rejects.toThrow('INTERNAL');
  expect(others).toEqual([]);
});

test('single calls fail, or are carried out unheard', async () => {
  const { create, look, disturbCalls } = await start();
  const alert = alertOn('EQUALABOVE', 1.2);
  await disturbCalls({ CREATE_ALERT: { error: 5, times: 2 }, GET_ALERTS: { lateMs: 300 } });
  for (const _ of [1, 2]) await expect(create(alert)).rejects.toThrow('UNAVAILABLE');
  const asked = performance.now();
  expect((await look()).pending).toEqual([]);
  // Ten milliseconds less than the delay asked for, as slack for the timers.
  expect(performance.now() - asked).toBeGreaterThan(290);

  await disturbCalls({ CREATE_ALERT: { lostRequest: 'cut' } });
  await expect(create(alert)).rejects.toThrow();
  expect((await look()).pending).toEqual([]);
  await disturbCalls({ CREATE_ALERT: { lostReply: 'cut' } });
  // A browser sends it again by itself.
  for (const _ of [1, 2]) await expect(create(alert, 'same')).rejects.toThrow();
  // Two sends under the same key leave one alert, although the first was carried out and only its
  // reply was lost.
  expect((await look()).pending).toHaveLength(1);
});
