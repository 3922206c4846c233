/** Amounts and lots are ready-made texts; an amount that is 0 or not known is "-". */
type ChartProtectionLine = {
  id: string;
  /** The position or the order that it protects. */
  parentId: string;
  price: number;
  loss?: string;
  profit?: string;
};

type TradeLine = {
  id: string;
  lots: string;
  price: number;
  side: 'Buy' | 'Sell';
  stopLoss?: ChartProtectionLine;
  takeProfit?: ChartProtectionLine;
};

export type ChartPositionLine = TradeLine & { pl: string };

export type ChartOrderLine = TradeLine & { type: 'Stop' | 'Limit' };

/** The lines by their ids. A line is drawn while its toggle state is true. */
type Toggled<Line> = { data: Record<string, Line>; toggleStates: Record<string, boolean> };

export type ChartTradeLines = { position: Toggled<ChartPositionLine>; order: Toggled<ChartOrderLine> };
