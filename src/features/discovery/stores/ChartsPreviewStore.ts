import { observable, runInAction, when } from 'mobx';
import { tidyCandles } from '#/features/charts/logic/candles/tidyCandles';
import { isPrice } from '#/features/instruments/logic/isPrice';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { logger } from '#/logging/logger';
import { connectorNow } from '#/network/connector/connectorTime';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { ProtoOrvoCandle, ProtoOrvoCandlesReq } from '#/protocol/generated/market-data';
import { Backoff } from '#/state/Backoff';
import { computedByKey } from '#/state/computedByKey';
import { getAge } from '#/state/getAge';
import { InitializerStore } from '#/state/InitializerStore';
import type { FetchOptions } from '#/state/RequestStore';
import { beginAtLastClose } from '../logic/charts/beginAtLastClose';
import { getGroupedChartParams, getTrendingChartBarsParams } from '../logic/charts/getGroupedChartParams';
import type { PreviewChartPoint } from '../logic/charts/PreviewChartPoint';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: { readonly connectorHttpClient: Pick<HttpAPIClient, 'getChartBars'> };
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'getLastClose' | 'isEmpty' | 'isMarketClosed'> & {
    readonly initializer: Pick<InitializerStore, 'isInited'>;
  };
};

/** Lists that appear within this time share one round of requests. */
const GATHERING_MS = 50;
/** Beside a live price, a chart may end so long ago. */
const CHART_MS = 1_800_000;
const DAY_SECONDS = 86_400;

const toPoints = (candles: readonly ProtoOrvoCandle[]): PreviewChartPoint[] =>
  tidyCandles(candles.filter(({ close }) => isPrice(close))).map(({ time, close }) => ({
    date: Date.parse(time),
    value: close,
  }));

/**
 * The points of the small charts on the instruments' cards, shared by all lists. Without an entry, an instrument has
 * yet to be answered for; with an empty one it has no chart.
 */
export class ChartsPreviewStore {
  readonly chartsBySymbol = observable.map<string, readonly PreviewChartPoint[]>({}, { deep: false });

  private readonly dependencies: Dependencies;
  private readonly underWay = new Map<string, Promise<void>>();
  private gathering: { names: string[]; end: Promise<void> } | undefined = undefined;
  private readonly failed = new Set<string>();
  /** Whose chart is that of the running day. */
  private readonly ofToday = new Set<string>();
  private readonly readAt = new Map<string, number>();
  private readonly backoff = new Backoff();

  readonly initializer = new InitializerStore(() => this.backoff.reset, { name: 'ChartsPreviewStore' });

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /** What a card shows. The last close is read with it, since it may not be known at first. */
  readonly getChart = computedByKey((name: string): readonly PreviewChartPoint[] | undefined => {
    const points = this.chartsBySymbol.get(name);
    if (!points || !this.ofToday.has(name)) return points;
    return beginAtLastClose(points, this.dependencies.symbolListStore.getLastClose(name));
  });

  /** Asks for the charts that are missing or old, or for all with `isRefresh`. It never fails. */
  readonly onNewSymbolsRequest = async (
    symbols: readonly string[],
    { isRefresh = false }: FetchOptions = {},
  ): Promise<void> => {
    const wanted = symbols.filter((name) => isRefresh || this.failed.has(name) || this.isOld(name));
    await Promise.all(wanted.map((name) => this.underWay.get(name) ?? this.gather(name)));
  };

  private isOld(name: string): boolean {
    return getAge(this.readAt.get(name) ?? 0) >= CHART_MS;
  }

  private gather(name: string): Promise<void> {
    // It may be the line of yesterday, and is not to stand beside the change of today.
    if (this.isOld(name)) runInAction(() => this.chartsBySymbol.delete(name));
    this.gathering ??= this.beginGathering();
    const { names, end } = this.gathering;
    names.push(name);
    this.underWay.set(name, end);
    return end;
  }

  private beginGathering() {
    const names: string[] = [];
    const fetchAll = async () => {
      await new Promise((resolve) => setTimeout(resolve, GATHERING_MS));
      this.gathering = undefined;
      await this.fetchCharts(names);
      for (const name of names) this.underWay.delete(name);
    };
    return { names, end: fetchAll() };
  }

  private async fetchCharts(names: string[]): Promise<void> {
    const { activeTradingAccountStore, symbolListStore } = this.dependencies;
    await when(() => !symbolListStore.isEmpty || symbolListStore.initializer.isInited);
    // Without the instruments' hours, the charts would be of other days than the changes beside them.
    if (symbolListStore.isEmpty) for (const name of names) this.failed.add(name);
    const charts = {
      accountId: activeTradingAccountStore.requestAccountId,
      // The connector refuses all for one that it does not know.
      symbols: symbolListStore.isEmpty ? [] : names.filter((name) => symbolListStore.get(name)),
      now: connectorNow(),
      symbolInfo: symbolListStore.get,
    };
    const empty = await this.send(getGroupedChartParams(charts));
    // Their latest day may have been a holiday.
    const lastWeek = getTrendingChartBarsParams({ ...charts, symbols: empty, numberOfDays: 7 });
    const chartless = await this.send([lastWeek]);

    runInAction(() => {
      for (const name of names) {
        if (this.failed.has(name)) continue;
        if (chartless.includes(name) || !this.chartsBySymbol.has(name)) this.chartsBySymbol.set(name, []);
        this.readAt.set(name, Date.now());
      }
    });
    if (names.some((name) => this.failed.has(name)) && this.initializer.isInited) {
      this.backoff.schedule(() => this.onNewSymbolsRequest([...this.failed]));
    } else if (this.failed.size === 0) this.backoff.reset();
  }

  /** Gives the names of those that have no candles. */
  private async send(requests: readonly ProtoOrvoCandlesReq[]): Promise<string[]> {
    const { connectorHttpClient } = this.dependencies.networkStore;
    const answers = requests.map(async (request) => {
      if (request.symbols.length === 0) return [];
      try {
        const { candle } = await connectorHttpClient.getChartBars(request);
        return this.keep(request, candle);
      } catch (error) {
        logger.warn('[ChartsPreviewStore] Error fetching chart bars for symbols', request.symbols, error);
        for (const name of request.symbols) this.failed.add(name);
        return [];
      }
    });
    return (await Promise.all(answers)).flat();
  }

  private keep(request: ProtoOrvoCandlesReq, candles: readonly ProtoOrvoCandle[]): string[] {
    const { symbols: names, fromTime, toTime } = request;
    const charts = new Map(
      names.map((name) => [name, toPoints(candles.filter(({ symbol }) => symbol === name))]),
    );
    runInAction(() => {
      for (const [name, points] of charts) {
        this.failed.delete(name);
        if (points.length === 0) continue;
        const isOfToday =
          toTime - fromTime <= DAY_SECONDS && !this.dependencies.symbolListStore.isMarketClosed(name);
        if (isOfToday) this.ofToday.add(name);
        else this.ofToday.delete(name);
        this.chartsBySymbol.set(name, points);
      }
    });
    return names.filter((name) => charts.get(name)?.length === 0);
  }
}
