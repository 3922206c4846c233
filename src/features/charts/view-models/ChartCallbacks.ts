import type { MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import type { ChartViewModel } from './ChartViewModel';
import type { TradingFromChartCallbacks } from './TradingFromChartViewModel';

/** What a chart tells the screen that it lies in. */
export type ChartCallbacks = TradingFromChartCallbacks & {
  /** The bin of a pending order's line was pressed. */
  onConfirmCancelOrder?: () => void;
  /** The bin of a position's line was pressed. */
  onConfirmClosePosition?: () => void;
  /** All that the page says, once the chart has followed it. */
  onPageMessage?: (message: MessageFromPage, chart: ChartViewModel) => void;
};
