import type { ForegroundStore } from '#/app/ForegroundStore';

/** What the lists of price alerts need. */
export type PriceAlertsDependencies = Pick<
  ForegroundStore,
  | 'analyticsStore'
  | 'appNavigationStore'
  | 'featureFlagsStore'
  | 'isRetired'
  | 'localeStore'
  | 'marketDataStore'
  | 'numericFormatterStore'
  | 'priceAlertStore'
  | 'toastStore'
>;
