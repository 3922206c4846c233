/** In the order in which each instrument first occurs. */
export const groupBySymbol = <Trade extends { symbol: string }>(
  trades: readonly Trade[],
): [symbol: string, trades: Trade[]][] => {
  const groups = new Map<string, Trade[]>();
  for (const trade of trades) {
    const group = groups.get(trade.symbol);
    if (group) group.push(trade);
    else groups.set(trade.symbol, [trade]);
  }
  return [...groups];
};
