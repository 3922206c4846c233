import type { ChartControlNames, ChartTagStrings } from './messages/priceLines';

/** They stand in for those that the app has not sent. */
export const startingWords: ChartTagStrings & ChartControlNames = {
  buy: 'Buy',
  sell: 'Sell',
  limit: 'Limit',
  stop: 'Stop',
  lots: 'Lots',
  stopLoss: 'SL',
  takeProfit: 'TP',
  estimatedLoss: 'Est. loss',
  estimatedProfit: 'Est. profit',
  crosshair: 'Crosshair',
  close: 'Close',
  newOrder: 'Create new order',
  remove: 'Remove',
};
