import type { ForegroundStore } from '#/app/ForegroundStore';

/** What the fields and editors of a trade read of the app, through the screen that they stand on. */
export abstract class TradeHost {
  protected readonly stores: ForegroundStore;

  constructor(stores: ForegroundStore) {
    this.stores = stores;
  }

  get accountCurrency(): string | undefined {
    return this.stores.activeTradingAccountStore.activeAccount?.currency;
  }

  get isSpreadBetAccount(): boolean {
    return this.stores.activeTradingAccountStore.isSpreadBetAccount;
  }

  get strings() {
    return this.stores.localeStore.strings;
  }

  get isRTL(): boolean {
    return this.stores.localeStore.isRTL;
  }

  get dateLocale() {
    return this.stores.localeStore.dateLocale;
  }

  get analyticsStore() {
    return this.stores.analyticsStore;
  }

  get featureFlagsStore() {
    return this.stores.featureFlagsStore;
  }

  get numericFormatterStore() {
    return this.stores.numericFormatterStore;
  }
}
