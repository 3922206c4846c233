export type TradesTab = 'Positions' | 'Orders';

/** One row a trade, or one row an instrument. */
export type TradesIconTab = 'List' | 'Consolidated';
