import type { ChartBar, ChartPeriodicity } from './ChartBar';
import type { ChartIndicators } from './ChartIndicatorSetting';
import type { ChartTheme } from './ChartTheme';
import type {
  ChartControlNames,
  ChartMainPriceLine,
  ChartPriceLineError,
  ChartProtectionPriceLine,
  ChartTagStrings,
  TradingFromChartFlags,
} from './priceLines';
import type { ChartTradeLines } from './tradeLines';

export type ChartType =
  'candle' | 'hollow_candle' | 'volume_candle' | 'colored_bar' | 'colored_line' | 'colored_mountain';

export type ChartSeparatorConfig = { decimalSeparator: string; thousandSeparator: string };

/** One session of a day, 0 being Sunday. A closed day opens and closes at "00:00". */
type MarketHoursRow = { dayofweek: number; open: string; close: string };

/** What the app tells the chart page, as JSON text. The page applies every key that it finds. */
export type MessageToPage = {
  chartTheme?: ChartTheme;
  separatorConfig?: ChartSeparatorConfig;
  chartType?: ChartType;
  indicators?: ChartIndicators;
  /** Without a price when the stored one belongs to another instrument. */
  crosshair?: { isOn: boolean; price?: number };

  /** Replaces all bars. The three keys below come with it. */
  initialBars?: ChartBar[];
  periodicity?: ChartPeriodicity;
  decimalPlaces?: number;
  marketHours?: MarketHoursRow[];
  /** Older bars, or those that were missed. They are merged by their time. */
  bars?: ChartBar[];
  hasMoreData?: boolean;

  /** The bid. Its time is cut to the minute, not to the bar's period. */
  latestBar?: { Close: number; Volume: number; DT?: string };
  lastAsk?: { Last: number; DT?: string };
  showAskPrice?: boolean;

  strings?: ChartTagStrings & Partial<ChartControlNames>;
  tradingFromChartFlags?: TradingFromChartFlags;
  priceLine?: ChartMainPriceLine;
  priceLineError?: ChartPriceLineError;
  hideMainPriceLine?: boolean;
  stopLossPriceLine?: ChartProtectionPriceLine;
  takeProfitPriceLine?: ChartProtectionPriceLine;
  trades?: ChartTradeLines;
};
