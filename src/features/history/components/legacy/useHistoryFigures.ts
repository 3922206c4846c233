import { format } from 'date-fns/format';
import { useMemo } from 'react';
import { time24HourFormat } from '#/localisation/logic/timeFormats';
import { useStores } from '#/root/useStores';
import { HistoryCards } from '../../view-models/HistoryCards';

/** How the older history writes numbers and times. */
export const useHistoryFigures = () => {
  const stores = useStores();
  return useMemo(() => {
    const { formatLots, formatMoney, formatPrice } = new HistoryCards(stores);
    const { numericFormatterStore, symbolListStore } = stores;
    return {
      formatLots,
      formatMoney,
      /** That of an instrument which the account does not know any more keeps all its decimals. */
      formatPrice: (price: number, symbol: string): string =>
        !symbol || symbolListStore.get(symbol)
          ? formatPrice(price, symbol)
          : numericFormatterStore.formatNumber({ value: String(price) }),
      formatTime: (seconds: number): string => format(seconds * 1000, time24HourFormat),
    };
  }, [stores]);
};
