/** Notes which instruments are subscribed. Prices are given to the store itself. */
export const createFakeSymbolDataProvider = (subscribed = new Set<string>()) => ({
  add: (symbol: string): void => {
    subscribed.add(symbol);
  },
  addAhead: () => () => {},
  delete: (symbol: string): void => {
    subscribed.delete(symbol);
  },
  resubscribe: () => {},
  setSubscription: () => {},
  watchedSymbols: [],
});
