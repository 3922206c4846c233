/*
 * Runs the candle store against a fake connector and a fake clock. The tests cover the window of a
 * request, the retries of an empty first page and the refusal of candles that were not asked for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import type { ProtoOrvoCandlesReq, ProtoOrvoCandlesRes } from '#/protocol/generated/market-data';
import { CandleFetchError } from '../logic/candles/CandleFetchError';
import { type CandlePageParams, ChartCandleStore } from './ChartCandleStore';

const { CANDLE_TYPE_MINUTE_5, CANDLE_TYPE_HOUR_4, CANDLE_TYPE_DAY_1, CANDLE_TYPE_MONTH_1 } =
  ProtoOrvoCandleType;
const NOW = 1_773_568_800;
const HOUR = 3600;
const DAY = 24 * HOUR;
/**
 * The same day and hour as NOW, fifty calendar years earlier.
 */
const FIFTY_YEARS_AGO = 195_732_000;

const at = (seconds: number) => new Date(seconds * 1000);
const candle = {
  symbol: '',
  time: '2026-03-13T00:00:00.000Z',
  open: 1,
  high: 1,
  low: 1,
  close: 1,
  volume: 1,
};

const setUp = (answer: Partial<ProtoOrvoCandlesRes> = {}) => {
  const getChartBars = vi.fn(async ({ type }: ProtoOrvoCandlesReq) => ({
    symbol: 'EURUSD',
    type,
    candle: [],
    ...answer,
  }));
  const store = new ChartCandleStore({
    activeTradingAccountStore: { requestAccountId: '5001' },
    networkStore: { connectorHttpClient: { getChartBars } },
  });
  const mountedRef = { current: true };
  // A failure becomes the resolved value, so a test can move the clock first and look at the error
  // later, without an unhandled rejection.
  const fetchPage = (pageNum: number, symbol = 'EURUSD') =>
    store
      .fetchCandlesWithRetry({ params: { symbol, type: CANDLE_TYPE_DAY_1 }, count: 0, pageNum, mountedRef })
      .catch((error: unknown) => error);
  return { store, getChartBars, mountedRef, fetchPage };
};

beforeEach(() => {
  // The extra 900 ms show that times are cut to whole seconds, as rounding would give NOW + 1.
  vi.useFakeTimers({ now: NOW * 1000 + 900 });
  setLogTarget(() => {});
});
afterEach(() => void vi.useRealTimers());

// The first row falls back to 304 candles, here days, and the sixth to 304 months. The seventh
// would reach back to 1975 and stops at the limit of fifty years. The last begins beyond that
// limit, so both its ends meet there.
test.each<[Omit<CandlePageParams, 'symbol'>, number, number]>([
  [{ type: CANDLE_TYPE_DAY_1, maxCandles: 0 }, NOW - 304 * DAY, NOW],
  [{ type: CANDLE_TYPE_DAY_1, maxCandles: 60, minCandles: 0 }, NOW - 480 * DAY, NOW],
  [{ type: CANDLE_TYPE_MINUTE_5, minCandles: 9 }, NOW - 4 * DAY, NOW],
  [{ type: CANDLE_TYPE_HOUR_4, minCandles: 100, fromTime: at(NOW - DAY) }, NOW - DAY - 100 * HOUR, NOW - DAY],
  [{ type: CANDLE_TYPE_HOUR_4, fromTime: at(5), toTime: at(9) }, 5, 9],
  [{ type: CANDLE_TYPE_MONTH_1 }, 974_282_400, NOW],
  [{ type: CANDLE_TYPE_MONTH_1, fromTime: at(974_282_400) }, FIFTY_YEARS_AGO, 974_282_400],
  [{ type: CANDLE_TYPE_MONTH_1, fromTime: at(FIFTY_YEARS_AGO - 60) }, FIFTY_YEARS_AGO, FIFTY_YEARS_AGO],
])('the window of %j', (params, fromTime, toTime) => {
  expect(setUp().store.getChartCandleRequest({ symbol: 'EURUSD', ...params })).toEqual({
    accountId: '5001',
    symbols: ['EURUSD'],
    type: params.type,
    count: 5000,
    fromTime,
    toTime,
  });
});

test.each([
  ['no candles', []],
  ['no prices', [{ ...candle, close: 0 }]],
])('a first page with %s is asked for four times in ten seconds, and then fails', async (_, candles) => {
  const { getChartBars, fetchPage } = setUp({ candle: candles });
  const outcome = fetchPage(0);
  // The second request follows the first at once, the third after about five seconds and the
  // fourth after ten.
  await vi.advanceTimersByTimeAsync(9999);
  expect(getChartBars).toHaveBeenCalledTimes(3);
  await vi.advanceTimersByTimeAsync(5);
  expect(await outcome).toBeInstanceOf(CandleFetchError);
  expect(getChartBars).toHaveBeenCalledTimes(4);
});

test('the retries end with the chart, and an empty older page has none', async () => {
  const { getChartBars, fetchPage, mountedRef } = setUp();
  // The daily window is already longer than the 14 days an empty page is widened to, so one
  // request is enough.
  expect(await fetchPage(2)).toMatchObject({ response: { candle: [] } });
  expect(getChartBars).toHaveBeenCalledOnce();

  const outcome = fetchPage(0);
  await vi.advanceTimersByTimeAsync(1000);
  // The first page has been asked for twice by now. The next timer finds the flag false and sends
  // nothing, so the count is three with page 2.
  mountedRef.current = false;
  await vi.runAllTimersAsync();
  expect([await outcome, getChartBars.mock.calls.length]).toEqual([undefined, 3]);
});

test("candles of another instrument or interval are a failure, but a bet takes its market's", async () => {
  const answer = { candle: [candle] };
  // A mismatch fails at once. A retry would wait for a clock that nobody moves here.
  expect(await setUp(answer).fetchPage(0, 'XAUUSD')).toBeInstanceOf(CandleFetchError);
  expect(await setUp({ ...answer, type: CANDLE_TYPE_HOUR_4 }).fetchPage(0)).toBeInstanceOf(CandleFetchError);
  expect(await setUp(answer).fetchPage(0, 'EURUSD_SB')).toMatchObject({ response: answer });
});
