/** The most candles of one answer. Where a window holds more, the latest are given. */
export const chartCandlesLimit = 5000;
export const chartDataYearLimit = 50;
/** So many candles are taken to be visible until the page tells its zoom. */
export const defaultMaxCandles = 38;
/** A page of candles fills so many screens. */
export const scrollFactor = 8;

export const RETRY_INTERVAL_MS = 5000;
export const RETRY_INTERVAL_MAX = 3;

export const CANDLES_TOAST_ID = 'chart-candles-toast';
