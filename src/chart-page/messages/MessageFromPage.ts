import type { ChartIndicatorType, IndicatorDefaultSettings } from './ChartIndicatorSetting';

export type ChartLineName = 'price' | 'stopLoss' | 'takeProfit';

export type ChartCrosshairData = { isOn?: boolean; isCrosshairBtnDisabled?: boolean; price?: number };

/** What the chart page tells the app, as JSON text. Each message has exactly one of these keys. */
export type MessageFromPage = {
  /** The page takes messages. Those that came before are lost. */
  webViewLoaded?: true;
  chartLoaded?: true;
  themeLoaded?: true;
  /** The bars that were just sent are drawn, also when there were none. */
  candlesLoaded?: true;

  /** The user has reached the oldest bar. */
  scrollEnded?: true;
  /** The user has zoomed out beyond the bars that the page holds. */
  zoomEnded?: { minCandles: number };
  zoomLevelChanged?: { maxCandles: number };

  indicatorLoaded?: { indicator: { type: ChartIndicatorType; settings: IndicatorDefaultSettings } };

  crosshairToggled?: ChartCrosshairData;
  crosshairDisabled?: ChartCrosshairData;
  crosshairPriceUpdated?: { price: number };
  crosshairPlusIconClicked?: { crosshairPrice: number; currentPrice: number };

  /** The one line that was dropped, with its new price. */
  priceLineMoved?: Partial<Record<ChartLineName, number | string>>;
  /** The line under the finger; the empty text once it is let go. */
  draggedLine?: ChartLineName | '';
  stopLossPriceLineToggled?: { isOn: boolean };
  takeProfitPriceLineToggled?: { isOn: boolean };
  mainPriceLineConfirmCancel?: true;
  mainPriceLineRemoved?: true;

  webViewError?: { message: string; details: string };
  log?: unknown;
};
