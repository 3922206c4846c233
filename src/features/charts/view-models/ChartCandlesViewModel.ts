import {
  actionBound,
  computed,
  computedStruct,
  makeObservable,
  observable,
  observableRef,
  reaction,
  runInAction,
} from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { ChartBar } from '#/chart-page/messages/ChartBar';
import type { ChartSeparatorConfig, MessageToPage } from '#/chart-page/messages/MessageToPage';
import { getMarketHours } from '#/features/instruments/logic/getMarketHours';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { ChartParentComponent } from '../logic/ChartParentComponent';
import { CandleCatchUp } from '../logic/candles/CandleCatchUp';
import { CANDLES_TOAST_ID, defaultMaxCandles } from '../logic/candles/candleConstants';
import { formatTrendbars } from '../logic/candles/formatTrendbars';
import { getLivePriceMessage } from '../logic/candles/getLivePriceMessage';
import { getNextPageEnd } from '../logic/candles/getNextPageEnd';
import { reportCandleFailure } from '../logic/candles/reportCandleFailure';
import { trendbarTypePeriodicityMap } from '../logic/chartTimeIntervals';
import type { WebViewBridge } from '../logic/WebViewBridge';
import { type CandlePageParams, type CandlePageResult, ChartCandleStore } from '../stores/ChartCandleStore';

export type ChartCandlesDependencies = Pick<
  ForegroundStore,
  | 'activeTradingAccountStore'
  | 'analyticsStore'
  | 'chartSessionStore'
  | 'chartSettingsStore'
  | 'localeStore'
  | 'marketDataStore'
  | 'networkStore'
  | 'numericFormatterStore'
  | 'symbolListStore'
  | 'toastStore'
>;

export type ChartParameters = {
  symbol: string;
  parentComponent: ChartParentComponent;
  webViewBridge: WebViewBridge;
  /** At the start. After a switch of account a chart may begin under another screen. */
  isScreenFocused?: boolean;
};

/** Feeds one chart's page with the candles of its instrument, and with its live price while it is shown. */
export class ChartCandlesViewModel {
  /** Until the page has drawn the first page of candles. */
  isLoading = false;
  isLoadingMore = false;
  hasMoreCandles = false;
  isUnableToLoadData = false;
  /** The page has been sent the first page of the interval in use. */
  hasSentBars = false;

  private isChartReady = false;
  private isScreenFocused: boolean;
  private lastBar: ChartBar | undefined = undefined;
  /** A first page that has arrived while the chart was covered. */
  private unsentBars: ChartBar[] | undefined = undefined;
  private needsRefresh = false;
  private wasInBackground = false;
  private lastCandleRequestTime: Date | undefined = undefined;
  private page = 0;
  private maxCandles = defaultMaxCandles;
  /** Each first page has its own, so whatever was asked for before it finds that it is no longer wanted. */
  private mountedRef = { current: false };

  private readonly dependencies: ChartCandlesDependencies;
  private readonly parameters: ChartParameters;
  private readonly candleStore: ChartCandleStore;
  private readonly catchUp = new CandleCatchUp({
    canFetch: () => this.isScreenFocused && this.hasSentBars,
    fetchMissed: () => this.fetchMissedCandles(),
    onFailure: (error) => this.report('refreshingData', error),
  });

  constructor(dependencies: ChartCandlesDependencies, parameters: ChartParameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    this.isScreenFocused = parameters.isScreenFocused ?? true;
    this.candleStore = new ChartCandleStore(dependencies);
    makeObservable<this, 'isChartReady' | 'isScreenFocused' | 'lastBar' | 'terms'>(this, {
      isLoading: observable,
      isLoadingMore: observable,
      hasMoreCandles: observable,
      isUnableToLoadData: observable,
      hasSentBars: observable,
      isChartReady: observable,
      isScreenFocused: observable,
      lastBar: observableRef,
      separatorsConfig: computed,
      terms: computedStruct,
      onChartReady: actionBound,
      onChartLost: actionBound,
      onCandlesLoaded: actionBound,
      onRefreshPress: actionBound,
      onRequestMoreCandles: actionBound,
      onScreenFocusChange: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      const { chartSettingsStore, networkStore } = this.dependencies;
      const socket = networkStore.connectorWebSocketClient;
      socket.onConnect(this.makeUp);
      this.onRefreshPress();
      return [
        reaction(() => chartSettingsStore.timeInterval, this.onRefreshPress),
        // A link can open a chart before the list of instruments is there.
        reaction(
          () => this.terms,
          () => this.hasSentBars && this.onRefreshPress(),
        ),
        reaction(
          () => this.livePrice,
          (live) => {
            if (live?.message) this.send(live.message);
            // Prices that draw no bar are missed ones: by a wrong clock the market may count as closed while it trades.
            if (live?.message?.latestBar) this.catchUp.noteTime(Date.parse(live.time));
          },
        ),
        () => socket.offConnect(this.makeUp),
        () => this.dropRequests(),
      ];
    },
    { name: 'ChartCandlesViewModel' },
  );

  get separatorsConfig(): ChartSeparatorConfig | undefined {
    const { hasPunctuation, separators } = this.dependencies.numericFormatterStore;
    return hasPunctuation ? separators : undefined;
  }

  onChartReady(): void {
    this.isChartReady = true;
  }

  /** The page starts from nothing, and needs its candles again. */
  onChartLost(): void {
    this.isChartReady = false;
    this.onRefreshPress();
  }

  /** What the page has drawn may be the bars of the interval before. */
  onCandlesLoaded(): void {
    if (this.hasSentBars) this.isLoading = false;
  }

  onZoomMaxCandles(maxCandles: number): void {
    this.maxCandles = maxCandles;
  }

  /** Starts again with the first page. A covered chart asks for it once it is shown. */
  onRefreshPress(): void {
    if (!this.parameters.symbol) return;
    this.dropRequests();
    this.page = 0;
    this.lastBar = undefined;
    this.unsentBars = undefined;
    this.lastCandleRequestTime = undefined;
    this.hasSentBars = false;
    this.isLoading = true;
    this.isLoadingMore = false;
    this.isUnableToLoadData = false;
    this.needsRefresh = !this.isScreenFocused;
    if (this.needsRefresh) return;
    this.mountedRef = { current: true };
    this.onHasMoreDataChange(true);
    this.dependencies.toastStore.hide(CANDLES_TOAST_ID);
    this.fetchChartCandles(0, {});
  }

  onRequestMoreCandles(minCandles?: number): void {
    const fromTime = this.lastCandleRequestTime;
    if (this.isLoadingMore || !this.hasMoreCandles || !this.hasSentBars || !fromTime) return;
    this.isLoadingMore = true;
    this.fetchChartCandles(this.page + 1, { fromTime, minCandles });
  }

  onScreenFocusChange(isScreenFocused: boolean): void {
    const isRegained = isScreenFocused && !this.isScreenFocused;
    this.isScreenFocused = isScreenFocused;
    if (!isRegained) return;
    const needsRepaint = this.dependencies.chartSessionStore.consumeNeedsRepaintOnReturn();
    if (needsRepaint || this.needsRefresh) {
      this.onRefreshPress();
      return;
    }
    this.sendInitialBars();
    this.makeUp();
  }

  readonly onAppBackground = (): void => {
    this.wasInBackground = true;
  };

  readonly onAppForeground = (): void => {
    if (this.wasInBackground) this.makeUp();
    this.wasInBackground = false;
  };

  /** Prices may have been missed meanwhile. A chart that could not be loaded gets another try. */
  private readonly makeUp = (): void => {
    if (this.isUnableToLoadData) this.onRefreshPress();
    else this.catchUp.fallBehind();
  };

  /** What the page is told of the instrument together with its bars. */
  private get terms(): Pick<MessageToPage, 'decimalPlaces' | 'marketHours'> {
    const record = this.dependencies.symbolListStore.get(this.parameters.symbol);
    const rows = getMarketHours(record?.tradingSessions ?? []);
    return {
      decimalPlaces: record?.digits,
      marketHours: rows.map(({ close = '00:00', ...row }) => ({ ...row, close })),
    };
  }

  /** A chart that takes no prices does not read them, and so keeps no subscription open. */
  private get livePrice() {
    const { lastBar } = this;
    if (!this.isScreenFocused || !this.isChartReady || !this.hasSentBars || !lastBar) return undefined;
    const { chartSettingsStore, marketDataStore, symbolListStore } = this.dependencies;
    const price = marketDataStore.get(this.parameters.symbol).item;
    if (!price) return undefined;
    const isMarketClosed = symbolListStore.isMarketClosed(this.parameters.symbol);
    const { showAskPrice } = chartSettingsStore;
    return {
      time: price.time,
      message: getLivePriceMessage({ price, lastBar, isMarketClosed, showAskPrice }),
    };
  }

  private get subject(): Pick<CandlePageParams, 'symbol' | 'type'> {
    return { symbol: this.parameters.symbol, type: this.dependencies.chartSettingsStore.timeInterval };
  }

  private async fetchChartCandles(pageNum: number, window: Partial<CandlePageParams>): Promise<void> {
    const { mountedRef } = this;
    const params = { ...this.subject, maxCandles: this.maxCandles, ...window };
    try {
      const result = await this.candleStore.fetchCandlesWithRetry({ params, count: 0, pageNum, mountedRef });
      if (result && mountedRef.current) runInAction(() => this.takePage(pageNum, result));
    } catch (error) {
      if (mountedRef.current) runInAction(() => this.handleChartDataError(error, pageNum));
    }
  }

  private takePage(page: number, result: CandlePageResult): void {
    const bars = formatTrendbars(result.response.candle);
    this.page = page;
    this.lastCandleRequestTime = getNextPageEnd(result);
    this.isLoadingMore = false;
    this.onHasMoreDataChange(bars.length > 0);
    if (page > 0) {
      this.send({ bars });
      return;
    }
    this.lastBar = bars.at(-1);
    this.unsentBars = bars;
    this.catchUp.noteTime(result.request.toTime * 1000);
    if (!this.isScreenFocused) return;
    this.sendInitialBars();
    this.catchUp.resume();
  }

  private sendInitialBars(): void {
    if (!this.unsentBars) return;
    this.send({
      initialBars: this.unsentBars,
      periodicity: trendbarTypePeriodicityMap[this.subject.type],
      hasMoreData: this.hasMoreCandles,
      separatorConfig: this.separatorsConfig,
      ...this.terms,
    });
    this.unsentBars = undefined;
    this.hasSentBars = true;
  }

  private async fetchMissedCandles(): Promise<void> {
    const { mountedRef, lastBar } = this;
    if (!lastBar) return;
    const fromTime = new Date(lastBar.DT);
    const price = this.dependencies.marketDataStore.get(this.parameters.symbol).item;
    // The device's clock may be slow, and the end is cut to its second.
    const toTime = new Date(Math.max(Date.now(), Date.parse(price?.time ?? '') || 0) + 1000);
    const { response, isCut } = await this.candleStore.fetchCandles({ ...this.subject, fromTime, toTime });
    if (!mountedRef.current) return;
    runInAction(() => {
      // More was missed than one answer holds, and these bars would not join the others.
      if (isCut) return this.onRefreshPress();
      const bars = formatTrendbars(response.candle);
      this.send({ bars });
      this.lastBar = bars.at(-1) ?? lastBar;
    });
  }

  /** An older page that fails is not the end of history: the page asks again when the user moves at the edge. */
  private handleChartDataError(error: unknown, page: number): void {
    this.isLoading = false;
    this.isLoadingMore = false;
    this.isUnableToLoadData = page === 0;
    this.onHasMoreDataChange(page > 0);
    this.report('loadingData', error);
  }

  private report(kind: 'loadingData' | 'refreshingData', error: unknown): void {
    logger.error('[ChartCandlesViewModel] Unexpected error:', error);
    // Over another screen the toast would seem to be about that screen's chart.
    if (this.isScreenFocused) reportCandleFailure(this.dependencies, { ...this.parameters, kind });
  }

  private onHasMoreDataChange(hasMoreData: boolean): void {
    this.hasMoreCandles = hasMoreData;
    if (this.isChartReady) this.send({ hasMoreData });
  }

  private dropRequests(): void {
    this.mountedRef.current = false;
    this.catchUp.reset();
  }

  private send(message: MessageToPage): void {
    this.parameters.webViewBridge.send(message);
  }
}
