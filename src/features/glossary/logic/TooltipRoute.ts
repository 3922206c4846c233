/** The trading terms that the app explains. */
export enum TooltipRoute {
  OrderType = 'OrderType',
  Lots = 'Lots',
  Stakes = 'Stakes',
  StopLoss = 'StopLoss',
  TakeProfit = 'TakeProfit',
  OrderLifetime = 'OrderLifetime',
  Trending = 'Trending',
}
