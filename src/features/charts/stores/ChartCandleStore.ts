import { fromUnixTime } from 'date-fns/fromUnixTime';
import { subDays } from 'date-fns/subDays';
import { mapSBSymbolToCFD } from '#/features/accounts/logic/spreadBetSymbols';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import type { ProtoOrvoCandlesReq, ProtoOrvoCandlesRes } from '#/protocol/generated/market-data';
import { CandleFetchError } from '../logic/candles/CandleFetchError';
import { chartCandlesLimit, RETRY_INTERVAL_MAX, RETRY_INTERVAL_MS } from '../logic/candles/candleConstants';
import { getCandleDates } from '../logic/candles/getCandleDates';
import { getFromTimeAndToTimeSeconds } from '../logic/candles/getFromTimeAndToTimeSeconds';
import { tidyCandles } from '../logic/candles/tidyCandles';

/** No market rests longer, holidays included. */
const LONGEST_CLOSURE_DAYS = 14;

export type ChartCandleDependencies = {
  activeTradingAccountStore: { requestAccountId: string };
  networkStore: { connectorHttpClient: Pick<NetworkStore['connectorHttpClient'], 'getChartBars'> };
};

export type CandlePageParams = {
  symbol: string;
  type: ProtoOrvoCandleType;
  /** Without `toTime` it is the start of the page before, and so the end of this one. */
  fromTime?: Date;
  toTime?: Date;
  minCandles?: number;
  maxCandles?: number;
};

export type CandlePageResult = {
  /** Its candles are oldest first, and one for each time. */
  response: ProtoOrvoCandlesRes;
  request: ProtoOrvoCandlesReq;
  /** The window held more candles than one answer takes, so its oldest are missing. */
  isCut: boolean;
};

type Attempt = {
  params: CandlePageParams;
  count: number;
  pageNum: number;
  /** True for as long as the caller wants this page. */
  mountedRef: { readonly current: boolean };
};

/** The window of an empty page, made long enough to reach over a closed market. Nothing if it already was. */
const widen = ({ request }: CandlePageResult, params: CandlePageParams): CandlePageParams | undefined => {
  const toTime = fromUnixTime(request.toTime);
  const fromTime = subDays(toTime, LONGEST_CLOSURE_DAYS);
  const isShort = request.fromTime < request.toTime && fromTime < fromUnixTime(request.fromTime);
  return isShort ? { ...params, fromTime, toTime } : undefined;
};

/** Asks the connector for candles. It keeps nothing, so no request can cancel another or swallow its failure. */
export class ChartCandleStore {
  private readonly dependencies: ChartCandleDependencies;

  constructor(dependencies: ChartCandleDependencies) {
    this.dependencies = dependencies;
  }

  getChartCandleRequest({ symbol, type, fromTime, toTime, ...zoom }: CandlePageParams): ProtoOrvoCandlesReq {
    const dates =
      fromTime && toTime ? { fromTime, toTime } : getCandleDates({ type, ...zoom, prevFromTime: fromTime });
    return {
      accountId: this.dependencies.activeTradingAccountStore.requestAccountId,
      symbols: [symbol],
      type,
      count: chartCandlesLimit,
      ...getFromTimeAndToTimeSeconds(dates),
    };
  }

  readonly fetchCandles = async (params: CandlePageParams): Promise<CandlePageResult> => {
    const request = this.getChartCandleRequest(params);
    try {
      const response = await this.dependencies.networkStore.connectorHttpClient.getChartBars(request);
      const isOfSymbol =
        !response.symbol || [params.symbol, mapSBSymbolToCFD(params.symbol)].includes(response.symbol);
      if (!isOfSymbol || response.type !== params.type) {
        throw new CandleFetchError(
          'The candles are not those asked for.',
          { ...response, candle: [] },
          request,
        );
      }
      return {
        response: { ...response, candle: tidyCandles(response.candle) },
        request,
        isCut: response.candle.length >= chartCandlesLimit,
      };
    } catch (error) {
      logger.warn('[ChartCandleStore] error on fetch chart', error);
      throw error;
    }
  };

  /** An empty first page is asked for again and fails in the end. An empty older page is the end of history. */
  readonly fetchCandlesWithRetry = async (attempt: Attempt): Promise<CandlePageResult | undefined> => {
    const { params, count, pageNum, mountedRef } = attempt;
    if (count > RETRY_INTERVAL_MAX || !mountedRef.current) return undefined;
    const result = await this.fetchCandles(params);
    const { response, request } = result;
    if (response.candle.length > 0) return result;

    const wider = widen(result, params);
    if (pageNum !== 0) return wider && mountedRef.current ? this.fetchCandles(wider) : result;

    logger.error(
      `[ChartCandleStore] @getChartBars - No bars returned for ${params.symbol}.`,
      `Request: ${JSON.stringify({
        type: request.type,
        fromTime: fromUnixTime(request.fromTime),
        toTime: fromUnixTime(request.toTime),
        userId: request.accountId,
        symbols: request.symbols,
        page: pageNum,
      })}`,
    );
    if (count === RETRY_INTERVAL_MAX) {
      throw new CandleFetchError('Retrying candle fetch max limit was reached.', response, request);
    }
    await new Promise((resolve) => setTimeout(resolve, count === 0 ? 0 : RETRY_INTERVAL_MS));
    return this.fetchCandlesWithRetry({ ...attempt, params: wider ?? params, count: count + 1 });
  };
}
