/*
 * Tests the store against a fake connector that keeps its own pending and fired lists. `open`
 * builds both, starts the store and loads the two lists; a test then sets failures or changes the
 * server's lists, calls the store and compares ids through `read`. Much of it is about the
 * difference between a refused call, which changes nothing, and a lost reply, where the change was
 * made though the call failed. Other tests cover when the lists are read again and which flags
 * offer the feature.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import type { Alert, AlertDto, ProtoOrvoCancelAlertReq, TriggeredAlert } from '#/protocol/generated/alerts';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { PriceAlertStore } from './PriceAlertStore';

const fail = (httpStatus?: number) => {
  const errorCode = ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL;
  return new TradingSDKError({ errorCode, description: 'No', address: '', httpStatus });
};
/**
 * The fake connector leaves its lists untouched for a failure with this status, and carries the
 * call out before any other failure.
 */
const REFUSED = 200;

/**
 * Alerts of the same symbol and repetition differ in their id alone, so the tests tell a new one
 * from an old one by its number.
 */
const createAlert = (alertId: number, { symbol = 'EURUSD', isRepeatable = false } = {}): Alert => ({
  alertId,
  enabled: true,
  alertDto: {
    expirationDate: 0,
    notificationChannels: ['MOBILE_PUSH'],
    description: 'note',
    conditions: [{ symbol, priceType: 'ASK', conditionType: 'EQUALABOVE', targetPrice: 1.1 }],
    logicalOperator: 'OR',
    isRepeatable,
    triggerFrequency: 0,
  },
});

/** The connector with its two lists. `failures` are thrown by call; without a status the call was carried out. */
const open = async (pending: Alert[], triggered: Alert[] = []) => {
  const server = { pending, triggered, created: 0, failures: {} as Record<string, Error | undefined> };
  // The order is the point: the change is made first and the error thrown afterwards, which is how
  // a lost reply looks to the store. Only a refusal skips the change.
  const failures = (name: string, carryOut: () => void) => {
    const failure = server.failures[name];
    if (!(failure instanceof TradingSDKError && failure.httpStatus === REFUSED)) carryOut();
    if (failure) throw failure;
  };
  const listeners = new Set<(message: PushNotification) => void>();
  const client = {
    getPriceAlerts: vi.fn(async () => ({ alerts: server.pending })),
    getPriceAlertsHistory: vi.fn(async () => ({
      alerts: server.triggered.map((alert): TriggeredAlert => ({ alert, triggeredTime: 1 })),
    })),
    createPriceAlert: async ({ alert }: { alert: Alert }) => {
      // The number is used up even when the call fails. New alerts start at 101, clear of the low
      // ids given by the tests, and a later id shows how many creations were asked for before.
      const alertId = 100 + ++server.created;
      failures('create', () => {
        server.pending = [...server.pending, { ...alert, alertId }];
      });
      return { alertId };
    },
    updatePriceAlert: async ({ alert }: { alert: Alert }) => {
      // An unknown id changes nothing here and still gets a normal reply.
      failures('update', () => {
        server.pending = server.pending.map((known) => (known.alertId === alert.alertId ? alert : known));
      });
      return { alertId: alert.alertId };
    },
    cancelPriceAlert: async ({ alertId, alertIds }: ProtoOrvoCancelAlertReq) => {
      // With the id -1 the call is about the whole list `alertIds`, otherwise about the single
      // alert.
      const ids = alertId === -1 ? alertIds : [alertId];
      failures('cancel', () => {
        server.pending = server.pending.filter((alert) => !ids.includes(alert.alertId));
      });
      return {};
    },
    deletePriceAlertHistory: async ({ alertId }: { alertId: number }) => {
      // The id is part of the failure's name, so a test can have one deletion refused while others
      // work.
      failures(`delete ${alertId}`, () => {
        server.triggered = server.triggered.filter((alert) => alert.alertId !== alertId);
      });
      return { alertId };
    },
  };
  // Observable, like the account below, so that the store's computeds and reactions notice a
  // change. The first flag is typed as unknown to let a test set something other than a boolean.
  const flags = observable({
    PRICE_ALERTS_2025_10: true as unknown,
    PRICE_ALERTS_DEMO_ACCOUNT_2026_01: false,
  });
  const account = observable({ accountId: '1', isDemo: false });
  const onConnect = vi.fn((_listener: () => void) => () => {});
  // `hasNotificationPermission` is not given, so the store takes notifications as not allowed and
  // its timer reloads the shown lists.
  const stores = {
    isRetired: false,
    activeTradingAccountStore: { activeAccount: account, requestAccountId: '1' },
    featureFlagsStore: { get: (name: keyof typeof flags) => ({ payload: flags[name] }) },
    networkStore: { connectorHttpClient: client, connectorWebSocketClient: { onConnect } },
    notificationsStore: {
      isInAppOnly: false,
      receiveInApp: () => {},
      subscribeForegroundNotifications: (listener: (message: PushNotification) => void) => {
        listeners.add(listener);
        return () => listeners.delete(listener);
      },
    },
  } as unknown as ConstructorParameters<typeof PriceAlertStore>[0];
  const store = new PriceAlertStore(stores);
  await store.initializer.start();
  // Nobody observes the lists yet, so starting the store reads nothing. This gives it both lists
  // before the test begins.
  await Promise.all([store.reloadPending(), store.reloadTriggered()]);
  const push = (data?: Record<string, string>) => {
    for (const listener of listeners) listener({ id: '1', data });
  };
  // Calls the listener that the store registered last, as a new connection would.
  const connect = () => onConnect.mock.lastCall![0]();
  return { store, server, client, flags, account, push, connect };
};

const read = ({ store }: { store: PriceAlertStore }) => [
  store.alerts.map(({ alertId }) => alertId),
  store.triggeredAlerts.map(({ alert }) => alert?.alertId),
];
/**
 * A timer runs after the promise steps already queued, so background reloads against the fake have
 * finished by then. Under fake timers it would wait until the clock is moved, and those tests
 * advance the clock instead.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it('sets each alert that has fired anew, also two at once, and changes one that still waits', async () => {
  const place = await open([createAlert(1, { isRepeatable: true })], [createAlert(1), createAlert(2)]);
  const { store } = place;
  // All three calls begin before a reply has come. Alert 1 still waits and is changed in place,
  // alert 2 no longer waits and is made anew as 101, and the second call for 2 gives false while
  // the first is under way.
  const results = [1, 2, 2].map((alertId) => store.recreateTriggeredAlert({ alertId, marketPrice: 1.2 }));
  expect(await Promise.all(results)).toEqual([true, true, false]);
  await settle();
  // The market at 1.2 is above the target of 1.1, so the condition checked below has turned from
  // EQUALABOVE to EQUALBELOW.
  expect(read(place)).toEqual([[1, 101], []]);
  // As it fired, whatever the one that waits has become.
  expect(store.alerts[0]?.alertDto).toMatchObject({
    isRepeatable: false,
    conditions: [{ conditionType: 'EQUALBELOW', targetPrice: 1.1 }],
  });
});

it('doubles no alert that still waits when its change is refused, and makes one that has fired for good', async () => {
  const place = await open([createAlert(1, { isRepeatable: true })], [createAlert(1)]);
  const { alertDto } = createAlert(1);
  const change = () => place.store.updateTriggeredAlert({ alertId: 1, alertDto: alertDto! });
  place.server.failures.update = fail(REFUSED);
  expect(await change()).toBe(false);
  expect(read(place)[0]).toEqual([1]);
  // Now the connector has lost the alert while the store still lists it, and the update goes on
  // being refused. This time a new alert, 101, has to come of it, and the fired one is cleared
  // away.
  place.server.pending = [];
  place.store.getAlertsRequest.value = { alerts: [createAlert(1)] };
  expect(await change()).toBe(true);
  await settle();
  expect(read(place)).toEqual([[101], []]);
});

it('does not lead to a second alert when an old one cannot be cleared away or a reply is lost', async () => {
  const place = await open([], [createAlert(1), createAlert(2)]);
  // Alert 1 is made anew as 101, but its old entry cannot be deleted. The call still counts as a
  // success, because the new alert exists.
  place.server.failures['delete 1'] = fail(REFUSED);
  expect(await place.store.recreateTriggeredAlert({ alertId: 1, marketPrice: 1 })).toBe(true);
  // The connector makes 102 and its reply is lost, so the result must come from what the connector
  // holds and not from the error.
  place.server.failures.create = fail();
  expect(await place.store.recreateTriggeredAlert({ alertId: 2, marketPrice: 1 })).toBe(true);
  place.server.failures.create = fail(REFUSED);
  expect(await place.store.recreateTriggeredAlert({ alertId: 1, marketPrice: 1 })).toBe(false);
  await settle();
  // Three calls have led to two new alerts. Alert 1 is still among the fired ones, as its deletion
  // was refused throughout.
  expect(read(place)).toEqual([[101, 102], [1]]);
  place.server.failures = {};
  expect(await place.store.recreateTriggeredAlert({ alertId: 1, marketPrice: 1 })).toBe(true);
});

it('makes one alert of two presses when the connection was gone after the first', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const place = await open([createAlert(1)]);
  const { client, server, store } = place;
  // The id 0 does not last, as the connector puts its own number in its place.
  const create = () =>
    store.createAlertRequest.fetch({ accountId: '1', alert: { ...createAlert(0), enabled: true } });
  server.failures.create = fail();
  client.getPriceAlerts.mockRejectedValue(new Error('offline'));
  // The catch is attached before the clock moves. The failure comes while time advances and would
  // otherwise go unhandled.
  const first = create().catch(() => 'failed');
  await vi.advanceTimersByTimeAsync(5000);
  expect(await first).toBe('failed');
  // The lists still cannot be read, so it is not known whether the first alert exists. The press
  // fails with the error of that reading.
  await expect(create()).rejects.toThrow('offline');
  client.getPriceAlerts.mockImplementation(async () => ({ alerts: server.pending }));
  server.failures.create = undefined;
  // The alert of the first press is found and returned, with the id it got then.
  expect(await create()).toEqual({ alertId: 101 });
  expect(read(place)[0]).toEqual([1, 101]);
  // The connector counts each creation it is asked for, failed ones too. That this one is 102
  // proves that the presses before it sent a single creation between them.
  expect(await create()).toEqual({ alertId: 102 });
});

it('finds an alert that has fired before its reply was lost, but takes no older one for it', async () => {
  const { client, server, store } = await open([], [createAlert(1)]);
  const create = () => store.createAlertRequest.fetch({ accountId: '1', alert: createAlert(0) });
  // This rejects in place of the fake's own code, so unlike `failures.create` it leaves no alert
  // behind.
  const send = vi.spyOn(client, 'createPriceAlert').mockRejectedValueOnce(fail());
  await expect(create()).rejects.toThrow();
  // Alert 2 is made, fires at once and its reply is lost. Alert 1 was in the history before, so 2
  // has to be the answer.
  send.mockImplementationOnce(async () => {
    server.triggered = [createAlert(1), createAlert(2)];
    throw fail();
  });
  expect(await create()).toEqual({ alertId: 2 });
});

it('does not take an old alert for one that never arrived', async () => {
  const { client, store } = await open([], [createAlert(1)]);
  // As on a chart, which shows no history.
  store.getTriggeredAlertsRequest.clear();
  vi.spyOn(client, 'createPriceAlert').mockRejectedValue(fail());
  // It has to fail, and not resolve with the id of alert 1, which the store has not seen before.
  await expect(store.createAlertRequest.fetch({ accountId: '1', alert: createAlert(0) })).rejects.toThrow();
});

it.each<[string, Partial<AlertDto>]>([
  ['price', { conditions: [{ ...createAlert(1).alertDto!.conditions[0]!, targetPrice: 1.2 }] }],
  ['note', { description: 'new' }],
  ['way to fire', { isRepeatable: true }],
])('gives an alert another %s once, and says so only when the connector has it', async (_, change) => {
  const place = await open([createAlert(1)], [createAlert(1)]);
  const { client, server, store } = place;
  // The first change does not reach the connector at all, while later calls go through to the
  // fake.
  const send = vi.spyOn(client, 'updatePriceAlert').mockRejectedValueOnce(fail());
  const alertDto = { ...createAlert(1).alertDto!, ...change };
  const update = () => store.updatePendingAlert({ alertId: 1, alertDto });
  expect(await update()).toBe(false);
  server.failures.update = fail();
  // Of two equal changes at once one is sent and the other gives false. The connector carries the
  // sent one out and its reply is lost, yet it counts as made.
  expect(await Promise.all([update(), update()])).toEqual([true, false]);
  // One call for the change that failed and one for the pair.
  expect(send).toHaveBeenCalledTimes(2);
  await settle();
  // The fired entry with the same id has gone as well, and no second alert was made.
  expect(read(place)).toEqual([[1], []]);
  expect(store.alerts[0]?.alertDto).toEqual(alertDto);

  server.failures = {};
  // Changing back has to work too, so the earlier change must not stand in its way.
  expect(await store.updatePendingAlert({ alertId: 1, alertDto: createAlert(1).alertDto! })).toBe(true);
  await settle();
  expect(store.alerts).toEqual([createAlert(1)]);
});

it('neither reads nor changes anything once another account is in use', async () => {
  const { store } = await open([createAlert(1)], [createAlert(2)]);
  const reachConnector = vi.fn();
  const networkStore = {
    get connectorHttpClient() {
      return reachConnector();
    },
  };
  // Gets at the store's protected field by name and changes the object that it already holds. The
  // getter runs the mock, so merely reading the client would count as reaching the connector.
  Object.assign(Reflect.get(store, 'stores'), { isRetired: true, networkStore });
  const alertDto = createAlert(1).alertDto!;
  // Some of these calls may reject, which does not matter here, so each outcome is accepted.
  await Promise.allSettled([
    store.createAlertRequest.fetch({ accountId: '1', alert: createAlert(0) }),
    store.updateAlertRequest.fetch({ accountId: '1', alert: createAlert(1) }),
    store.updatePendingAlert({ alertId: 1, alertDto }),
    store.updateTriggeredAlert({ alertId: 2, alertDto }),
    store.deleteAlertRequest.fetch(1),
    store.deleteTriggeredAlertRequest.fetch(2),
    store.deleteAllAlertsRequest.fetch({ symbol: 'EURUSD', type: 'Pending' }),
    store.deleteAllAlertsRequest.fetch({ symbol: 'EURUSD', type: 'Triggered' }),
    store.reloadPending(),
    store.reloadTriggered(),
  ]);
  expect(reachConnector).not.toHaveBeenCalled();
});

it('removes all alerts of an instrument that wait, and none of another', async () => {
  const { client, store } = await open([createAlert(1), createAlert(2, { symbol: 'OIL' }), createAlert(3)]);
  const cancel = vi.spyOn(client, 'cancelPriceAlert');
  const removeAll = () => store.deleteAllAlertsRequest.fetch({ symbol: 'EURUSD', type: 'Pending' });
  expect(await removeAll()).toBe(2);
  await store.reloadPending();
  expect(['EURUSD', 'OIL'].map(store.getSymbolAlertsCount)).toEqual([0, 1]);
  expect(await removeAll()).toBe(0);
  // Both alerts went in one call, and the second removal found none and sent nothing.
  expect(cancel).toHaveBeenCalledTimes(1);
});

it('removes all fired alerts of an instrument that can be removed, and says that some could not', async () => {
  const place = await open(
    [],
    [createAlert(1), createAlert(2), createAlert(3), createAlert(4, { symbol: 'OIL' })],
  );
  place.server.failures['delete 2'] = fail(REFUSED);
  const removal = place.store.deleteAllAlertsRequest.fetch({ symbol: 'EURUSD', type: 'Triggered' });
  await expect(removal).rejects.toThrow();
  await place.store.reloadTriggered();
  // Alerts 1 and 3 are gone although 2 was refused between them, and 4 belongs to another
  // instrument.
  expect(read(place)).toEqual([[], [2, 4]]);
});

it('counts a refused removal as made when the alert has gone meanwhile', async () => {
  const place = await open([createAlert(1), createAlert(2)]);
  place.server.failures.cancel = fail(REFUSED);
  // Alert 1 is still pending at this point, so the refusal stands.
  await expect(place.store.deleteAlertRequest.fetch(1)).rejects.toThrow();
  place.server.pending = [createAlert(2)];
  // An observer makes the list count as shown; without one the push below would start no reading.
  // Its own first reading has to settle before the next answer is prepared.
  const stop = autorun(() => place.store.alerts);
  await settle();
  // The push about it starts another look while the first one is under way.
  place.client.getPriceAlerts.mockImplementationOnce(async () => {
    // Waits one step, so that the push comes while this reading is already under way and not
    // during its start.
    await null;
    place.push({ alert_id: '1' });
    return { alerts: place.server.pending };
  });
  await place.store.deleteAlertRequest.fetch(1);
  stop();

  place.server.failures['delete 3'] = fail(REFUSED);
  // No alert 3 exists, so the refused deletion counts as made here as well.
  await place.store.deleteTriggeredAlertRequest.fetch(3);
});

it('reads the lists while somebody looks at them, and again after a push about an alert', async () => {
  const place = await open([]);
  const { client, push, store } = place;
  // Forgets the reading done by `open`, so that the counts below start at zero.
  client.getPriceAlerts.mockClear();
  push({ alert_id: '1' });
  expect(client.getPriceAlerts).not.toHaveBeenCalled();
  // Counting a symbol's alerts reads the pending list, which is enough to make it shown.
  const stop = autorun(() => store.getSymbolAlertsCount('EURUSD'));
  await settle();
  expect(client.getPriceAlerts).toHaveBeenCalledTimes(1);
  push({ deeplink: 'news' });
  push({ alert_id: '1' });
  expect(client.getPriceAlerts).toHaveBeenCalledTimes(2);
  // This one is from `open`. Nobody observes the fired alerts, so neither push has read them.
  expect(client.getPriceAlertsHistory).toHaveBeenCalledTimes(1);
  stop();
});

it('reads them again whenever a message may have been missed', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { account, client, connect, store } = await open([]);
  const stop = autorun(() => store.alerts);
  const occasions = [
    connect,
    () => changeAppState('background'),
    () => changeAppState('active'),
    // Nobody has allowed notifications.
    () => vi.advanceTimersByTime(10_000),
    () => runInAction(() => Object.assign(account, { accountId: `${account.accountId}0` })),
  ];
  // Each occasion is counted by itself, right after it happens, which works because a reload calls
  // the connector without waiting.
  const countReads = () =>
    occasions.map((happen) => {
      client.getPriceAlerts.mockClear();
      happen();
      return client.getPriceAlerts.mock.calls.length;
    });
  // Lets the reading that the new observer queued happen first, or it would be counted with the
  // first occasion.
  await vi.advanceTimersByTimeAsync(0);
  // Going to the background is the one occasion that reads nothing. The account id grows by a zero
  // each time, from 1 to 10, so it is a real change in the second round too.
  expect(countReads()).toEqual([1, 0, 1, 1, 1]);
  stop();
  // The timer and the subscriptions still run, but no list is shown any more.
  expect(countReads()).toEqual([0, 0, 0, 0, 0]);
});

it.each([
  ['a live account', true, false, false, true],
  ['a flag that is not exactly on', 'on', false, true, false],
  ['a demo account', true, true, false, false],
  ['a demo account with its own flag', true, true, true, true],
])('is offered by the flags: %s', async (_, flag, isDemo, demoFlag, expected) => {
  const { account, flags, store } = await open([]);
  // One action for all three changes, so the store sees them together and no state in between.
  runInAction(() => {
    flags.PRICE_ALERTS_2025_10 = flag;
    flags.PRICE_ALERTS_DEMO_ACCOUNT_2026_01 = demoFlag;
    account.isDemo = isDemo;
  });
  expect(store.isFeatureEnabled).toBe(expected);
});
