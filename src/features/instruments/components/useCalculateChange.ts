import { useStores } from '#/root/useStores';
import { calculateSymbolChange } from '../logic/dailyChange';

type Change = { increase?: number; change?: number };

/** How far a bid is from the previous close: `increase` in price, `change` in percent. */
export const useCalculateChange = (symbolName: string, bid: number | undefined): Change => {
  const close = useStores().symbolListStore.getLastClose(symbolName);
  return close && bid ? calculateSymbolChange(close, bid) : {};
};
