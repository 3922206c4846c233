/*
 * Holds the state behind a chart's toolbar and mediates between it and the shared settings store.
 * Opening the "more" sheet copies the settings into local fields, the toggles change only those,
 * and applying writes them back in one call. The indicators sheet shows when it is opened here or
 * when the store's flag asks for it, the latter only once the initializer has run. Choosing an
 * interval writes to the store at once and then scrolls the strip if the item is not fully in
 * view, using the positions that layout has reported.
 */
import { action, actionBound, computed, makeObservable, observable } from 'mobx';
import type { ChartType } from '#/chart-page/messages/MessageToPage';
import type { AnalyticsProperties } from '#/features/diagnostics/stores/AnalyticsClient';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { logger } from '#/logging/logger';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getChartScreenId } from '../logic/getChartScreenId';
import type { ChartSettingsStore } from '../stores/ChartSettingsStore';

/**
 * Stands in for an item's width when layout reports a position without one.
 */
export const INTERVAL_MIN_WIDTH = 64;
/**
 * Space left after an item when the strip scrolls just far enough to show its end.
 */
export const STRIP_END_PADDING = 4;

type Dependencies = {
  readonly chartSettingsStore: ChartSettingsStore;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
};

type Strip = { scrollTo(target: { x: number; animated: boolean }): void };

/**
 * The interval strip, the two sheets, and a working copy of the settings, which reaches the chart only when it is
 * applied. Places in the strip are counted from where it starts, so from the right in a right-to-left layout.
 */
export class ChartToolBarViewModel {
  readonly initializer = new InitializerStore(() => this.start(), { name: 'ChartToolBarViewModel' });
  readonly symbolName: string;

  /**
   * These are mere defaults until openChartMoreModal fills them from the store, so onApplySettings
   * should follow an opening, or it would write the defaults.
   */
  chartType: ChartType = 'candle';
  showAskPrice = false;
  showCrosshair = false;
  viewPositionsAndOrdersTogglePressed = false;
  isChartMoreShowing = false;

  private hasOpenedIndicators = false;
  /**
   * Stays true once set, even after the initializer is cleared. That is how start tells a new
   * chart from one shown again.
   */
  private hasStarted = false;
  /**
   * The scroll fields are left out of makeObservable: they are read only when a scroll is worked
   * out, so changing them need not notify anyone.
   */
  private scrollViewRef: Strip | undefined;
  private scrollViewWidth = 0;
  private scrollOffset = 0;
  private readonly itemPositions = new Map<ProtoOrvoCandleType, { x: number; width: number }>();
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies, { symbol }: { symbol: string }) {
    this.dependencies = dependencies;
    this.symbolName = symbol;
    // The type argument names the private members, which TypeScript would otherwise not accept as
    // keys here.
    makeObservable<this, 'hasOpenedIndicators' | 'hasStarted' | 'start'>(this, {
      chartType: observable,
      showAskPrice: observable,
      showCrosshair: observable,
      viewPositionsAndOrdersTogglePressed: observable,
      isChartMoreShowing: observable,
      hasOpenedIndicators: observable,
      hasStarted: observable,
      hasIndicatorEnabled: computed,
      isChartIndicatorsShowing: computed,
      start: action,
      openChartMoreModal: actionBound,
      closeChartMoreModal: actionBound,
      onChartTypePress: actionBound,
      toggleAskPrice: actionBound,
      toggleCrosshair: actionBound,
      onViewPositionsAndOrdersTogglePress: actionBound,
      onApplySettings: actionBound,
      openChartIndicatorsModal: actionBound,
      onCloseIndicatorsModal: actionBound,
      onSelectCandleType: actionBound,
      setItemPosition: actionBound,
    });
  }

  get symbol() {
    return this.dependencies.symbolListStore.get(this.symbolName);
  }

  get candleType(): ProtoOrvoCandleType {
    return this.settings.timeInterval;
  }

  get hasIndicatorEnabled(): boolean {
    return Object.values(this.settings.indicators).some(({ enabled }) => enabled);
  }

  /** Opened here, or asked for by an indicator's settings screen on the way back. */
  get isChartIndicatorsShowing(): boolean {
    // Without hasStarted, a flag left up in the shared store would show the sheet on a new chart
    // before start had the chance to lower it.
    return this.hasOpenedIndicators || (this.hasStarted && this.settings.showIndicatorsModal);
  }

  openChartMoreModal(): void {
    const { type, showAskPrice, crosshair, showPositionsAndLiveOrders } = this.settings;
    this.chartType = type;
    this.showAskPrice = showAskPrice;
    this.showCrosshair = crosshair.enabled;
    this.viewPositionsAndOrdersTogglePressed = showPositionsAndLiveOrders;
    this.isChartMoreShowing = true;
  }

  closeChartMoreModal(): void {
    this.isChartMoreShowing = false;
  }

  onChartTypePress(chartType: ChartType, errorTitle: string, location?: string): void {
    try {
      // A MobX assignment can throw, for example when an interceptor refuses the change. The old
      // type then stays in the working copy and the user gets a toast.
      this.chartType = chartType;
    } catch (error) {
      logger.debug('[ChartToolBarViewModel] Unexpected error:', error);
      this.dependencies.toastStore.show({ title: errorTitle, type: ToastType.Error });
      // The event needs a location to derive its screen id, so without one the toast is all that
      // happens.
      if (!location) return;
      this.track('Error Viewed', {
        screen_id: getChartScreenId(location),
        type: 'Toast',
        error_text: errorTitle,
        location,
      });
    }
  }

  toggleAskPrice(): void {
    this.showAskPrice = !this.showAskPrice;
  }

  toggleCrosshair(): void {
    this.showCrosshair = !this.showCrosshair;
  }

  onViewPositionsAndOrdersTogglePress(): void {
    this.viewPositionsAndOrdersTogglePressed = !this.viewPositionsAndOrdersTogglePressed;
  }

  onApplySettings(): void {
    // This comparison must come before the update, because afterwards the store already holds the
    // new value and the two would no longer differ. Turning the crosshair off, or leaving it on,
    // reports nothing.
    if (this.showCrosshair && !this.settings.crosshair.enabled) {
      this.track('Chart Crosshair Enabled', {
        screen_id: 'More - Crosshair',
        location: 'Instrument - Charts',
      });
    }
    this.settings.updateChartState({
      chartType: this.chartType,
      showAskPrice: this.showAskPrice,
      crosshairEnabled: this.showCrosshair,
      showPositionsAndLiveOrders: this.viewPositionsAndOrdersTogglePressed,
    });
    this.isChartMoreShowing = false;
  }

  openChartIndicatorsModal(): void {
    this.hasOpenedIndicators = true;
  }

  onCloseIndicatorsModal(): void {
    // Either flag alone keeps the sheet open, so both have to be lowered.
    this.settings.setIndicatorsModalVisibility(false);
    this.hasOpenedIndicators = false;
  }

  onSelectCandleType(type: ProtoOrvoCandleType): void {
    this.settings.setChartTimeInterval(type);
    this.scrollToItemIfNeeded(type);
  }

  readonly setScrollViewRef = (strip: Strip | undefined): void => {
    this.scrollViewRef = strip;
  };

  readonly setScrollViewWidth = (width: number): void => {
    this.scrollViewWidth = width;
  };

  readonly setScrollOffset = (x: number): void => {
    this.scrollOffset = x;
  };

  /** The strip jumps to the selected interval whenever that is laid out. Long labels make an item wider. */
  setItemPosition(type: ProtoOrvoCandleType, x: number, width = INTERVAL_MIN_WIDTH): void {
    this.itemPositions.set(type, { x, width });
    if (type !== this.candleType) return;
    // Recorded here so that the next scrollToItemIfNeeded reckons from the place the strip was
    // just sent to, even if no scroll offset has been reported yet.
    this.scrollOffset = x;
    this.scrollViewRef?.scrollTo({ x, animated: false });
  }

  readonly scrollToItemIfNeeded = (type: ProtoOrvoCandleType): void => {
    const item = this.itemPositions.get(type);
    // Nothing can be worked out until both the item and the strip have been measured. A width of 0
    // counts as not measured.
    if (!item || !this.scrollViewWidth) return;
    // The smallest offset at which the item's end and the padding fit. An item at 150 that is 64
    // wide, in a strip of 200, gives 150 + 64 - 200 + 4 = 18, so it is fully visible at offsets
    // from 18 to 150.
    const leastOffset = item.x + item.width - this.scrollViewWidth + STRIP_END_PADDING;
    if (this.scrollOffset >= leastOffset && this.scrollOffset <= item.x) return;
    // Moves no further than needed. With the strip at 0 that item is cut off at its end, so the
    // target is 18. With the strip at 160 its start is hidden, so the target is 150.
    const target = item.x < this.scrollOffset ? item.x : leastOffset;
    // A negative target, possible when the reported offset is itself below zero, is held at the
    // start of the strip.
    this.scrollViewRef?.scrollTo({ x: Math.max(0, target), animated: true });
  };

  private get settings(): ChartSettingsStore {
    return this.dependencies.chartSettingsStore;
  }

  /** A new chart starts with the indicators closed. One that is merely shown again may have been asked to open them. */
  private start(): void {
    // The flag is lowered before hasStarted rises, and both happen in one action, so observers do
    // not see the sheet open for a moment.
    if (!this.hasStarted && this.settings.showIndicatorsModal)
      this.settings.setIndicatorsModalVisibility(false);
    this.hasStarted = true;
  }

  private track(event: string, properties: AnalyticsProperties): void {
    // Callers do not wait for the event, so a rejection is caught here and logged instead of going
    // unhandled. The symbol is spread in last and wins over one in the given properties.
    this.dependencies.analyticsStore
      .track(event, { ...properties, symbol: this.symbolName })
      .catch((error) => logger.warn('[ChartToolBarViewModel] Failed to track analytics event', error));
  }
}
