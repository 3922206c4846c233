/*
 * Runs the card of one instrument and the centre of all instruments against a real
 * PriceAlertStore, with a fake connector beneath it. open builds the whole set and returns the
 * view models along with the logs of calls and toasts. A test then changes the fake through
 * refused or market, acts on a view model and waits with settle before it looks at the result.
 * Both view models share one store, so what is removed through one shows in the other.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { Alert, type ProtoOrvoCancelAlertReq } from '#/protocol/generated/alerts';
import { PriceAlertTab } from '../logic/PriceAlertTab';
import { PriceAlertStore } from '../stores/PriceAlertStore';
import { PriceAlertCenterViewModel } from './PriceAlertCenterViewModel';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { PriceAlertsViewModel } from './PriceAlertsViewModel';
import { SymbolMarketViewModel } from './SymbolMarketViewModel';

/**
 * Each alert has one condition, on the ask with a target of 1.1. Only the id, the symbol and
 * whether it is on differ between tests.
 */
const createAlert = (alertId: number, symbol = 'EURUSD', enabled = true) =>
  Alert.fromPartial({
    alertId,
    enabled,
    alertDto: { conditions: [{ symbol, priceType: 'ASK', conditionType: 'ABOVE', targetPrice: 1.1 }] },
  });

/** The connector with its two lists. It refuses the calls that `refused` names. */
const open = async (pending: Alert[], triggered: Alert[] = []) => {
  // The handlers replace these arrays and do not mutate them, so the arrays that a test passed in
  // stay as they were.
  const server = { pending, triggered };
  const refused = new Set<string>();
  const calls: string[] = [];
  // Logs the call before it waits, so refused calls are counted too. The refusal is looked up
  // after the wait, so a name added right after the call still takes effect.
  const answer = async <Answer>(name: string, getAnswer: () => Answer) => {
    calls.push(name);
    await Promise.resolve();
    if (refused.has(name)) throw new Error(name);
    return getAnswer();
  };
  const connectorHttpClient = {
    getPriceAlerts: () => answer('pending', () => ({ alerts: [...server.pending] })),
    getPriceAlertsHistory: () =>
      answer('history', () => ({ alerts: server.triggered.map((alert) => ({ alert, triggeredTime: 1 })) })),
    createPriceAlert: ({ alert }: { alert: Alert }) =>
      answer('create', () => {
        // A created alert gets the id 100 whatever id it came with, and joins the pending list.
        server.pending = [...server.pending, { ...alert, alertId: 100 }];
        return { alertId: 100 };
      }),
    cancelPriceAlert: ({ alertId, alertIds }: ProtoOrvoCancelAlertReq) =>
      answer('cancel', () => {
        // Serves both forms of the request, a single id and a list of ids.
        server.pending = server.pending.filter((alert) => ![alertId, ...alertIds].includes(alert.alertId));
        return {};
      }),
    // The id is part of the name, so a test can refuse the removal of one record and let the
    // others pass.
    deletePriceAlertHistory: ({ alertId }: { alertId: number }) =>
      answer(`delete ${alertId}`, () => {
        server.triggered = server.triggered.filter((alert) => alert.alertId !== alertId);
        return { alertId };
      }),
  };
  // One market serves every symbol. It is observable, so a test can take the price away by setting
  // item to null.
  const market = observable({ digits: 4, item: { ask: 1 } as object | null });
  const toasts: string[] = [];
  // Joins the name and its values with spaces, so two pending alerts give the title 'pending 2'.
  const message =
    (name: string) =>
    (...values: unknown[]) =>
      [name, ...values].join(' ');
  const stores = {
    isRetired: false,
    activeTradingAccountStore: { activeAccount: { accountId: '1' }, requestAccountId: '1' },
    featureFlagsStore: { get: () => ({ payload: true }) },
    networkStore: { connectorHttpClient, connectorWebSocketClient: { onConnect: () => () => {} } },
    notificationsStore: { subscribeForegroundNotifications: () => () => {}, receiveInApp: () => {} },
    analyticsStore: { track: vi.fn() },
    marketDataStore: { get: () => market },
    numericFormatterStore: { formatNumber: ({ value }: { value: string }) => value },
    toastStore: {
      show: ({ title, type }: { title: string; type: string }) => toasts.push(`${type}: ${title}`),
    },
    localeStore: {
      strings: {
        priceAlerts: {
          actions: { createSuccessMessage: message('created'), createErrorMessage: 'not created' },
          dialogs: { priceAlertRemovedSuccess: 'removed', priceAlertRemovedError: 'not removed' },
          failedToLoad: { title: 'not loaded' },
          priceAlertWidget: {
            pending: message('pending'),
            triggered: message('triggered'),
            pendingTabTitle: 'pending',
            triggeredTabTitle: 'triggered',
          },
        },
      },
    },
  };
  const priceAlertStore = new PriceAlertStore(
    stores as unknown as ConstructorParameters<typeof PriceAlertStore>[0],
  );
  await priceAlertStore.initializer.start();
  // A copy of stores. A flag that is changed on it later reaches the view models but not the
  // store, which was built from the original object.
  const dependencies = { ...stores, priceAlertStore } as unknown as PriceAlertsDependencies;
  const card = new PriceAlertsViewModel(
    dependencies as ConstructorParameters<typeof PriceAlertsViewModel>[0],
    { symbol: 'EURUSD' },
  );
  const center = new PriceAlertCenterViewModel(dependencies, undefined);
  const titles = () => card.tabs.map(card.getTabTitle);
  // Keeps the titles and symbols observed, as a mounted screen would. MobX does not cache computed
  // values that nobody observes.
  autorun(() => [titles(), center.symbols]);
  return { card, center, titles, dependencies, market, refused, calls, toasts };
};

/**
 * A timer fires after the queued promise callbacks, so the fake's answers and what follows from
 * them are done by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it('lists the alerts of an instrument, and in the centre those of all that are on', async () => {
  const { card, center, titles } = await open(
    [
      createAlert(1),
      createAlert(2, 'US500'),
      createAlert(3, 'EURUSD', false),
      createAlert(4, 'XAUUSD', false),
    ],
    [createAlert(1)],
  );
  expect([card.isInitialLoading, titles()]).toEqual([true, ['pending', 'triggered']]);
  await settle();
  // The card counts alert 3 although it is off, hence 2 pending for EURUSD.
  expect([card.isInitialLoading, titles()]).toEqual([false, ['pending 2', 'triggered 1']]);
  // XAUUSD is left out because its only alert is off. EURUSD stays because of alert 1.
  expect(center.symbols).toEqual(['EURUSD', 'US500']);
  center.onTabChange(1);
  expect(center.symbols).toEqual(['EURUSD']);
});

it('keeps its rows when a list that is read again has not changed', async () => {
  const { center, dependencies } = await open([createAlert(1)]);
  await settle();
  const rows = center.formattedAlertsForSymbol('EURUSD');
  await dependencies.priceAlertStore.reloadPending();
  expect(rows).toHaveLength(1);
  // toBe demands the very same array, although the fake answers each request with a new one.
  expect(center.formattedAlertsForSymbol('EURUSD')).toBe(rows);
});

it('says that a list failed only where it shows, and keeps one that is known', async () => {
  const { card, refused, toasts } = await open([createAlert(1)]);
  refused.add('history');
  await settle();
  // The pending tab is showing, so the failure of the other list stays hidden.
  expect(card.hasError).toBe(false);
  card.onTabChange(1);
  await settle();
  expect([card.hasError, card.isInitialLoading]).toEqual([true, false]);
  refused.delete('history');
  card.onRetry();
  // A retry clears the error and shows the first loading state at once, before any answer.
  expect([card.hasError, card.isInitialLoading]).toEqual([false, true]);
  await settle();
  refused.add('history');
  await card.onRefresh();
  // The list is known by now, so a failed refresh gives a toast and no error state. The earlier
  // failure gave no toast, which is why there is just one.
  expect([card.hasError, card.isInitialLoading, card.isRefreshing]).toEqual([false, false, false]);
  expect(toasts).toEqual(['Error: not loaded']);
});

it('removes once however often it is told to, and stays open until it is done', async () => {
  const { card, calls, toasts } = await open([createAlert(1), createAlert(2)]);
  await settle();
  const { dialogViewModel } = card;
  card.onDeletePriceAlertPress(card.currentTabAlerts[0]!);
  // The second press comes while the first is still under way. Hiding the dialog and asking to
  // remove all must have no effect in that time either.
  const presses = [dialogViewModel.onConfirm(), dialogViewModel.onConfirm()];
  dialogViewModel.onHide();
  card.onRemoveAllPress();
  expect([dialogViewModel.isVisible, dialogViewModel.removal?.alert?.id]).toEqual([true, 1]);
  await Promise.all(presses);
  // A confirmation after the removal is done must not send another request.
  await dialogViewModel.onConfirm();
  await settle();
  expect(calls.filter((name) => name === 'cancel')).toHaveLength(1);
  expect([dialogViewModel.isVisible, card.currentTabAlerts.map(({ id }) => id)]).toEqual([false, [2]]);
  expect(toasts).toEqual(['Info: removed']);
});

it.each(['card', 'center'] as const)(
  'in the %s, removes of an alert that has fired and waits again only its record',
  async (place) => {
    // The same id is in both lists, so a removal that went by the id alone could take the waiting
    // alert as well.
    const { card, center, dependencies } = await open([createAlert(1)], [createAlert(1)]);
    await settle();
    card.onTabChange(1);
    const { dialogViewModel } = center;
    const rows = {
      card,
      center: new SymbolMarketViewModel(dependencies, { symbol: 'EURUSD', dialogViewModel }),
    };
    rows[place].onDeletePriceAlertPress(card.triggeredAlerts[0]!);
    // The row in the centre opens the centre's dialog, so the confirmation has to go to the dialog
    // of the same place.
    await { card, center }[place].dialogViewModel.onConfirm();
    await settle();
    expect([card.pendingAlerts.length, card.triggeredAlerts.length]).toEqual([1, 0]);
  },
);

it('reports what could not be removed, and lists what is left', async () => {
  const { card, center, refused, toasts } = await open(
    [],
    [createAlert(1), createAlert(2), createAlert(3, 'US500')],
  );
  await settle();
  refused.add('delete 1');
  card.onTabChange(1);
  card.onRemoveAllPress();
  await card.dialogViewModel.onConfirm();
  await settle();
  expect(toasts).toEqual(['Error: not removed']);
  // Only the refused record is left on the card. Alert 3 belongs to US500, which the card's
  // removal does not touch.
  expect(card.currentTabAlerts.map(({ id }) => id)).toEqual([1]);
  center.onTabChange(1);
  expect(center.symbols).toEqual(['EURUSD', 'US500']);
});

it('sets an alert again once, and not without a price', async () => {
  const { card, calls, market, toasts } = await open([], [createAlert(1)]);
  await settle();
  card.onTabChange(1);
  const [alert] = card.currentTabAlerts;
  runInAction(() => Object.assign(market, { item: null }));
  await card.onRecreatePriceAlertPress(alert!);
  // splice empties the log, so the last check sees only the toasts of the second attempt.
  expect([toasts.splice(0), calls.includes('create')]).toEqual([['Error: not created'], false]);
  runInAction(() => Object.assign(market, { item: { ask: 1 } }));
  // Both calls start before either ends, and only one may create an alert and show a toast.
  await Promise.all([card.onRecreatePriceAlertPress(alert!), card.onRecreatePriceAlertPress(alert!)]);
  await settle();
  expect(toasts).toEqual(['Info: created EURUSD 1.1']);
  expect([card.pendingAlerts.length, card.selectedTab]).toEqual([1, PriceAlertTab.Triggered]);
});

it('tells the next account nothing of the last one', async () => {
  const { card, dependencies, toasts } = await open([createAlert(1)], [createAlert(2)]);
  await settle();
  card.onDeletePriceAlertPress(card.pendingAlerts[0]!);
  const changes = [
    card.dialogViewModel.onConfirm(),
    card.onRecreatePriceAlertPress(card.triggeredAlerts[0]!),
  ];
  // Set while both requests are under way. Their toasts are decided after the answers, so neither
  // may appear.
  Object.assign(dependencies, { isRetired: true });
  await Promise.all(changes);
  expect(toasts).toEqual([]);
});
