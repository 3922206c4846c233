import { actionBound, computed, makeObservable, observable, observableRef, reaction } from 'mobx';
import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import { logger } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore, type SetUpResult } from '#/state/InitializerStore';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { ChartOrder } from '../logic/ChartOrder';
import { getCrosshairMessage } from '../logic/getCrosshairMessage';
import { PageWatch } from '../logic/PageWatch';
import { toChartTheme } from '../logic/toChartTheme';
import type { WebViewBridge } from '../logic/WebViewBridge';
import type { ChartCallbacks } from './ChartCallbacks';
import {
  type ChartCandlesDependencies,
  ChartCandlesViewModel,
  type ChartParameters,
} from './ChartCandlesViewModel';
import { dispatchTradingMessage } from './dispatchTradingMessage';
import { type TradingFromChartDependencies, TradingFromChartViewModel } from './TradingFromChartViewModel';

export type ChartViewModelDependencies = ChartCandlesDependencies & TradingFromChartDependencies;

export type ChartStatus = 'loading' | 'failed' | 'shown';

const UNEXPECTED = '[ChartViewModel] Unexpected error:';

let frameCount = 0;

/** One chart: knows how far its page has come, keeps it in step with the settings, and hears what it says. */
export class ChartViewModel {
  isWebViewReady = false;
  isChartReady = false;
  isThemeReady = false;
  isScreenFocused: boolean;
  /** A page says only once that it is ready, so each view model and each new try needs a frame of its own. */
  frameKey = ++frameCount;
  /** How often a page has started. Each one must be told everything. */
  pageStarts = 0;
  chartOrder: ChartOrder | undefined = undefined;
  theme: UIKitTheme | undefined = undefined;
  callbacks: ChartCallbacks = {};

  readonly bridge: WebViewBridge;
  readonly symbol: string;
  readonly candlesVM: ChartCandlesViewModel;
  readonly tfcVM: TradingFromChartViewModel;
  readonly initializer = new InitializerStore(() => this.setUp(), { name: 'ChartViewModel' });

  private readonly dependencies: ChartViewModelDependencies;
  private readonly pageWatch = new PageWatch();
  private moreCandlesTimer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor(dependencies: ChartViewModelDependencies, parameters: ChartParameters) {
    this.dependencies = dependencies;
    this.bridge = parameters.webViewBridge;
    this.symbol = parameters.symbol;
    this.isScreenFocused = parameters.isScreenFocused ?? true;
    this.candlesVM = new ChartCandlesViewModel(dependencies, parameters);
    const readCallbacks = () => this.callbacks;
    this.tfcVM = new TradingFromChartViewModel(dependencies, {
      ...parameters,
      onPriceChange: (price) => this.callbacks.onPriceChange?.(price),
      onStopLossChange: (price) => this.callbacks.onStopLossChange?.(price),
      onTakeProfitChange: (price) => this.callbacks.onTakeProfitChange?.(price),
      onToggleOnProtection: (kind, isOn) => this.callbacks.onToggleOnProtection?.(kind, isOn),
      // Whether there is one decides whether the crosshair has a plus.
      get onCrosshairPlusClick() {
        return readCallbacks().onCrosshairPlusClick;
      },
    });
    makeObservable<this, 'onWebViewLoaded' | 'onChartLoaded' | 'onThemeLoaded'>(this, {
      isWebViewReady: observable,
      isChartReady: observable,
      isThemeReady: observable,
      isScreenFocused: observable,
      frameKey: observable,
      pageStarts: observable,
      chartOrder: observableRef,
      theme: observableRef,
      callbacks: observableRef,
      status: computed,
      setCallbacks: actionBound,
      setTheme: actionBound,
      onOrderChange: actionBound,
      onScreenFocusChange: actionBound,
      onReload: actionBound,
      onWebViewLoaded: actionBound,
      onChartLoaded: actionBound,
      onThemeLoaded: actionBound,
    });
  }

  get symbolInfo(): ProtoOrvoSymbol | undefined {
    return this.dependencies.symbolListStore.get(this.symbol);
  }

  get priceLineType(): 'Buy' | 'Sell' {
    return this.chartOrder?.side === ProtoOrvoTradeSide.TRADE_SIDE_SELL ? 'Sell' : 'Buy';
  }

  get status(): ChartStatus {
    if (this.pageWatch.hasFailed || this.candlesVM.isUnableToLoadData) return 'failed';
    return this.awaitedMessage || this.candlesVM.isLoading ? 'loading' : 'shown';
  }

  /** The screen may hand in new functions at every drawing, and the chart stays. */
  setCallbacks(callbacks: ChartCallbacks): void {
    this.callbacks = callbacks;
  }

  /** The settings store recolours the indicators by itself. */
  setTheme(theme: UIKitTheme): void {
    this.theme = theme;
    this.sendTheme();
  }

  onOrderChange(order: ChartOrder | undefined, theme: UIKitTheme): void {
    this.chartOrder = order;
    this.tfcVM.onOrderChange(order, theme);
  }

  onScreenFocusChange(isFocused: boolean): void {
    this.isScreenFocused = isFocused;
    this.candlesVM.onScreenFocusChange(isFocused);
  }

  readonly onAppBackground = (): void => {
    this.pageWatch.setPaused(true);
    this.candlesVM.onAppBackground();
  };

  readonly onAppForeground = (): void => {
    this.pageWatch.setPaused(false);
    this.candlesVM.onAppForeground();
  };

  /** Another try after a failure: new candles, and a new page if it was the page that failed. */
  onReload(): void {
    if (!this.pageWatch.hasFailed) {
      this.candlesVM.onRefreshPress();
      return;
    }
    this.frameKey = ++frameCount;
    this.bridge.expectNewPage();
    this.pageWatch.setFailed(false);
    this.forgetPage();
  }

  readonly onWebViewMessage = (message: MessageFromPage): void => {
    const { candlesVM, theme } = this;
    const { webViewError, indicatorLoaded, zoomEnded, zoomLevelChanged } = message;
    if (message.webViewLoaded) this.onWebViewLoaded();
    if (message.chartLoaded) this.onChartLoaded();
    if (message.webViewLoaded || message.chartLoaded) this.sendTheme();
    if (message.themeLoaded) this.onThemeLoaded();
    if (message.candlesLoaded) {
      candlesVM.onCandlesLoaded();
      // A page that was given up on has come after all.
      if (!this.awaitedMessage) this.pageWatch.setFailed(false);
    }
    if (message.scrollEnded || zoomEnded) this.requestMoreCandles(zoomEnded?.minCandles);
    if (zoomLevelChanged?.maxCandles) candlesVM.onZoomMaxCandles(zoomLevelChanged.maxCandles);
    if (indicatorLoaded && theme) {
      const { settings, type } = indicatorLoaded.indicator;
      this.dependencies.chartSettingsStore.setIndicatorSettings(settings, type, theme);
    }
    if (webViewError) this.onWebViewError(`Chart Webview ${webViewError.message} - ${webViewError.details}`);
    if (message.log && booleanEnv.chartAlertEnabled) logger.debug(UNEXPECTED, message.log);
    dispatchTradingMessage(message, this, this.dependencies);
    this.callbacks.onPageMessage?.(message, this);
  };

  /** What the page must still say before the chart can be shown. */
  private get awaitedMessage(): keyof MessageFromPage | undefined {
    if (!this.isWebViewReady) return 'webViewLoaded';
    if (!this.isChartReady) return 'chartLoaded';
    if (!this.isThemeReady) return 'themeLoaded';
    return this.candlesVM.hasSentBars && this.candlesVM.isLoading ? 'candlesLoaded' : undefined;
  }

  private setUp(): SetUpResult {
    const { bridge, candlesVM, tfcVM } = this;
    const { chartSessionStore, chartSettingsStore: settings } = this.dependencies;
    bridge.onReceiveMessageEvent = this.onWebViewMessage;
    bridge.onErrorEvent = ({ code, description }) =>
      this.onFrameError(`Chart Webview onError: ${code} - ${description}`);
    bridge.onHttpErrorEvent = ({ statusCode, description }) =>
      this.onFrameError(`Chart Webview onHttpError: ${statusCode} - ${description}`);
    candlesVM.initializer.start();
    return [
      reaction(
        () => (this.isScreenFocused ? this.symbolInfo : undefined),
        (record) => chartSessionStore.setCurrentSymbol(record),
        { fireImmediately: true },
      ),
      this.keepSent(() => candlesVM.separatorsConfig && { separatorConfig: candlesVM.separatorsConfig }),
      this.keepSent(() => ({ chartType: settings.type })),
      this.keepSent(
        () =>
          this.isChartReady &&
          candlesVM.hasSentBars &&
          this.isScreenFocused && { indicators: settings.indicators },
      ),
      // The crosshair is shared, and a covered chart need not follow each move on the one above it.
      this.keepSent(
        () =>
          this.isChartReady &&
          this.isScreenFocused &&
          getCrosshairMessage(settings.crosshair, this.symbol, this.chartOrder),
      ),
      // It was set among these bars, and says nothing among others. So each view of a chart begins without it.
      reaction(
        () => this.isScreenFocused && settings.timeInterval,
        () => settings.crosshair.enabled && settings.disableCrosshair(),
        { fireImmediately: true },
      ),
      // The lines rest while the chart is covered, and a new start tells the page all about them.
      reaction(
        () => this.isScreenFocused && this.isWebViewReady && this.pageStarts,
        (isListening) => {
          tfcVM.initializer.clear();
          if (isListening) tfcVM.initializer.start();
        },
        { fireImmediately: true },
      ),
      this.pageWatch.start(
        () => (this.isScreenFocused ? this.awaitedMessage : undefined),
        (awaited) => this.onFrameError(`Chart Webview has not reported ${awaited}`),
      ),
      candlesVM.initializer.clear,
      tfcVM.initializer.clear,
      () => {
        clearTimeout(this.moreCandlesTimer);
        bridge.onReceiveMessageEvent = undefined;
      },
    ];
  }

  /** Sends a message to each page that starts, and again whenever what it is made of changes. */
  private keepSent(readMessage: () => MessageToPage | false | undefined) {
    return reaction(
      () => this.isWebViewReady && this.pageStarts > 0 && readMessage(),
      (message) => message && this.bridge.send(message),
      { fireImmediately: true },
    );
  }

  private sendTheme(): void {
    if (this.isWebViewReady && this.theme) this.bridge.send({ chartTheme: toChartTheme(this.theme) });
  }

  private onWebViewLoaded(): void {
    if (this.isWebViewReady) this.forgetPage();
    this.isWebViewReady = true;
    this.pageStarts += 1;
    this.pageWatch.setFailed(false);
    this.tfcVM.onWebViewReady();
  }

  private onChartLoaded(): void {
    this.isChartReady = true;
    this.candlesVM.onChartReady();
  }

  private onThemeLoaded(): void {
    this.isThemeReady = true;
  }

  private forgetPage(): void {
    this.isWebViewReady = false;
    this.isChartReady = false;
    this.isThemeReady = false;
    this.candlesVM.onChartLost();
  }

  /** Of the calls of one turn the last counts. */
  private requestMoreCandles(minCandles: number | undefined): void {
    clearTimeout(this.moreCandlesTimer);
    this.moreCandlesTimer = setTimeout(() => this.candlesVM.onRequestMoreCandles(minCandles), 0);
  }

  /** An error in a page that already shows its chart does not take the chart away. */
  private onWebViewError(text: string): void {
    logger.error(UNEXPECTED, text);
    if (this.awaitedMessage) this.pageWatch.setFailed(true);
  }

  private onFrameError(text: string): void {
    logger.error(UNEXPECTED, text);
    this.pageWatch.setFailed(true);
  }
}
