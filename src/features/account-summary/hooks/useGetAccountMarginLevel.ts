/*
 * Computes the rounded margin level from raw equity and used margin, and returns it with the
 * account's thresholds.
 */
import { useStores } from '#/root/useStores';
import { getRoundedAccountMarginLevel } from '../logic/marginLevelWarning';

/** For observing components. */
export const useGetAccountMarginLevel = () => {
  const { rawEquity, rawUsedMargin, marginLevels } = useStores().accountSummaryViewModel;
  return { marginLevel: getRoundedAccountMarginLevel(rawEquity, rawUsedMargin), marginLevels };
};
