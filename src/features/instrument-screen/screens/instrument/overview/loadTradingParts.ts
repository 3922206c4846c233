/** What stands under the chart. */
export const loadTradingParts = async () => {
  // The imports run side by side. If one fails, the whole promise rejects, so no part comes alone.
  const [quickTrade, portfolio, priceAlerts] = await Promise.all([
    import('#/features/quick-trade/components/block/QuickTradeComponent'),
    import('../portfolio/InstrumentPortfolioComponent'),
    import('#/features/price-alerts/components/card/PriceAlertComponent'),
  ]);
  return { ...quickTrade, ...portfolio, ...priceAlerts };
};
