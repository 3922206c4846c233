import { expect, it, vi } from 'vitest';
import { createDraw, spoil } from '../../test/fuzz/spoil';

/** By instance and key, as the app leaves them behind. */
const RECORDS: readonly [instance: string, key: string, record: object][] = [
  ['logger-store', 'logger', { minLogLevel: 'info' }],
  [
    'notification-store',
    'notification-key',
    {
      notifications: [
        {
          id: 'a',
          isRead: false,
          event: { account: 'default:1', orderStatus: 4, type: 1, timestamp: '2026-03-11T15:00:00Z' },
          eventType: 'ProtoOrvoOrderEvent',
        },
      ],
      missedSince: { 'default:1': 5 },
    },
  ],
  [
    'kelvo-config-store',
    'kelvo-config-key',
    {
      primaryDomain: 'zelvarin.test',
      alternateDomain: 'zelvarin.test',
      cache: { proxyDomains: ['zelvarin.test'], datadogProxyEndpoints: [] },
      cacheLastFetchedAt: 5,
      cacheTimezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    },
  ],
  [
    'trading-settings-store',
    'trading-settings',
    { version: 3, oneClickTrading: { demo: true, live: false }, isPortfolioMasking: false },
  ],
  ['tracking-store', 'tracking-key', { version: 1, expiration: 1e15, params: { utm_medium: 'app' } }],
];

/** What a start makes of them, before anybody can do anything about it. */
const start = async () => {
  const { setLogTarget } = await import('#/logging/logger');
  const { createConsoleTarget } = await import('#/features/diagnostics/stores/createConsoleTarget');
  setLogTarget(createConsoleTarget('error'));
  const { isKelvoConfigurationSettled } = await import('#/network/regions/loadKelvoConfiguration');
  const { configActions } = await import('#/network/regions/configActions');
  const { replaceDomain } = await import('#/network/regions/replaceDomain');
  isKelvoConfigurationSettled();
  replaceDomain('https://api.zelvarin.test', configActions.getDomainInUse());
  const { trackingActions } = await import('#/features/client-area/stores/trackingState');
  trackingActions.getAppsFlyerUTMParameters();
  const { notificationState } = await import('#/features/notifications/stores/notificationState');
  const { NotificationActions } = await import('#/features/notifications/stores/NotificationActions');
  const actions = new NotificationActions({
    tradingAccountsStore: { findTradingAccount: () => ({}) },
    activeTradingAccountStore: { activeAccountId: 'default:1' },
  });
  actions.hasUnreadNotification(notificationState.notifications);
  const { tradingSettingsState } = await import('#/features/trading/stores/tradingSettingsState');
  return tradingSettingsState.oneClickTrading;
};

it('no stored record keeps the app from starting, and nothing but a yes is a consent', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const random = createDraw(1);
  for (let round = 0; round < 300; round++) {
    vi.resetModules();
    const { openKeyValueStore } = await import('#/platform/storage/openKeyValueStore');
    const texts = RECORDS.map(([instance, key, record]) => {
      const text = JSON.stringify(spoil(record, random)) ?? '';
      // One in ten is cut off.
      const stored = random(10) ? text : text.slice(0, random(text.length + 1));
      openKeyValueStore(instance).set(key, stored);
      return stored;
    });
    const { live } = await start().catch((error: Error) => {
      throw new Error(`${texts.join('\n')}\n${error.stack}`);
    });
    expect([true, false, undefined], texts.join('\n')).toContain(live);
  }
});
