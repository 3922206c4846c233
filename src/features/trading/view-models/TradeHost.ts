import type { ForegroundStore } from '#/app/ForegroundStore';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { Exact } from '../logic/Exact';

/** What the fields and editors of a trade read of the app, through the screen that they stand on. */
export abstract class TradeHost {
  protected readonly stores: ForegroundStore;

  constructor(stores: ForegroundStore) {
    this.stores = stores;
  }

  abstract get symbolName(): string;

  /** Between the instrument's two prices. Missing until both are known. */
  get marketSpread(): number | undefined {
    const { ask, bid } = this.stores.marketDataStore.get(this.symbolName).item ?? {};
    return isPrice(ask) && isPrice(bid) ? Exact.sub(ask, bid).toNumber() : undefined;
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
