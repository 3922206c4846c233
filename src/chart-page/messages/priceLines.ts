/** A label on a price line. */
export type ChartLineTag = { title: string; color: string; textColor: string };

export type ChartPriceLineError = { priceIsValid: boolean; errorColor: string };

/** The line of the order or position that is being edited. */
export type ChartMainPriceLine = {
  /** An order without a price arrives with null. */
  price: number | null;
  /** The price was typed, so the line moves to it. Otherwise it stays where it was dropped. */
  overwritePrice: boolean;
  isBuy: boolean;
  /** The line marks an open position and cannot be dragged. */
  hasFixedPosition: boolean;
  color: string;
  errorColor: string;
  sideTag: ChartLineTag;
  slButtonTag: ChartLineTag;
  tpButtonTag: ChartLineTag;
  deleteIconTag: { color: string };
  useAdaptiveSideTagIcon?: boolean;
};

/** The stop loss or the take profit of what is being edited. */
export type ChartProtectionPriceLine = {
  /** "-" while it has no price. */
  price: string;
  isEmptyState: boolean;
  isOn: boolean;
  errorColor: string;
  protectionTag: ChartLineTag;
  profitLossTag: ChartLineTag;
  deleteIconTag: { color: string };
  priceLineError: ChartPriceLineError;
  overwritePrice: boolean;
};

export type TradingFromChartFlags = {
  enabled: boolean;
  showCrosshairPlus: boolean;
  /** The bin of the main line asks the app for a confirmation, and removes nothing by itself. */
  confirmMainPriceLineBinClick?: true;
};

/** The words on the tags. */
export type ChartTagStrings = Record<
  | 'buy'
  | 'sell'
  | 'stopLoss'
  | 'takeProfit'
  | 'estimatedLoss'
  | 'estimatedProfit'
  | 'limit'
  | 'stop'
  | 'lots',
  string
>;

/** What a screen reader calls the controls that show only an icon. */
export type ChartControlNames = Record<'crosshair' | 'close' | 'newOrder' | 'remove', string>;
