/** Times are ISO 8601 texts, and amounts are in the account's currency. */
type Trade = {
  symbol: string;
  side: 'buy' | 'sell';
  /** Kept and told as it is, also 0.09999999999999998, as brokers that reckon in binary numbers have it. */
  volume: number;
  stopLoss?: number;
  takeProfit?: number;
};

export type PlannedPosition = Trade & {
  /** Absent: what it costs now. */
  openPrice?: number;
  openTime?: string;
  swap?: number;
};

export type PlannedOrder = Trade & {
  type: 'limit' | 'stop';
  price: number;
  time?: string;
  /** Good for the day, or till a date. Absent: till cancelled. */
  expires?: 'day' | (string & {});
};

export type FinishedPosition = PlannedPosition & {
  closePrice: number;
  closeTime?: string;
  /** A protection that closed it lies at the close price. */
  closedBy?: 'user' | 'stopLoss' | 'takeProfit' | 'stopOut';
  /** Tax, negative. */
  withdrawal?: number;
};

export type UnfilledOrder = PlannedOrder & { end: 'canceled' | 'expired' | 'rejected' };

/** What a new book holds. */
export type BookPlan = {
  /** After all that the lists say. */
  balance: number;
  /** The balance is raised until the margin level is at least this. */
  leastLevel?: number;
  positions?: readonly PlannedPosition[];
  orders?: readonly PlannedOrder[];
  history?: readonly FinishedPosition[];
  unfilledOrders?: readonly UnfilledOrder[];
};
