/*
 * Resolves the daily change and hands it to the pill; a missing one becomes neutral with an empty
 * percent, which shows as '--'.
 */
import { observer } from 'mobx-react-lite';
import { type Derived, resolveDerived } from '#/state/Derived';
import type { SymbolDailyChange } from '../../logic/dailyChange';
import { DailyChangeView } from './DailyChangeView';

export type DailyMovementBadgeViewProps = {
  dailyChange: Derived<Pick<SymbolDailyChange, 'status' | 'percent'> | null | undefined>;
};

/** All of the header that draws again with a new price. */
export const DailyMovementBadgeView = observer(({ dailyChange }: DailyMovementBadgeViewProps) => {
  // Resolved inside this observer, so a new value needn't draw the header again.
  const change = resolveDerived(dailyChange);
  return <DailyChangeView status={change?.status ?? 'neutral'} percent={change?.percent ?? ''} />;
});
