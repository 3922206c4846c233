import type { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';

/** Where a price was last changed. A line follows the ticket, and stays where it was dropped on the chart. */
export type ChartValueSource = 'dealTicket' | 'chart';

/** The order or the position that is being edited beside a chart. */
export type ChartOrder = {
  side?: ProtoOrvoTradeSide;
  /** A position has none. */
  type?: ProtoOrvoOrderType;
  price?: number | string;
  lots?: string;
  priceValueSource?: ChartValueSource;
  /** Only the empty text says that the price is valid. */
  priceErrors?: string;
  stopLoss?: {
    /** "-" while it has none. */
    price?: string;
    estimatedLoss?: string;
    isOn?: boolean;
    isStopLossValid?: boolean;
    stopLossSource?: ChartValueSource;
  };
  takeProfit?: {
    price?: string;
    estimatedProfit?: string;
    isOn?: boolean;
    isTakeProfitValid?: boolean;
    takeProfitSource?: ChartValueSource;
  };
};
