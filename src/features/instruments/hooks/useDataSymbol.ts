import { useStores } from '#/root/useStores';
import { DEFAULT_DECIMAL_PLACES } from '../logic/dailyChange';

/** The latest price of an instrument. For observers, which draw again with each one: keep them small. */
export const useDataSymbol = (symbol = '') => {
  const { marketDataStore } = useStores();
  return (symbol && marketDataStore.get(symbol).item) || undefined;
};

/** The same with the instrument's decimals and its last close. */
export const useDataSymbolWithDigits = (symbol = '') => {
  const instrument = useStores().symbolListStore.get(symbol);
  const item = useDataSymbol(symbol);
  return { ...item, digits: instrument?.digits ?? DEFAULT_DECIMAL_PLACES, close: instrument?.closePrice };
};
