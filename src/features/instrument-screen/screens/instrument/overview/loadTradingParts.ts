/** What stands under the chart. */
export const loadTradingParts = async () => {
  const [quickTrade, portfolio] = await Promise.all([
    import('#/features/quick-trade/components/block/QuickTradeComponent'),
    import('../portfolio/InstrumentPortfolioComponent'),
  ]);
  return { ...quickTrade, ...portfolio };
};
