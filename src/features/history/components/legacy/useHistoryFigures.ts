import { format } from 'date-fns/format';
import { useMemo } from 'react';
import { time24HourFormat } from '#/localisation/logic/timeFormats';
import { useStores } from '#/root/useStores';
import { HistoryCards } from '../../view-models/HistoryCards';

/** How the older history writes numbers and times. */
export const useHistoryFigures = () => {
  const stores = useStores();
  return useMemo(() => {
    const { formatLots, formatMoney, formatPrice, getResultColor } = new HistoryCards(stores);
    const formatTime = (seconds: number): string => format(seconds * 1000, time24HourFormat);
    return { formatLots, formatMoney, formatPrice, formatTime, getResultColor };
  }, [stores]);
};
