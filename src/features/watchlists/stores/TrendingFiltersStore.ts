/*
 * Holds the observable choice of filters for the trending list. The setters change one filter
 * each, while `current` and `restore` work as a pair that takes a snapshot of all four and puts it
 * back.
 */
import { actionBound, makeObservable, observable } from 'mobx';

export type TrendingMarket =
  'All' | 'FX' | 'Commodity' | 'Equity' | 'EquityIndex' | 'Futures' | 'CryptoCurrency';
export type TrendingRanking = 'traders' | 'deals' | 'volume' | 'volume_change';
export type TrendingPeriod =
  '30_minutes' | '1_hour' | '6_hours' | '24_hours' | '48_hours' | 'from_market_open';

export type TrendingFilters = {
  markets: TrendingMarket[];
  trending: TrendingRanking;
  time: TrendingPeriod;
  level?: string;
};

/** By what the trending instruments are ranked, in the words of the server. Lasts until the account changes. */
export class TrendingFiltersStore implements TrendingFilters {
  markets: TrendingMarket[] = ['All'];
  trending: TrendingRanking = 'volume';
  time: TrendingPeriod = '24_hours';
  level: string | undefined = undefined;

  constructor({ initialFilters }: { initialFilters?: Partial<TrendingFilters> } = {}) {
    // Goes over the defaults that the fields have set by now: `{ time: '1_hour' }` leaves
    // `['All']` and 'volume' in place.
    Object.assign(this, initialFilters);
    makeObservable(this, {
      markets: observable,
      trending: observable,
      time: observable,
      level: observable,
      setMarkets: actionBound,
      setTrending: actionBound,
      setTime: actionBound,
      restore: actionBound,
    });
  }

  /**
   * Copies the markets, so that the snapshot does not change with the store. The key `level` is
   * there even when undefined, so restoring a snapshot also clears a level set since; filters
   * without that key would leave it standing.
   */
  get current(): TrendingFilters {
    const { markets, trending, time, level } = this;
    return { markets: [...markets], trending, time, level };
  }

  restore(filters: TrendingFilters): void {
    Object.assign(this, filters);
  }

  setMarkets(markets: TrendingMarket[]): void {
    this.markets = markets;
  }

  setTrending(trending: TrendingRanking): void {
    this.trending = trending;
  }

  setTime(time: TrendingPeriod): void {
    this.time = time;
  }
}
