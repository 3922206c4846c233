import { action, computed, makeObservable, observable } from 'mobx';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import type { ProtoOrvoMarketDataEvent } from '#/protocol/generated/market-data';
import { ThrottledValue } from '#/state/ThrottledValue';
import { calculateSpread } from '../logic/calculateSpread';
import { DEFAULT_DECIMAL_PLACES, formatDailyChange, type SymbolDailyChange } from '../logic/dailyChange';
import { isPrice } from '../logic/isPrice';
import { type FormatNumber, isUsableDigits } from '../logic/numericalFormatter';
import type { SymbolListStore } from './SymbolListStore';

const SPREAD_DIGITS = 1;

type SymbolStoreParameters = {
  name: string;
  symbolListStore: Pick<SymbolListStore, 'get' | 'getLastClose'>;
  /** How often the "delayed" values may change, in milliseconds. */
  delay: number;
  staleTimeMs: number;
  /** The observed time on the clock that stamps the prices. */
  now: () => number;
  formatNumber: FormatNumber;
};

/** The live price of one instrument, ready for the screen. Busy lists read the "delayed" values. */
export class SymbolStore {
  /**
   * Where new prices go. A whole batch is one action, so its ticks are put here directly: hundreds come in one
   * frame, and a box takes each of them several times as fast as an observable field or an action of its own.
   */
  readonly latest = observable.box<ProtoOrvoMarketDataEvent | null>(null, { deep: false });

  private readonly parameters: SymbolStoreParameters;
  private readonly throttledItem: ThrottledValue<ProtoOrvoMarketDataEvent | null>;

  constructor(parameters: SymbolStoreParameters) {
    this.parameters = parameters;
    this.throttledItem = new ThrottledValue(() => this.rawItem, {
      delay: parameters.delay,
      name: `SymbolStore(${parameters.name})`,
    });
    makeObservable(this, {
      rawItem: computed,
      set: action,
      symbolDetails: computed,
      formattedBid: computed,
      formattedAsk: computed,
      delayedFormattedBid: computed,
      delayedFormattedAsk: computed,
      formattedSpread: computed,
      dailyChange: computed,
      delayedDailyChange: computed,
      isDataFresh: computed,
    });
  }

  set(tick: ProtoOrvoMarketDataEvent): void {
    this.latest.set(tick);
  }

  get rawItem(): ProtoOrvoMarketDataEvent | null {
    return this.latest.get();
  }

  get name(): string {
    return this.parameters.name;
  }

  get item() {
    return this.rawItem;
  }

  get delayedItem() {
    return this.throttledItem.get();
  }

  get symbolDetails(): ProtoOrvoSymbol | undefined {
    return this.parameters.symbolListStore.get(this.name);
  }

  get description(): string | undefined {
    return this.symbolDetails?.description;
  }

  get digits(): number {
    const digits = this.symbolDetails?.digits;
    return isUsableDigits(digits) ? digits : DEFAULT_DECIMAL_PLACES;
  }

  get formattedBid() {
    return this.formatPrice(this.item?.bid);
  }

  get formattedAsk() {
    return this.formatPrice(this.item?.ask);
  }

  get delayedFormattedBid() {
    return this.formatPrice(this.delayedItem?.bid);
  }

  get delayedFormattedAsk() {
    return this.formatPrice(this.delayedItem?.ask);
  }

  get formattedSpread(): string | undefined {
    const { bid, ask } = this.item ?? {};
    if (!isPrice(bid) || !isPrice(ask)) return undefined;
    return this.parameters.formatNumber({
      value: calculateSpread(bid, ask, this.digits, this.symbolDetails?.pipSize),
      digits: SPREAD_DIGITS,
    });
  }

  get dailyChange(): SymbolDailyChange | null {
    return this.changeTo(this.item?.bid);
  }

  get delayedDailyChange(): SymbolDailyChange | null {
    return this.changeTo(this.delayedItem?.bid);
  }

  /** Judged anew every second while observed, so that a stream that stops turns stale by itself. */
  get isDataFresh(): boolean {
    const { now, staleTimeMs } = this.parameters;
    // A price from the future shows a wrong clock, by which it would stay fresh long after the stream has stopped.
    return !!this.item && Math.abs(now() - Date.parse(this.item.time)) <= staleTimeMs;
  }

  get isLoading(): boolean {
    return !this.item;
  }

  get delayedIsLoading(): boolean {
    return !this.delayedItem;
  }

  private formatPrice(price: number | undefined): string | undefined {
    if (!isPrice(price)) return undefined;
    return this.parameters.formatNumber({ value: String(price), digits: this.digits });
  }

  private changeTo(price: number | undefined): SymbolDailyChange | null {
    return formatDailyChange(
      this.parameters.symbolListStore.getLastClose(this.name),
      price,
      this.digits,
      this.parameters.formatNumber,
    );
  }
}
