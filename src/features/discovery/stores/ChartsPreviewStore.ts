import { observable, runInAction, when } from 'mobx';
import { tidyCandles } from '#/features/charts/logic/candles/tidyCandles';
import { isPrice } from '#/features/instruments/logic/isPrice';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { logger } from '#/logging/logger';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ProtoOrvoCandle, ProtoOrvoCandlesReq } from '#/protocol/generated/market-data';
import { Backoff } from '#/state/Backoff';
import { InitializerStore } from '#/state/InitializerStore';
import type { FetchOptions } from '#/state/RequestStore';
import { getGroupedChartParams, getTrendingChartBarsParams } from '../logic/charts/getGroupedChartParams';
import type { PreviewChartPoint } from '../logic/charts/PreviewChartPoint';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: { readonly connectorHttpClient: Pick<HttpAPIClient, 'getChartBars'> };
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'isEmpty'> & {
    readonly initializer: Pick<InitializerStore, 'isInited'>;
  };
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** Lists that appear within this time share one round of requests. */
const GATHERING_MS = 50;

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
  private readonly backoff = new Backoff();

  readonly initializer = new InitializerStore(() => this.backoff.reset, { name: 'ChartsPreviewStore' });

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /** Asks for the charts that are not known yet, or for all with `isRefresh`. It never fails. */
  readonly onNewSymbolsRequest = async (
    symbols: readonly string[],
    { isRefresh = false }: FetchOptions = {},
  ): Promise<void> => {
    const wanted = symbols.filter(
      (name) => isRefresh || !this.chartsBySymbol.has(name) || this.failed.has(name),
    );
    await Promise.all(wanted.map((name) => this.underWay.get(name) ?? this.gather(name)));
  };

  private gather(name: string): Promise<void> {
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
    const { activeTradingAccountStore, featureFlagsStore, symbolListStore } = this.dependencies;
    await when(() => !symbolListStore.isEmpty || symbolListStore.initializer.isInited);
    const charts = {
      accountId: activeTradingAccountStore.requestAccountId,
      // The connector refuses all for one that it does not know.
      symbols: names.filter((name) => symbolListStore.isEmpty || symbolListStore.get(name)),
      now: Date.now(),
      symbolInfo: symbolListStore.get,
    };
    const empty = await this.send(
      featureFlagsStore.get('DISCOVER_SCREEN_CHARTS_UPLIFT_2026_03').payload
        ? getGroupedChartParams(charts)
        : [getTrendingChartBarsParams({ ...charts, numberOfDays: 3 })],
    );
    // Their latest day may have been a holiday.
    const lastWeek = getTrendingChartBarsParams({ ...charts, symbols: empty, numberOfDays: 7 });
    const chartless = await this.send([lastWeek]);

    runInAction(() => {
      for (const name of names) {
        if (chartless.includes(name) || !this.chartsBySymbol.has(name)) this.chartsBySymbol.set(name, []);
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
        return this.keep(request.symbols, candle);
      } catch (error) {
        logger.warn('[ChartsPreviewStore] Error fetching chart bars for symbols', request.symbols, error);
        for (const name of request.symbols) this.failed.add(name);
        return [];
      }
    });
    return (await Promise.all(answers)).flat();
  }

  private keep(names: readonly string[], candles: readonly ProtoOrvoCandle[]): string[] {
    const charts = new Map(
      names.map((name) => [name, toPoints(candles.filter(({ symbol }) => symbol === name))]),
    );
    runInAction(() => {
      for (const [name, points] of charts) {
        this.failed.delete(name);
        if (points.length > 0) this.chartsBySymbol.set(name, points);
      }
    });
    return names.filter((name) => charts.get(name)?.length === 0);
  }
}
