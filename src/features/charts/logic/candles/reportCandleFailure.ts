/*
 * Tells the user in a toast that candles could not be fetched, and tracks the same text as an
 * analytics event.
 */
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { ChartParentComponent } from '../ChartParentComponent';
import { getChartLocation } from '../getChartLocation';
import { getChartScreenId } from '../getChartScreenId';
import { CANDLES_TOAST_ID } from './candleConstants';

type Stores = Pick<ForegroundStore, 'analyticsStore' | 'localeStore' | 'toastStore'>;

type Failure = {
  /** A page of candles has failed, or those that were missed. */
  kind: 'loadingData' | 'refreshingData';
  symbol: string;
  parentComponent: ChartParentComponent;
};

export const reportCandleFailure = (stores: Stores, { kind, symbol, parentComponent }: Failure): void => {
  // The kind is also the key of the text, so a new kind needs an entry in the chart's error
  // strings.
  const title = stores.localeStore.strings.chart.error[kind];
  const location = getChartLocation(parentComponent);
  stores.toastStore.show({ id: CANDLES_TOAST_ID, title });
  // Both kinds show the toast above; `type` tells analytics whether a page or a refresh failed.
  stores.analyticsStore.track('Error Viewed', {
    type: kind === 'loadingData' ? 'Screen' : 'Toast',
    error_text: title,
    screen_id: getChartScreenId(location),
    location,
    symbol,
  });
};
