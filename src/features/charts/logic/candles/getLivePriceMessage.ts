import type { ChartBar } from '#/chart-page/messages/ChartBar';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { getChartCandleDateTimeValue } from './getChartCandleDateTimeValue';

type Parameters = {
  price: { bid?: number; ask?: number; time?: string };
  /** The latest bar that the connector has given. */
  lastBar: ChartBar;
  isMarketClosed: boolean;
  showAskPrice: boolean;
};

/** What a live price means to the chart. A closed market starts no bar, and half a price leaves the last one. */
export const getLivePriceMessage = ({
  price: { bid, ask, time },
  lastBar,
  isMarketClosed,
  showAskPrice,
}: Parameters): MessageToPage | undefined => {
  if (!isPrice(bid) || !isPrice(ask) || !time) {
    const { Close, Volume, DT } = lastBar;
    return Close === null ? undefined : { latestBar: { Close, Volume, DT }, showAskPrice: false };
  }
  if (isMarketClosed) return { lastAsk: { Last: ask, DT: lastBar.DT }, showAskPrice };
  const DT = getChartCandleDateTimeValue(time);
  return { latestBar: { Close: bid, Volume: 1, DT }, lastAsk: { Last: ask, DT }, showAskPrice };
};
