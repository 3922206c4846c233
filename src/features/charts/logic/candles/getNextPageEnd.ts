import { fromUnixTime } from 'date-fns/fromUnixTime';
import type { CandlePageResult } from '../../stores/ChartCandleStore';

/**
 * Where the page before this one ends; nothing at the end of history. Four days hold more minutes than one answer
 * takes, and the start of such a window would leave out those that were cut off.
 */
export const getNextPageEnd = ({ response, request, isCut }: CandlePageResult): Date | undefined => {
  const [oldest] = response.candle;
  if (!oldest) return undefined;
  return isCut ? new Date(oldest.time) : fromUnixTime(request.fromTime);
};
