/*
 * Works out which stretch of time to request for one page of candles, going back from the newest.
 * The first page has no `prevFromTime` and ends now; a later one ends at the date passed in.
 */
import { max } from 'date-fns/max';
import { subYears } from 'date-fns/subYears';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { chartDataYearLimit, defaultMaxCandles, scrollFactor } from './candleConstants';
import { subDateByCandleType } from './subDateByCandleType';

export type CandleDates = { fromTime: Date; toTime: Date };

type Parameters = {
  type: ProtoOrvoCandleType;
  prevFromTime?: Date;
  maxCandles?: number;
  minCandles?: number;
};

/** The window of one page of candles. It ends where the page before began, or now. */
export const getCandleDates = ({ type, prevFromTime, maxCandles, minCandles }: Parameters): CandleDates => {
  const now = new Date(Date.now());
  // A count of 0 is treated like one that was not given.
  const amount = minCandles || (maxCandles || defaultMaxCandles) * scrollFactor;
  const toTime = prevFromTime ?? now;
  const fromTime = subDateByCandleType({ type, amount, date: toTime });
  // Both ends are held at this limit, so a `prevFromTime` before it gives an empty window whose
  // ends are equal.
  const earliest = subYears(now, chartDataYearLimit);
  return { fromTime: max([fromTime, earliest]), toTime: max([toTime, earliest]) };
};
